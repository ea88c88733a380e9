import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getPanelTextStyle } from '#poker/core/getPanelTextStyle'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups } = ColorPalettesProvider
const { secondary_text, balance_text } = popups.text_colors

const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }
const header: ViewStyle = { width: '100%', paddingLeft: 13, paddingBottom: 8, backgroundColor: popups.secondary_bg }
const line: ViewStyle = { borderBottomWidth: 1, borderColor: popups.border_color }

/** Styles of the hand history panel and its two tabs. */
export const HandHistoryPopupStyles = createResponsiveSheet(() => ({
  p_empty: { flex: 1, padding: 24, justifyContent: 'center' } satisfies ViewStyle,
  p_emptyClose: { position: 'absolute', top: 0, right: 4 } satisfies ViewStyle,
  p_emptyText: {
    ...getPanelTextStyle({ p: 7.980293994, l: 14 }, secondary_text),
    textAlign: 'center',
  } satisfies TextStyle,

  p_header: header,
  d_header: { ...header, paddingVertical: 10, gap: 4 } satisfies ViewStyle,
  p_headerRow: { ...row, justifyContent: 'space-between', paddingRight: 4 } satisfies ViewStyle,
  p_title: getPanelTextStyle({ p: 11.97044099, l: 22.5 }),
  p_headerText: {
    ...getPanelTextStyle({ p: 7.645318494, l: 12 }, secondary_text),
    paddingRight: 9,
  } satisfies TextStyle,
  p_tabs: {
    width: '94%',
    height: ResponsiveHeight(0.09, 0.045, 0.058),
    alignSelf: 'center',
    marginVertical: 10,
  } as ViewStyle,
  p_content: { flex: 1, width: '100%' } satisfies ViewStyle,

  p_community: {
    ...row,
    marginHorizontal: 13,
    paddingVertical: 10,
    borderRadius: 9,
    backgroundColor: popups.row_bg,
    borderWidth: 1,
    borderColor: popups.border_color,
  } satisfies ViewStyle,
  p_communityLeft: { width: '66%', paddingLeft: 12, gap: 6 } satisfies ViewStyle,
  p_communityLabel: getPanelTextStyle({ p: 8, l: 12 }, secondary_text),
  p_communityCards: { ...row, gap: 3 } satisfies ViewStyle,
  p_communityCard: {
    width: ResponsiveWidth(0.034, 0.085, 0.038),
    height: ResponsiveHeight(0.1, 0.053, 0.073),
  } satisfies ViewStyle,
  p_pot: { width: '34%', alignItems: 'center', gap: 4 } satisfies ViewStyle,
  p_money: { ...getPanelTextStyle({ p: 9, l: 13 }, balance_text), fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,
  p_stacks: { paddingHorizontal: 25, paddingVertical: 10, gap: 4 } satisfies ViewStyle,
  p_stack: getPanelTextStyle({ p: 8.645318494, l: 12 }),

  p_player: {
    ...row,
    ...line,
    minHeight: ResponsiveHeight(0.14, 0.086802956, 0.09),
    marginHorizontal: 13,
    justifyContent: 'space-between',
  } satisfies ViewStyle,
  p_holeCards: row,
  p_playerName: { ...getPanelTextStyle({ p: 8.645318494, l: 12 }), flex: 1, paddingHorizontal: 4 } satisfies TextStyle,
  p_winnings: { maxWidth: '34%', alignItems: 'flex-end' } satisfies ViewStyle,
  p_winType: { ...getPanelTextStyle({ p: 7.4, l: 11 }, secondary_text), textAlign: 'right' } satisfies TextStyle,

  p_round: {
    ...row,
    height: ResponsiveHeight(0.090584879, 0.059261084, 0.065),
    paddingHorizontal: 13,
    backgroundColor: popups.secondary_bg,
  } satisfies ViewStyle,
  p_roundName: {
    ...getPanelTextStyle({ p: 9.310342993, l: 14 }),
    fontFamily: CUSTOM_FONT.bold,
    width: '30%',
  } satisfies TextStyle,
  p_roundCards: row,
  p_action: {
    ...row,
    ...line,
    height: ResponsiveHeight(0.08, 0.044334975, 0.06),
    marginHorizontal: 13,
  } satisfies ViewStyle,
  p_position: {
    ...getPanelTextStyle({ p: 8, l: 12 }, secondary_text),
    width: ResponsiveWidth(0.07, 0.11, 0.05),
  } satisfies TextStyle,
  p_actionName: { ...getPanelTextStyle({ p: 8.645318494, l: 12 }), flex: 1, paddingRight: 4 } satisfies TextStyle,
  p_badge: { width: 58, borderWidth: 1, borderRadius: 5, overflow: 'hidden' } satisfies ViewStyle,
  p_badgeText: { ...getPanelTextStyle({ p: 7.4, l: 11 }), lineHeight: 20, textAlign: 'center' } satisfies TextStyle,
  p_actionAmount: {
    ...getPanelTextStyle({ p: 8.645318494, l: 12 }),
    width: '25%',
    textAlign: 'right',
  } satisfies TextStyle,

  p_footer: {
    width: '100%',
    alignItems: 'center',
    paddingBottom: 8,
    borderTopWidth: 1,
    borderColor: popups.border_color,
  } satisfies ViewStyle,
  p_footerRow: { ...row, width: '70%', justifyContent: 'space-between' } satisfies ViewStyle,
  p_arrow: { width: 44, height: 44 } satisfies ViewStyle,
  p_arrowImage: { width: 24, height: 24 } satisfies ViewStyle,
  p_counter: getPanelTextStyle({ p: 11, l: 15 }),
  p_footerText: getPanelTextStyle({ p: 7.4, l: 11 }, secondary_text),
}))
