import type { ViewStyle } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'

/** Widths of the two columns beside the board in landscape: icons on the left, buttons on the right. */
export const ICONS_WIDTH = 56
export const BUTTONS_WIDTH = 148
const HEIGHT = 375

/**
 * Scales a length of the landscape design, which is 375 high and at least 640 wide, to the screen. On desktop, the
 * length scales with the game area in the window.
 */
export function scaleSize(length: number) {
  const { width, height } = StaticKey.ORIENTATION_TYPE === 'd' ? StaticKey.GAME_DIMENSION : StaticKey.SCREEN_DIMENSION
  return length * Math.min(height / HEIGHT, width / 640)
}

export const getLandscapeBoardSize = () => ({
  width: StaticKey.SCREEN_DIMENSION.width - scaleSize(ICONS_WIDTH + BUTTONS_WIDTH),
  height: scaleSize(HEIGHT),
})

/** Converts a length of the landscape design to a percentage of the board's width or height. */
export const toBoardPercent = (length: number, side: 'width' | 'height') =>
  `${(scaleSize(length) / getLandscapeBoardSize()[side]) * 100}%` as `${number}%`

/** Returns the frame around the board and both columns. On a tablet, there is space above and below the frame. */
export const getLandscapeFrame = (): ViewStyle => ({
  position: 'absolute',
  left: 0,
  top: (StaticKey.SCREEN_DIMENSION.height - scaleSize(HEIGHT)) / 2,
  width: '100%',
  height: scaleSize(HEIGHT),
})
