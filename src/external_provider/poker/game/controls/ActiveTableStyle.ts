import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { platformName } from '#poker/core/environment'
import { ReadableFontSize, ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import { responsiveSheet } from '#shared/responsiveSheet'
import { BUTTONS, ICONS, sideBoard, sideFrame, u } from '../layout/sideways'
import { tilesRow } from '../layout/tilesRoom'

const { activeTable, text_colors } = ColorPalettesProvider.common

const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }
const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: text_colors.primary_text }

/** How far a table's pot hangs over its tile there. */
const HANGING_POT = 14

/** Tiles are larger in the lobby ("lobby_") than in a table's header ("game_"). */
export const ActiveTableStyle = responsiveSheet(() => {
  const badge = ResponsiveWidth(0.021, 0.045)
  const lobbyTile: ViewStyle = {
    flexShrink: 1,
    height: '100%',
    alignItems: 'center',
    paddingTop: ResponsiveHeight(0.012, 0.0066),
  }
  return {
    /** Every table that may wait for the player stays in sight, here as in a table's header. */
    p_strip: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: ResponsiveWidth(0.005, 0.01),
    } satisfies ViewStyle,
    /** Between menu and settings. */
    p_game_strip: {
      position: 'absolute',
      top: 0,
      alignSelf: 'center',
      width: ResponsiveWidth(0, 0.695),
      // Its lower end is room for the pots.
      height: tilesRow() + HANGING_POT,
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: ResponsiveWidth(0, 0.01),
    } satisfies ViewStyle,
    l_game_strip: {
      ...sideFrame(),
      left: sideBoard().width + u(ICONS + 8),
      width: u(BUTTONS - 16),
      paddingTop: u(8),
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignContent: 'flex-start',
      columnGap: u(4),
      rowGap: u(2),
    } satisfies ViewStyle,
    p_game_tile: {
      flexShrink: 1,
      width: ResponsiveWidth(0, 0.21),
      height: ResponsiveHeight(0, 0.051),
      // The pot hangs over the lower edge.
      marginBottom: HANGING_POT,
      alignItems: 'center',
    } satisfies ViewStyle,
    l_game_tile: { width: u(64), height: u(30), marginBottom: u(11), alignItems: 'center' } satisfies ViewStyle,
    p_lobby_tile: {
      ...lobbyTile,
      width: ResponsiveWidth(0.3, platformName === 'web' ? 0.324 : 0.343),
    } satisfies ViewStyle,
    d_lobby_tile: { ...lobbyTile, width: ResponsiveWidth(0.119, 0.23) } satisfies ViewStyle,
    p_game_box: { height: '100%' } satisfies ViewStyle,
    p_lobby_box: { height: '75%' } satisfies ViewStyle,
    p_box: {
      ...centred,
      width: '94%',
      overflow: 'hidden',
      borderWidth: 1,
      borderColor: activeTable.active_border,
      borderRadius: ResponsiveWidth(0.004926108, 0.015951893),
    } satisfies ViewStyle,
    /** Marks the table in front. */
    p_frontBar: {
      position: 'absolute',
      top: -1,
      width: '38%',
      height: 3,
      borderRadius: 2,
      backgroundColor: ColorPalette.accents.lilac,
    } satisfies ViewStyle,
    p_layer: { position: 'absolute', width: '100%', height: '100%' } satisfies ViewStyle,
    p_name: {
      ...text,
      fontSize: ResponsiveFontSize(7.6),
      paddingHorizontal: ResponsiveWidth(0, 0.01),
    } satisfies TextStyle,
    l_name: { ...text, fontSize: u(11), lineHeight: u(12), flexShrink: 0 } satisfies TextStyle,
    /** In the lobby a small phone has room for it. */
    p_lobby_txt: { fontSize: ReadableFontSize(7.6) } satisfies TextStyle,
    p_above_pot: { marginBottom: 8 } satisfies TextStyle,
    l_above_pot: { marginBottom: u(3) } satisfies TextStyle,
    /** The seconds stand in the corner. */
    p_beside_badge: { paddingRight: badge * 0.6 } satisfies TextStyle,
    l_beside_badge: { paddingRight: u(12) } satisfies TextStyle,
    p_cards: { flexDirection: 'row', maxWidth: '96%', marginBottom: ResponsiveHeight(0, 0.008) } satisfies ViewStyle,
    l_cards: { flexDirection: 'row', maxWidth: '96%', marginBottom: u(3) } satisfies ViewStyle,
    d_cards: { flexDirection: 'row', maxWidth: '96%' } satisfies ViewStyle,
    p_lobby_card: { width: ResponsiveWidth(0.025862069, 0.051), height: ResponsiveHeight(0.075, 0.04) },
    p_game_card: { width: ResponsiveWidth(0, 0.051), height: ResponsiveHeight(0, 0.039408867) },
    l_game_card: { width: u(16), height: u(23) },
    p_fifth_card: { width: ResponsiveWidth(0, 0.048) },
    l_fifth_card: {},
    p_sixth_card: { width: ResponsiveWidth(0, 0.042) },
    l_sixth_card: {},
    d_sixth_card: { width: ResponsiveWidth(0.022, 0.042) },
    /** Lies under the next card as far as there is no room for both. */
    p_covered_card: {
      flexShrink: 1,
      minWidth: 0,
      marginRight: -ResponsiveWidth(0.004051724, 0.003),
    } satisfies ViewStyle,
    p_badge: {
      ...centred,
      position: 'absolute',
      top: '16%',
      right: '8%',
      width: badge,
      height: badge,
      borderRadius: badge / 2,
      backgroundColor: activeTable.activeTableTimer,
    } satisfies ViewStyle,
    /** In the corner, off the cards. */
    p_game_badge: { top: -5, right: -2 } satisfies ViewStyle,
    l_game_badge: { top: -5, right: -2, width: u(17), height: u(17), borderRadius: u(9) } satisfies ViewStyle,
    p_badge_txt: { ...text, color: text_colors.text_dark, fontSize: badge * 0.65 } satisfies TextStyle,
    l_badge_txt: { ...text, color: text_colors.text_dark, fontSize: u(11) } satisfies TextStyle,
    p_pill: {
      position: 'absolute',
      bottom: 2,
      minWidth: '70%',
      height: '27%',
      paddingHorizontal: 4,
      flexDirection: 'row',
      ...centred,
      gap: ResponsiveWidth(0.005, 0.01),
      borderRadius: ResponsiveWidth(0.012, 0.026),
      borderWidth: 1,
      borderColor: ColorPalettesProvider.common.border_color,
      backgroundColor: text_colors.text_dark,
    } satisfies ViewStyle,
    p_game_pill: { bottom: 5 - HANGING_POT, maxWidth: '100%', height: '34%' } satisfies ViewStyle,
    l_game_pill: { bottom: -u(10), width: '104%', height: u(14), paddingHorizontal: 0, gap: u(2) } satisfies ViewStyle,
    /** Gives way to a long amount. */
    p_pill_chip: { height: '75%', aspectRatio: 1, flexShrink: 1 } satisfies ViewStyle,
    p_pill_txt: {
      ...text,
      flexShrink: 0,
      fontFamily: CUSTOM_FONT.bold,
      fontSize: ResponsiveFontSize(7.5),
    },
    l_pill_txt: { ...text, flexShrink: 0, fontFamily: CUSTOM_FONT.bold, fontSize: u(11) },
    p_plus: {
      width: ResponsiveWidth(0, 0.088),
      height: ResponsiveWidth(0, 0.088),
      marginLeft: 'auto',
      marginBottom: HANGING_POT,
    } satisfies ViewStyle,
    l_plus: { width: u(30), height: u(30) } satisfies ViewStyle,
  }
})

/** Five and six cards are a little narrower. */
export const miniCardStyle = (cards: number, isInLobby: boolean): StyleProp<ViewStyle> => [
  styleOf(ActiveTableStyle, isInLobby ? 'lobby_card' : 'game_card'),
  cards === 5 && styleOf(ActiveTableStyle, 'fifth_card'),
  cards > 5 && styleOf(ActiveTableStyle, 'sixth_card'),
]
