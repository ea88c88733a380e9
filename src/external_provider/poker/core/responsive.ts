import { StaticKey } from './StaticKey'

/** A share of the game area's width. Ask while drawing, for the area changes with every layout. */
export const ResponsiveWidth = (landscapeFraction: number, portraitFraction: number) =>
  StaticKey.GAME_DIMENSION.width * (StaticKey.IS_LANDSCAPE ? landscapeFraction : portraitFraction)

export const ResponsiveHeight = (landscapeFraction: number, portraitFraction: number) =>
  StaticKey.GAME_DIMENSION.height * (StaticKey.IS_LANDSCAPE ? landscapeFraction : portraitFraction)

/** Texts grow with the long side of the game area. */
export const ResponsiveFontSize = (points: number) =>
  StaticKey.IS_LANDSCAPE
    ? (points * StaticKey.GAME_DIMENSION.width) / StaticKey.DEFAULT_DIMENSION.width
    : (points * StaticKey.GAME_DIMENSION.height) / StaticKey.DEFAULT_DIMENSION.height

/** A length as drawn on a phone of 375 x 812; it grows with the game area and is the same in both layouts. */
export const points = (length: number) => {
  const { width, height } = StaticKey.GAME_DIMENSION
  return (length * Math.min(width, height)) / 375
}

export const textSize = (landscape: number, portrait: number) =>
  ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? landscape : portrait)
