import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getPanelTextStyle } from '#poker/core/getPanelTextStyle'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups } = ColorPalettesProvider
const { secondary_text, balance_text } = popups.text_colors

export const TournamentMiniDetailsStyles = createResponsiveSheet(() => ({
  header: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 4,
    paddingRight: 13,
    backgroundColor: popups.secondary_bg,
  } satisfies ViewStyle,
  name: { ...getPanelTextStyle({ p: 11, l: 17 }), flex: 1, fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,
  // In landscape, the overview and the lists are side by side.
  page: { flex: 1, width: '100%', flexDirection: StaticKey.IS_LANDSCAPE ? 'row' : 'column' } satisfies ViewStyle,
  overview: { flexGrow: 0, flexShrink: 0, width: StaticKey.IS_LANDSCAPE ? '50%' : '100%' } satisfies ViewStyle,
  facts: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    minHeight: ResponsiveHeight(0.14, 0.07, 0.1),
    marginHorizontal: 13,
    borderBottomWidth: 1,
    borderColor: popups.border_color,
  } satisfies ViewStyle,
  fact: { flex: 1, alignItems: 'center', gap: 3, padding: 2 } satisfies ViewStyle,
  factTitle: { ...getPanelTextStyle({ p: 7.6, l: 11 }, secondary_text), textAlign: 'center' } satisfies TextStyle,
  factValue: {
    ...getPanelTextStyle({ p: 9.3, l: 14 }),
    textAlign: 'center',
    fontFamily: CUSTOM_FONT.bold,
  } satisfies TextStyle,
  valueRow: { flexDirection: 'row', alignItems: 'center', gap: 4 } satisfies ViewStyle,
  cup: { width: 20, height: 20 } satisfies ViewStyle,
  arrow: { width: 12, height: 12 } satisfies ViewStyle,
  money: { color: balance_text } satisfies TextStyle,
  sentence: {
    ...getPanelTextStyle({ p: 8, l: 12 }, secondary_text),
    padding: 10,
    textAlign: 'center',
  } satisfies TextStyle,
  dealMaking: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    marginBottom: 10,
  } satisfies ViewStyle,
  dealMakingIcon: { width: 24, height: 24 } satisfies ViewStyle,
  stakes: { borderBottomWidth: 0, borderRadius: 9, backgroundColor: popups.row_bg } satisfies ViewStyle,
  lists: { flex: 1 } satisfies ViewStyle,
  tabs: { height: ResponsiveHeight(0.09, 0.043, 0.058), marginVertical: 10, paddingHorizontal: 8 } satisfies ViewStyle,
  tab: { width: '23%' } satisfies ViewStyle,
  heading: { height: ResponsiveHeight(0.08, 0.042, 0.055), marginHorizontal: 13 } satisfies ViewStyle,
  list: { flex: 1, marginHorizontal: 13 } satisfies ViewStyle,
}))
