import type { LobbyRow } from '#poker/core/lobbyModel'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'

const SAME_GROUP = 9
const GROUP_HEADER_HEIGHT = 40
/** Extra rows rendered beyond each end of the visible area. */
const OVERSCAN_ROWS = 4

/** Returns the group whose name is shown above this row, if any. Only the tab for all tables shows group names. */
export function getGroupHeader(
  { headerText, sortingId }: LobbyRow,
  previousRow: LobbyRow | undefined,
  allTabSelected: boolean,
) {
  if (!allTabSelected || !headerText) return undefined
  // Compare `sortingId`, because filtering or sorting may have removed or moved the group's first row.
  if (sortingId) return sortingId === previousRow?.sortingId ? undefined : sortingId
  return headerText === SAME_GROUP ? undefined : headerText
}

/**
 * Returns the height of a row without a group name. Desktop rows need less height, because all values are on one line.
 */
export const getBaseRowHeight = () =>
  StaticKey.IS_DESKTOP_BROWSER ? ResponsiveHeight(0.095333333, 0.054679803) : ResponsiveHeight(0.205333333, 0.104679803)

/** Returns the top of each row and, as the last entry, the end of the list. */
export function getRowTops(rowCount: number, headers: (number | undefined)[]) {
  const height = getBaseRowHeight()
  const tops = [0]
  for (let row = 0; row < rowCount; row++) tops.push(tops[row]! + height + (headers[row] ? GROUP_HEADER_HEIGHT : 0))
  return tops
}

/** Returns the maximum number of rows rendered at once. */
export const getMaxRenderedRows = (viewHeight: number) =>
  Math.ceil(viewHeight / getBaseRowHeight()) + 1 + 2 * OVERSCAN_ROWS

/** Returns the index of the first row to render when the list is scrolled to `offset`. */
export function findFirstRenderedRow(tops: number[], offset: number, viewHeight: number) {
  let low = 0
  let high = tops.length - 1
  while (low < high) {
    const middle = (low + high + 1) >> 1
    if (tops[middle]! <= offset) low = middle
    else high = middle - 1
  }
  return Math.max(0, Math.min(low - OVERSCAN_ROWS, tops.length - 1 - getMaxRenderedRows(viewHeight)))
}
