import { useState } from 'react'
import { Keyboard, StyleSheet, Text } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { useViewState } from '#shared/useViewState'
import { Pressable } from '#shared/views/Pressable'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { fontSizeOf } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { FormFault } from './FormFault'
import { CodeField } from './MaskedField'
import { SignInPage, type SignInPageProps, type SignInScreenProps } from './SignInPage'
import { SubmitButton } from './SubmitButton'
import { VerificationController } from './VerificationController'

const help: SignInPageProps['help'] = {
  textList: StaticKey.LOCALE_DATA.SET_AUTHENTICATION_TEXTS.authenticationMessage,
  arrowRight: { p: '15.6%', l: '44.6%', d: '21%' },
}

/** Asks for the security code that follows the password. */
export function Verification({ screenHandler, movement }: SignInScreenProps) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [page] = useState(
    () => new VerificationController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }),
  )
  const { isBusy, message } = useViewState(page.view)
  const [code, setCode] = useState('')
  const submit = () => {
    Keyboard.dismiss()
    return page.submit(code)
  }
  return (
    <SignInPage
      movement={movement}
      title="Security Verification"
      subtitle="Enter your 6-digit security code"
      help={help}
    >
      <CodeField
        label="Security Code"
        value={code}
        onChangeText={(text) => {
          setCode(text)
          page.edited()
        }}
        enterKeyHint="done"
        onSubmitEditing={() => void submit()}
      />
      <FormFault message={message} />
      <SubmitButton isBusy={isBusy} onPress={submit} marginTop={16} />
      <Pressable role="button" onPress={page.backToLogin} style={styles.back}>
        <Text selectable={false} style={[styles.backText, { fontSize: fontSizeOf(AUTHENTICATION.forgotPassTxt) }]}>
          Back to Login
        </Text>
      </Pressable>
    </SignInPage>
  )
}

const styles = StyleSheet.create({
  // Its text stands 40 points below the button; the rest is room for the thumb.
  back: { marginTop: 26, padding: 14 },
  backText: {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
    textDecorationLine: 'underline',
  },
})
