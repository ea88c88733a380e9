import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { styleOf } from '../core/styleOf'
import { CustomAnimatedPage } from '../widgets/CustomAnimatedPage'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { FormFault } from './FormFault'
import { LoginController } from './LoginController'
import { SignInLogo } from './SignInLogo'
import type { SignInScreenProps } from './SignInPage'
import { UserLoginScreen } from './UserLoginScreen'

/** The first page of the sign-in. */
export function UserNamePasswordLogin({ screenHandler, movement }: SignInScreenProps) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [login] = useState(() => new LoginController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }))
  const { message } = useViewState(login.view)
  return (
    <View style={styles.page}>
      <SignInLogo />
      <CustomAnimatedPage movement={movement}>
        <UserLoginScreen login={login} />
        <View style={styleOf(styles, 'message')} pointerEvents="none">
          <FormFault message={message} />
        </View>
      </CustomAnimatedPage>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  p_message: { position: 'absolute', top: '47%', left: '5.6%', width: '88.807%' },
  l_message: { position: 'absolute', top: '43%', left: '5.6%', width: '88.807%' },
})
