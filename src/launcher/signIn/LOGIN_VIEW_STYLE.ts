import { StyleSheet } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'

const logoAreaStyle = {
  position: 'absolute',
  top: 0,
  width: '100%',
  alignItems: 'center',
  justifyContent: 'center',
} as const
const formAreaStyle = { position: 'absolute', width: '100%', alignItems: 'center', justifyContent: 'center' } as const
const fieldsStyle = { width: '100%', alignItems: 'center' } as const
const inputStyle = { position: 'absolute', alignSelf: 'center' } as const
const buttonStyle = {
  position: 'absolute',
  alignSelf: 'center',
  alignItems: 'center',
  justifyContent: 'center',
  boxShadow: '0px 6px 18px #00000080',
} as const
const coverStyle = {
  position: 'absolute',
  top: 0,
  width: '100%',
  height: '100%',
  zIndex: 999,
  backgroundColor: ColorPalettes.textColors.transparent,
} as const

/** Layout of the sign-in's logo, fields and button. */
export const LOGIN_VIEW_STYLE = StyleSheet.create({
  p_mainContainer: { width: '100%', height: '100%' },
  l_mainContainer: { width: '50%', height: '100%', alignSelf: 'center' },
  d_mainContainer: { flex: 1 },

  p_logoContainer: { ...logoAreaStyle, height: '18%' },
  l_logoContainer: { ...logoAreaStyle, height: '15%' },
  d_logoContainer: { ...logoAreaStyle, height: '16.774193548%' },
  p_logoImage: { width: '60%', height: '32%', marginTop: '3.6%' },
  l_logoImage: { width: '60%', height: '32%' },
  d_logoImage: { width: '58.666666667%', height: '35.384615385%' },

  p_subContainer: { ...formAreaStyle, top: '16.774193548%', height: '64.645161290%' },
  // In landscape, the form needs all the height below the logo, so that its fields are easy to tap.
  l_subContainer: { ...formAreaStyle, top: '15%', height: '85%' },
  d_subContainer: { ...formAreaStyle, top: '12%', height: '88%' },
  p_subBgContainer: { ...fieldsStyle, height: '70.658682635%' },
  l_subBgContainer: { ...fieldsStyle, height: '100%' },
  d_subBgContainer: { ...fieldsStyle, height: '75%' },

  p_inputField: { ...inputStyle, width: '88.807%', height: '20.55%' },
  l_inputField: { ...inputStyle, width: '88.9%', height: '20.5%' },
  d_inputField: { ...inputStyle, width: '81.863979849%', height: '22.193%' },
  p_userNameContainer: { top: 0 },
  p_passWordContainer: { top: '24.293785311%' },

  p_logInButton: { ...buttonStyle, top: '55%', width: '88.807%', height: '13.433%', borderRadius: 5 },
  l_logInButton: { ...buttonStyle, top: '55%', width: '84.8%', height: '13.124293785%', borderRadius: 8 },
  d_logInButton: {
    ...buttonStyle,
    top: '56.587570622%',
    width: '81.863979849%',
    height: '14.124293785%',
    borderRadius: 8,
  },

  p_loaderContainer: coverStyle,
})
