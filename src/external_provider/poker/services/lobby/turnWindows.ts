import { openWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { type Call, sendToWindow } from '#poker/desktop/windowMessages'

/** What tables call their player for, by the names of their windows; who has called first stands first. */
const calls = new Map<string, Call | undefined>()
/** The window in which he is. It alone holds the others back. */
let visited = ''
/** From these he has turned away: they wait for the next change. One that had only just come forward he has not seen. */
const left = new Set<string>()

/** His hand rests so long after a click; after a key, or where a seat is held, he may go on later. A browser allows 5 seconds. */
const [CLICK_MS, WORK_MS] = [300, 3000]
/** Until it ends no window comes between his hand and what he is about to press or type. */
let pause: ReturnType<typeof setTimeout> | undefined

const callOf = (name: string) => openWindow(name) && calls.get(name)

/** A table says what it calls him for. A new call waits behind all others; after a lost line an old one keeps its place. */
export function takeCall(name: string, call?: Call, isNew = false) {
  if (isNew) calls.delete(name)
  calls.set(name, call)
  left.clear()
  pause ??= setTimeout(bringNextTurn)
  if (name !== visited) return
  // He may have turned to another program since.
  if (isNew) OpenWindow.foucsBrowser(name)
  takeVisit(name)
}

/** The player has turned to a window, or has been brought there; each click and each key there tells so again. */
export function takeVisit(name: string, types = false) {
  if (name !== visited && (!pause || callOf(visited) === 'seat')) left.add(visited)
  visited = name
  clearTimeout(pause)
  pause = setTimeout(bringNextTurn, types || callOf(name) === 'seat' ? WORK_MS : CLICK_MS)
}

/** The longest wait comes first, but a turn before a seat that is only held. */
function bringNextTurn() {
  pause = undefined
  const here = callOf(visited)
  const waiting = [...calls.keys()].filter((name) => !left.has(name))
  const next = waiting.find((name) => callOf(name) === 'turn') ?? (here ? undefined : waiting.find(callOf))
  if (!next || here === 'turn') return
  const clicked = openWindow(visited)
  OpenWindow.foucsBrowser(next)
  // The window in which he has clicked last does it too: without a click a browser brings no other forward.
  if (clicked) sendToWindow(clicked, { type: 'bringForward', name: next })
}
