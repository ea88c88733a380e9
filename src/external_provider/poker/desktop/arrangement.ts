import type { ScreenArea, WindowPlace } from '#platform/windows.types'
import { windowConfig } from './windowConfig'

export type ArrangementKind = 'tile' | 'cascade'

const { aspectRatio, resizeRatio } = windowConfig

/** The largest windows of their proportions that stand side by side in the area: two in a row, four or six in a grid. */
function tileCalculation(count: number, { widthInfo, heightInfo }: ScreenArea) {
  const cols = count > 4 ? 3 : 2
  const rows = count > 2 ? 2 : 1
  const widest = widthInfo / cols
  const highest = heightInfo / rows
  const [width, height] =
    widest <= highest * resizeRatio ? [widest, widest / resizeRatio] : [highest * resizeRatio, highest]
  return { rows, cols, width: Math.floor(width), height: Math.floor(height) }
}

/** The grid stands in the middle of the area. A seventh window takes the first place again. */
function tiled(count: number, area: ScreenArea, isShell: boolean): WindowPlace[] {
  const { rows, cols, width, height } = tileCalculation(count, area)
  // Two windows begin at the left edge, whatever room is left beside them.
  const fromLeft = count > 2 ? (area.widthInfo - width * cols) / 2 : 0
  const fromTop = (area.heightInfo - height * rows) / 2
  return Array.from({ length: count }, (_, slot) => {
    const top = fromTop + height * (Math.floor(slot / cols) % rows)
    // The shell's windows hang below their title bars.
    const title = isShell && top > 0 ? 25 : 0
    return { width, height, left: area.x + fromLeft + width * (slot % cols), top: area.y + top + title }
  })
}

/** One behind the other, each a title bar further down. */
function cascaded(count: number, { widthInfo, x, y }: ScreenArea, isShell: boolean): WindowPlace[] {
  const width = 0.6 * widthInfo
  const height = width / (isShell ? aspectRatio : resizeRatio)
  return Array.from({ length: count }, (_, place) => ({
    width,
    height,
    left: x + 20 * (place + 1),
    top: y + 18 * place,
  }))
}

/** Where each of so many table windows goes; a single one stays where it is. */
export function arrange(kind: ArrangementKind, count: number, area: ScreenArea, isShell = false): WindowPlace[] {
  if (count < 2) return []
  return kind === 'tile' ? tiled(count, area, isShell) : cascaded(count, area, isShell)
}
