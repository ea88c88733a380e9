import { StyleSheet, Text } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { Pressable } from '#shared/views/Pressable'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'
import { SCREEN_NAMES } from '../core/screenNames'
import type { SignInScreenProps } from './SignInPage'

/** Space around the text, which makes it easier to tap. */
const PADDING = 14

export type BackToLoginProps = Pick<SignInScreenProps, 'screenHandler'> & {
  /** Distance between the submit button and the text. */
  distance?: number
}

/** Link to the sign-in form. Without it, players would be stuck if the reply to their new code or password is lost. */
export const BackToLogin = ({ screenHandler, distance = 40 }: BackToLoginProps) => (
  <Pressable
    role="button"
    onPress={() => screenHandler(SCREEN_NAMES.LOGINSCREEN, 'close')}
    style={{ marginTop: distance - PADDING, padding: PADDING }}
  >
    <Text selectable={false} style={[styles.text, { fontSize: getFontSize(AUTHENTICATION.forgotPassTxt) }]}>
      Back to Login
    </Text>
  </Pressable>
)

const styles = StyleSheet.create({
  text: {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
    textDecorationLine: 'underline',
  },
})
