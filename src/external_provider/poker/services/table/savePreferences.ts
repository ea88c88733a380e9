import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { showErrorOnCurrentScreen } from '#poker/services/uiEvents'
import type { Requests } from './requests/createTableRequests'
import { getErrorMessage } from './toast'

/** Receives the current preferences when saving starts, and returns the fields to change. */
export type PreferenceUpdater = (current: ThemeEngineObject) => Partial<ThemeEngineObject>

type PreferenceSender = Pick<Requests, 'themeEngineRequest'>

/** The change that is being saved. The next one waits for it, because a refused change must be undone first. */
let pendingChange: Promise<boolean> | undefined

/** Changes the preferences for all tables. If the server refuses, undoes the change and tells the player why. */
export const savePreferences = (table: PreferenceSender, getChanges: PreferenceUpdater) =>
  queuePreferenceChange(() => applyAndSaveChange(table, getChanges))

/**
 * Saves changes one at a time. Preferences that have a separate request must use this queue too, because the response
 * to an earlier change contains the old values of all preferences.
 */
export function queuePreferenceChange(saveChange: () => Promise<boolean>) {
  const saved = pendingChange ? pendingChange.then(saveChange) : saveChange()
  pendingChange = saved
  void saved.then(() => {
    if (pendingChange === saved) pendingChange = undefined
  })
  return saved
}

async function applyAndSaveChange(table: PreferenceSender, getChanges: PreferenceUpdater) {
  const before = { ...StaticKey.THEME_ENGINE_OBJECT }
  const changes = getChanges(before)
  Object.assign(StaticKey.THEME_ENGINE_OBJECT, changes)
  // The options for the bet presets come from the server and aren't saved.
  const { customBetOptionsPreFlop: _preFlop, customBetOptionsPostFlop: _postFlop, ...saved } = { ...before, ...changes }
  const reply = await table.themeEngineRequest(saved)
  if (!reply.err) return true
  const current = StaticKey.THEME_ENGINE_OBJECT
  const refusedNames = (Object.keys(changes) as (keyof ThemeEngineObject)[]).filter(
    (name) => current[name] === changes[name],
  )
  Object.assign(current, Object.fromEntries(refusedNames.map((name) => [name, before[name]])))
  showErrorOnCurrentScreen(getErrorMessage(reply))
  return false
}
