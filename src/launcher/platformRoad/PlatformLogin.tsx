import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { LOGIN } from '#config/LauncherImages'
import { useViewState } from '#shared/useViewState'
import { Pressable } from '#shared/views/Pressable'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { fontSizeOf } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { styleOf } from '../core/styleOf'
import { surfaces } from '../core/surfaces'
import { LoginPage } from '../signIn/LoginPage'
import type { SignInScreenProps } from '../signIn/SignInPage'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { FormSignInController } from './FormSignInController'

const { LOGIN_TXT, AUTHENTICATION_TEXTS } = StaticKey.LOCALE_DATA

/** The sign-in of a house without agents: the same form, with what its players are used to beside it. */
export function PlatformLogin({ screenHandler, movement }: SignInScreenProps) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [login] = useState(
    () => new FormSignInController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }),
  )
  const rememberMe = useViewState(login.rememberMe)
  const text = [styles.text, { fontSize: fontSizeOf(AUTHENTICATION.forgotPassTxt) }]
  return (
    <LoginPage login={login} movement={movement}>
      <View style={[styleOf(styles, 'width'), styleOf(styles, 'row')]}>
        <Pressable role="checkbox" aria-checked={rememberMe} onPress={login.toggleRememberMe} style={styles.choice}>
          <CustomImageRender defaultImage={rememberMe ? LOGIN.check : LOGIN.unCheck} style={styles.box} />
          <Text selectable={false} style={text}>
            {LOGIN_TXT.rememberMe}
          </Text>
        </Pressable>
        <Pressable role="link" onPress={login.notAvailable} style={styles.choice}>
          <Text selectable={false} style={text}>
            {AUTHENTICATION_TEXTS.FORGOT_PASSWORD}
          </Text>
        </Pressable>
      </View>
      <View style={[styleOf(styles, 'width'), styleOf(styles, 'mobile')]}>
        <CustomAnimatedButton
          buttonText={AUTHENTICATION_TEXTS.loginUsingMobile}
          backgroundColor={surfaces.quietButton}
          borderRadius={7}
          onButtonPressed={login.notAvailable}
        />
      </View>
    </LoginPage>
  )
}

const row = { height: 44, flexDirection: 'row', justifyContent: 'space-between' } as const

const styles = StyleSheet.create({
  p_width: { position: 'absolute', width: '88.807%' },
  l_width: { position: 'absolute', width: '84.8%' },
  d_width: { position: 'absolute', width: '81.864%' },
  // It ends where the button begins.
  p_row: { ...row, bottom: '45%' },
  // Between field and button a phone on its side has no room for a thumb.
  l_row: { ...row, top: '86%' },
  d_row: { ...row, top: '92%' },
  p_mobile: { top: '72%', height: '13.433%' },
  d_mobile: { top: '76%', height: '14.124%' },
  // On a small phone the field above says what it misses there.
  choice: { height: 44, paddingTop: 8, flexDirection: 'row', alignItems: 'center', gap: 8 },
  box: { width: 20, height: 20 },
  text: { fontFamily: CUSTOM_FONT.regular, color: ColorPalettes.textColors.text_white },
})
