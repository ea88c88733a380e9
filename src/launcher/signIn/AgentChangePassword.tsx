/*
 * Renders the form for a new password and holds only what the player types. The text of the three
 * password fields goes into one state object; submitting hands it to the controller, which
 * validates it, sends it and decides where to go next. The controller reports back through its
 * view state, which drives the busy button and the error line.
 */
import { useRef, useState } from 'react'
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { getAgentUserName } from '../session/loginState'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { BackToLogin } from './BackToLogin'
import { ChangePasswordController } from './ChangePasswordController'
import { PlainTextInput } from './PlainTextInput'
import { FormError } from './FormError'
import { PasswordField } from './MaskedField'
import { SignInPage, type SignInScreenProps } from './SignInPage'
import { SubmitButton } from './SubmitButton'

/**
 * Serves as the first state and as the reset after a success. Its keys are also the names that
 * getFieldProps accepts.
 */
const emptyFields = { current: '', next: '', confirmation: '' }

/** Page for changing the password: during the sign-in if the account requires it, or in the game from the menu. */
export function AgentChangePassword({
  screenHandler,
  movement,
  isforcedMode,
}: SignInScreenProps & { isforcedMode?: boolean }) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  // Created once, so later changes of the props don't reach the controller. If isforcedMode is
  // undefined, the constructor reads agentChangePassMode instead. The result stays in
  // page.isForced, so the title doesn't switch when a successful submit resets that mode.
  const [page] = useState(
    () => new ChangePasswordController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }, isforcedMode),
  )
  const { isBusy, message } = useViewState(page.view)
  const [entries, setEntries] = useState(emptyFields)
  const nextInput = useRef<TextInput>(null)
  const confirmationInput = useRef<TextInput>(null)

  const getFieldProps = (name: keyof typeof entries) => ({
    value: entries[name],
    onChangeText: (text: string) => {
      // Merges into the latest state instead of the rendered one. If two fields change before the
      // next render, for example when a password manager fills them, both texts are kept.
      setEntries((now) => ({ ...now, [name]: text }))
      page.clearMessage()
    },
  })
  // The button and the enter key of the last field both end up here. A false result leaves the
  // entries in place, so that the player can correct them.
  const submit = async () => {
    Keyboard.dismiss()
    // When opened from the game's menu, this page stays open, so clear its fields.
    if (await page.submit(entries.current, entries.next, entries.confirmation)) setEntries(emptyFields)
  }
  // The texts follow page.isForced, but the link at the bottom follows the prop. A change forced
  // during the sign-in therefore has the title "Change Password" and still offers the way back.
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
        {/* Tells the browser for which user name to save the password. */}
        <PlainTextInput
          label="Username"
          autoComplete="username"
          value={getAgentUserName()}
          readOnly
          style={styles.hidden}
        />
        <PasswordField
          {...getFieldProps('current')}
          label="Current Password"
          autoComplete="current-password"
          enterKeyHint="next"
          onSubmitEditing={() => nextInput.current?.focus()}
        />
        <PasswordField
          {...getFieldProps('next')}
          ref={nextInput}
          label="New Password"
          autoComplete="new-password"
          enterKeyHint="next"
          onSubmitEditing={() => confirmationInput.current?.focus()}
        />
        <PasswordField
          {...getFieldProps('confirmation')}
          ref={confirmationInput}
          label="Confirm Password"
          autoComplete="new-password"
          enterKeyHint="done"
          onSubmitEditing={() => void submit()}
        />
        <FormError message={message} />
      </View>
      <SubmitButton isBusy={isBusy} onPress={submit} marginTop={24} />
      {/* The in-app page has its own back button. A larger distance wouldn't fit into the desktop panel. */}
      {!isforcedMode && <BackToLogin screenHandler={screenHandler} distance={14} />}
    </SignInPage>
  )
}

/**
 * With `display: 'none'`, the user name field takes no space and adds no gap of 16 above the first
 * password field.
 */
const styles = StyleSheet.create({ fields: { width: '100%', gap: 16 }, hidden: { display: 'none' } })
