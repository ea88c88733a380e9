import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Keyboard, type TextInput, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import { useIsShown } from '#platform/preRendered'
import { prefetchPokerLayer } from '#platform/prefetchPokerLayer'
import { useViewState } from '#shared/useViewState'
import { ViewState } from '#shared/ViewState'
import { StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { loadPokerLayer } from '../router/PokerLayer'
import { surfaceColours } from '../core/surfaceColours'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'
import { LOGIN_VIEW_STYLE } from './LOGIN_VIEW_STYLE'
import type { FormView } from './SignInController'
import { TextFieldUI } from './TextFieldUI'

const { LOGIN_TXT, AUTHENTICATION_TEXTS } = StaticKey.LOCALE_DATA
const { primary_button_bg, button_dissable } = ColorPalettes.buttonColors

/** Time in ms without a key press that counts as a pause in typing. */
const TYPING_PAUSE_MS = 500

export type LoginForm = {
  view: ViewState<FormView>
  /** Loads the initial values of the fields. They don't replace what the player has typed in the meantime. */
  loadInitialValues: () => Promise<{ userName: string; password: string }>
  submit: (userName: string, password: string) => Promise<unknown>
  /** Clears the error message of the last attempt. */
  clearMessage: () => void
}

/** The sign-in form. Keeps the typed text until the sign-in succeeds. `children` are additional options. */
export function UserLoginScreen({ login, children }: { login: LoginForm; children?: ReactNode }) {
  const { isBusy } = useViewState(login.view)
  // Handlers read `entries.current`, because a busy phone reports the last letters and "Go" together, before React
  // renders the letters.
  const [entries] = useState(() => new ViewState({ userName: '', password: '' }))
  const { userName, password } = useViewState(entries)
  /** True after an attempt with an empty field. From then on, every empty field shows an error. */
  const [showsMissing, setShowsMissing] = useState(false)
  const isFilled = userName !== '' && password !== ''
  const passwordInput = useRef<TextInput>(null)

  useEffect(() => {
    void login.loadInitialValues().then((stored) => {
      const typed = entries.current
      // Keep a name that the player has typed.
      if (typed.userName || !stored.userName) return
      entries.show({ userName: stored.userName, password: typed.password || stored.password })
    })
  }, [login, entries])

  const submit = async () => {
    const typed = entries.current
    const isIncomplete = !typed.userName || !typed.password
    setShowsMissing(isIncomplete)
    if (isIncomplete) return login.clearMessage()
    const result = login.submit(typed.userName, typed.password)
    if (login.view.current.isBusy) Keyboard.dismiss()
    await result
  }

  const field = { editable: !isBusy, maxLength: 30 }
  return (
    <View role="form" aria-label={AUTHENTICATION_TEXTS.login} style={getLayoutStyle(LOGIN_VIEW_STYLE, 'mainContainer')}>
      <View style={getLayoutStyle(LOGIN_VIEW_STYLE, 'subContainer')}>
        <View style={getLayoutStyle(LOGIN_VIEW_STYLE, 'subBgContainer')}>
          <View
            style={[
              getLayoutStyle(LOGIN_VIEW_STYLE, 'inputField'),
              getLayoutStyle(LOGIN_VIEW_STYLE, 'userNameContainer'),
            ]}
          >
            <TextFieldUI
              {...field}
              value={userName}
              onChangeText={(text) => entries.show({ ...entries.current, userName: text })}
              error={showsMissing && !userName ? LOGIN_TXT.usernameErrMsg : ''}
              label={AUTHENTICATION_TEXTS.usernameMobilenumber}
              icon={AUTHENTICATION_IMPORTER.user}
              autoComplete="username"
              enterKeyHint={password ? 'go' : 'next'}
              onSubmitEditing={() => (password ? void submit() : passwordInput.current?.focus())}
            />
          </View>
          <View
            style={[
              getLayoutStyle(LOGIN_VIEW_STYLE, 'inputField'),
              getLayoutStyle(LOGIN_VIEW_STYLE, 'passWordContainer'),
            ]}
          >
            <TextFieldUI
              {...field}
              ref={passwordInput}
              value={password}
              onChangeText={(text) => entries.show({ ...entries.current, password: text })}
              error={showsMissing && !password ? LOGIN_TXT.passwordErrMsg : ''}
              label={AUTHENTICATION_TEXTS.password}
              icon={AUTHENTICATION_IMPORTER.lock}
              isPassword
              autoComplete="current-password"
              enterKeyHint="go"
              onSubmitEditing={() => void submit()}
            />
          </View>
          <View style={getLayoutStyle(LOGIN_VIEW_STYLE, 'logInButton')}>
            <CustomAnimatedButton
              buttonText={AUTHENTICATION_TEXTS.login}
              disabled={!isFilled}
              buttonLoader={isBusy}
              backgroundColor={isFilled ? primary_button_bg : button_dissable}
              borderColor={isFilled ? surfaceColours.buttonOutline : undefined}
              borderRadius={7}
              onButtonPressed={submit}
            />
          </View>
          {children}
          <PokerLayerPreloader typedText={`${userName} ${password}`} />
        </View>
      </View>
      {isBusy && <View style={getLayoutStyle(LOGIN_VIEW_STYLE, 'loaderContainer')} />}
    </View>
  )
}

/**
 * Downloads the poker layer while the sign-in form is shown, but runs its code only when the player pauses typing,
 * because that can freeze a slow phone for a moment.
 */
function PokerLayerPreloader({ typedText }: { typedText: string }) {
  const isShown = useIsShown()
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(prefetchPokerLayer) // after the form has been drawn
    return () => clearTimeout(timer)
  }, [isShown])
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => void loadPokerLayer(), TYPING_PAUSE_MS)
    return () => clearTimeout(timer)
  }, [isShown, typedText])
  return null
}
