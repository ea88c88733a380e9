import type { TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'

/** The cells of a tournament's lists. */
export const rowText = (): TextStyle => ({
  fontFamily: CUSTOM_FONT.regular,
  fontSize: ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? 13 : 8.6),
  color: ColorPalettesProvider.popups.text_colors.primary_text,
  textAlign: 'center',
})
