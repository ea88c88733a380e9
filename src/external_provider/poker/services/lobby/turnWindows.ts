import { openWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { sendToWindow } from '#poker/desktop/windowMessages'

/** Whether the tables call their player, by the names of their windows; who has called first stands first. */
const calls = new Map<string, boolean>()
/** The table at which he acts. As long as it calls him the others wait. */
let inFront = ''
/** The table to which he has turned last. He acts there as soon as it calls him, and may only look on until then. */
let visited = ''

const isCalling = (name: string) => !!calls.get(name) && !!openWindow(name)

/** A table says whether it calls him. One whose line was away says so again, and keeps its place. */
export function takeCall(name: string, isCalled: boolean) {
  calls.set(name, isCalled)
  bringNextTurn()
}

/** The player has turned to a table himself, or has been brought there. */
export function takeVisit(name: string) {
  visited = name
  bringNextTurn()
}

/** He may have acted: then the table that has waited longest comes forward. */
export function bringNextTurn() {
  if (isCalling(visited)) inFront = visited
  if (isCalling(inFront)) return
  const next = [...calls.keys()].find(isCalling)
  if (!next) return
  show(next)
}

/** The window in which he has clicked last does it too: without a click a browser brings no other forward. */
function show(name: string) {
  const clicked = visited === name ? undefined : openWindow(visited)
  inFront = visited = name
  OpenWindow.foucsBrowser(name)
  if (clicked) sendToWindow(clicked, { type: 'bringForward', name })
}

/** A new turn: its window comes forward, but never between the player's hand and a button that he is about to press. */
export function bringTurnForward(name: string) {
  calls.delete(name)
  calls.set(name, true)
  if (name === inFront) show(name)
  else bringNextTurn()
}
