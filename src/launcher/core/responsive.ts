import type { FontSizes } from './LauncherFontSizes'
import { StaticKey } from './StaticKey'

/** A share of the game area's width; ask while drawing, for the area changes with every layout. */
export const ResponsiveWidth = (landscape: number, portrait: number) =>
  StaticKey.GAME_DIMENSION.width * (StaticKey.IS_LANDSCAPE ? landscape : portrait)

export const ResponsiveHeight = (landscape: number, portrait: number) =>
  StaticKey.GAME_DIMENSION.height * (StaticKey.IS_LANDSCAPE ? landscape : portrait)

/** In a small window the sizes of the phone could not be read at a desk. */
const SMALLEST_AT_DESK = 11

/** Texts stand in panels there, which don't grow with the window. */
const LARGEST_SCALE_AT_DESK = 1.2

/** Texts grow with the long side of the game area. */
export function ResponsiveFontSize(size: number) {
  if (StaticKey.IS_DESKTOP)
    return Math.max(Math.min(ResponsiveDesktopFontSize(size), size * LARGEST_SCALE_AT_DESK), SMALLEST_AT_DESK)
  return StaticKey.IS_LANDSCAPE
    ? ResponsiveDesktopFontSize(size)
    : (size * StaticKey.GAME_DIMENSION.height) / StaticKey.DEFAULT_DIMENSION.height
}

/** Grows with the width in every layout. */
export const ResponsiveDesktopFontSize = (size: number) =>
  (size * StaticKey.GAME_DIMENSION.width) / StaticKey.DEFAULT_DIMENSION.width

/** The size at which a text of the font tables is drawn now. */
export const fontSizeOf = (sizes: FontSizes) => ResponsiveFontSize(sizes[`${StaticKey.ORIENTATION_TYPE}_size`])
