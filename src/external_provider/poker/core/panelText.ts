import type { TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { pageTextSize } from './pageSizes'
import type { PhoneSizes } from './responsive'

/** A text of the panels over a table, with its design sizes. */
export const panelText = (
  sizes: PhoneSizes,
  color: string = ColorPalettesProvider.popups.text_colors.primary_text,
): TextStyle => ({
  fontFamily: CUSTOM_FONT.regular,
  fontSize: pageTextSize(sizes),
  color,
})
