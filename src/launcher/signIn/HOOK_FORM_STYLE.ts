import { StyleSheet } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { surfaceColours } from '../core/surfaceColours'

const { inputBorderErrorColor, input_bg, text_input } = ColorPalettes.inputColors

const boxStyle = {
  width: '100%',
  borderRadius: 5,
  borderWidth: 1,
  flexDirection: 'row',
  backgroundColor: input_bg,
} as const
const iconStyle = {
  position: 'absolute',
  left: 0,
  height: '100%',
  alignItems: 'center',
  justifyContent: 'center',
} as const
const textStyle = { flex: 1, height: '100%', fontFamily: CUSTOM_FONT.regular, color: text_input } as const
const imageStyle = { width: 19, height: 19 } as const

/** Styles of a field in the sign-in form: the box with icon, text and eye button, and the error message below it. */
export const HOOK_FORM_STYLE = StyleSheet.create({
  p_containerStyle: { width: '100%', height: '100%' },
  l_containerStyle: { width: '95.4%', height: '100%', alignSelf: 'center' },
  d_containerStyle: { width: '100%', height: '100%' },

  p_inputContainerStyle: { ...boxStyle, height: '67.98%' },
  l_inputContainerStyle: { ...boxStyle, height: '70%' },
  d_inputContainerStyle: { ...boxStyle, height: '70%' },
  p_inputNormalStyle: { borderColor: surfaceColours.border },
  p_inputErrorStyle: { borderColor: inputBorderErrorColor },
  p_inputFocused: { borderColor: surfaceColours.focus, boxShadow: surfaceColours.focusRing },

  p_leftIconStyle: { ...iconStyle, width: '12.923076923%' },
  l_leftIconStyle: { ...iconStyle, width: '12.539184953%', left: '2%' },
  d_leftIconStyle: { ...iconStyle, width: '14.923076923%' },
  p_leftrightImageStyle91: imageStyle,
  p_inputStyle91: { ...textStyle, marginLeft: '12.923076923%' },
  l_inputStyle91: { ...textStyle, marginLeft: '12.923076923%' },
  d_inputStyle91: { ...textStyle, marginLeft: '14.923076923%' },
  p_passwordIconStyle: { height: '100%', width: '12.539184953%', alignItems: 'center', justifyContent: 'center' },
  p_passwordImageStyle: imageStyle,

  p_errorTextContainerStyle: { flex: 1, justifyContent: 'center' },
})
