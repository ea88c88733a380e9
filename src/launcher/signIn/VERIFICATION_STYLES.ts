import { StyleSheet } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'

/** The line above the security code with its question mark, and the help that the question mark opens. */
export const VERIFICATION_STYLES = StyleSheet.create({
  p_securityCodeHeaderContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    marginBottom: 28,
  },
  p_securityCodeHeaderText: {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
  },
  p_questionMarkContainer: { marginLeft: 8, alignItems: 'center', justifyContent: 'center' },
  p_questionMarkIcon: { width: 22, height: 22 },
  p_tooltipContainer: { width: '90%', height: '20%', top: '5%', alignSelf: 'center' },
  l_tooltipContainer: { width: '40%', height: '35%', top: '38%', left: '42%' },
  d_tooltipContainer: { width: '90%', height: '26%', top: '7%', alignSelf: 'center' },
  p_arrowPosition: { position: 'absolute', width: '10%', height: '10%', bottom: '-5%' },
})
