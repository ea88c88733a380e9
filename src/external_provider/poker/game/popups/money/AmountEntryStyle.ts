import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getReadableFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups } = ColorPalettesProvider
const { primary_text, balance_text } = popups.text_colors

export const AmountEntryStyle = createResponsiveSheet(
  () =>
    ({
      p_field: {
        width: ResponsiveWidth(0.16, 0.352, 0.18),
        height: ResponsiveHeight(0.1, 0.049261084, 0.065),
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: popups.input_bg,
        borderColor: ColorPalette.accents.line,
        borderWidth: 1,
        borderRadius: 6,
      },
      p_fixed: { borderColor: popups.border_color, backgroundColor: popups.secondary_bg },
      p_amount: {
        fontSize: getReadableFontSize(11.30541649),
        color: primary_text,
        textAlign: 'center',
      },
      l_amount: { fontSize: getReadableFontSize(18.55171109), color: primary_text, textAlign: 'center' },
      p_range: {
        width: '85.194174757%',
        height: ResponsiveHeight(0.09, 0.038, 0.065),
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
      },
      p_limit: { width: '14%' },
      p_slider: { width: '71.285714286%', height: '100%' },
      // The background track of the slider.
      p_track: {
        position: 'absolute',
        top: '37%',
        width: '100%',
        height: '26%',
        borderRadius: 50,
        backgroundColor: popups.row_highlight_bg,
      },
      p_limitName: { fontFamily: CUSTOM_FONT.regular, color: primary_text, fontSize: getReadableFontSize(6.650244995) },
      l_limitName: { fontFamily: CUSTOM_FONT.regular, color: primary_text, fontSize: getReadableFontSize(13) },
      p_limitAmount: { fontFamily: CUSTOM_FONT.bold, color: balance_text, fontSize: getReadableFontSize(8.645318494) },
      l_limitAmount: { fontFamily: CUSTOM_FONT.bold, color: balance_text, fontSize: getReadableFontSize(17.5) },
    }) satisfies Record<string, ViewStyle | TextStyle>,
)
