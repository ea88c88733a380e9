import { spawnSync } from 'node:child_process'

const EXECUTABLE_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function findChromiumOnPath() {
  for (const name of EXECUTABLE_NAMES) {
    const found = spawnSync('which', [name], { encoding: 'utf8' })
    if (found.status === 0) return found.stdout.trim()
  }
  return undefined
}

/** Returns the path of Chromium for the tests. On Linux, installs Chromium if it is missing and the user is root. */
export function findOrInstallChromium(): string {
  const known = process.env.CHROMIUM_PATH || findChromiumOnPath()
  if (known) return known
  if (process.platform === 'linux' && process.getuid?.() === 0) {
    console.log('Installing Chromium...')
    const quiet = { stdio: 'ignore' } as const
    spawnSync('apt-get', ['update'], quiet)
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], quiet)
    const installed = findChromiumOnPath()
    if (installed) return installed
  }
  throw new Error('No Chromium found: install it, or set CHROMIUM_PATH to the browser to use.')
}
