import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { pagePoints, pageTextSize } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'
import { responsiveSheet } from '#shared/responsiveSheet'

const { primary_bg, row_bg, row_highlight_bg, border_color, header_bg, text_colors } =
  ColorPalettesProvider.detail_lobby

/** The lists of a tournament: players, tables, prizes, payouts and blinds. */
export const TournamentInfoSubTabsStyles = responsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: pageTextSize({ p: 7.98, l: 14 }),
    color: text_colors.primary_text,
  }
  const isDesk = StaticKey.IS_DESKTOP_BROWSER
  const line: ViewStyle = { flexDirection: 'row', alignItems: 'center' }
  return {
    page: { flex: 1 } satisfies ViewStyle,
    heading: { height: isDesk ? pagePoints(36) : ResponsiveHeight(0.08, 0.0504) } satisfies ViewStyle,
    list: { flex: 1 } satisfies ViewStyle,
    row: {
      ...line,
      height: ResponsiveHeight(isDesk ? 0.069261084 : 0.095, 0.0504),
      borderBottomWidth: 1,
      ...(isDesk && {
        marginTop: pagePoints(4),
        marginHorizontal: pagePoints(13),
        borderWidth: 1,
        borderRadius: pagePoints(5),
      }),
      borderColor: border_color,
      backgroundColor: row_bg,
    } satisfies ViewStyle,
    ownRow: { backgroundColor: row_highlight_bg } satisfies ViewStyle,
    cell: { ...text, textAlign: 'center' } satisfies TextStyle,
    out: { color: 'gray' } satisfies TextStyle,
    noData: {
      ...text,
      marginTop: ResponsiveHeight(0.07, 0.14),
      marginHorizontal: '10%',
      lineHeight: pagePoints(20),
      textAlign: 'center',
      color: text_colors.secondary_text,
    } satisfies TextStyle,

    search: {
      ...line,
      height: pagePoints(40),
      margin: pagePoints(10),
      paddingHorizontal: pagePoints(10),
      gap: pagePoints(8),
      borderRadius: 5,
      borderWidth: 1,
      borderColor: border_color,
      backgroundColor: header_bg,
    } satisfies ViewStyle,
    searchFocused: { borderColor: ColorPalette.accents.line } satisfies ViewStyle,
    searchIcon: { width: pagePoints(18), height: pagePoints(18) } satisfies ViewStyle,
    searchText: { ...text, flex: 1, height: '100%', padding: 0, ...noBrowserOutline } satisfies TextStyle,

    players: { ...line, justifyContent: 'center', gap: pagePoints(5) } satisfies ViewStyle,
    icon: { width: pagePoints(16), height: pagePoints(16) } satisfies ViewStyle,
    next: {
      position: 'absolute',
      right: pagePoints(8),
      width: pagePoints(12),
      height: pagePoints(12),
    } satisfies ViewStyle,
    nextImage: { transform: [{ rotate: '180deg' }] } as const,
    resting: { opacity: 0.5 } satisfies ViewStyle,

    totals: { ...line, paddingVertical: pagePoints(12) } satisfies ViewStyle,
    total: { flex: 1, alignItems: 'center', gap: pagePoints(4) } satisfies ViewStyle,
    totalHeading: { ...text, color: text_colors.secondary_text } satisfies TextStyle,
    totalValue: { ...text, fontFamily: CUSTOM_FONT.bold, fontSize: pageTextSize({ p: 10, l: 18 }) } satisfies TextStyle,
    money: { color: text_colors.balance_text } satisfies TextStyle,
    prize: { ...line, justifyContent: 'center', gap: pagePoints(6) } satisfies ViewStyle,
    longPrize: { fontSize: pageTextSize({ p: 7.4, l: 14 }) } satisfies TextStyle,
    /** White on a part's own colour needs it a little darker. */
    share: { borderRadius: 4, overflow: 'hidden' } satisfies ViewStyle,
    shareText: {
      ...text,
      paddingHorizontal: pagePoints(5),
      paddingVertical: pagePoints(1),
      fontSize: pageTextSize({ p: 7.4, l: 12 }),
      backgroundColor: 'rgba(0, 0, 0, 0.14)',
      // Shares have one light ground there.
      ...(isDesk && { color: primary_bg }),
    } satisfies TextStyle,
  }
})
