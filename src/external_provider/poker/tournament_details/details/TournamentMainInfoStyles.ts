import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { tab, row_bg, border_color, text_colors } = ColorPalettesProvider.detail_lobby
const { primary_text, secondary_text, balance_text } = text_colors

/** Styles of a tournament's first tab. */
export const TournamentMainInfoStyles = createResponsiveSheet(() => {
  const isDesktop = StaticKey.IS_DESKTOP_BROWSER
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getPageFontSize({ p: 7.98, l: 14 }),
    color: primary_text,
  }
  const panel: ViewStyle = {
    padding: toPagePoints(12),
    gap: toPagePoints(10),
    borderRadius: 9,
    backgroundColor: row_bg,
    ...(isDesktop && { borderWidth: 1, borderColor: border_color }),
  }
  const spread: ViewStyle = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }
  return {
    page: { padding: toPagePoints(13), gap: toPagePoints(12) } satisfies ViewStyle,
    summary: { flexDirection: 'row', gap: toPagePoints(8) } satisfies ViewStyle,
    // The narrow padding leaves room for "10000 / 10000".
    box: {
      ...panel,
      flex: 1,
      paddingVertical: toPagePoints(8),
      paddingHorizontal: toPagePoints(4),
      gap: toPagePoints(6),
      alignItems: 'center',
    } satisfies ViewStyle,
    boxHeading: { flexDirection: 'row', alignItems: 'center', gap: toPagePoints(5) } satisfies ViewStyle,
    icon: { width: toPagePoints(18), height: toPagePoints(18) } satisfies ViewStyle,
    money: {
      ...text,
      fontFamily: CUSTOM_FONT.bold,
      fontSize: getPageFontSize({ p: 10, l: 18 }),
      color: balance_text,
    } satisfies TextStyle,
    figure: { ...text, fontFamily: CUSTOM_FONT.bold, fontSize: getPageFontSize({ p: 10, l: 18 }) } satisfies TextStyle,
    dealRow: { ...spread, justifyContent: 'flex-start', gap: toPagePoints(10) } satisfies ViewStyle,
    blinds: { marginLeft: 'auto' } satisfies ViewStyle,
    start: {
      flexDirection: 'row',
      alignItems: 'center',
      height: toPagePoints(30),
      paddingHorizontal: toPagePoints(10),
      gap: toPagePoints(6),
      borderRadius: 6,
      backgroundColor: tab,
    } satisfies ViewStyle,
    deal: {
      flexDirection: 'row',
      alignItems: 'center',
      height: toPagePoints(30),
      paddingHorizontal: toPagePoints(10),
      gap: toPagePoints(6),
    } satisfies ViewStyle,
    timer: { alignItems: 'center', gap: toPagePoints(8) } satisfies ViewStyle,
    lateRegistration: { ...text, color: balance_text, textAlign: 'center' } satisfies TextStyle,
    panel,
    columns: { flexDirection: 'row' } satisfies ViewStyle,
    column: { flex: 1, gap: toPagePoints(10) } satisfies ViewStyle,
    pair: { alignItems: 'center', gap: toPagePoints(3) } satisfies ViewStyle,
    sentence: { ...text, textAlign: 'center' } satisfies TextStyle,
    statsHeading: { ...spread, gap: toPagePoints(8), minHeight: toPagePoints(28) } satisfies ViewStyle,
    links: { flexDirection: 'row', flexShrink: 1, gap: toPagePoints(8) } satisfies ViewStyle,
    /** One column on a phone, three on desktop. */
    grid: (isDesktop
      ? { flexDirection: 'row', flexWrap: 'wrap', gap: toPagePoints(8) }
      : { gap: toPagePoints(10) }) as ViewStyle,
    item: (isDesktop
      ? {
          width: '32%',
          flexGrow: 1,
          alignItems: 'center',
          gap: toPagePoints(3),
          padding: toPagePoints(8),
          backgroundColor: tab,
        }
      : { ...spread, paddingBottom: toPagePoints(8), borderBottomWidth: 1, borderColor: border_color }) as ViewStyle,
    nextBreak: { flexDirection: 'row', alignItems: 'center', gap: toPagePoints(6) } satisfies ViewStyle,
    text,
    secondaryText: { ...text, color: secondary_text } satisfies TextStyle,
    boldText: { ...text, fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,
  }
})
