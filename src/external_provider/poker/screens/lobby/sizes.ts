import { ResponsiveFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'

/** A length as drawn on a phone of 375 x 812; it grows with the game area and is the same in both layouts. */
export const points = (length: number) => {
  const { width, height } = StaticKey.GAME_DIMENSION
  return (length * Math.min(width, height)) / 375
}

export const textSize = (landscape: number, portrait: number) =>
  ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? landscape : portrait)
