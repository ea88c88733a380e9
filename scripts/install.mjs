// Installs the packages if they differ from the lock file, then copies the web fonts. Uses only Node's built-in
// modules, because no packages may be installed yet.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { copyWebFonts } from './webFonts.mjs'

/**
 * Lists the packages of a lock file with their hashes. Optional packages are left out, because they can be for other
 * platforms.
 */
const listPackages = (lockFile) =>
  Object.entries(JSON.parse(readFileSync(lockFile, 'utf8')).packages)
    .filter(([path, { optional }]) => path && !optional)
    .map(([path, { integrity }]) => `${path} ${integrity}`)
    .join()

/**
 * npm's list of installed packages. `npm ci` deletes this file and writes it again at the end, so an interrupted
 * install leaves no list.
 */
const installedLockFile = 'node_modules/.package-lock.json'
if (!existsSync(installedLockFile) || listPackages(installedLockFile) !== listPackages('package-lock.json')) {
  console.log('Installing the packages (about half a minute)...')
  const { status } = spawnSync('npm', ['ci', '--include=dev', '--no-audit', '--no-fund'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (status !== 0) process.exit(status ?? 1)
}
copyWebFonts()
