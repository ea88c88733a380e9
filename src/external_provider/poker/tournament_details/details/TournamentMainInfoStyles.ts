import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { pagePoints, pageTextSize } from '#poker/core/pageSizes'
import { StaticKey } from '#poker/core/StaticKey'
import { responsiveSheet } from '#shared/responsiveSheet'

const { tab, row_bg, border_color, text_colors } = ColorPalettesProvider.detail_lobby
const { primary_text, secondary_text, balance_text } = text_colors

/** The first tab: what a tournament costs, pays and allows. */
export const TournamentMainInfoStyles = responsiveSheet(() => {
  const isDesk = StaticKey.IS_DESKTOP_BROWSER
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: pageTextSize({ p: 7.98, l: 14 }),
    color: primary_text,
  }
  const panel: ViewStyle = {
    padding: pagePoints(12),
    gap: pagePoints(10),
    borderRadius: 9,
    backgroundColor: row_bg,
    ...(isDesk && { borderWidth: 1, borderColor: border_color }),
  }
  const spread: ViewStyle = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }
  return {
    page: { padding: pagePoints(13), gap: pagePoints(12) } satisfies ViewStyle,
    summary: { flexDirection: 'row', gap: pagePoints(8) } satisfies ViewStyle,
    // "10000 / 10000" stands whole.
    box: {
      ...panel,
      flex: 1,
      paddingVertical: pagePoints(8),
      paddingHorizontal: pagePoints(4),
      gap: pagePoints(6),
      alignItems: 'center',
    } satisfies ViewStyle,
    boxHeading: { flexDirection: 'row', alignItems: 'center', gap: pagePoints(5) } satisfies ViewStyle,
    icon: { width: pagePoints(18), height: pagePoints(18) } satisfies ViewStyle,
    money: {
      ...text,
      fontFamily: CUSTOM_FONT.bold,
      fontSize: pageTextSize({ p: 10, l: 18 }),
      color: balance_text,
    } satisfies TextStyle,
    figure: { ...text, fontFamily: CUSTOM_FONT.bold, fontSize: pageTextSize({ p: 10, l: 18 }) } satisfies TextStyle,
    dealRow: { ...spread, justifyContent: 'flex-start', gap: pagePoints(10) } satisfies ViewStyle,
    blinds: { marginLeft: 'auto' } satisfies ViewStyle,
    start: {
      flexDirection: 'row',
      alignItems: 'center',
      height: pagePoints(30),
      paddingHorizontal: pagePoints(10),
      gap: pagePoints(6),
      borderRadius: 6,
      backgroundColor: tab,
    } satisfies ViewStyle,
    deal: {
      flexDirection: 'row',
      alignItems: 'center',
      height: pagePoints(30),
      paddingHorizontal: pagePoints(10),
      gap: pagePoints(6),
    } satisfies ViewStyle,
    timer: { alignItems: 'center', gap: pagePoints(8) } satisfies ViewStyle,
    lateRegistration: { ...text, color: balance_text, textAlign: 'center' } satisfies TextStyle,
    panel,
    columns: { flexDirection: 'row' } satisfies ViewStyle,
    column: { flex: 1, gap: pagePoints(10) } satisfies ViewStyle,
    pair: { alignItems: 'center', gap: pagePoints(3) } satisfies ViewStyle,
    sentence: { ...text, textAlign: 'center' } satisfies TextStyle,
    statsHeading: { ...spread, gap: pagePoints(8), minHeight: pagePoints(28) } satisfies ViewStyle,
    links: { flexDirection: 'row', flexShrink: 1, gap: pagePoints(8) } satisfies ViewStyle,
    /** One below the other, at a desk three beside one another. */
    grid: (isDesk
      ? { flexDirection: 'row', flexWrap: 'wrap', gap: pagePoints(8) }
      : { gap: pagePoints(10) }) as ViewStyle,
    item: (isDesk
      ? {
          width: '32%',
          flexGrow: 1,
          alignItems: 'center',
          gap: pagePoints(3),
          padding: pagePoints(8),
          backgroundColor: tab,
        }
      : { ...spread, paddingBottom: pagePoints(8), borderBottomWidth: 1, borderColor: border_color }) as ViewStyle,
    nextBreak: { flexDirection: 'row', alignItems: 'center', gap: pagePoints(6) } satisfies ViewStyle,
    text,
    quiet: { ...text, color: secondary_text } satisfies TextStyle,
    strong: { ...text, fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,
  }
})
