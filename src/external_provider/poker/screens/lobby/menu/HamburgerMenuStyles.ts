import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups, lobby } = ColorPalettesProvider
const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: popups.text_colors.primary_text }

export const HamburgerMenuStyles = createResponsiveSheet(() => ({
  p_layer: { ...StyleSheet.absoluteFill, zIndex: 1, overflow: 'hidden' } satisfies ViewStyle,
  p_backdrop: StyleSheet.absoluteFill,
  p_panel: {
    position: 'absolute',
    left: 0,
    top: ResponsiveHeight(0.125333333, 0.077241379),
    width: ResponsiveWidth(0.283251232, 0.6853),
    minHeight: '60%',
    maxHeight: '90%',
    borderWidth: 1,
    borderLeftWidth: 0,
    borderColor: popups.border_color,
    borderTopRightRadius: toPagePoints(11),
    borderBottomRightRadius: toPagePoints(11),
    backgroundColor: lobby.bg_secondary,
  } satisfies ViewStyle,
  p_rows: { flex: 1, borderTopWidth: 1, borderColor: popups.border_color } satisfies ViewStyle,
  p_rows_content: { flexGrow: 1, paddingTop: toPagePoints(8) } satisfies ViewStyle,
  p_row: { flexDirection: 'row', alignItems: 'center', paddingLeft: '7%' } satisfies ViewStyle,
  p_icon: { width: toPagePoints(22), height: toPagePoints(22) } satisfies ViewStyle,
  p_touch: {
    flex: 1,
    height: toPagePoints(50),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: toPagePoints(14),
  } satisfies ViewStyle,
  p_switch: {
    width: ResponsiveWidth(0.09, 0.151668),
    height: ResponsiveHeight(0.076, 0.038151108),
    marginRight: toPagePoints(14),
  } satisfies ViewStyle,
  p_title: { ...text, fontSize: getPageFontSize({ p: 10, l: 16.55 }) } satisfies TextStyle,
  p_build: { ...text, fontSize: toPagePoints(12), opacity: 0.8, margin: '7%', marginTop: 'auto' } satisfies TextStyle,
}))
