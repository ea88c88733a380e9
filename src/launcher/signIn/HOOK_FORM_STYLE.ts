import { StyleSheet } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { surfaces } from '../core/surfaces'

const { inputBorderErrorColor, input_bg, text_input } = ColorPalettes.inputColors

const box = { width: '100%', borderRadius: 5, borderWidth: 1, flexDirection: 'row', backgroundColor: input_bg } as const
const icon = { position: 'absolute', left: 0, height: '100%', alignItems: 'center', justifyContent: 'center' } as const
const text = { flex: 1, height: '100%', fontFamily: CUSTOM_FONT.regular, color: text_input } as const
const picture = { width: 19, height: 19 } as const

/** One field of the sign-in form: its box with icon, text and eye, and the line for what is wrong with it. */
export const HOOK_FORM_STYLE = StyleSheet.create({
  p_containerStyle: { width: '100%', height: '100%' },
  l_containerStyle: { width: '95.4%', height: '100%', alignSelf: 'center' },
  d_containerStyle: { width: '100%', height: '100%' },

  p_inputContainerStyle: { ...box, height: '67.98%' },
  l_inputContainerStyle: { ...box, height: '70%' },
  d_inputContainerStyle: { ...box, height: '70%' },
  p_inputNormalStyle: { borderColor: surfaces.border },
  p_inputErrorStyle: { borderColor: inputBorderErrorColor },
  p_inputFocused: { borderColor: surfaces.focus, boxShadow: surfaces.focusRing },

  p_leftIconStyle: { ...icon, width: '12.923076923%' },
  l_leftIconStyle: { ...icon, width: '12.539184953%', left: '2%' },
  d_leftIconStyle: { ...icon, width: '14.923076923%' },
  p_leftrightImageStyle91: picture,
  p_inputStyle91: { ...text, marginLeft: '12.923076923%' },
  l_inputStyle91: { ...text, marginLeft: '12.923076923%' },
  d_inputStyle91: { ...text, marginLeft: '14.923076923%' },
  p_passwordIconStyle: { height: '100%', width: '12.539184953%', alignItems: 'center', justifyContent: 'center' },
  p_passwordImageStyle: picture,

  p_errorTextContainerStyle: { flex: 1, justifyContent: 'center' },
})
