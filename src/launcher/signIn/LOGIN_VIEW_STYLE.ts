import { StyleSheet } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'

const strip = {
  position: 'absolute',
  top: 0,
  width: '100%',
  alignItems: 'center',
  justifyContent: 'center',
} as const
const block = { position: 'absolute', width: '100%', alignItems: 'center', justifyContent: 'center' } as const
const fields = { width: '100%', alignItems: 'center' } as const
const input = { position: 'absolute', alignSelf: 'center' } as const
const button = {
  position: 'absolute',
  alignSelf: 'center',
  alignItems: 'center',
  justifyContent: 'center',
  boxShadow: '0px 6px 18px #00000080',
} as const
const cover = {
  position: 'absolute',
  top: 0,
  width: '100%',
  height: '100%',
  zIndex: 999,
  backgroundColor: ColorPalettes.textColors.transparent,
} as const

/** Where the logo, the two fields and the button of the sign-in stand, in shares of the game area. */
export const LOGIN_VIEW_STYLE = StyleSheet.create({
  p_mainContainer: { width: '100%', height: '100%' },
  l_mainContainer: { width: '50%', height: '100%', alignSelf: 'center' },
  d_mainContainer: { flex: 1 },

  p_logoContainer: { ...strip, height: '18%' },
  l_logoContainer: { ...strip, height: '15%' },
  d_logoContainer: { ...strip, height: '16.774193548%' },
  p_logoImage: { width: '60%', height: '32%', marginTop: '3.6%' },
  l_logoImage: { width: '60%', height: '32%' },
  d_logoImage: { width: '58.666666667%', height: '35.384615385%' },

  p_subContainer: { ...block, top: '16.774193548%', height: '64.645161290%' },
  // On its side a phone is low: the form has all that the logo leaves, or no thumb would hit its fields.
  l_subContainer: { ...block, top: '15%', height: '85%' },
  d_subContainer: { ...block, top: '12%', height: '88%' },
  p_subBgContainer: { ...fields, height: '70.658682635%' },
  l_subBgContainer: { ...fields, height: '100%' },
  d_subBgContainer: { ...fields, height: '75%' },

  p_inputField: { ...input, width: '88.807%', height: '20.55%' },
  l_inputField: { ...input, width: '88.9%', height: '20.5%' },
  d_inputField: { ...input, width: '81.863979849%', height: '22.193%' },
  p_userNameContainer: { top: 0 },
  p_passWordContainer: { top: '24.293785311%' },

  p_logInButton: { ...button, top: '55%', width: '88.807%', height: '13.433%', borderRadius: 5 },
  l_logInButton: { ...button, top: '55%', width: '84.8%', height: '13.124293785%', borderRadius: 8 },
  d_logInButton: { ...button, top: '56.587570622%', width: '81.863979849%', height: '14.124293785%', borderRadius: 8 },

  p_loaderContainer: cover,
})
