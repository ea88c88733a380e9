import { StaticKey } from './StaticKey'

/** Sizes for portrait and landscape, with the same key prefixes as the style sheets. */
export type OrientationSizes<Size = number> = { p: Size; l: Size }

/** Returns the size for the current orientation. */
export const pickByOrientation = <Size>({ p, l }: OrientationSizes<Size>) => (StaticKey.IS_LANDSCAPE ? l : p)

/**
 * Returns the fraction for the current layout. If `desktop` is missing, the desktop layout uses the phone's fractions.
 */
function pickLayoutFraction(landscape: number, portrait: number, desktop?: number) {
  if (desktop !== undefined && StaticKey.ORIENTATION_TYPE === 'd') return desktop
  return StaticKey.IS_LANDSCAPE ? landscape : portrait
}

/** Returns a fraction of the game area's width. Call it while rendering, because the area changes with the layout. */
export const ResponsiveWidth = (landscapeFraction: number, portraitFraction: number, desktopFraction?: number) =>
  StaticKey.GAME_DIMENSION.width * pickLayoutFraction(landscapeFraction, portraitFraction, desktopFraction)

export const ResponsiveHeight = (landscapeFraction: number, portraitFraction: number, desktopFraction?: number) =>
  StaticKey.GAME_DIMENSION.height * pickLayoutFraction(landscapeFraction, portraitFraction, desktopFraction)

/** The smallest readable font size, on phones and desktop. */
export const MIN_FONT_SIZE = 11

/** Scales a font size with the long side of the game area. */
export function ResponsiveFontSize(points: number) {
  const { GAME_DIMENSION, DEFAULT_DIMENSION, IS_LANDSCAPE, ORIENTATION_TYPE } = StaticKey
  const size = IS_LANDSCAPE
    ? (points * GAME_DIMENSION.width) / DEFAULT_DIMENSION.width
    : (points * GAME_DIMENSION.height) / DEFAULT_DIMENSION.height
  return ORIENTATION_TYPE === 'd' ? Math.max(size, MIN_FONT_SIZE) : size
}

/** Returns a readable font size for sentences and labels. Don't use it at the seats, where text may be smaller. */
export const getReadableFontSize = (points: number) => Math.max(MIN_FONT_SIZE, ResponsiveFontSize(points))

/** Scales a length from the 375 x 812 design with the short side of the game area, so orientation doesn't matter. */
export const toScreenPoints = (length: number) => {
  const { width, height } = StaticKey.GAME_DIMENSION
  return (length * Math.min(width, height)) / 375
}

export const getOrientationFontSize = (sizes: OrientationSizes) => ResponsiveFontSize(pickByOrientation(sizes))
