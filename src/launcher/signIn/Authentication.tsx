/*
 * Holds the name of the current page together with its movement, and renders the page that
 * matches. Pages navigate by calling the screenHandler they receive, and code elsewhere can do so
 * through an event; both end in the same state. The background image is handed over separately,
 * once the sign-in becomes visible.
 */
import { Suspense, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { COMMON_IMPORTER } from '#config/LauncherImages'
import { useIsShown } from '#platform/preRendered'
import { settings } from '#shared/settings'
import { useEvent } from '#shared/useEvent'
import { changeBackground } from '../core/launcherBus'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import { PlatformLogin } from '../router/PlatformLayer'
import type { ScreenHandler } from '../session/loginState'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { AgentChangePassword } from './AgentChangePassword'
import { SignInPanel } from './SignInPanel'
import { SetAuthentication } from './SetAuthentication'
import { UserNamePasswordLogin } from './UserNamePasswordLogin'
import { Verification } from './Verification'

/** Shows the sign-in, one page at a time. Each page opens the next. */
export function Authentication() {
  // Name and movement change together, so a page never renders with the movement of an earlier
  // change. A name that matches none of the conditions below leaves the panel empty.
  const [{ screenName, movement }, setPage] = useState({
    screenName: SCREEN_NAMES.LOGINSCREEN as string,
    movement: 'open',
  })
  // React calls the outer function once and keeps the inner one as the state. Without the outer
  // function, React would run the handler itself as the initializer.
  const [screenHandler] = useState<ScreenHandler>(
    () => (name: string, direction: string) => setPage({ screenName: name, movement: direction }),
  )
  useEvent(StaticKey.GLOBAL_EMITTER, LauncherEventNames.CHANGE_LOGIN_POPUP_EVENT, screenHandler)
  // The movement goes to the page being opened. After BackToLogin calls the handler with 'close',
  // for example, the sign-in form is the one that gets 'close'.
  const page = { screenHandler, movement }
  return (
    <View style={styles.mainContainer}>
      <SignInBackground />
      <SignInPanel>
        {screenName === SCREEN_NAMES.LOGINSCREEN &&
          (settings.isAgent ? (
            <UserNamePasswordLogin {...page} />
          ) : (
            <Suspense>
              <PlatformLogin {...page} />
            </Suspense>
          ))}
        {screenName === SCREEN_NAMES.VERIFICATION && <Verification {...page} />}
        {screenName === SCREEN_NAMES.SETAUTHENTICATION && <SetAuthentication {...page} />}
        {screenName === SCREEN_NAMES.CHANGEPASSWORD && <AgentChangePassword {...page} />}
      </SignInPanel>
    </View>
  )
}

/** Background image of the sign-in; loads while the sign-in is still hidden behind the start screen. */
function SignInBackground() {
  const isShown = useIsShown()
  // Waits until the sign-in is shown, because changeBackground acts outside this component and
  // would otherwise change the background behind another screen.
  useEffect(() => {
    if (isShown) changeBackground('', { bg: false, customBg: COMMON_IMPORTER.bg, logo: false })
  }, [isShown])
  // The local image is dropped in the same render that triggers the effect above, so the
  // launcher's background takes its place.
  return isShown ? null : <CustomImageRender defaultImage={COMMON_IMPORTER.bg} />
}

const styles = StyleSheet.create({
  mainContainer: { position: 'absolute', width: '100%', height: '100%', overflow: 'hidden' },
})
