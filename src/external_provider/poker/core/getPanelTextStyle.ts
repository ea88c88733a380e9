import type { TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { getPageFontSize } from './pageSizes'
import type { OrientationSizes } from './responsive'

/** Returns the text style of panels over a table, for the given font sizes. */
export const getPanelTextStyle = (
  sizes: OrientationSizes,
  color: string = ColorPalettesProvider.popups.text_colors.primary_text,
): TextStyle => ({
  fontFamily: CUSTOM_FONT.regular,
  fontSize: getPageFontSize(sizes),
  color,
})
