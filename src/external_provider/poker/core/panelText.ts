import type { TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { textSize } from './pageSizes'

/** Smaller texts are not read, whatever a small phone makes of their design size. */
const LEAST = 11

/** A text of the panels over a table, with its design sizes for both ways to hold a phone. */
export const panelText = (
  portrait: number,
  landscape: number,
  color: string = ColorPalettesProvider.popups.text_colors.primary_text,
): TextStyle => ({
  fontFamily: CUSTOM_FONT.regular,
  fontSize: Math.max(LEAST, textSize(landscape, portrait)),
  color,
})
