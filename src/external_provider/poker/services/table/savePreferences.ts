import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { showErrorOnCurrentScreen } from '#poker/services/uiEvents'
import type { Requests } from './requests/createTableRequests'
import { getErrorMessage } from './toast'

/** Receives the preferences at the time of saving and returns the fields to change. */
export type PreferenceUpdater = (now: ThemeEngineObject) => Partial<ThemeEngineObject>

type PreferenceSender = Pick<Requests, 'themeEngineRequest'>

/** The change that is being saved. The next one waits for it, because a refused change must be undone first. */
let pendingChange: Promise<boolean> | undefined

/** Changes the preferences for all tables. If the server refuses, undoes the change and tells the player why. */
export const savePreferences = (table: PreferenceSender, change: PreferenceUpdater) =>
  queuePreferenceChange(() => applyAndSaveChange(table, change))

/**
 * Saves changes one at a time. Preferences that have a separate request must use this queue too, because the response
 * to an earlier change contains the old values of all preferences.
 */
export function queuePreferenceChange(saveChange: () => Promise<boolean>) {
  const answer = pendingChange ? pendingChange.then(saveChange) : saveChange()
  pendingChange = answer
  void answer.then(() => {
    if (pendingChange === answer) pendingChange = undefined
  })
  return answer
}

async function applyAndSaveChange(table: PreferenceSender, change: PreferenceUpdater) {
  const before = { ...StaticKey.THEME_ENGINE_OBJECT }
  const changes = change(before)
  Object.assign(StaticKey.THEME_ENGINE_OBJECT, changes)
  // The options for the bet presets come from the server and aren't saved.
  const { customBetOptionsPreFlop: _preFlop, customBetOptionsPostFlop: _postFlop, ...saved } = { ...before, ...changes }
  const reply = await table.themeEngineRequest(saved)
  if (!reply.err) return true
  const now = StaticKey.THEME_ENGINE_OBJECT
  const refused = (Object.keys(changes) as (keyof ThemeEngineObject)[]).filter((name) => now[name] === changes[name])
  Object.assign(now, Object.fromEntries(refused.map((name) => [name, before[name]])))
  showErrorOnCurrentScreen(getErrorMessage(reply))
  return false
}
