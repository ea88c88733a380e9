import type { ImageStyle, TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { isNarrowDesktopWindow, toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { lobby, common } = ColorPalettesProvider

/** Returns the position of an element in a desktop row, which has a single line. Both values are in percent. */
const getDesktopPosition = (left: number, width: number): ViewStyle => ({
  position: 'absolute',
  left: `${left}%`,
  width: `${width}%`,
  height: '100%',
  flexDirection: 'row',
  alignItems: 'center',
})

/**
 * Styles of tournament rows. On a phone, rows have two lines even in landscape, because the start time would cover the
 * cells on a single line.
 */
export const TournamentGamesStyle = createResponsiveSheet(() => {
  const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: lobby.text_colors.primary_text }
  const name: TextStyle = { ...text, fontSize: getPageFontSize({ p: 8.3, l: 18.91624125 }) }
  const small = getPageFontSize({ p: 7.4, l: 14.18718094 })
  const isNarrow = isNarrowDesktopWindow()
  const badge: ViewStyle = { alignItems: 'center', justifyContent: 'center' }
  return {
    p_table_name: {
      position: 'absolute',
      left: '2%',
      top: '5%',
      // Leaves room for the start time.
      width: '43%',
      height: '42.857142857%',
      flexDirection: 'row',
      alignItems: 'center',
    } satisfies ViewStyle,
    d_table_name: getDesktopPosition(1.5, isNarrow ? 26 : 30),
    p_kind: { width: toPagePoints(22), height: toPagePoints(22), marginRight: toPagePoints(6) } satisfies ImageStyle,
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
      paddingRight: toPagePoints(9),
    } satisfies ViewStyle,
    d_table_config_container: {
      ...(isNarrow ? getDesktopPosition(44, 41) : getDesktopPosition(46, 37.5)),
      justifyContent: 'space-between',
    } satisfies ViewStyle,
    p_table_config_dynamic: { flexDirection: 'row', alignItems: 'center', gap: toPagePoints(3) } satisfies ViewStyle,
    d_table_config_dynamic: {
      // Cells have fixed positions, and shift only if a value such as "484/10000" needs more room.
      flexBasis: '22%',
      flexShrink: 1,
      minWidth: 'auto',
      flexDirection: 'row',
      alignItems: 'center',
      gap: toPagePoints(isNarrow ? 1 : 4),
    } satisfies ViewStyle,
    p_cell_icon: { width: toPagePoints(17), height: toPagePoints(17) } satisfies ImageStyle,
    p_table_config_dynamic_txt: {
      ...text,
      fontSize: getPageFontSize({ p: 7.980293994, l: 16.55171109 }),
    } satisfies TextStyle,

    p_table_status: {
      position: 'absolute',
      right: 0,
      top: '7%',
      width: ResponsiveWidth(0.15, 0.266666667),
      height: '84%',
      alignItems: 'center',
      justifyContent: 'center',
    } satisfies ViewStyle,
    d_table_status: { ...getDesktopPosition(86, isNarrow ? 13.5 : 13), justifyContent: 'flex-end' } satisfies ViewStyle,
    p_badge: { ...badge, width: ResponsiveWidth(0.13, 0.23), height: toPagePoints(24) } satisfies ViewStyle,
    d_badge: { ...badge, width: toPagePoints(isNarrow ? 76 : 100), height: toPagePoints(26) } satisfies ViewStyle,
    p_table_status_txt: { ...text, fontSize: small, fontWeight: '400', textAlign: 'center' } satisfies TextStyle,

    p_tournament_start_time: {
      position: 'absolute',
      right: '28%',
      top: '5%',
      height: '42.857142857%',
      justifyContent: 'center',
    } satisfies ViewStyle,
    d_tournament_start_time: isNarrow ? getDesktopPosition(28, 17) : getDesktopPosition(32, 15),
    p_start_txt: { ...text, fontSize: small, color: common.text_colors.secondary_text } satisfies TextStyle,
  }
})
