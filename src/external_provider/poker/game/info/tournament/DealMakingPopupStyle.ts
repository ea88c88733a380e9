import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getReadableFontSize, ResponsiveHeight, pickByOrientation } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups } = ColorPalettesProvider

const row: ViewStyle = { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 }

export const DealMakingPopupStyle = createResponsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getReadableFontSize(pickByOrientation({ p: 8.6, l: 13 })),
    color: popups.text_colors.primary_text,
  }
  return {
    titles: {
      ...row,
      height: ResponsiveHeight(0.08, 0.046, 0.06),
      backgroundColor: popups.secondary_bg,
    } satisfies ViewStyle,
    list: { flex: 1, width: '100%', marginTop: 4 } satisfies ViewStyle,
    row: {
      ...row,
      height: ResponsiveHeight(0.08, 0.048, 0.06),
      borderBottomWidth: 1,
      borderColor: popups.border_color,
    } satisfies ViewStyle,
    ownRow: { backgroundColor: popups.row_highlight_bg } satisfies ViewStyle,
    cell: { ...text, textAlign: 'center' } satisfies TextStyle,
    status: { width: '10.5%', height: '64%' } satisfies ViewStyle,
    agreementButton: { alignSelf: 'center', height: 60 } satisfies ViewStyle,
    agreement: { ...row, height: '100%', gap: 6 } satisfies ViewStyle,
    box: {
      width: 28,
      height: 28,
      borderRadius: 5,
      borderWidth: 1,
      borderColor: popups.text_colors.secondary_text,
    } satisfies ViewStyle,
    boxOn: { backgroundColor: popups.highlight } satisfies ViewStyle,
    tick: { width: '100%', height: '100%' } satisfies ViewStyle,
    agreementText: {
      ...text,
      fontSize: getReadableFontSize(pickByOrientation({ p: 9.975367493, l: 14 })),
    } as TextStyle,
  }
})
