import { Suspense, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { COMMON_IMPORTER } from '#config/LauncherImages'
import { useIsShown } from '#platform/drawnAhead'
import { settings } from '#shared/settings'
import { useEvent } from '#shared/useEvent'
import { changeBg } from '../core/launcherBus'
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

/** What a player sees who is not signed in: one page at a time, each of which asks for the next. */
export function Authentication() {
  const [{ screenName, movement }, setPage] = useState({
    screenName: SCREEN_NAMES.LOGINSCREEN as string,
    movement: 'open',
  })
  const [screenHandler] = useState<ScreenHandler>(
    () => (name: string, direction: string) => setPage({ screenName: name, movement: direction }),
  )
  useEvent(StaticKey.GLOBAL_EMITTER, LauncherEventNames.CHANGE_LOGIN_POPUP_EVENT, screenHandler)
  const page = { screenHandler, movement }
  return (
    <View style={styles.mainContainer}>
      <Ground />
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

/** The picture behind the sign-in. It is fetched while that of the logo still stands. */
function Ground() {
  const isShown = useIsShown()
  useEffect(() => {
    if (isShown) changeBg('', { bg: false, customBg: COMMON_IMPORTER.bg, logo: false })
  }, [isShown])
  return isShown ? null : <CustomImageRender defaultImage={COMMON_IMPORTER.bg} />
}

const styles = StyleSheet.create({
  mainContainer: { position: 'absolute', width: '100%', height: '100%', overflow: 'hidden' },
})
