import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { runQuietly } from './run'

const FOLDER = '.cache/android'
/** Words of the development settings and of the canned answers. */
const HOMEMADE = ['localhost:8080', 'MockManagerService']

/** Bundles the Android release with Gradle's settings, and refuses one that could play against a server of ours at home. */
export async function buildRelease(): Promise<boolean> {
  const built = await runQuietly('expo', ['export', '--platform', 'android', '--output-dir', FOLDER], {
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    CI: '1',
  })
  if (!built) return false
  const bundle = readdirSync(FOLDER, { recursive: true, encoding: 'utf8' }).find((name) => name.endsWith('.hbc'))
  if (!bundle) return false
  const code = readFileSync(join(FOLDER, bundle), 'latin1')
  const found = HOMEMADE.filter((word) => code.includes(word))
  if (found.length) console.log(`The release holds ${found.join(' and ')}.`)
  return found.length === 0
}
