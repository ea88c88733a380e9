import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { tellRefusal } from '#poker/services/tell'
import type { Requests } from './requests/requestsOf'
import { reasonOf } from './toast'

/** What changes, made from the preferences as they stand when it is written. */
export type PreferenceChange = (now: ThemeEngineObject) => Partial<ThemeEngineObject>

type Saver = Pick<Requests, 'themeEngineRequest'>

/** The change that the server is being asked for. Another one waits: what to put back is known only after the answer. */
let asked: Promise<boolean> | undefined

/** Changes the preferences of all tables. What the server refuses is as before, and the player is told. */
export const savePreferences = (table: Saver, change: PreferenceChange) => inTurn(() => save(table, change))

/** Also for a preference with a request of its own: the answer to an earlier change brings them all as they were then. */
export function inTurn(ask: () => Promise<boolean>) {
  const answer = asked ? asked.then(ask) : ask()
  asked = answer
  void answer.then(() => {
    if (asked === answer) asked = undefined
  })
  return answer
}

async function save(table: Saver, change: PreferenceChange) {
  const before = { ...StaticKey.THEME_ENGINE_OBJECT }
  const changes = change(before)
  Object.assign(StaticKey.THEME_ENGINE_OBJECT, changes)
  // The server knows what it offers for the presets.
  const { customBetOptionsPreFlop: _preFlop, customBetOptionsPostFlop: _postFlop, ...saved } = { ...before, ...changes }
  const reply = await table.themeEngineRequest(saved)
  if (!reply.err) return true
  const now = StaticKey.THEME_ENGINE_OBJECT
  const refused = (Object.keys(changes) as (keyof ThemeEngineObject)[]).filter((name) => now[name] === changes[name])
  Object.assign(now, Object.fromEntries(refused.map((name) => [name, before[name]])))
  tellRefusal(reasonOf(reply))
  return false
}
