import { development } from './settings/development'
import { release } from './settings/release'
import type { Settings } from './settings/Settings'
import { test } from './settings/test'

const kinds = { development, test, release }

/** A release must not be able to leave the secure road, to play against canned answers or to talk. */
export function checked(chosen: Settings): Settings {
  const open = (['allowPlainAddresses', 'useMockConnection', 'logToConsole'] as const).filter((flag) => chosen[flag])
  if (chosen.kind === 'release' && open.length) throw new Error(`A release build must not set: ${open.join(', ')}`)
  return chosen
}

const named = process.env.EXPO_PUBLIC_BUILD_KIND
export const settings: Settings = checked(
  named === 'release' || named === 'test' || named === 'development'
    ? kinds[named]
    : process.env.NODE_ENV === 'test'
      ? test
      : development,
)

/** The browser build is the phone app; only this setting wakes the window layer of desktop builds. */
export const isDesktopLayer = () => settings.desktopLayer
