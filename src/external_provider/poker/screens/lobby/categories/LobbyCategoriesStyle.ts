import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { isNarrowDesktopWindow, toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { categoryText, text_colors } = ColorPalettesProvider.lobby
const { highlight_text } = text_colors

const fill: ViewStyle = { width: '100%', height: '100%' }
const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }
const getIconSize = (portraitHeight: number, portraitWidth: number): ViewStyle => ({
  width: ResponsiveWidth(0.06, portraitWidth),
  height: ResponsiveHeight(0.096, portraitHeight),
})

/** Returns the height of a tab or filter chip. */
const getButtonHeight = (landscapeHeight: number, portraitHeight: number) =>
  StaticKey.IS_DESKTOP_BROWSER ? toPagePoints(30) : ResponsiveHeight(landscapeHeight, portraitHeight)

export const LobbyCategoriesStyle = createResponsiveSheet(() => ({
  p_container: {
    height: ResponsiveHeight(0, 0.189),
    alignItems: 'center',
    justifyContent: 'space-between',
  } satisfies ViewStyle,
  l_container: { width: ResponsiveWidth(0.2697, 0), height: '100%', alignItems: 'center' } satisfies ViewStyle,

  d_container: { width: '27%', height: '100%', alignItems: 'center' } satisfies ViewStyle,
  p_main_bar: { width: '93%', height: ResponsiveHeight(0, 0.0882), flexGrow: 0, flexShrink: 0 } satisfies ViewStyle,
  l_main_bar: { width: '90%', flexGrow: 0, flexShrink: 1 } satisfies ViewStyle,
  d_main_bar: { width: '90%', flexGrow: 0, flexShrink: 1 } satisfies ViewStyle,
  p_main_row: { alignItems: 'flex-end', gap: ResponsiveWidth(0, 0.0372) } satisfies ViewStyle,
  l_main_row: { gap: toPagePoints(8), paddingVertical: toPagePoints(8) } satisfies ViewStyle,
  d_main_row: { gap: toPagePoints(8), paddingVertical: toPagePoints(8) } satisfies ViewStyle,
  p_main_btn: { width: ResponsiveWidth(0, 0.4464), height: ResponsiveHeight(0, 0.0652709) } satisfies ViewStyle,
  l_main_btn: { width: '100%', height: ResponsiveHeight(0.137, 0) } satisfies ViewStyle,
  d_main_btn: { width: '100%', height: toPagePoints(54) } satisfies ViewStyle,
  p_main_content: { ...fill, alignItems: 'center' } satisfies ViewStyle,
  l_main_content: { ...fill, ...row, paddingHorizontal: toPagePoints(8) } satisfies ViewStyle,
  d_main_content: { ...fill, ...row, paddingHorizontal: toPagePoints(8) } satisfies ViewStyle,
  /** The icon images have empty space around them, hence the negative margins. */
  p_icon_1: { ...getIconSize(0.055, 0.13), marginTop: toPagePoints(-6) },
  p_icon_2: { ...getIconSize(0.04679803, 0.101333333), marginTop: toPagePoints(-2.5) },
  l_icon_1: getIconSize(0.055, 0.13),
  l_icon_2: getIconSize(0.055, 0.13),
  d_icon_1: { width: toPagePoints(44), height: toPagePoints(40) } satisfies ViewStyle,
  d_icon_2: { width: toPagePoints(44), height: toPagePoints(40) } satisfies ViewStyle,
  p_main_txt: {
    position: 'absolute',
    bottom: toPagePoints(6),
    width: '100%',
    textAlign: 'center',
    fontSize: getPageFontSize({ p: 7.315269495, l: 16.55171109 }),
  } satisfies TextStyle,
  l_main_txt: { flex: 1, fontSize: getPageFontSize({ p: 7.315269495, l: 14.18718094 }) } satisfies TextStyle,
  d_main_txt: { flex: 1, fontSize: getPageFontSize({ p: 8.6, l: 14.18718094 }) } satisfies TextStyle,
  p_main_active: { fontFamily: CUSTOM_FONT.bold, color: categoryText.main_active_txt } satisfies TextStyle,
  p_main_inactive: { fontFamily: CUSTOM_FONT.regular, color: categoryText.main_inactive_txt } satisfies TextStyle,

  p_area: { width: '93%', height: ResponsiveHeight(0, 0.091133005) } satisfies ViewStyle,
  l_area: { width: '90%', flex: 1, minHeight: toPagePoints(76) } satisfies ViewStyle,
  d_area: {
    width: '90%',
    flex: 1,
    minHeight: toPagePoints(120),
    marginVertical: toPagePoints(8),
    flexDirection: 'row',
  } satisfies ViewStyle,
  p_tabs: { width: '100%', height: '50%', flexGrow: 0, flexShrink: 0 } satisfies ViewStyle,
  l_tabs: { width: '100%', height: toPagePoints(38), flexGrow: 0, flexShrink: 0 } satisfies ViewStyle,
  d_tabs: {
    flex: 1,
    paddingRight: toPagePoints(isNarrowDesktopWindow() ? 6 : 10),
    borderRightWidth: 1,
    borderColor: `${categoryText.sub_category_seperator}33`,
  } satisfies ViewStyle,
  p_tabs_row: { ...row, flexGrow: 1, justifyContent: 'space-between', gap: toPagePoints(6) } satisfies ViewStyle,
  d_tabs_row: { gap: toPagePoints(6) } satisfies ViewStyle,
  p_chips_line: { ...row, height: '50%' } satisfies ViewStyle,
  l_chips_line: { ...row, height: toPagePoints(38) } satisfies ViewStyle,
  d_chips_line: { flex: 1, paddingLeft: toPagePoints(isNarrowDesktopWindow() ? 6 : 10) } satisfies ViewStyle,
  p_chips: { flex: 1, height: '100%' } satisfies ViewStyle,
  d_chips: { flexGrow: 0 } satisfies ViewStyle,
  p_chips_row: { ...row, flexGrow: 1, gap: toPagePoints(8) } satisfies ViewStyle,
  d_chips_row: { gap: toPagePoints(6) } satisfies ViewStyle,

  /** The touch area is as high as the whole row. */
  p_tab_touch: {
    height: '100%',
    flexGrow: 1,
    maxWidth: toPagePoints(112),
    justifyContent: 'center',
  } satisfies ViewStyle,
  d_tab_touch: {},
  p_chip_touch: { height: '100%', justifyContent: 'center' } satisfies ViewStyle,
  d_chip_touch: {},
  p_tab: {
    height: getButtonHeight(0.074, 0.034482759),
    paddingHorizontal: toPagePoints(isNarrowDesktopWindow() ? 4 : 14),
    borderRadius: 5,
    borderWidth: categoryText.mid_tab_border_width,
    borderColor: categoryText.mid_inactive_border,
    backgroundColor: categoryText.mid_tab_inactive_bg,
    alignItems: 'center',
    justifyContent: 'center',
  } satisfies ViewStyle,
  p_tab_active: {
    borderColor: categoryText.mid_active_border,
    backgroundColor: categoryText.mid_tab_active_bg,
  } satisfies ViewStyle,
  p_chip: {
    ...row,
    height: getButtonHeight(0.064, 0.02955665),
    paddingHorizontal: toPagePoints(isNarrowDesktopWindow() ? 4 : 9),
    gap: toPagePoints(4),
    borderRadius: 4,
    borderWidth: 1,
    borderColor: categoryText.sub_inactive_border,
    backgroundColor: categoryText.sub_tab_inactive_bg,
  } satisfies ViewStyle,
  p_chip_active: {
    borderColor: categoryText.sub_active_border,
    backgroundColor: categoryText.sub_tab_active_bg,
  } satisfies ViewStyle,
  p_hovered: {},
  d_hovered: { borderColor: ColorPalette.accents.line, backgroundColor: `${highlight_text}80` } satisfies ViewStyle,
  p_check: { width: toPagePoints(10), height: toPagePoints(10) } satisfies ViewStyle,
  p_tab_txt: {
    fontFamily: CUSTOM_FONT.regular,
    color: categoryText.mid_inactive_txt,
    fontSize: getPageFontSize({ p: 8.2, l: 14.18718094 }),
  } satisfies TextStyle,
  p_tab_txt_active: { fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,

  p_tools: { ...row, height: '100%', marginRight: toPagePoints(-8) } satisfies ViewStyle,
  d_tools: { ...row, height: toPagePoints(44) } satisfies ViewStyle,
  p_tool: {
    width: toPagePoints(36),
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  } satisfies ViewStyle,
  p_tool_icon: { width: toPagePoints(18), height: toPagePoints(18) } satisfies ViewStyle,
}))
