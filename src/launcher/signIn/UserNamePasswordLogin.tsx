import { useState } from 'react'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { LoginController } from './LoginController'
import { LoginPage } from './LoginPage'
import type { SignInScreenProps } from './SignInPage'

/** First page of the sign-in, for players who belong to agents. */
export function UserNamePasswordLogin({ screenHandler, movement }: SignInScreenProps) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [login] = useState(() => new LoginController({ showPage: screenHandler, showTooltip: showAuthErrorTooltip }))
  return <LoginPage login={login} movement={movement} />
}
