import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { responsiveSheet } from '#shared/responsiveSheet'
import { pagePoints } from '#poker/core/pageSizes'

const { popups, lobby } = ColorPalettesProvider
const { primary_text, secondary_text } = popups.text_colors
const text = (size: number, color: string = primary_text): TextStyle => ({
  fontFamily: CUSTOM_FONT.regular,
  fontSize: pagePoints(size),
  color,
})
const bold = (size: number, color?: string): TextStyle => ({ ...text(size, color), fontFamily: CUSTOM_FONT.bold })
const box: ViewStyle = { width: '82%', alignItems: 'center', justifyContent: 'center', borderRadius: 6, borderWidth: 1 }

export const MyTicketPopupStyle = responsiveSheet(() => ({
  p_list: { flex: 1 } satisfies ViewStyle,
  p_list_content: { alignItems: 'center', paddingBottom: pagePoints(16), gap: pagePoints(10) } satisfies ViewStyle,
  // As large as upright, as many beside each other as there is room for.
  l_list_content: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    paddingBottom: pagePoints(16),
    gap: pagePoints(10),
  } satisfies ViewStyle,
  p_empty: { flex: 1, alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,
  p_empty_txt: text(14, secondary_text),
  p_card: { width: '93%', height: pagePoints(100), flexDirection: 'row' } satisfies ViewStyle,
  l_card: { width: pagePoints(349), height: pagePoints(100), flexDirection: 'row' } satisfies ViewStyle,
  p_left: { flex: 1, paddingLeft: pagePoints(16), justifyContent: 'space-evenly' } satisfies ViewStyle,
  p_name: bold(14),
  p_columns: { flexDirection: 'row', gap: pagePoints(20) } satisfies ViewStyle,
  p_label: { ...text(11, secondary_text), marginBottom: pagePoints(3) } satisfies TextStyle,
  p_value: bold(13),
  p_prize: bold(13, popups.text_colors.balance_text),
  p_divider: { width: pagePoints(4), height: '84%', alignSelf: 'center' } satisfies ViewStyle,
  p_right: { width: '37%', alignItems: 'center', justifyContent: 'space-evenly' } satisfies ViewStyle,
  p_expiry: { alignItems: 'center' } satisfies ViewStyle,
  p_date: text(12, lobby.text_colors.balance_text),
  p_date_over: { color: primary_text } satisfies TextStyle,
  p_claim: {
    ...box,
    height: pagePoints(34),
    borderColor: ColorPalette.accents.line,
    backgroundColor: popups.highlight,
  } satisfies ViewStyle,
  p_claimed: {
    ...box,
    height: pagePoints(34),
    borderColor: ColorPalette.accents.line,
    backgroundColor: popups.primary_btn,
  } satisfies ViewStyle,
  p_over: {
    ...box,
    height: pagePoints(34),
    borderColor: popups.border_color,
    backgroundColor: popups.primary_bg,
  } satisfies ViewStyle,
  p_status: bold(13),
}))
