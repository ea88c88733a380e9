import type { ViewStyle } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'

/** Icons, board and buttons stand side by side. */
export const ICONS = 56
export const BUTTONS = 148
const HEIGHT = 375

/**
 * The table on its side is drawn 375 high and at least 640 wide; each length grows with the screen, and at a desk with
 * the table in its window.
 */
export function u(length: number) {
  const { width, height } = StaticKey.ORIENTATION_TYPE === 'd' ? StaticKey.GAME_DIMENSION : StaticKey.SCREEN_DIMENSION
  return length * Math.min(height / HEIGHT, width / 640)
}

export const sideBoard = () => ({
  width: StaticKey.SCREEN_DIMENSION.width - u(ICONS + BUTTONS),
  height: u(HEIGHT),
})

/** A length as a share of the board's. */
export const part = (length: number, side: 'width' | 'height') =>
  `${(u(length) / sideBoard()[side]) * 100}%` as `${number}%`

/** All three columns; a tablet has room left above and below. */
export const sideFrame = (): ViewStyle => ({
  position: 'absolute',
  left: 0,
  top: (StaticKey.SCREEN_DIMENSION.height - u(HEIGHT)) / 2,
  width: '100%',
  height: u(HEIGHT),
})
