import type { Settings } from './settings/Settings'

/** A release must not be able to leave the secure road, to play against canned answers or to talk. */
export function checked(chosen: Settings): Settings {
  const open = (['allowPlainAddresses', 'useMockConnection', 'logToConsole'] as const).filter((flag) => chosen[flag])
  if (chosen.kind === 'release' && open.length) throw new Error(`A release build must not set: ${open.join(', ')}`)
  if (chosen.kind === 'release' && !chosen.isAgent && !chosen.launcherApiUrl.startsWith('https://')) {
    throw new Error('A release build without agents must name the https address of its launcherApiUrl')
  }
  return chosen
}

/**
 * The bundler decides these conditions and takes along only the file that is left: a release knows no other server.
 * Gradle names no kind, and what it bundles for a phone is a release.
 */
const chosen = (): Settings =>
  process.env.EXPO_PUBLIC_BUILD_KIND === 'release' ||
  (process.env.EXPO_OS === 'android' && process.env.NODE_ENV === 'production' && !process.env.EXPO_PUBLIC_BUILD_KIND)
    ? (require('./settings/release') as { release: Settings }).release
    : process.env.EXPO_PUBLIC_BUILD_KIND === 'test' || process.env.NODE_ENV === 'test'
      ? (require('./settings/test') as { test: Settings }).test
      : (require('./settings/development') as { development: Settings }).development

export const settings: Settings = checked(chosen())

/** The browser build is the phone app; its address "/desktop" wakes the layer that gives every table a window. */
export const isDesktopLayer = () => settings.desktopLayer
