import { spawnSync } from 'node:child_process'

const EXECUTABLE_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function findChromiumOnPath() {
  for (const name of EXECUTABLE_NAMES) {
    const result = spawnSync('which', [name], { encoding: 'utf8' })
    if (result.status === 0) return result.stdout.trim()
  }
  return undefined
}

/**
 * Returns the path of Chromium or a browser based on it. On Linux, installs Chromium if there is none and the user is
 * root.
 */
export function findOrInstallChromium(): string {
  const existingPath = process.env.CHROMIUM_PATH || findChromiumOnPath()
  if (existingPath) return existingPath
  if (process.platform === 'linux' && process.getuid?.() === 0) {
    console.log('Installing Chromium...')
    const options = { stdio: 'ignore' } as const
    spawnSync('apt-get', ['update'], options)
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], options)
    const installedPath = findChromiumOnPath()
    if (installedPath) return installedPath
  }
  throw new Error('No Chromium found: install it, or set CHROMIUM_PATH to the browser to use.')
}
