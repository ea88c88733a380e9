import { type ReactNode, useEffect, useRef } from 'react'
import { useForm, useWatch } from 'react-hook-form'
import { Keyboard, type TextInput, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import { useIsShown } from '#platform/drawnAhead'
import { fetchAhead } from '#platform/fetchAhead'
import { useViewState } from '#shared/useViewState'
import type { ViewState } from '#shared/ViewState'
import { StaticKey } from '../core/StaticKey'
import { styleOf } from '../core/styleOf'
import { fetchPokerLayer } from '../router/PokerLayer'
import { surfaces } from '../core/surfaces'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'
import { LOGIN_VIEW_STYLE } from './LOGIN_VIEW_STYLE'
import type { FormView } from './SignInController'
import { TextFieldUI } from './TextFieldUI'

const { LOGIN_TXT, AUTHENTICATION_TEXTS } = StaticKey.LOCALE_DATA
const { primary_button_bg, button_dissable } = ColorPalettes.buttonColors

/** Longer than from one key to the next. */
const TYPING_PAUSE = 500

export type LoginForm = {
  view: ViewState<FormView>
  /** What the fields begin with. It arrives late: a field that the player has touched stays his. */
  lastEntries: () => Promise<{ userName: string; password: string }>
  submit: (userName: string, password: string) => Promise<unknown>
  /** Takes away what the last try was told. */
  edited: () => void
}

/**
 * The form: a name, a password and the way in. What is typed stays until the player has got in. What an operator offers
 * beside them are its children.
 */
export function UserLoginScreen({ login, children }: { login: LoginForm; children?: ReactNode }) {
  const { isBusy } = useViewState(login.view)
  const { control, handleSubmit, getValues, setValue } = useForm({ defaultValues: { Username: '', Password: '' } })
  const [userName, password] = useWatch({ control, name: ['Username', 'Password'] })
  const isFilled = userName !== '' && password !== ''
  const passwordInput = useRef<TextInput>(null)

  useEffect(() => {
    void login.lastEntries().then((last) => {
      // Nothing is drawn anew for a newcomer.
      if (getValues('Username') || !last.userName) return
      setValue('Username', last.userName)
      if (!getValues('Password')) setValue('Password', last.password)
    })
  }, [login, getValues, setValue])

  const submit = handleSubmit((entries) => {
    const answer = login.submit(entries.Username, entries.Password)
    if (login.view.current.isBusy) Keyboard.dismiss()
    return answer
  }, login.edited)

  const field = { control, editable: !isBusy, maxLength: 30 }
  return (
    <View role="form" aria-label={AUTHENTICATION_TEXTS.login} style={styleOf(LOGIN_VIEW_STYLE, 'mainContainer')}>
      <View style={styleOf(LOGIN_VIEW_STYLE, 'subContainer')}>
        <View style={styleOf(LOGIN_VIEW_STYLE, 'subBgContainer')}>
          <View style={[styleOf(LOGIN_VIEW_STYLE, 'inputField'), styleOf(LOGIN_VIEW_STYLE, 'userNameContainer')]}>
            <TextFieldUI
              {...field}
              name="Username"
              label={AUTHENTICATION_TEXTS.usernameMobilenumber}
              rules={{ required: LOGIN_TXT.usernameErrMsg }}
              icon={AUTHENTICATION_IMPORTER.user}
              autoComplete="username"
              enterKeyHint={password ? 'go' : 'next'}
              onSubmitEditing={() => (password ? void submit() : passwordInput.current?.focus())}
            />
          </View>
          <View style={[styleOf(LOGIN_VIEW_STYLE, 'inputField'), styleOf(LOGIN_VIEW_STYLE, 'passWordContainer')]}>
            <TextFieldUI
              {...field}
              ref={passwordInput}
              name="Password"
              label={AUTHENTICATION_TEXTS.password}
              rules={{ required: LOGIN_TXT.passwordErrMsg }}
              icon={AUTHENTICATION_IMPORTER.lock}
              isPassword
              autoComplete="current-password"
              enterKeyHint="go"
              onSubmitEditing={() => void submit()}
            />
          </View>
          <View style={styleOf(LOGIN_VIEW_STYLE, 'logInButton')}>
            <CustomAnimatedButton
              buttonText={isBusy ? '' : AUTHENTICATION_TEXTS.login}
              disabled={!isFilled}
              buttonLoader={isBusy}
              backgroundColor={isFilled ? primary_button_bg : button_dissable}
              borderColor={isFilled ? surfaces.buttonOutline : undefined}
              borderRadius={7}
              onButtonPressed={() => submit()}
            />
          </View>
          {children}
          <TablesAhead typed={`${userName} ${password}`} />
        </View>
      </View>
      {isBusy && <View style={styleOf(LOGIN_VIEW_STYLE, 'loaderContainer')} />}
    </View>
  )
}

/** The tables travel while he types. A slow phone stands still when they begin to run: that waits for a pause. */
function TablesAhead({ typed }: { typed: string }) {
  const isShown = useIsShown()
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(fetchAhead) // once the form is seen
    return () => clearTimeout(timer)
  }, [isShown])
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => void fetchPokerLayer(), TYPING_PAUSE)
    return () => clearTimeout(timer)
  }, [isShown, typed])
  return null
}
