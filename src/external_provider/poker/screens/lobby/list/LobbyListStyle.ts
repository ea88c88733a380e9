import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { isNarrowDesk, pagePoints, pageTextSize } from '#poker/core/pageSizes'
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
  height: pagePoints(24),
  ...(StaticKey.IS_DESKTOP_BROWSER ? { top: 0, bottom: 0, marginVertical: 'auto' } : { top: '61%' }),
})
const joinBox = (landscape: number, portrait: number): ViewStyle => ({
  ...onLowerLine(),
  right: pagePoints(11),
  width: StaticKey.IS_DESKTOP_BROWSER ? pagePoints(isNarrowDesk() ? 80 : 100) : ResponsiveWidth(landscape, portrait),
  justifyContent: 'center',
  gap: pagePoints(5),
  borderRadius: pagePoints(5),
})
const joinText = (): TextStyle => ({ ...bold, fontSize: pageTextSize({ p: 8.8, l: 14.18718094 }) })

export const LobbyListStyle = responsiveSheet(() => ({
  p_list: { flex: 1 } satisfies ViewStyle,
  p_empty: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: pagePoints(24) } satisfies ViewStyle,
  p_empty_txt: {
    ...regular,
    color: secondary_text,
    fontSize: pageTextSize({ p: 10.64039199, l: 12 }),
    textAlign: 'center',
  } satisfies TextStyle,

  p_row: { position: 'absolute', left: 0, right: 0, alignItems: 'center' } satisfies ViewStyle,
  p_header: { ...row, width: '93%', height: 40, gap: pagePoints(6) } satisfies ViewStyle,
  d_header: { ...row, width: '97%', height: 40, gap: pagePoints(6) } satisfies ViewStyle,
  p_header_icon: square(pagePoints(14)),
  p_header_txt: {
    ...regular,
    color: secondary_text,
    fontSize: pageTextSize({ p: 8, l: 14.18718094 }),
  } satisfies TextStyle,
  p_card: {
    width: '93%',
    height: ResponsiveHeight(0.193, 0.098522167),
    borderRadius: pagePoints(7),
    overflow: 'hidden',
    backgroundColor: lobby.lobby_list_row,
  } satisfies ViewStyle,
  d_card: {
    width: '97%',
    height: ResponsiveHeight(0.088, 0.0505),
    borderRadius: pagePoints(7),
    overflow: 'hidden',
    backgroundColor: lobby.lobby_list_row,
  } satisfies ViewStyle,
  p_card_gone: { opacity: 0.5 } satisfies ViewStyle,
  p_outline: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    borderRadius: pagePoints(7),
    borderWidth: 1,
    borderColor: lobby.lobby_list_border,
    pointerEvents: 'none',
  } satisfies ViewStyle,
  p_outline_active: { borderColor: line } satisfies ViewStyle,

  p_title_line: {
    ...row,
    position: 'absolute',
    left: pagePoints(12),
    right: pagePoints(12),
    top: '2%',
    height: '46%',
  } satisfies ViewStyle,
  d_title_line: {
    ...row,
    position: 'absolute',
    left: pagePoints(14),
    width: isNarrowDesk() ? '36%' : '43%',
    height: '100%',
  } satisfies ViewStyle,
  p_title: {
    ...bold,
    fontSize: pageTextSize({ p: 9.310342993, l: 18.91624125 }),
    width: pagePoints(168),
  } satisfies TextStyle,
  p_game: {
    ...bold,
    flex: 1,
    color: secondary_text,
    fontSize: pageTextSize({ p: 7.3, l: 14.18718094 }),
    textAlign: 'right',
  } satisfies TextStyle,
  d_title: {
    ...bold,
    fontSize: pageTextSize({ p: 9.310342993, l: 18.91624125 }),
    width: isNarrowDesk() ? '58%' : '38%',
  } satisfies TextStyle,
  d_game: {
    ...bold,
    flex: 1,
    marginLeft: pagePoints(isNarrowDesk() ? 4 : 16),
    color: secondary_text,
    fontSize: pageTextSize({ p: 7.3, l: 14.18718094 }),
  } satisfies TextStyle,
  p_features: { ...row, gap: pagePoints(2), marginLeft: pagePoints(4) } satisfies ViewStyle,
  d_features: {
    ...row,
    gap: pagePoints(2),
    marginLeft: pagePoints(4),
    display: isNarrowDesk() ? 'none' : 'flex',
  } satisfies ViewStyle,
  p_feature: square(pagePoints(18)),
  p_seats: { ...row, flex: 1, justifyContent: 'flex-end', gap: pagePoints(4) } satisfies ViewStyle,
  p_seats_txt: { ...regular, fontSize: pageTextSize({ p: 7.980293994, l: 14.18718094 }) } satisfies TextStyle,

  // A long value moves the next one on.
  p_cells: { ...onLowerLine(), left: pagePoints(11), gap: pagePoints(8) } satisfies ViewStyle,
  d_cells: {
    ...row,
    position: 'absolute',
    left: isNarrowDesk() ? '38%' : '47%',
    height: '100%',
    gap: pagePoints(8),
  } satisfies ViewStyle,
  // Upright a group has its values above its name, on its side below it.
  p_group_cells: { top: '4%', height: '46%' } satisfies ViewStyle,
  l_group_cells: { top: '50%', height: '48%' } satisfies ViewStyle,
  d_group_cells: {},
  p_group_title_line: { top: '52%', right: pagePoints(82) } satisfies ViewStyle,
  l_group_title_line: {},
  p_group_title: { width: pagePoints(86) } satisfies ViewStyle,
  l_group_title: {},
  p_label: {
    ...regular,
    color: secondary_text,
    fontSize: pageTextSize({ p: 7.3, l: 12.7 }),
    lineHeight: pagePoints(12),
    paddingLeft: pagePoints(5),
  } satisfies TextStyle,
  p_blinds: { minWidth: pagePoints(87), alignItems: 'flex-start' } satisfies ViewStyle,
  p_blinds_plate: {
    ...row,
    minHeight: pagePoints(20),
    paddingHorizontal: pagePoints(5),
    gap: pagePoints(6),
    borderRadius: pagePoints(6),
    backgroundColor: tint,
  } satisfies ViewStyle,
  p_blinds_icon: square(pagePoints(15)),
  p_blinds_txt: {
    ...bold,
    color: highlight_text,
    fontSize: pageTextSize({ p: 8.3, l: 16.55171109 }),
  } satisfies TextStyle,
  p_buyin: { minWidth: pagePoints(78) } satisfies ViewStyle,
  l_buyin: { minWidth: pagePoints(116) } satisfies ViewStyle,
  p_cell: { ...row, gap: pagePoints(4) } satisfies ViewStyle,
  p_cell_icon: square(pagePoints(20)),
  p_cell_txt: { ...regular, fontSize: pageTextSize({ p: 7.980293994, l: 16.55171109 }) } satisfies TextStyle,
  p_players_txt: {
    ...regular,
    color: secondary_text,
    fontSize: pageTextSize({ p: 7.315269495, l: 16.55171109 }),
  } satisfies TextStyle,

  p_join: { ...joinBox(0.092364532, 0.155), backgroundColor: common.highlight } satisfies ViewStyle,
  p_play: { ...joinBox(0.092364532, 0.155), backgroundColor: common.highlight } satisfies ViewStyle,
  p_playing: { ...joinBox(0.11, 0.22), backgroundColor: tint } satisfies ViewStyle,
  p_wait: { ...joinBox(0.11, 0.22), borderWidth: 1, borderColor: `${balance_text}99` } satisfies ViewStyle,
  p_join_txt: { ...joinText(), fontSize: pageTextSize({ p: 9.310342993, l: 14.18718094 }) } satisfies TextStyle,
  p_play_txt: joinText(),
  p_playing_txt: { ...joinText(), color: popups.text_colors.green_text } satisfies TextStyle,
  p_wait_txt: { ...joinText(), color: popups.text_colors.balance_text } satisfies TextStyle,
  p_join_icon: square(pagePoints(11)),
}))
