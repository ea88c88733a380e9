import { useState } from 'react'
import { Keyboard, StyleSheet, Text } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { useViewState } from '#shared/useViewState'
import { Pressable } from '#shared/views/Pressable'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { FormError } from './FormError'
import { CodeField } from './MaskedField'
import { SignInPage, type SignInPageProps, type SignInScreenProps } from './SignInPage'
import { SubmitButton } from './SubmitButton'
import { VerificationController } from './VerificationController'

const helpContent: SignInPageProps['help'] = {
  textList: StaticKey.LOCALE_DATA.SET_AUTHENTICATION_TEXTS.authenticationMessage,
  arrowRight: { p: '15.6%', l: '44.6%', d: '21%' },
}

/** Page that asks for the security code after the password. */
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
      help={helpContent}
    >
      <CodeField
        label="Security Code"
        value={code}
        onChangeText={(text) => {
          setCode(text)
          page.clearMessage()
        }}
        enterKeyHint="done"
        onSubmitEditing={() => void submit()}
      />
      <FormError message={message} />
      <SubmitButton isBusy={isBusy} onPress={submit} marginTop={16} />
      <Pressable role="button" onPress={page.backToLogin} style={styles.back}>
        <Text selectable={false} style={[styles.backText, { fontSize: getFontSize(AUTHENTICATION.forgotPassTxt) }]}>
          Back to Login
        </Text>
      </Pressable>
    </SignInPage>
  )
}

const styles = StyleSheet.create({
  // The padding makes the text easier to tap. Together with the margin, it puts the text 40 points below the button.
  back: { marginTop: 26, padding: 14 },
  backText: {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
    textDecorationLine: 'underline',
  },
})
