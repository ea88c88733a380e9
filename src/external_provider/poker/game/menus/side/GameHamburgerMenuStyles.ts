import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight, ResponsiveWidth, getOrientationFontSize } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups } = ColorPalettesProvider
const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: popups.text_colors.primary_text }

export const GameHamburgerMenuStyles = createResponsiveSheet(() => ({
  p_panel: {
    left: 0,
    top: ResponsiveHeight(0.060344828, 0.060344828),
    width: ResponsiveWidth(0.42, 0.84),
    height: ResponsiveHeight(0.876847291, 0.576847291, 0.75),
    borderWidth: 1,
    borderLeftWidth: 0,
    borderColor: popups.border_color,
    borderTopRightRadius: 16,
    borderBottomRightRadius: 16,
    backgroundColor: popups.primary_bg,
  } satisfies ViewStyle,
  p_line: { width: '100%', height: 2 } satisfies ViewStyle,
  p_items: { flex: 1, marginTop: '3%' } satisfies ViewStyle,
  p_items_content: { flexGrow: 1 } satisfies ViewStyle,
  p_row: {
    flexGrow: 1,
    minHeight: 44,
    maxHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: ResponsiveWidth(0.018666667, 0.045),
  } satisfies ViewStyle,
  p_item: {
    flex: 1,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: '7%',
  } satisfies ViewStyle,
  p_icon: { width: 24, height: 24, marginRight: 14 } satisfies ViewStyle,
  p_title: {
    ...text,
    fontSize: getOrientationFontSize({ p: 10.84039199, l: 18.91624125 }),
  } satisfies TextStyle,
  p_switch: {
    width: ResponsiveWidth(0.09, 0.151668, 0.075),
    height: ResponsiveHeight(0.076, 0.038151108, 0.047),
  } satisfies ViewStyle,
  p_build: {
    ...text,
    color: popups.text_colors.secondary_text,
    fontSize: getOrientationFontSize({ p: 7.645318494, l: 13 }),
    marginVertical: 8,
    marginLeft: '7%',
  } satisfies TextStyle,
}))
