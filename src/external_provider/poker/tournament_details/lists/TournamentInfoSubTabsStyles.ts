import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { primary_bg, row_bg, row_highlight_bg, border_color, header_bg, text_colors } =
  ColorPalettesProvider.detail_lobby

/** Styles of a tournament's lists: players, tables, prizes, payouts and blinds. */
export const TournamentInfoSubTabsStyles = createResponsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getPageFontSize({ p: 7.98, l: 14 }),
    color: text_colors.primary_text,
  }
  const isDesktop = StaticKey.IS_DESKTOP_BROWSER
  const centredRow: ViewStyle = { flexDirection: 'row', alignItems: 'center' }
  return {
    page: { flex: 1 } satisfies ViewStyle,
    heading: { height: isDesktop ? toPagePoints(36) : ResponsiveHeight(0.08, 0.0504) } satisfies ViewStyle,
    list: { flex: 1 } satisfies ViewStyle,
    row: {
      ...centredRow,
      height: ResponsiveHeight(isDesktop ? 0.069261084 : 0.095, 0.0504),
      borderBottomWidth: 1,
      ...(isDesktop && {
        marginTop: toPagePoints(4),
        marginHorizontal: toPagePoints(13),
        borderWidth: 1,
        borderRadius: toPagePoints(5),
      }),
      borderColor: border_color,
      backgroundColor: row_bg,
    } satisfies ViewStyle,
    ownRow: { backgroundColor: row_highlight_bg } satisfies ViewStyle,
    cell: { ...text, textAlign: 'center' } satisfies TextStyle,
    eliminated: { color: 'gray' } satisfies TextStyle,
    noData: {
      ...text,
      marginTop: ResponsiveHeight(0.07, 0.14),
      marginHorizontal: '10%',
      lineHeight: toPagePoints(20),
      textAlign: 'center',
      color: text_colors.secondary_text,
    } satisfies TextStyle,

    search: {
      ...centredRow,
      height: toPagePoints(40),
      margin: toPagePoints(10),
      paddingHorizontal: toPagePoints(10),
      gap: toPagePoints(8),
      borderRadius: 5,
      borderWidth: 1,
      borderColor: border_color,
      backgroundColor: header_bg,
    } satisfies ViewStyle,
    searchFocused: { borderColor: ColorPalette.accents.line } satisfies ViewStyle,
    searchIcon: { width: toPagePoints(18), height: toPagePoints(18) } satisfies ViewStyle,
    searchText: { ...text, flex: 1, height: '100%', padding: 0, ...noBrowserOutline } satisfies TextStyle,

    players: { ...centredRow, justifyContent: 'center', gap: toPagePoints(5) } satisfies ViewStyle,
    icon: { width: toPagePoints(16), height: toPagePoints(16) } satisfies ViewStyle,
    arrow: {
      position: 'absolute',
      right: toPagePoints(8),
      width: toPagePoints(12),
      height: toPagePoints(12),
    } satisfies ViewStyle,
    arrowImage: { transform: [{ rotate: '180deg' }] } as const,
    inactive: { opacity: 0.5 } satisfies ViewStyle,

    totals: { ...centredRow, paddingVertical: toPagePoints(12) } satisfies ViewStyle,
    total: { flex: 1, alignItems: 'center', gap: toPagePoints(4) } satisfies ViewStyle,
    totalHeading: { ...text, color: text_colors.secondary_text } satisfies TextStyle,
    totalValue: {
      ...text,
      fontFamily: CUSTOM_FONT.bold,
      fontSize: getPageFontSize({ p: 10, l: 18 }),
    } satisfies TextStyle,
    money: { color: text_colors.balance_text } satisfies TextStyle,
    prize: { ...centredRow, justifyContent: 'center', gap: toPagePoints(6) } satisfies ViewStyle,
    longPrize: { fontSize: getPageFontSize({ p: 7.4, l: 14 }) } satisfies TextStyle,
    /**
     * A label with a percentage. Its coloured background is darkened a little, so that the white text stays readable.
     */
    share: { borderRadius: 4, overflow: 'hidden' } satisfies ViewStyle,
    shareText: {
      ...text,
      paddingHorizontal: toPagePoints(5),
      paddingVertical: toPagePoints(1),
      fontSize: getPageFontSize({ p: 7.4, l: 12 }),
      backgroundColor: 'rgba(0, 0, 0, 0.14)',
      // On desktop, all percentages have the same light background, hence the dark text.
      ...(isDesktop && { color: primary_bg }),
    } satisfies TextStyle,
  }
})
