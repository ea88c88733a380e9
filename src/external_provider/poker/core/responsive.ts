import { StaticKey } from './StaticKey'

/** A size for the phone held upright and for the one on its side, named as in the style sheets. */
export type PhoneSizes<Size = number> = { p: Size; l: Size }

/** The one for the way the phone is held now. */
export const heldSize = <Size>({ p, l }: PhoneSizes<Size>) => (StaticKey.IS_LANDSCAPE ? l : p)

/** A desk that is given no share of its own takes the phone's. */
function shareOf(landscape: number, portrait: number, desk?: number) {
  if (desk !== undefined && StaticKey.ORIENTATION_TYPE === 'd') return desk
  return StaticKey.IS_LANDSCAPE ? landscape : portrait
}

/** A share of the game area's width. Ask while drawing, for the area changes with every layout. */
export const ResponsiveWidth = (landscapeFraction: number, portraitFraction: number, deskFraction?: number) =>
  StaticKey.GAME_DIMENSION.width * shareOf(landscapeFraction, portraitFraction, deskFraction)

export const ResponsiveHeight = (landscapeFraction: number, portraitFraction: number, deskFraction?: number) =>
  StaticKey.GAME_DIMENSION.height * shareOf(landscapeFraction, portraitFraction, deskFraction)

/** Smaller ones are not read, however small the phone or the window. */
export const SMALLEST_TEXT = 11

/** Texts grow with the long side of the game area. */
export function ResponsiveFontSize(points: number) {
  const { GAME_DIMENSION, DEFAULT_DIMENSION, IS_LANDSCAPE, ORIENTATION_TYPE } = StaticKey
  const size = IS_LANDSCAPE
    ? (points * GAME_DIMENSION.width) / DEFAULT_DIMENSION.width
    : (points * GAME_DIMENSION.height) / DEFAULT_DIMENSION.height
  return ORIENTATION_TYPE === 'd' ? Math.max(size, SMALLEST_TEXT) : size
}

/** For whole sentences and labels. What stands at a seat may be smaller: it is known by its place. */
export const ReadableFontSize = (points: number) => Math.max(SMALLEST_TEXT, ResponsiveFontSize(points))

/** A length as drawn on a phone of 375 x 812; it grows with the game area and is the same in both layouts. */
export const points = (length: number) => {
  const { width, height } = StaticKey.GAME_DIMENSION
  return (length * Math.min(width, height)) / 375
}

export const textSize = (sizes: PhoneSizes) => ResponsiveFontSize(heldSize(sizes))
