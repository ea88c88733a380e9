import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { runQuietly } from './run'

const OUTPUT_FOLDER = '.cache/android'
/** Strings that occur only in the settings for development and tests, and in the code for mock responses. */
const DEVELOPMENT_STRINGS = ['localhost:8080', 'MockManagerService']

/**
 * Bundles the Android release. Returns false if this fails, or if the bundle contains the local server's address or
 * mock responses.
 */
export async function checkAndroidRelease(): Promise<boolean> {
  const isBuilt = await runQuietly('expo', ['export', '--platform', 'android', '--output-dir', OUTPUT_FOLDER], {
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    CI: '1',
  })
  if (!isBuilt) return false
  const bundle = readdirSync(OUTPUT_FOLDER, { recursive: true, encoding: 'utf8' }).find((name) => name.endsWith('.hbc'))
  if (!bundle) {
    console.log(`The Android release has no compiled bundle: there is no .hbc file in ${OUTPUT_FOLDER}.`)
    return false
  }
  const code = readFileSync(join(OUTPUT_FOLDER, bundle), 'latin1')
  const leakedStrings = DEVELOPMENT_STRINGS.filter((text) => code.includes(text))
  if (leakedStrings.length) console.log(`The release must not contain ${leakedStrings.join(' and ')}.`)
  return leakedStrings.length === 0
}
