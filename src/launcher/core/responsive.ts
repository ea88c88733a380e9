import type { FontSizes } from './LauncherFontSizes'
import { StaticKey } from './StaticKey'

/**
 * Converts a fraction of the game area's width to points. Call it while rendering, because the area changes with the
 * layout.
 */
export const ResponsiveWidth = (landscapeFraction: number, portraitFraction: number) =>
  StaticKey.GAME_DIMENSION.width * (StaticKey.IS_LANDSCAPE ? landscapeFraction : portraitFraction)

export const ResponsiveHeight = (landscapeFraction: number, portraitFraction: number) =>
  StaticKey.GAME_DIMENSION.height * (StaticKey.IS_LANDSCAPE ? landscapeFraction : portraitFraction)

/** Minimum font size; smaller text is unreadable, especially on a phone in landscape. */
const MIN_FONT_SIZE = 11
/** Maximum text scale on desktop, because the sign-in panel there has a maximum size. */
const MAX_DESKTOP_SCALE = 1.2

function scaleFontSize(size: number) {
  if (StaticKey.IS_DESKTOP) return Math.min(ResponsiveDesktopFontSize(size), size * MAX_DESKTOP_SCALE)
  return StaticKey.IS_LANDSCAPE
    ? ResponsiveDesktopFontSize(size)
    : (size * StaticKey.GAME_DIMENSION.height) / StaticKey.DEFAULT_DIMENSION.height
}

/** Scales a font size with the game area, but never below `MIN_FONT_SIZE`. */
export const ResponsiveFontSize = (size: number) => Math.max(scaleFontSize(size), MIN_FONT_SIZE)

/** Returns the height of a popup button: at least 40 points except on desktop, so that players can always tap it. */
export const getPopupButtonHeight = (height: number) => Math.max(height, StaticKey.IS_DESKTOP ? 0 : 40)

/** Scales a font size with the width of the game area, without a minimum or maximum. */
export const ResponsiveDesktopFontSize = (size: number) =>
  (size * StaticKey.GAME_DIMENSION.width) / StaticKey.DEFAULT_DIMENSION.width

/** Returns the font size for the current layout. */
export const getFontSize = (sizes: FontSizes) => ResponsiveFontSize(sizes[`${StaticKey.ORIENTATION_TYPE}_size`])
