import { lazy } from 'react'
import { retryUntilLoaded } from '#shared/retryUntilLoaded'
import { withTimeout } from '#shared/withTimeout'
import type * as layer from '../platformSignIn/platformModule'
import type { SignInFlow } from '../session/signInFlow'

let pendingImport: Promise<typeof layer> | undefined

/** Loads the code for the operator's own platform. It is never downloaded if players belong to agents. */
const loadPlatformModule = () => (pendingImport ??= retryUntilLoaded(() => import('../platformSignIn/platformModule')))

const LOAD_TIMEOUT_MS = 15_000

export const platformFlow: SignInFlow = {
  loadStatus: () =>
    withTimeout(loadPlatformModule(), LOAD_TIMEOUT_MS).then(
      (platform) => platform.loadPlatformStatus(),
      () => 'configError',
    ),
  autoLogin: async () => (await loadPlatformModule()).autoLogin(),
}

/** First page of the sign-in on the operator's own platform. The start-up has already loaded its code. */
export const PlatformLogin = lazy(async () => ({ default: (await loadPlatformModule()).PlatformLogin }))
