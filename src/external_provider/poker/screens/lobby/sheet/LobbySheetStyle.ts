import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { toPagePoints } from '#poker/core/pageSizes'

const { popups } = ColorPalettesProvider

export const LobbySheetStyle = createResponsiveSheet(() => ({
  p_layer: { ...StyleSheet.absoluteFill, zIndex: 1, justifyContent: 'flex-end' } satisfies ViewStyle,
  d_layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 2,
    alignItems: 'center',
    justifyContent: 'center',
  } satisfies ViewStyle,
  p_backdrop: { ...StyleSheet.absoluteFill, backgroundColor: popups.opacity_bg } satisfies ViewStyle,
  p_panel: {
    overflow: 'hidden',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: popups.border_color,
    backgroundColor: popups.primary_bg,
  } satisfies ViewStyle,
  d_panel: {
    overflow: 'hidden',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: popups.border_color,
    backgroundColor: popups.primary_bg,
  } satisfies ViewStyle,
  p_header: { height: toPagePoints(50), alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,
  p_title: {
    fontFamily: CUSTOM_FONT.regular,
    color: popups.text_colors.primary_text,
    fontSize: toPagePoints(20),
  } satisfies TextStyle,
  p_close: {
    position: 'absolute',
    right: 0,
    top: 0,
    width: toPagePoints(44),
    height: toPagePoints(50),
  } satisfies ViewStyle,
  p_close_icon: { width: toPagePoints(18), height: toPagePoints(18) } satisfies ViewStyle,
}))
