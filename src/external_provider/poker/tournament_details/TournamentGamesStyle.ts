import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveWidth } from '#poker/core/responsive'
import { responsiveSheet } from '#shared/responsiveSheet'

const { primary_text } = ColorPalettesProvider.lobby.text_colors

const name: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: primary_text }
const value: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: primary_text }
const cells: ViewStyle = { width: '100%', height: '100%', flexDirection: 'row' }

/** The share of a row that the status takes at its end; the cells of a portrait row stop before it. */
const statusColumn = (): ViewStyle => ({
  position: 'absolute',
  right: 0,
  top: '7%',
  // On its side little wider than the badge in it.
  width: ResponsiveWidth(0.15, 0.266666667),
  height: '84%',
  alignItems: 'center',
  justifyContent: 'center',
})

/** A desk has one line for all. */
const inLine = (left: number, width: number): ViewStyle => ({
  position: 'absolute',
  left: `${left}%`,
  width: `${width}%`,
  height: '100%',
  flexDirection: 'row',
  alignItems: 'center',
})

const startTime = (): ViewStyle => ({
  position: 'absolute',
  right: '28%',
  top: '5%',
  width: ResponsiveWidth(0.266666667, 0.266666667),
  height: '42.857142857%',
  alignItems: 'center',
  justifyContent: 'center',
})

/** Rows of tournaments, in the lobby and among a tournament's satellites. The rows give the texts their sizes. */
export const TournamentGamesStyle = responsiveSheet(() => ({
  p_table_name: {
    position: 'absolute',
    left: '2%',
    top: '5%',
    width: '80%',
    height: '42.857142857%',
    flexDirection: 'row',
    alignItems: 'center',
  } satisfies ViewStyle,
  l_table_name: {
    position: 'absolute',
    left: '2%',
    top: 0,
    width: '50%',
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
  } satisfies ViewStyle,
  d_table_name: inLine(1.5, 30),
  p_table_name_txt: { ...name, fontFamily: CUSTOM_FONT.bold },
  l_table_name_txt: name,
  p_table_category_container: {} satisfies ViewStyle,
  p_table_config_container: {
    position: 'absolute',
    left: '2%',
    bottom: '4%',
    width: '70%',
    height: '43%',
  } satisfies ViewStyle,
  l_table_config_container: {
    position: 'absolute',
    right: ResponsiveWidth(0.102216749, 0.102216749),
    top: '23%',
    width: '45%',
    height: '60%',
  } satisfies ViewStyle,
  d_table_config_container: inLine(47, 38),
  p_table_config: cells,
  p_table_config_dynamic: {
    width: '25%',
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
  } satisfies ViewStyle,
  l_table_config_dynamic: {
    width: '23.1%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'space-around',
  } satisfies ViewStyle,
  d_table_config_dynamic: { width: '25%', flexDirection: 'row', alignItems: 'center' } satisfies ViewStyle,
  p_table_config_dynamic_txt: value,
  p_table_status: statusColumn(),
  d_table_status: { ...inLine(86, 13), justifyContent: 'flex-end' } satisfies ViewStyle,
  p_table_status_txt: { ...value, fontWeight: '400', textAlign: 'center' } satisfies TextStyle,
  p_tournament_start_time: startTime(),
  d_tournament_start_time: inLine(32, 15),
}))
