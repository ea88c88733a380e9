import { StyleSheet } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'

const headerStyle = { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', width: '100%' } as const
const arrowStyle = { position: 'absolute', width: '10%', height: '10%' } as const

/** Styles of the text above the security code, of its question mark, and of the help bubble that opens from there. */
export const VERIFICATION_STYLES = StyleSheet.create({
  p_securityCodeHeaderContainer: { ...headerStyle, marginBottom: 28 },
  l_securityCodeHeaderContainer: { ...headerStyle, marginBottom: 12 },
  d_securityCodeHeaderContainer: { ...headerStyle, marginBottom: 28 },
  p_securityCodeHeaderText: {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
  },
  p_questionMarkContainer: { marginLeft: 8, alignItems: 'center', justifyContent: 'center' },
  p_questionMarkIcon: { width: 22, height: 22 },
  p_tooltipContainer: { width: '90%', height: '20%', top: '5%', alignSelf: 'center' },
  l_tooltipContainer: { width: '40%', height: '35%', top: '38%', left: '42%' },
  // The bubble is above the title of the panel, which is centred in the window.
  d_tooltipContainer: {
    bottom: '50%',
    marginBottom: 145,
    width: 430,
    maxWidth: '83%',
    height: 136,
    maxHeight: '20%',
    alignSelf: 'center',
  },
  p_arrowPosition: { ...arrowStyle, bottom: '-5%' },
  // In landscape the bubble is below the question mark.
  l_arrowPosition: { ...arrowStyle, top: '-8%', transform: [{ rotate: '180deg' }] },
  d_arrowPosition: { ...arrowStyle, bottom: '-5%' },
})
