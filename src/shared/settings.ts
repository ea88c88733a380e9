import type { Settings } from './settings/Settings'

/**
 * Throws if a release would allow unencrypted connections, mock responses or console output, or if it needs the
 * operator's platform but has no https URL for it.
 */
export function validateSettings(chosen: Settings): Settings {
  const forbiddenFlags = (['allowPlainAddresses', 'useMockConnection', 'logToConsole'] as const).filter(
    (flag) => chosen[flag],
  )
  if (chosen.kind === 'release' && forbiddenFlags.length)
    throw new Error(`A release build must not set: ${forbiddenFlags.join(', ')}`)
  if (chosen.kind === 'release' && !chosen.isAgent && !chosen.launcherApiUrl.startsWith('https://')) {
    throw new Error('A release build without agents needs an https URL in launcherApiUrl')
  }
  return chosen
}

/**
 * The bundler evaluates these conditions and includes only the file that is needed, so a release doesn't contain the
 * URLs of other servers. Gradle doesn't set the build kind, so a production bundle for a phone counts as a release.
 */
const chooseSettings = (): Settings =>
  process.env.EXPO_PUBLIC_BUILD_KIND === 'release' ||
  (process.env.EXPO_OS === 'android' && process.env.NODE_ENV === 'production' && !process.env.EXPO_PUBLIC_BUILD_KIND)
    ? (require('./settings/release') as { release: Settings }).release
    : process.env.EXPO_PUBLIC_BUILD_KIND === 'test' || process.env.NODE_ENV === 'test'
      ? (require('./settings/test') as { test: Settings }).test
      : (require('./settings/development') as { development: Settings }).development

export const settings: Settings = validateSettings(chooseSettings())

/**
 * Returns whether this is the desktop version, in which every table has a window of its own. Only browsers have it, at
 * "/desktop".
 */
export const isDesktopLayer = () => settings.desktopLayer
