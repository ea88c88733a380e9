import { useState } from 'react'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { LoginController } from './LoginController'
import { LoginPage } from './LoginPage'
import type { SignInScreenProps } from './SignInPage'

/** The first page of the sign-in. */
export function UserNamePasswordLogin({ screenHandler, movement }: SignInScreenProps) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [login] = useState(() => new LoginController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }))
  return <LoginPage login={login} movement={movement} />
}
