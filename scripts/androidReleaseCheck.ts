import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { runQuietly } from './run'

const OUTPUT_FOLDER = '.cache/android'
/** Strings that occur only in the development settings and in mock responses. */
const DEVELOPMENT_STRINGS = ['localhost:8080', 'MockManagerService']

/**
 * Bundles the Android release as Gradle does, and checks that the bundle contains neither the local server's address
 * nor mock responses.
 */
export async function checkAndroidRelease(): Promise<boolean> {
  const built = await runQuietly('expo', ['export', '--platform', 'android', '--output-dir', OUTPUT_FOLDER], {
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    CI: '1',
  })
  if (!built) return false
  const bundle = readdirSync(OUTPUT_FOLDER, { recursive: true, encoding: 'utf8' }).find((name) => name.endsWith('.hbc'))
  if (!bundle) {
    console.log(`The Android release has no compiled bundle: there is no .hbc file in ${OUTPUT_FOLDER}.`)
    return false
  }
  const code = readFileSync(join(OUTPUT_FOLDER, bundle), 'latin1')
  const found = DEVELOPMENT_STRINGS.filter((word) => code.includes(word))
  if (found.length) console.log(`The release must not contain ${found.join(' and ')}.`)
  return found.length === 0
}
