import type { ImageStyle, TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { isNarrowDesk, pagePoints, pageTextSize } from '#poker/core/pageSizes'
import { ResponsiveWidth } from '#poker/core/responsive'
import { responsiveSheet } from '#shared/responsiveSheet'

const { lobby, common } = ColorPalettesProvider

/** A desk has one line for all. */
const inLine = (left: number, width: number): ViewStyle => ({
  position: 'absolute',
  left: `${left}%`,
  width: `${width}%`,
  height: '100%',
  flexDirection: 'row',
  alignItems: 'center',
})

/**
 * Rows of tournaments: two lines on the phone, however it is held, for in one line the start time would lie over the
 * cells.
 */
export const TournamentGamesStyle = responsiveSheet(() => {
  const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: lobby.text_colors.primary_text }
  const name: TextStyle = { ...text, fontSize: pageTextSize({ p: 8.3, l: 18.91624125 }) }
  const small = pageTextSize({ p: 7.4, l: 14.18718094 })
  const isNarrow = isNarrowDesk()
  const badge: ViewStyle = { alignItems: 'center', justifyContent: 'center' }
  return {
    p_table_name: {
      position: 'absolute',
      left: '2%',
      top: '5%',
      // The start time begins behind it.
      width: '43%',
      height: '42.857142857%',
      flexDirection: 'row',
      alignItems: 'center',
    } satisfies ViewStyle,
    d_table_name: inLine(1.5, isNarrow ? 26 : 30),
    p_kind: { width: pagePoints(22), height: pagePoints(22), marginRight: pagePoints(6) } satisfies ImageStyle,
    p_table_name_txt: { ...name, flexShrink: 1, fontFamily: CUSTOM_FONT.bold },
    d_table_name_txt: name,

    p_table_config_container: {
      position: 'absolute',
      left: '2%',
      bottom: '4%',
      width: '70%',
      height: '43%',
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingRight: pagePoints(9),
    } satisfies ViewStyle,
    d_table_config_container: {
      ...(isNarrow ? inLine(44, 41) : inLine(46, 37.5)),
      justifyContent: 'space-between',
    } satisfies ViewStyle,
    p_table_config_dynamic: { flexDirection: 'row', alignItems: 'center', gap: pagePoints(3) } satisfies ViewStyle,
    d_table_config_dynamic: {
      // Each begins at its place; only where "484/10000" needs more do the others give way.
      flexBasis: '22%',
      flexShrink: 1,
      minWidth: 'auto',
      flexDirection: 'row',
      alignItems: 'center',
      gap: pagePoints(isNarrow ? 1 : 4),
    } satisfies ViewStyle,
    p_cell_icon: { width: pagePoints(17), height: pagePoints(17) } satisfies ImageStyle,
    p_table_config_dynamic_txt: {
      ...text,
      fontSize: pageTextSize({ p: 7.980293994, l: 16.55171109 }),
    } satisfies TextStyle,

    p_table_status: {
      position: 'absolute',
      right: 0,
      top: '7%',
      // On its side little wider than the badge in it.
      width: ResponsiveWidth(0.15, 0.266666667),
      height: '84%',
      alignItems: 'center',
      justifyContent: 'center',
    } satisfies ViewStyle,
    d_table_status: { ...inLine(86, isNarrow ? 13.5 : 13), justifyContent: 'flex-end' } satisfies ViewStyle,
    p_badge: { ...badge, width: ResponsiveWidth(0.13, 0.23), height: pagePoints(24) } satisfies ViewStyle,
    d_badge: { ...badge, width: pagePoints(isNarrow ? 76 : 100), height: pagePoints(26) } satisfies ViewStyle,
    p_table_status_txt: { ...text, fontSize: small, fontWeight: '400', textAlign: 'center' } satisfies TextStyle,

    p_tournament_start_time: {
      position: 'absolute',
      right: '28%',
      top: '5%',
      height: '42.857142857%',
      justifyContent: 'center',
    } satisfies ViewStyle,
    d_tournament_start_time: isNarrow ? inLine(28, 17) : inLine(32, 15),
    p_start_txt: { ...text, fontSize: small, color: common.text_colors.secondary_text } satisfies TextStyle,
  }
})
