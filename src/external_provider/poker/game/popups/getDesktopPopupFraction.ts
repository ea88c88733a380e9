import { StaticKey } from '#poker/core/StaticKey'

/**
 * Returns the fraction of the game area that a popup covers on desktop. In a small window the popup covers a larger
 * fraction, because the font size has a minimum.
 */
export const getDesktopPopupFraction = (fraction: number) =>
  Math.min(0.96, fraction * Math.max(1, 700 / StaticKey.GAME_DIMENSION.width))
