import type { ScreenArea, WindowBounds } from '#platform/windows.types'
import { windowConfig } from './windowConfig'

export type ArrangementKind = 'tile' | 'cascade'

const { aspectRatio, resizeRatio } = windowConfig

/** Returns the grid and the largest window size that fits the area. Two windows share a row, more use two rows. */
function tileCalculation(count: number, { widthInfo, heightInfo }: ScreenArea) {
  const cols = count > 4 ? 3 : 2
  const rows = count > 2 ? 2 : 1
  const maxWidth = widthInfo / cols
  const maxHeight = heightInfo / rows
  const [width, height] =
    maxWidth <= maxHeight * resizeRatio ? [maxWidth, maxWidth / resizeRatio] : [maxHeight * resizeRatio, maxHeight]
  return { rows, cols, width: Math.floor(width), height: Math.floor(height) }
}

/** Places the windows in a grid. A seventh window covers the first. */
function calculateTiledBounds(count: number, area: ScreenArea, isInDesktopShell: boolean): WindowBounds[] {
  const { rows, cols, width, height } = tileCalculation(count, area)
  // Centre the windows, but start at the left edge if there are only two.
  const leftMargin = count > 2 ? (area.widthInfo - width * cols) / 2 : 0
  const topMargin = (area.heightInfo - height * rows) / 2
  return Array.from({ length: count }, (_, index) => {
    const top = topMargin + height * (Math.floor(index / cols) % rows)
    // Leaves room for the title bars of the shell's windows.
    const titleBarHeight = isInDesktopShell && top > 0 ? 25 : 0
    return { width, height, left: area.x + leftMargin + width * (index % cols), top: area.y + top + titleBarHeight }
  })
}

/** Places the windows behind each other, so that the title bar of each one stays visible. */
function calculateCascadedBounds(
  count: number,
  { widthInfo, x, y }: ScreenArea,
  isInDesktopShell: boolean,
): WindowBounds[] {
  const width = 0.6 * widthInfo
  const height = width / (isInDesktopShell ? aspectRatio : resizeRatio)
  return Array.from({ length: count }, (_, index) => ({
    width,
    height,
    left: x + 20 * (index + 1),
    top: y + 18 * index,
  }))
}

/** Returns the new position and size of each table window. A single window isn't moved, so the array is empty. */
export function calculateWindowBounds(
  kind: ArrangementKind,
  count: number,
  area: ScreenArea,
  isInDesktopShell = false,
): WindowBounds[] {
  if (count < 2) return []
  return kind === 'tile'
    ? calculateTiledBounds(count, area, isInDesktopShell)
    : calculateCascadedBounds(count, area, isInDesktopShell)
}
