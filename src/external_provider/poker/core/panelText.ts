import type { TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { textSize } from './pageSizes'

/** A text of the panels over a table, with its design sizes for both ways to hold a phone. */
export const panelText = (
  portrait: number,
  landscape: number,
  color: string = ColorPalettesProvider.popups.text_colors.primary_text,
): TextStyle => ({
  fontFamily: CUSTOM_FONT.regular,
  fontSize: textSize(landscape, portrait),
  color,
})
