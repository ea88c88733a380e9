import { openWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { sendToWindow } from '#poker/desktop/windowMessages'

/** Whether the tables call their player, by the names of their windows; who has called first stands first. */
const calls = new Map<string, boolean>()
/** The table at which he acts. As long as it calls him the others wait. */
let inFront = ''
/** The window in which he is. He acts there as soon as it calls him, and may only look on until then. */
let visited = ''

/** A pause of this length ends his typing. His last key still lets a browser bring another window forward. */
const PAUSE_MS = 3000
let isTyping = false
/** A clock of its own for each pause: the one that runs on strikes only once a minute in a lobby that is long out of sight. */
let pause: ReturnType<typeof setTimeout> | undefined

const isCalling = (name: string) => !!calls.get(name) && !!openWindow(name)

/** A table says whether it calls him. A new call waits behind all others; after a lost line an old one keeps its place. */
export function takeCall(name: string, isCalled: boolean, isNew = false) {
  if (isNew) calls.delete(name)
  calls.set(name, isCalled)
  // It comes forward once more: he may have turned to another program since.
  if (isNew && (name === inFront || name === visited)) inFront = ''
  bringNextTurn()
}

/** The player has turned to a window himself, or has been brought there; each key that he types there tells so again. */
export function takeVisit(name: string, types = false) {
  visited = name
  isTyping = types
  if (isCalling(name)) inFront = name
  clearTimeout(pause)
  pause = setTimeout(() => {
    isTyping = false
    bringNextTurn()
  }, PAUSE_MS)
}

/** The table that has waited longest comes forward, but never between the player's hand and what he is about to press or type. */
export function bringNextTurn() {
  if (isTyping || isCalling(inFront)) return
  const next = isCalling(visited) ? visited : [...calls.keys()].find(isCalling)
  if (!next) return
  const clicked = next === visited ? undefined : openWindow(visited)
  inFront = visited = next
  OpenWindow.foucsBrowser(next)
  // The window in which he has clicked last does it too: without a click a browser brings no other forward.
  if (clicked) sendToWindow(clicked, { type: 'bringForward', name: next })
}
