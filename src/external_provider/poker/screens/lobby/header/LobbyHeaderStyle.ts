import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { lobby, common } = ColorPalettesProvider
const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }
const getAmountStyle = (): TextStyle => ({
  fontFamily: CUSTOM_FONT.bold,
  fontSize: getPageFontSize({ p: 8.645318494, l: 15 }),
})

export const LobbyHeaderStyle = createResponsiveSheet(() => ({
  p_header: {
    ...row,
    height: ResponsiveHeight(0.136, 0.07881773399),
    paddingHorizontal: '3.5%',
    justifyContent: 'space-between',
    backgroundColor: lobby.bg_secondary,
  } satisfies ViewStyle,
  p_left: { ...row, height: '100%' } satisfies ViewStyle,
  p_menu: {
    ...row,
    width: toPagePoints(44),
    height: toPagePoints(44),
    paddingLeft: toPagePoints(6),
  } satisfies ViewStyle,
  p_menu_icon: { width: toPagePoints(23), height: toPagePoints(23) } satisfies ViewStyle,
  p_logo: {
    marginLeft: toPagePoints(-4),
    width: ResponsiveWidth(0.137, 0.296888889),
    height: ResponsiveHeight(0.104, 0.048029557),
  } satisfies ViewStyle,
  p_balance: {
    ...row,
    minWidth: toPagePoints(92),
    height: toPagePoints(30),
    paddingHorizontal: toPagePoints(14),
    gap: toPagePoints(6),
    justifyContent: 'center',
    borderRadius: toPagePoints(15),
    borderWidth: 1,
    borderColor: common.border_color,
    backgroundColor: common.tab,
  } satisfies ViewStyle,
  p_money: { ...getAmountStyle(), color: common.text_colors.balance_text } satisfies TextStyle,
  p_play_money: { ...getAmountStyle(), color: common.text_colors.primary_text } satisfies TextStyle,
  p_chip: { width: toPagePoints(18), height: toPagePoints(18) } satisfies ViewStyle,
  p_placeholder: {
    width: toPagePoints(92),
    height: toPagePoints(30),
    borderRadius: 8,
    overflow: 'hidden',
  } satisfies ViewStyle,
}))
