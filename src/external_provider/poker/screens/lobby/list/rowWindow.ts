import type { LobbyRow } from '#poker/core/lobbyModel'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'

const SAME_GROUP = 9
const HEADER = 40
/** Rows kept ready beyond each end of the screen. */
const SPARE = 4

/** The group whose name stands above this row while every tab is shown. */
export function headerOf({ headerText, sortingId }: LobbyRow, above: LobbyRow | undefined, allTabSelected: boolean) {
  if (!allTabSelected || !headerText) return undefined
  // A filter may have taken the row that begins the group, or put another one before it.
  if (sortingId) return sortingId === above?.sortingId ? undefined : sortingId
  return headerText === SAME_GROUP ? undefined : headerText
}

/** A desk has all cells of a row in one line. */
export const baseRowHeight = () =>
  StaticKey.IS_DESKTOP_BROWSER ? ResponsiveHeight(0.095333333, 0.054679803) : ResponsiveHeight(0.205333333, 0.104679803)

/** Where each row begins, and as the last entry where the list ends. */
export function rowTops(count: number, headers: (number | undefined)[]) {
  const height = baseRowHeight()
  const tops = [0]
  for (let row = 0; row < count; row++) tops.push(tops[row]! + height + (headers[row] ? HEADER : 0))
  return tops
}

/** How many rows are drawn at most, whatever the position. */
export const windowSize = (viewHeight: number) => Math.ceil(viewHeight / baseRowHeight()) + 1 + 2 * SPARE

/** The first row to draw when the list is scrolled to `offset`. */
export function firstRow(tops: number[], offset: number, viewHeight: number) {
  let low = 0
  let high = tops.length - 1
  while (low < high) {
    const middle = (low + high + 1) >> 1
    if (tops[middle]! <= offset) low = middle
    else high = middle - 1
  }
  return Math.max(0, Math.min(low - SPARE, tops.length - 1 - windowSize(viewHeight)))
}
