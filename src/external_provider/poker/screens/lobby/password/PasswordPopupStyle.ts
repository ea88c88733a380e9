import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { responsiveSheet } from '#shared/responsiveSheet'
import { pagePoints } from '#poker/core/pageSizes'

const { popups } = ColorPalettesProvider

export const PasswordPopupStyle = responsiveSheet(() => ({
  p_body: { flex: 1, alignItems: 'center', paddingTop: pagePoints(18) } satisfies ViewStyle,
  l_body: { flex: 1, alignItems: 'center', paddingTop: pagePoints(4) } satisfies ViewStyle,
  p_field: {
    flexDirection: 'row',
    alignItems: 'center',
    width: pagePoints(300),
    height: pagePoints(48),
    borderRadius: 7,
    borderWidth: 1,
    borderColor: popups.border_color,
    backgroundColor: popups.input_bg,
  } satisfies ViewStyle,
  p_field_focused: { borderColor: ColorPalette.accents.line } satisfies ViewStyle,
  p_field_wrong: { borderColor: popups.text_colors.error_text } satisfies ViewStyle,
  p_icon: { width: pagePoints(20), height: pagePoints(20), marginLeft: pagePoints(14) } satisfies ViewStyle,
  p_eye: { width: pagePoints(48), height: '100%', alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,
  p_eye_icon: { width: pagePoints(22), height: pagePoints(22) } satisfies ViewStyle,
  /** A smaller text makes iPhone browsers zoom in. */
  p_input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    paddingHorizontal: pagePoints(12),
    fontFamily: CUSTOM_FONT.regular,
    fontSize: 16,
    color: popups.text_colors.primary_text,
    // The field's own frame shows the focus.
    ...({ outlineStyle: 'none' } as unknown as TextStyle),
  } satisfies TextStyle,
  p_error: {
    height: pagePoints(30),
    paddingTop: pagePoints(6),
    fontFamily: CUSTOM_FONT.regular,
    fontSize: pagePoints(12),
    color: popups.text_colors.error_text,
  } satisfies TextStyle,
}))
