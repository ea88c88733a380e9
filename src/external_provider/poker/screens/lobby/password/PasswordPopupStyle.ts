import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { toPagePoints } from '#poker/core/pageSizes'

const { popups } = ColorPalettesProvider

export const PasswordPopupStyle = createResponsiveSheet(() => ({
  p_body: { flex: 1, alignItems: 'center', paddingTop: toPagePoints(18) } satisfies ViewStyle,
  l_body: { flex: 1, alignItems: 'center', paddingTop: toPagePoints(4) } satisfies ViewStyle,
  p_field: {
    flexDirection: 'row',
    alignItems: 'center',
    width: toPagePoints(300),
    height: toPagePoints(48),
    borderRadius: 7,
    borderWidth: 1,
    borderColor: popups.border_color,
    backgroundColor: popups.input_bg,
  } satisfies ViewStyle,
  p_field_focused: { borderColor: ColorPalette.accents.line } satisfies ViewStyle,
  p_field_wrong: { borderColor: popups.text_colors.error_text } satisfies ViewStyle,
  p_icon: { width: toPagePoints(20), height: toPagePoints(20), marginLeft: toPagePoints(14) } satisfies ViewStyle,
  p_eye: {
    width: toPagePoints(48),
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  } satisfies ViewStyle,
  p_eye_icon: { width: toPagePoints(22), height: toPagePoints(22) } satisfies ViewStyle,
  /** The font size is 16, because browsers on iPhones zoom in on fields with smaller text. */
  p_input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    paddingHorizontal: toPagePoints(12),
    fontFamily: CUSTOM_FONT.regular,
    fontSize: 16,
    color: popups.text_colors.primary_text,
    // Hide the browser's outline, because the border shows the focus.
    ...({ outlineStyle: 'none' } as unknown as TextStyle),
  } satisfies TextStyle,
  p_error: {
    height: toPagePoints(30),
    paddingTop: toPagePoints(6),
    fontFamily: CUSTOM_FONT.regular,
    fontSize: toPagePoints(12),
    color: popups.text_colors.error_text,
  } satisfies TextStyle,
}))
