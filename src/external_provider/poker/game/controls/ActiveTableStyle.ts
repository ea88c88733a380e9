import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { platformName } from '#poker/core/environment'
import { getReadableFontSize, ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import {
  BUTTONS_WIDTH,
  ICONS_WIDTH,
  getLandscapeBoardSize,
  getLandscapeFrame,
  scaleSize,
} from '../layout/landscapeSizes'
import { tileRowHeight } from '../layout/tileSpace'

const { activeTable, text_colors } = ColorPalettesProvider.common

const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }
const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: text_colors.primary_text }

/** Height of the space for the pot label below each tile in a table's header in portrait, in points. */
const SPACE_FOR_POT = 14

/**
 * In the names of these styles, "lobby_" stands for the larger tiles in the lobby, and "game_" for the tiles in a
 * table's header.
 */
export const ActiveTableStyle = createResponsiveSheet(() => {
  const badge = ResponsiveWidth(0.021, 0.045)
  const lobbyTile: ViewStyle = {
    flexShrink: 1,
    height: '100%',
    alignItems: 'center',
    paddingTop: ResponsiveHeight(0.012, 0.0066),
  }
  return {
    /** Fits all tables without scrolling, because any of them may be waiting for the player. */
    p_strip: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: ResponsiveWidth(0.005, 0.01),
    } satisfies ViewStyle,
    /** In a table's header, the table strip is between the menu and settings buttons. */
    p_game_strip: {
      position: 'absolute',
      top: 0,
      alignSelf: 'center',
      width: ResponsiveWidth(0, 0.695),
      // Includes room for the pots below the tiles.
      height: tileRowHeight() + SPACE_FOR_POT,
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: ResponsiveWidth(0, 0.01),
    } satisfies ViewStyle,
    l_game_strip: {
      ...getLandscapeFrame(),
      left: getLandscapeBoardSize().width + scaleSize(ICONS_WIDTH + 8),
      width: scaleSize(BUTTONS_WIDTH - 16),
      paddingTop: scaleSize(8),
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignContent: 'flex-start',
      columnGap: scaleSize(4),
      rowGap: scaleSize(2),
    } satisfies ViewStyle,
    p_game_tile: {
      flexShrink: 1,
      width: ResponsiveWidth(0, 0.21),
      height: ResponsiveHeight(0, 0.051),
      marginBottom: SPACE_FOR_POT,
      alignItems: 'center',
    } satisfies ViewStyle,
    l_game_tile: {
      width: scaleSize(64),
      height: scaleSize(30),
      marginBottom: scaleSize(11),
      alignItems: 'center',
    } satisfies ViewStyle,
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
    /** Marks the tile of the visible table. */
    p_visibleTableBar: {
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
    l_name: { ...text, fontSize: scaleSize(11), lineHeight: scaleSize(12), flexShrink: 0 } satisfies TextStyle,
    /** The lobby has room for a readable font size, even on a small phone. */
    p_lobby_txt: { fontSize: getReadableFontSize(7.6) } satisfies TextStyle,
    p_above_pot: { marginBottom: 8 } satisfies TextStyle,
    l_above_pot: { marginBottom: scaleSize(3) } satisfies TextStyle,
    /** Leaves room for the countdown badge in the corner. */
    p_beside_badge: { paddingRight: badge * 0.6 } satisfies TextStyle,
    l_beside_badge: { paddingRight: scaleSize(12) } satisfies TextStyle,
    p_cards: { flexDirection: 'row', maxWidth: '96%', marginBottom: ResponsiveHeight(0, 0.008) } satisfies ViewStyle,
    l_cards: { flexDirection: 'row', maxWidth: '96%', marginBottom: scaleSize(3) } satisfies ViewStyle,
    d_cards: { flexDirection: 'row', maxWidth: '96%' } satisfies ViewStyle,
    p_lobby_card: { width: ResponsiveWidth(0.025862069, 0.051), height: ResponsiveHeight(0.075, 0.04) },
    p_game_card: { width: ResponsiveWidth(0, 0.051), height: ResponsiveHeight(0, 0.039408867) },
    l_game_card: { width: scaleSize(16), height: scaleSize(23) },
    p_fifth_card: { width: ResponsiveWidth(0, 0.048) },
    l_fifth_card: {},
    p_sixth_card: { width: ResponsiveWidth(0, 0.042) },
    l_sixth_card: {},
    d_sixth_card: { width: ResponsiveWidth(0.022, 0.042) },
    /** A card is partly covered by the next one if there isn't room for both. */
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
    /** The countdown badge is in the corner, where it doesn't cover the cards. */
    p_game_badge: { top: -5, right: -2 } satisfies ViewStyle,
    l_game_badge: {
      top: -5,
      right: -2,
      width: scaleSize(17),
      height: scaleSize(17),
      borderRadius: scaleSize(9),
    } satisfies ViewStyle,
    p_badge_txt: { ...text, color: text_colors.text_dark, fontSize: badge * 0.65 } satisfies TextStyle,
    l_badge_txt: { ...text, color: text_colors.text_dark, fontSize: scaleSize(11) } satisfies TextStyle,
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
    p_game_pill: { bottom: 5 - SPACE_FOR_POT, maxWidth: '100%', height: '34%' } satisfies ViewStyle,
    l_game_pill: {
      bottom: -scaleSize(10),
      width: '104%',
      height: scaleSize(14),
      paddingHorizontal: 0,
      gap: scaleSize(2),
    } satisfies ViewStyle,
    /** The chip icon shrinks if the amount is long. */
    p_pill_chip: { height: '75%', aspectRatio: 1, flexShrink: 1 } satisfies ViewStyle,
    p_pill_txt: {
      ...text,
      flexShrink: 0,
      fontFamily: CUSTOM_FONT.bold,
      fontSize: ResponsiveFontSize(7.5),
    },
    l_pill_txt: { ...text, flexShrink: 0, fontFamily: CUSTOM_FONT.bold, fontSize: scaleSize(11) },
    p_plus: {
      width: ResponsiveWidth(0, 0.088),
      height: ResponsiveWidth(0, 0.088),
      marginLeft: 'auto',
      marginBottom: SPACE_FOR_POT,
    } satisfies ViewStyle,
    l_plus: { width: scaleSize(30), height: scaleSize(30) } satisfies ViewStyle,
  }
})

/** Returns the style of one of the small cards on a tile. */
export const getMiniCardStyle = (cardCount: number, isInLobby: boolean): StyleProp<ViewStyle> => [
  getLayoutStyle(ActiveTableStyle, isInLobby ? 'lobby_card' : 'game_card'),
  cardCount === 5 && getLayoutStyle(ActiveTableStyle, 'fifth_card'),
  cardCount > 5 && getLayoutStyle(ActiveTableStyle, 'sixth_card'),
]
