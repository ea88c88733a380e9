import { useRef, useState } from 'react'
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { getAgentUserName } from '../session/loginState'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { ChangePasswordController } from './ChangePasswordController'
import { Entry } from './Entry'
import { FormFault } from './FormFault'
import { PasswordField } from './MaskedField'
import { SignInPage, type SignInScreenProps } from './SignInPage'
import { SubmitButton } from './SubmitButton'

const nothingTyped = { current: '', next: '', confirmation: '' }

/** Changes the password: at the sign-in as the account asks for it, and in the game as a forced change. */
export function AgentChangePassword({
  screenHandler,
  movement,
  isforcedMode,
}: SignInScreenProps & { isforcedMode?: boolean }) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [page] = useState(
    () => new ChangePasswordController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }, isforcedMode),
  )
  const { isBusy, message } = useViewState(page.view)
  const [typed, setTyped] = useState(nothingTyped)
  const nextInput = useRef<TextInput>(null)
  const confirmationInput = useRef<TextInput>(null)

  const field = (name: keyof typeof typed) => ({
    value: typed[name],
    onChangeText: (text: string) => {
      setTyped((now) => ({ ...now, [name]: text }))
      page.edited()
    },
  })
  const submit = async () => {
    Keyboard.dismiss()
    // In a game the page stays, ready for another change.
    if (await page.submit(typed.current, typed.next, typed.confirmation)) setTyped(nothingTyped)
  }
  return (
    <SignInPage
      movement={movement}
      title={page.isForced ? 'Change Password' : 'Set New Password'}
      subtitle={
        page.isForced
          ? 'Your password must be updated before continuing.'
          : 'Please set a password for your new account.'
      }
    >
      <View style={styles.fields}>
        {/* Tells the browser whose password it is to keep. */}
        <Entry label="Username" autoComplete="username" value={getAgentUserName()} readOnly style={styles.unseen} />
        <PasswordField
          {...field('current')}
          label="Current Password"
          autoComplete="current-password"
          enterKeyHint="next"
          onSubmitEditing={() => nextInput.current?.focus()}
        />
        <PasswordField
          {...field('next')}
          ref={nextInput}
          label="New Password"
          autoComplete="new-password"
          enterKeyHint="next"
          onSubmitEditing={() => confirmationInput.current?.focus()}
        />
        <PasswordField
          {...field('confirmation')}
          ref={confirmationInput}
          label="Confirm Password"
          autoComplete="new-password"
          enterKeyHint="done"
          onSubmitEditing={() => void submit()}
        />
        <FormFault message={message} />
      </View>
      <SubmitButton isBusy={isBusy} onPress={submit} marginTop={24} />
    </SignInPage>
  )
}

const styles = StyleSheet.create({ fields: { width: '100%', gap: 16 }, unseen: { display: 'none' } })
