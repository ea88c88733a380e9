import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { isNarrowDesktopWindow, toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { lobby, common, popups } = ColorPalettesProvider
const { primary_text, secondary_text, balance_text, highlight_text } = common.text_colors
const { tint, line } = ColorPalette.accents

const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }
const regular: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: primary_text }
const bold: TextStyle = { fontFamily: CUSTOM_FONT.bold, color: primary_text }
const createSquare = (side: number) => ({ width: side, height: side })

/** Returns the position of an element in the card's lower row. On desktop, cards have a single row. */
const getLowerRowPosition = (): ViewStyle => ({
  ...row,
  position: 'absolute',
  height: toPagePoints(24),
  ...(StaticKey.IS_DESKTOP_BROWSER ? { top: 0, bottom: 0, marginVertical: 'auto' } : { top: '61%' }),
})
const getJoinButtonStyle = (landscapeWidth: number, portraitWidth: number): ViewStyle => ({
  ...getLowerRowPosition(),
  right: toPagePoints(11),
  width: StaticKey.IS_DESKTOP_BROWSER
    ? toPagePoints(isNarrowDesktopWindow() ? 80 : 100)
    : ResponsiveWidth(landscapeWidth, portraitWidth),
  justifyContent: 'center',
  gap: toPagePoints(5),
  borderRadius: toPagePoints(5),
})
const getJoinTextStyle = (): TextStyle => ({ ...bold, fontSize: getPageFontSize({ p: 8.8, l: 14.18718094 }) })

export const LobbyListStyle = createResponsiveSheet(() => ({
  p_list: { flex: 1 } satisfies ViewStyle,
  p_empty: {
    flex: 1,
    justifyContent: 'center',
    alignItems: 'center',
    gap: toPagePoints(16),
    padding: toPagePoints(24),
  } satisfies ViewStyle,
  p_empty_txt: {
    ...regular,
    color: secondary_text,
    fontSize: getPageFontSize({ p: 10.64039199, l: 12 }),
    textAlign: 'center',
  } satisfies TextStyle,
  p_error_line: {
    ...row,
    gap: toPagePoints(12),
    paddingHorizontal: StaticKey.IS_DESKTOP_BROWSER ? '1.5%' : '3.5%',
    paddingTop: toPagePoints(8),
    paddingBottom: toPagePoints(24),
  } satisfies ViewStyle,
  p_error_line_txt: {
    ...regular,
    flex: 1,
    color: secondary_text,
    fontSize: getPageFontSize({ p: 8, l: 14.18718094 }),
  } satisfies TextStyle,

  p_row: { position: 'absolute', left: 0, right: 0, alignItems: 'center' } satisfies ViewStyle,
  p_header: { ...row, width: '93%', height: 40, gap: toPagePoints(6) } satisfies ViewStyle,
  d_header: { ...row, width: '97%', height: 40, gap: toPagePoints(6) } satisfies ViewStyle,
  p_header_icon: createSquare(toPagePoints(14)),
  p_header_txt: {
    ...regular,
    color: secondary_text,
    fontSize: getPageFontSize({ p: 8, l: 14.18718094 }),
  } satisfies TextStyle,
  p_card: {
    width: '93%',
    height: ResponsiveHeight(0.193, 0.098522167),
    borderRadius: toPagePoints(7),
    overflow: 'hidden',
    backgroundColor: lobby.lobby_list_row,
  } satisfies ViewStyle,
  d_card: {
    width: '97%',
    height: ResponsiveHeight(0.088, 0.0505),
    borderRadius: toPagePoints(7),
    overflow: 'hidden',
    backgroundColor: lobby.lobby_list_row,
  } satisfies ViewStyle,
  p_card_removed: { opacity: 0.5 } satisfies ViewStyle,
  p_outline: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    borderRadius: toPagePoints(7),
    borderWidth: 1,
    borderColor: lobby.lobby_list_border,
    pointerEvents: 'none',
  } satisfies ViewStyle,
  p_outline_active: { borderColor: line } satisfies ViewStyle,

  p_title_line: {
    ...row,
    position: 'absolute',
    left: toPagePoints(12),
    right: toPagePoints(12),
    top: '2%',
    height: '46%',
  } satisfies ViewStyle,
  d_title_line: {
    ...row,
    position: 'absolute',
    left: toPagePoints(14),
    width: isNarrowDesktopWindow() ? '36%' : '43%',
    height: '100%',
  } satisfies ViewStyle,
  p_title: {
    ...bold,
    fontSize: getPageFontSize({ p: 9.310342993, l: 18.91624125 }),
    width: toPagePoints(168),
  } satisfies TextStyle,
  p_game: {
    ...bold,
    flex: 1,
    color: secondary_text,
    fontSize: getPageFontSize({ p: 7.3, l: 14.18718094 }),
    textAlign: 'right',
  } satisfies TextStyle,
  d_title: {
    ...bold,
    fontSize: getPageFontSize({ p: 9.310342993, l: 18.91624125 }),
    width: isNarrowDesktopWindow() ? '58%' : '38%',
  } satisfies TextStyle,
  d_game: {
    ...bold,
    flex: 1,
    marginLeft: toPagePoints(isNarrowDesktopWindow() ? 4 : 16),
    color: secondary_text,
    fontSize: getPageFontSize({ p: 7.3, l: 14.18718094 }),
  } satisfies TextStyle,
  p_features: { ...row, gap: toPagePoints(2), marginLeft: toPagePoints(4) } satisfies ViewStyle,
  d_features: {
    ...row,
    gap: toPagePoints(2),
    marginLeft: toPagePoints(4),
    display: isNarrowDesktopWindow() ? 'none' : 'flex',
  } satisfies ViewStyle,
  p_feature: createSquare(toPagePoints(18)),
  p_seats: { ...row, flex: 1, justifyContent: 'flex-end', gap: toPagePoints(4) } satisfies ViewStyle,
  d_seats: {
    ...row,
    flex: 1,
    marginLeft: toPagePoints(isNarrowDesktopWindow() ? 4 : 16),
    gap: toPagePoints(4),
  } satisfies ViewStyle,
  p_seats_txt: { ...regular, fontSize: getPageFontSize({ p: 7.980293994, l: 14.18718094 }) } satisfies TextStyle,

  // A long value pushes the next ones to the right.
  p_cells: { ...getLowerRowPosition(), left: toPagePoints(11), gap: toPagePoints(8) } satisfies ViewStyle,
  d_cells: {
    ...row,
    position: 'absolute',
    left: isNarrowDesktopWindow() ? '37%' : '47%',
    // Ends beside the join button.
    right: toPagePoints(isNarrowDesktopWindow() ? 97 : 117),
    height: '100%',
    gap: toPagePoints(8),
  } satisfies ViewStyle,
  // A group's values are above its name in portrait, below it in landscape.
  p_group_cells: { top: '4%', height: '46%' } satisfies ViewStyle,
  l_group_cells: { top: '50%', height: '48%' } satisfies ViewStyle,
  d_group_cells: {},
  p_group_title_line: { top: '52%', right: toPagePoints(82) } satisfies ViewStyle,
  l_group_title_line: {},
  d_group_title_line: {},
  p_group_title: { width: toPagePoints(86) } satisfies ViewStyle,
  l_group_title: {},
  d_group_title: {},
  p_label: {
    ...regular,
    color: secondary_text,
    fontSize: getPageFontSize({ p: 7.3, l: 12.7 }),
    lineHeight: toPagePoints(12),
    paddingLeft: toPagePoints(5),
  } satisfies TextStyle,
  p_blinds: { minWidth: toPagePoints(87), alignItems: 'flex-start' } satisfies ViewStyle,
  p_blinds_box: {
    ...row,
    minHeight: toPagePoints(20),
    paddingHorizontal: toPagePoints(5),
    gap: toPagePoints(6),
    borderRadius: toPagePoints(6),
    backgroundColor: tint,
  } satisfies ViewStyle,
  p_blinds_icon: createSquare(toPagePoints(15)),
  p_blinds_txt: {
    ...bold,
    color: highlight_text,
    fontSize: getPageFontSize({ p: 8.3, l: 16.55171109 }),
  } satisfies TextStyle,
  p_buyin: { minWidth: toPagePoints(78) } satisfies ViewStyle,
  l_buyin: { minWidth: toPagePoints(116) } satisfies ViewStyle,
  d_buyin: { flexBasis: toPagePoints(116), flexShrink: 1, minWidth: toPagePoints(78) } satisfies ViewStyle,
  p_cell: { ...row, gap: toPagePoints(4) } satisfies ViewStyle,
  p_cell_icon: createSquare(toPagePoints(20)),
  p_cell_txt: { ...regular, fontSize: getPageFontSize({ p: 7.980293994, l: 16.55171109 }) } satisfies TextStyle,
  p_players_txt: {
    ...regular,
    color: secondary_text,
    fontSize: getPageFontSize({ p: 7.315269495, l: 16.55171109 }),
  } satisfies TextStyle,

  p_join: { ...getJoinButtonStyle(0.092364532, 0.155), backgroundColor: common.highlight } satisfies ViewStyle,
  p_play: { ...getJoinButtonStyle(0.092364532, 0.155), backgroundColor: common.highlight } satisfies ViewStyle,
  p_playing: { ...getJoinButtonStyle(0.11, 0.22), backgroundColor: tint } satisfies ViewStyle,
  p_wait: { ...getJoinButtonStyle(0.11, 0.22), borderWidth: 1, borderColor: `${balance_text}99` } satisfies ViewStyle,
  p_join_txt: {
    ...getJoinTextStyle(),
    fontSize: getPageFontSize({ p: 9.310342993, l: 14.18718094 }),
  } satisfies TextStyle,
  p_play_txt: getJoinTextStyle(),
  p_playing_txt: { ...getJoinTextStyle(), color: popups.text_colors.green_text } satisfies TextStyle,
  p_wait_txt: { ...getJoinTextStyle(), color: popups.text_colors.balance_text } satisfies TextStyle,
  p_join_icon: createSquare(toPagePoints(11)),
}))
