import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { toPagePoints } from '#poker/core/pageSizes'

const { popups, lobby } = ColorPalettesProvider
const { primary_text, secondary_text } = popups.text_colors
const getTextStyle = (size: number, color: string = primary_text): TextStyle => ({
  fontFamily: CUSTOM_FONT.regular,
  fontSize: toPagePoints(size),
  color,
})
const getBoldTextStyle = (size: number, color?: string): TextStyle => ({
  ...getTextStyle(size, color),
  fontFamily: CUSTOM_FONT.bold,
})
const box: ViewStyle = { width: '82%', alignItems: 'center', justifyContent: 'center', borderRadius: 6, borderWidth: 1 }

export const MyTicketPopupStyle = createResponsiveSheet(() => ({
  p_list: { flex: 1 } satisfies ViewStyle,
  p_list_content: { alignItems: 'center', paddingBottom: toPagePoints(16), gap: toPagePoints(10) } satisfies ViewStyle,
  // In landscape, tickets keep their portrait size, and each row holds as many as fit.
  l_list_content: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    paddingBottom: toPagePoints(16),
    gap: toPagePoints(10),
  } satisfies ViewStyle,
  p_empty: { flex: 1, alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,
  p_empty_txt: getTextStyle(14, secondary_text),
  p_card: { width: '93%', height: toPagePoints(100), flexDirection: 'row' } satisfies ViewStyle,
  l_card: { width: toPagePoints(349), height: toPagePoints(100), flexDirection: 'row' } satisfies ViewStyle,
  p_left: { flex: 1, paddingLeft: toPagePoints(16), justifyContent: 'space-evenly' } satisfies ViewStyle,
  p_name: getBoldTextStyle(14),
  p_columns: { flexDirection: 'row', gap: toPagePoints(20) } satisfies ViewStyle,
  p_label: { ...getTextStyle(11, secondary_text), marginBottom: toPagePoints(3) } satisfies TextStyle,
  p_value: getBoldTextStyle(13),
  p_prize: getBoldTextStyle(13, popups.text_colors.balance_text),
  p_divider: { width: toPagePoints(4), height: '84%', alignSelf: 'center' } satisfies ViewStyle,
  p_right: { width: '37%', alignItems: 'center', justifyContent: 'space-evenly' } satisfies ViewStyle,
  p_expiry: { alignItems: 'center' } satisfies ViewStyle,
  p_date: getTextStyle(12, lobby.text_colors.balance_text),
  p_date_over: { color: primary_text } satisfies TextStyle,
  p_claim: {
    ...box,
    height: toPagePoints(34),
    borderColor: ColorPalette.accents.line,
    backgroundColor: popups.highlight,
  } satisfies ViewStyle,
  p_claimed: {
    ...box,
    height: toPagePoints(34),
    borderColor: ColorPalette.accents.line,
    backgroundColor: popups.primary_btn,
  } satisfies ViewStyle,
  p_over: {
    ...box,
    height: toPagePoints(34),
    borderColor: popups.border_color,
    backgroundColor: popups.primary_bg,
  } satisfies ViewStyle,
  p_status: getBoldTextStyle(13),
}))
