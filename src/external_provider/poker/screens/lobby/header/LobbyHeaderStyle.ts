import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { pagePoints, pageTextSize } from '#poker/core/pageSizes'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { responsiveSheet } from '#shared/responsiveSheet'

const { lobby, common } = ColorPalettesProvider
const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }
const amount = (): TextStyle => ({ fontFamily: CUSTOM_FONT.bold, fontSize: pageTextSize({ p: 8.645318494, l: 15 }) })

export const LobbyHeaderStyle = responsiveSheet(() => ({
  p_header: {
    ...row,
    height: ResponsiveHeight(0.136, 0.07881773399),
    paddingHorizontal: '3.5%',
    justifyContent: 'space-between',
    backgroundColor: lobby.bg_secondary,
  } satisfies ViewStyle,
  p_left: { ...row, height: '100%' } satisfies ViewStyle,
  p_menu: { ...row, width: pagePoints(44), height: pagePoints(44), paddingLeft: pagePoints(6) } satisfies ViewStyle,
  p_menu_icon: { width: pagePoints(23), height: pagePoints(23) } satisfies ViewStyle,
  p_logo: {
    marginLeft: pagePoints(-4),
    width: ResponsiveWidth(0.137, 0.296888889),
    height: ResponsiveHeight(0.104, 0.048029557),
  } satisfies ViewStyle,
  p_balance: {
    ...row,
    minWidth: pagePoints(92),
    height: pagePoints(30),
    paddingHorizontal: pagePoints(14),
    gap: pagePoints(6),
    justifyContent: 'center',
    borderRadius: pagePoints(15),
    borderWidth: 1,
    borderColor: common.border_color,
    backgroundColor: common.tab,
  } satisfies ViewStyle,
  p_money: { ...amount(), color: common.text_colors.balance_text } satisfies TextStyle,
  p_play_money: { ...amount(), color: common.text_colors.primary_text } satisfies TextStyle,
  p_chip: { width: pagePoints(18), height: pagePoints(18) } satisfies ViewStyle,
  p_placeholder: {
    width: pagePoints(92),
    height: pagePoints(30),
    borderRadius: 8,
    overflow: 'hidden',
  } satisfies ViewStyle,
}))
