import { StaticKey } from '#poker/core/StaticKey'
import { isTableWindow, openWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { type Question, sendToWindow } from '#poker/desktop/windowMessages'
import { tableWithoutWindow } from '#poker/services/table/openTables/tableWindow'
import { showMessage } from '#poker/services/tell'

/** What tables ask of their player, by the names of their windows; who has asked first stands first. */
const questions = new Map<string, Question | undefined>()
/** The window in which he is. It alone holds the others back. */
let visited = ''
/** From these he has turned away: they wait for the next change. One that had only just come forward he has not seen. */
const left = new Set<string>()

/** His hand rests so long after a click; after a key, or where a seat is held, he may go on later. A browser allows 5 seconds. */
const [CLICK_MS, WORK_MS] = [300, 3000]
/** Until it ends no window comes between his hand and what he is about to press or type. */
let pause: ReturnType<typeof setTimeout> | undefined

const questionOf = (name: string) => openWindow(name) && questions.get(name)

/** After each change among his tables. */
export const lookAround = () => void (pause ??= setTimeout(bringNextTurn))

/** A table says what it asks of him. A new question waits behind all others; after a lost line an old one keeps its place. */
export function takeQuestion(name: string, question?: Question, isNew = false) {
  if (isNew) questions.delete(name)
  questions.set(name, question)
  left.clear()
  lookAround()
  if (name !== visited) return
  // He may have turned to another program since.
  if (isNew) OpenWindow.foucsBrowser(name)
  takeVisit(name)
}

/** The player has turned to a window, or has been brought there; each click and each key there tells so again. */
export function takeVisit(name: string, types = false) {
  if (name !== visited) {
    // Settings and tournaments' pages open only for him, and name what he has left for them.
    const isPage = openWindow(name) && !isTableWindow(name)
    if (!pause || isPage || questionOf(visited) === 'seat') left.add(visited)
    const before = openWindow(visited)
    if (before) sendToWindow(before, { type: 'waiting' })
  }
  visited = name
  clearTimeout(pause)
  pause = setTimeout(bringNextTurn, types || questionOf(name) === 'seat' ? WORK_MS : CLICK_MS)
}

/** In the lobby, and in the window where he is. */
export function tellEverywhere(text: string) {
  showMessage(text)
  const page = openWindow(visited)
  if (page) sendToWindow(page, { type: 'told', text })
}

/** A tournament has seated him at another table: he is at the same window. */
export function takeMove(before: string, name: string) {
  if (visited === before) visited = name
}

/** The longest wait comes first, but a turn before a seat that is only held. */
function longestWait(names: string[], at = visited) {
  const turn = names.find((name) => questionOf(name) === 'turn')
  return turn ?? (questionOf(at) ? undefined : names.find(questionOf))
}

function bringNextTurn() {
  pause = undefined
  const clicked = openWindow(visited)
  const names = [...questions.keys()]
  // A page of the operator tells of no visit: he may be there as well.
  for (const at of [visited, 'external']) {
    const page = openWindow(at)
    if (page) sendToWindow(page, { type: 'waiting', record: tableWithoutWindow() ?? tableBehind(at, names) })
  }
  const next = longestWait(names.filter((name) => !left.has(name)))
  if (!next || questionOf(visited) === 'turn') return
  OpenWindow.foucsBrowser(next)
  // The window in which he has clicked last does it too: without a click a browser brings no other forward.
  if (clicked) sendToWindow(clicked, { type: 'bringForward', name: next })
}

/** A table that waits longer than the one where he is has been left behind, by the browser or by himself. */
function tableBehind(at: string, names: string[]) {
  const first = longestWait(names, at)
  return first === at ? undefined : StaticKey.ACTIVE_TABLES_DATA.find((one) => OpenWindow.nameOfTable(one) === first)
}
