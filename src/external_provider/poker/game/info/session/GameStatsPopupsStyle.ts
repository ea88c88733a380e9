import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getPanelTextStyle } from '#poker/core/getPanelTextStyle'
import { ResponsiveHeight } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups } = ColorPalettesProvider
const { secondary_text, balance_text } = popups.text_colors

const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }

/** Styles of the table statistics, the table rules and the tournament dashboard. */
export const GameStatsPopupsStyle = createResponsiveSheet(() => ({
  header: {
    ...row,
    width: '100%',
    paddingLeft: 13,
    paddingVertical: 6,
    backgroundColor: popups.primary_bg,
  } as ViewStyle,
  title: { ...getPanelTextStyle({ p: 11, l: 18 }), flex: 1 } satisfies TextStyle,
  tabs: { flex: 1, height: ResponsiveHeight(0.09, 0.043, 0.058) } satisfies ViewStyle,

  captions: {
    ...row,
    justifyContent: 'space-between',
    height: ResponsiveHeight(0.08, 0.042796006, 0.055),
    paddingHorizontal: 16,
  } satisfies ViewStyle,
  caption: getPanelTextStyle({ p: 8, l: 12 }, secondary_text),
  rows: { flex: 1, width: '100%', paddingHorizontal: 16 } satisfies ViewStyle,
  row: {
    ...row,
    justifyContent: 'space-between',
    minHeight: ResponsiveHeight(0.09, 0.048, 0.06),
    borderBottomWidth: 1,
    borderColor: popups.border_color,
  } satisfies ViewStyle,
  rowName: { ...getPanelTextStyle({ p: 8.6, l: 13 }, secondary_text), width: '48%' } satisfies TextStyle,
  colon: {
    ...getPanelTextStyle({ p: 8.6, l: 13 }, secondary_text),
    width: '4%',
    textAlign: 'center',
  } satisfies TextStyle,
  rowValue: { ...getPanelTextStyle({ p: 8.6, l: 13 }), width: '46%', textAlign: 'right' } satisfies TextStyle,
  rowText: { ...getPanelTextStyle({ p: 8.6, l: 13 }), textAlign: 'center' } satisfies TextStyle,
  third: { width: '32%', textAlign: 'center' } satisfies TextStyle,
  quiet: { color: secondary_text } satisfies TextStyle,
  money: { color: balance_text, fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,
  note: {
    ...getPanelTextStyle({ p: 7.6, l: 11 }, secondary_text),
    padding: 12,
    textAlign: 'center',
  } satisfies TextStyle,

  session: {
    width: '100%',
    paddingBottom: 16,
    borderTopWidth: 1,
    borderColor: popups.border_color,
    backgroundColor: popups.row_bg,
  } satisfies ViewStyle,
  sessionTitle: {
    ...getPanelTextStyle({ p: 9.3, l: 14 }),
    paddingVertical: 10,
    textAlign: 'center',
    backgroundColor: popups.secondary_bg,
  } satisfies TextStyle,
  columns: { ...row, justifyContent: 'space-evenly', paddingTop: 14 } satisfies ViewStyle,
  half: { width: '48%', alignItems: 'center' } satisfies ViewStyle,
  gauge: { width: 110, marginBottom: 6, height: ResponsiveHeight(0.2, 0.12, 0.16) } satisfies ViewStyle,
  gaugeRing: { transform: [{ scale: 1.4 }] } satisfies ViewStyle,
  gaugeText: { ...getPanelTextStyle({ p: 11, l: 15 }), fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,
  legend: { ...row, width: 124, maxWidth: '92%', gap: 6, paddingTop: 4 } satisfies ViewStyle,
  legendMark: { width: 10, height: 10, borderRadius: 2 } satisfies ViewStyle,
  legendText: getPanelTextStyle({ p: 7.6, l: 11 }),
}))
