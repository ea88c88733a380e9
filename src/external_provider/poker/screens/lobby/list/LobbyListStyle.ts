import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { isNarrowDesk, points, textSize } from '#poker/core/pageSizes'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { responsiveSheet } from '#shared/responsiveSheet'

const { lobby, common, popups } = ColorPalettesProvider
const { primary_text, secondary_text, balance_text, highlight_text } = common.text_colors
const { tint, line } = ColorPalette.accents

const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }
const regular: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: primary_text }
const bold: TextStyle = { fontFamily: CUSTOM_FONT.bold, color: primary_text }
const square = (side: number) => ({ width: side, height: side })

/** Lies on the card's lower strip, whose middle is at three quarters of its height; a card at a desk has one line. */
const onLowerLine = (): ViewStyle => ({
  ...row,
  position: 'absolute',
  height: points(24),
  ...(StaticKey.IS_DESKTOP_BROWSER ? { top: 0, bottom: 0, marginVertical: 'auto' } : { top: '61%' }),
})
const joinBox = (landscape: number, portrait: number): ViewStyle => ({
  ...onLowerLine(),
  right: points(11),
  width: StaticKey.IS_DESKTOP_BROWSER ? points(isNarrowDesk() ? 80 : 100) : ResponsiveWidth(landscape, portrait),
  justifyContent: 'center',
  gap: points(5),
  borderRadius: points(5),
})
const joinText = (): TextStyle => ({ ...bold, fontSize: textSize(14.18718094, 8.8) })

export const LobbyListStyle = responsiveSheet(() => ({
  p_empty: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: points(24) } satisfies ViewStyle,
  p_empty_txt: {
    ...regular,
    color: secondary_text,
    fontSize: textSize(12, 10.64039199),
    textAlign: 'center',
  } satisfies TextStyle,

  p_row: { position: 'absolute', left: 0, right: 0, alignItems: 'center' } satisfies ViewStyle,
  p_header: { ...row, width: '93%', height: 40, gap: points(6) } satisfies ViewStyle,
  d_header: { ...row, width: '97%', height: 40, gap: points(6) } satisfies ViewStyle,
  p_header_icon: square(points(14)),
  p_header_txt: { ...regular, color: secondary_text, fontSize: textSize(14.18718094, 8) } satisfies TextStyle,
  p_card: {
    width: '93%',
    height: ResponsiveHeight(0.193, 0.098522167),
    borderRadius: points(7),
    overflow: 'hidden',
    backgroundColor: lobby.lobby_list_row,
  } satisfies ViewStyle,
  d_card: {
    width: '97%',
    height: ResponsiveHeight(0.088, 0.0505),
    borderRadius: points(7),
    overflow: 'hidden',
    backgroundColor: lobby.lobby_list_row,
  } satisfies ViewStyle,
  p_outline: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    borderRadius: points(7),
    borderWidth: 1,
    borderColor: lobby.lobby_list_border,
    pointerEvents: 'none',
  } satisfies ViewStyle,
  p_outline_active: { borderColor: line } satisfies ViewStyle,

  p_title_line: {
    ...row,
    position: 'absolute',
    left: points(12),
    right: points(12),
    top: '2%',
    height: '46%',
  } satisfies ViewStyle,
  d_title_line: {
    ...row,
    position: 'absolute',
    left: points(14),
    width: isNarrowDesk() ? '36%' : '43%',
    height: '100%',
  } satisfies ViewStyle,
  p_title: { ...bold, fontSize: textSize(18.91624125, 9.310342993), width: points(168) } satisfies TextStyle,
  p_game: {
    ...bold,
    flex: 1,
    color: secondary_text,
    fontSize: textSize(14.18718094, 7.3),
    textAlign: 'right',
  } satisfies TextStyle,
  d_title: {
    ...bold,
    fontSize: textSize(18.91624125, 9.310342993),
    width: isNarrowDesk() ? '58%' : '38%',
  } satisfies TextStyle,
  d_game: {
    ...bold,
    flex: 1,
    marginLeft: points(isNarrowDesk() ? 4 : 16),
    color: secondary_text,
    fontSize: textSize(14.18718094, 7.3),
  } satisfies TextStyle,
  p_features: { ...row, gap: points(2), marginLeft: points(4) } satisfies ViewStyle,
  d_features: {
    ...row,
    gap: points(2),
    marginLeft: points(4),
    display: isNarrowDesk() ? 'none' : 'flex',
  } satisfies ViewStyle,
  p_feature: square(points(18)),
  p_seats: { ...row, flex: 1, justifyContent: 'flex-end', gap: points(4) } satisfies ViewStyle,
  p_seats_txt: { ...regular, fontSize: textSize(14.18718094, 7.980293994) } satisfies TextStyle,

  // A long value moves the next one on.
  p_cells: { ...onLowerLine(), left: points(11), gap: points(8) } satisfies ViewStyle,
  d_cells: {
    ...row,
    position: 'absolute',
    left: isNarrowDesk() ? '38%' : '47%',
    height: '100%',
    gap: points(8),
  } satisfies ViewStyle,
  // Upright a group has its values above its name, on its side below it.
  p_group_cells: { top: '4%', height: '46%' } satisfies ViewStyle,
  l_group_cells: { top: '50%', height: '48%' } satisfies ViewStyle,
  d_group_cells: {},
  p_group_title_line: { top: '52%', right: points(82) } satisfies ViewStyle,
  l_group_title_line: {},
  p_group_title: { width: points(86) } satisfies ViewStyle,
  l_group_title: {},
  p_label: {
    ...regular,
    color: secondary_text,
    fontSize: textSize(12.7, 7.3),
    lineHeight: points(12),
    paddingLeft: points(5),
  } satisfies TextStyle,
  p_blinds: { minWidth: points(87), alignItems: 'flex-start' } satisfies ViewStyle,
  p_blinds_plate: {
    ...row,
    minHeight: points(20),
    paddingHorizontal: points(5),
    gap: points(6),
    borderRadius: points(6),
    backgroundColor: tint,
  } satisfies ViewStyle,
  p_blinds_icon: square(points(15)),
  p_blinds_txt: { ...bold, color: highlight_text, fontSize: textSize(16.55171109, 8.3) } satisfies TextStyle,
  p_buyin: { minWidth: points(78) } satisfies ViewStyle,
  l_buyin: { minWidth: points(116) } satisfies ViewStyle,
  p_cell: { ...row, gap: points(4) } satisfies ViewStyle,
  p_cell_icon: square(points(20)),
  p_cell_txt: { ...regular, fontSize: textSize(16.55171109, 7.980293994) } satisfies TextStyle,
  p_players_txt: {
    ...regular,
    color: secondary_text,
    fontSize: textSize(16.55171109, 7.315269495),
  } satisfies TextStyle,

  p_join: { ...joinBox(0.092364532, 0.155), backgroundColor: common.highlight } satisfies ViewStyle,
  p_play: { ...joinBox(0.092364532, 0.155), backgroundColor: common.highlight } satisfies ViewStyle,
  p_playing: { ...joinBox(0.11, 0.22), backgroundColor: tint } satisfies ViewStyle,
  p_wait: { ...joinBox(0.11, 0.22), borderWidth: 1, borderColor: `${balance_text}99` } satisfies ViewStyle,
  p_join_txt: { ...joinText(), fontSize: textSize(14.18718094, 9.310342993) } satisfies TextStyle,
  p_play_txt: joinText(),
  p_playing_txt: { ...joinText(), color: popups.text_colors.green_text } satisfies TextStyle,
  p_wait_txt: { ...joinText(), color: popups.text_colors.balance_text } satisfies TextStyle,
  p_join_icon: square(points(11)),
}))
