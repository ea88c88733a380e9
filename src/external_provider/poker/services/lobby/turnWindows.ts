import { openWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'

/** Whether the tables call their player, by the names of their windows; who has called first stands first. */
const calls = new Map<string, boolean>()
/** The window that has come forward last. As long as it calls him he acts there, and the others wait. */
let inFront = ''

const isCalling = (name: string) => !!calls.get(name) && !!openWindow(name)

/** A table says whether it calls him. One whose line was away says so again, and keeps its place. */
export function takeCall(name: string, isCalled: boolean) {
  calls.set(name, isCalled)
  bringNextTurn()
}

/** He may have acted: then the table that has waited longest comes forward. */
export function bringNextTurn() {
  if (isCalling(inFront)) return
  const next = [...calls.keys()].find(isCalling)
  if (!next) return
  inFront = next
  OpenWindow.foucsBrowser(next)
}

/** A new turn: its window comes forward, but never between the player's hand and a button that he is about to press. */
export function bringTurnForward(name: string) {
  calls.delete(name)
  calls.set(name, true)
  if (name === inFront) OpenWindow.foucsBrowser(name)
  else bringNextTurn()
}
