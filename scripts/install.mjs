// Installs the packages unless they are those of the lock file, and takes the page's letters from them. Plain Node: nothing else is there yet.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { layLetters } from './letters.mjs'

/** What a lock file asks of every machine; an optional package may be for another one. */
const packagesOf = (lockFile) =>
  Object.entries(JSON.parse(readFileSync(lockFile, 'utf8')).packages)
    .filter(([path, { optional }]) => path && !optional)
    .map(([path, { integrity }]) => `${path} ${integrity}`)
    .join()

/** npm's own list of what it has installed: the first thing that it takes away, and the last that it writes. */
const installed = 'node_modules/.package-lock.json'
if (!existsSync(installed) || packagesOf(installed) !== packagesOf('package-lock.json')) {
  console.log('Installing the packages (about half a minute)...')
  const { status } = spawnSync('npm', ['ci', '--include=dev', '--no-audit', '--no-fund'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (status !== 0) process.exit(status ?? 1)
}
layLetters()
