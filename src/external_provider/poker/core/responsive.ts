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
