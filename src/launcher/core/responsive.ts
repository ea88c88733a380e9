import type { FontSizes } from './LauncherFontSizes'
import { StaticKey } from './StaticKey'

/** A share of the game area's width; ask while drawing, for the area changes with every layout. */
export const ResponsiveWidth = (landscape: number, portrait: number) =>
  StaticKey.GAME_DIMENSION.width * (StaticKey.IS_LANDSCAPE ? landscape : portrait)

export const ResponsiveHeight = (landscape: number, portrait: number) =>
  StaticKey.GAME_DIMENSION.height * (StaticKey.IS_LANDSCAPE ? landscape : portrait)

/** What is smaller can't be read, on a phone that lies on its side least of all. */
const SMALLEST_TEXT = 11
/** At a desk texts stand in panels, which don't grow with the window. */
const LARGEST_SCALE_AT_DESK = 1.2

function scaled(size: number) {
  if (StaticKey.IS_DESKTOP) return Math.min(ResponsiveDesktopFontSize(size), size * LARGEST_SCALE_AT_DESK)
  return StaticKey.IS_LANDSCAPE
    ? ResponsiveDesktopFontSize(size)
    : (size * StaticKey.GAME_DIMENSION.height) / StaticKey.DEFAULT_DIMENSION.height
}

/** Texts grow with the long side of the game area. */
export const ResponsiveFontSize = (size: number) => Math.max(scaled(size), SMALLEST_TEXT)

/** The height of a button in a popup; whatever its share of a low screen, a thumb must hit it. */
export const thumbHeight = (height: number) => Math.max(height, StaticKey.IS_DESKTOP ? 0 : 40)

/** Grows with the width in every layout. */
export const ResponsiveDesktopFontSize = (size: number) =>
  (size * StaticKey.GAME_DIMENSION.width) / StaticKey.DEFAULT_DIMENSION.width

/** The size at which a text of the font tables is drawn now. */
export const fontSizeOf = (sizes: FontSizes) => ResponsiveFontSize(sizes[`${StaticKey.ORIENTATION_TYPE}_size`])
