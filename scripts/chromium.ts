import { spawnSync } from 'node:child_process'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function onPath() {
  for (const name of NAMES) {
    const found = spawnSync('which', [name], { encoding: 'utf8' })
    if (found.status === 0) return found.stdout.trim()
  }
  return undefined
}

/** Path of a Chromium to test in; on a bare Linux machine it is installed first. */
export function findChromium(): string {
  const known = process.env.CHROMIUM_PATH || onPath()
  if (known) return known
  if (process.platform === 'linux' && process.getuid?.() === 0) {
    console.log('Installing Chromium...')
    const quiet = { stdio: 'ignore' } as const
    spawnSync('apt-get', ['update'], quiet)
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], quiet)
    const installed = onPath()
    if (installed) return installed
  }
  throw new Error('No Chromium found: install it, or set CHROMIUM_PATH to the browser to test in.')
}
