import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { CustomAnimatedPage } from '../widgets/CustomAnimatedPage'
import { FormError } from './FormError'
import { SignInLogo } from './SignInLogo'
import { type LoginForm, UserLoginScreen } from './UserLoginScreen'

/** Sign-in page with the logo, and below it the form, which slides in. */
export function LoginPage({ login, movement, children }: { login: LoginForm; movement: string; children?: ReactNode }) {
  const { message } = useViewState(login.view)
  return (
    <View style={styles.page}>
      <SignInLogo />
      <CustomAnimatedPage movement={movement}>
        <UserLoginScreen login={login}>{children}</UserLoginScreen>
        <View style={getLayoutStyle(styles, 'message')} pointerEvents="none">
          <FormError message={message} />
        </View>
      </CustomAnimatedPage>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  p_message: { position: 'absolute', top: '47%', left: '5.6%', width: '88.807%' },
  d_message: { position: 'absolute', top: '50%', left: '5.6%', width: '88.807%' },
  l_message: { position: 'absolute', top: '50.5%', left: '5.6%', width: '88.807%' },
})
