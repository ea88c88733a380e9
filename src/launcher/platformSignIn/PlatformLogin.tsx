import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { LOGIN } from '#config/LauncherImages'
import { useViewState } from '#shared/useViewState'
import { Pressable } from '#shared/views/Pressable'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { surfaceColours } from '../core/surfaceColours'
import { LoginPage } from '../signIn/LoginPage'
import type { SignInScreenProps } from '../signIn/SignInPage'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { FormSignInController } from './FormSignInController'

const { LOGIN_TXT, AUTHENTICATION_TEXTS } = StaticKey.LOCALE_DATA

/**
 * Sign-in form of the operator's own platform. In addition to "Remember Me", it has buttons for a forgotten password
 * and for sign-in by mobile number, which aren't available yet.
 */
export function PlatformLogin({ screenHandler, movement }: SignInScreenProps) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [login] = useState(
    () => new FormSignInController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }),
  )
  const rememberMe = useViewState(login.rememberMe)
  const text = [styles.text, { fontSize: getFontSize(AUTHENTICATION.forgotPassTxt) }]
  return (
    <LoginPage login={login} movement={movement}>
      <View style={[getLayoutStyle(styles, 'width'), getLayoutStyle(styles, 'row')]}>
        <Pressable role="checkbox" aria-checked={rememberMe} onPress={login.toggleRememberMe} style={styles.choice}>
          <CustomImageRender defaultImage={rememberMe ? LOGIN.check : LOGIN.unCheck} style={styles.box} />
          <Text selectable={false} style={text}>
            {LOGIN_TXT.rememberMe}
          </Text>
        </Pressable>
        <Pressable role="link" onPress={login.showNotAvailable} style={styles.choice}>
          <Text selectable={false} style={text}>
            {AUTHENTICATION_TEXTS.FORGOT_PASSWORD}
          </Text>
        </Pressable>
      </View>
      <View style={[getLayoutStyle(styles, 'width'), getLayoutStyle(styles, 'mobile')]}>
        <CustomAnimatedButton
          buttonText={AUTHENTICATION_TEXTS.loginUsingMobile}
          backgroundColor={surfaceColours.quietButton}
          borderRadius={7}
          onButtonPressed={login.showNotAvailable}
        />
      </View>
    </LoginPage>
  )
}

const rowStyle = { height: 44, flexDirection: 'row', justifyContent: 'space-between' } as const

const styles = StyleSheet.create({
  p_width: { position: 'absolute', width: '88.807%' },
  l_width: { position: 'absolute', width: '84.8%' },
  d_width: { position: 'absolute', width: '81.864%' },
  // In portrait, the row with "Remember Me" ends where the login button begins.
  p_row: { ...rowStyle, bottom: '45%' },
  // In landscape, this row is below the button, because there is no room between the password field and the button.
  l_row: { ...rowStyle, top: '86%' },
  d_row: { ...rowStyle, top: '92%' },
  p_mobile: { top: '72%', height: '13.433%' },
  d_mobile: { top: '76%', height: '14.124%' },
  // On a small phone, the padding leaves room for the error message of the field above.
  choice: { height: 44, paddingTop: 8, flexDirection: 'row', alignItems: 'center', gap: 8 },
  box: { width: 20, height: 20 },
  text: { fontFamily: CUSTOM_FONT.regular, color: ColorPalettes.textColors.text_white },
})
