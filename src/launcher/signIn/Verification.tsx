import { useState } from 'react'
import { Keyboard } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { StaticKey } from '../core/StaticKey'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { BackToLogin } from './BackToLogin'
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
      <BackToLogin screenHandler={screenHandler} />
    </SignInPage>
  )
}
