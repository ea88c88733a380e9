import { useRef, useState } from 'react'
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { StaticKey } from '../core/StaticKey'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { BackToLogin } from './BackToLogin'
import { CodeField } from './MaskedField'
import { SetAuthenticationController } from './SetAuthenticationController'
import { SignInPage, type SignInPageProps, type SignInScreenProps } from './SignInPage'
import { SubmitButton } from './SubmitButton'

const helpContent: SignInPageProps['help'] = {
  textList: StaticKey.LOCALE_DATA.SET_AUTHENTICATION_TEXTS.setAuthenticationMessage,
  arrowRight: { p: '1.15%', l: '30%', d: '10%' },
}

/** Page on which the player chooses the security code that the account requires. */
export function SetAuthentication({ screenHandler, movement }: SignInScreenProps) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [page] = useState(
    () => new SetAuthenticationController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }),
  )
  const { isBusy } = useViewState(page.view)
  const [code, setCode] = useState('')
  const [confirmation, setConfirmation] = useState('')
  const confirmationInput = useRef<TextInput>(null)
  const submit = () => {
    Keyboard.dismiss()
    return page.submit(code, confirmation)
  }
  return (
    <SignInPage
      movement={movement}
      title="Set Security Code"
      subtitle="Create a 6-digit security code for your account"
      help={helpContent}
    >
      <CodeField
        label="Security Code"
        value={code}
        onChangeText={setCode}
        enterKeyHint="next"
        onSubmitEditing={() => confirmationInput.current?.focus()}
      />
      <View style={styles.confirmationField}>
        <CodeField
          ref={confirmationInput}
          label="Confirm Code"
          value={confirmation}
          onChangeText={setConfirmation}
          enterKeyHint="done"
          onSubmitEditing={() => void submit()}
        />
      </View>
      <SubmitButton isBusy={isBusy} onPress={submit} marginTop={40} />
      <BackToLogin screenHandler={screenHandler} />
    </SignInPage>
  )
}

const styles = StyleSheet.create({ confirmationField: { width: '100%', marginTop: 20 } })
