import { type ReactNode, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { DrawnAhead } from '#platform/drawnAhead'
import { processValues } from '#shared/processValues'
import { useViewState } from '#shared/useViewState'
import { ScreenBoundary } from '#shared/views/ScreenBoundary'
import { sessionExpired } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import { InAppContainer } from '../inApp/InAppContainer'
import { Actionpopup } from '../overlays/Actionpopup'
import { CustomCommonLoader } from '../overlays/CustomCommonLoader'
import { ExitPopup } from '../overlays/ExitPopup'
import { WrappedConnectionAlerter } from '../overlays/WrappedConnectionAlerter'
import { Preloader } from '../preloader/Preloader'
import { ConnectionAlerter } from '../widgets/ConnectionAlerter'
import { TryAgain } from '../widgets/TryAgain'
import { LauncherRouter } from './LauncherRouter'
import { LauncherScreen } from './LauncherScreen'
import { PokerLayer } from './PokerLayer'

/**
 * The launcher's screens with the tables, pages and popups over them. The sign-in comes from above: a turned phone draws
 * it anew, a change of screen does not.
 */
export function MainSubScreenOperator({ signIn }: { signIn: ReactNode }) {
  const [router] = useState(() => new LauncherRouter())
  const [isSignInNext, setSignInNext] = useState(false)
  const { screenName, openGameScreen, exitPopup, sessionPopup, sessionHeading, isNewStart, showReconnecting } =
    useViewState(router.view)
  // Before any effect of a screen: what it says while the router is deaf would be lost.
  useLayoutEffect(() => router.start(), [router])

  const isSigningIn = screenName === SCREEN_NAMES.AUTHENTICATION
  // What comes later lies above: the way out of the app above everything.
  return (
    <View style={styles.container}>
      <ScreenBoundary
        key={screenName || SCREEN_NAMES.AUTHENTICATION}
        instead={(anew) => (
          <ConnectionAlerter text={SERVERERRORCODES[124]} showLoader={false}>
            <TryAgain onPress={anew} />
          </ConnectionAlerter>
        )}
      >
        {screenName === '' && (
          <Preloader
            key={String(isNewStart)} // the start before may not have come to its end yet
            changeToMainScreen={router.changeScreen}
            prepareSignIn={() => setSignInNext(true)}
          />
        )}
        {(isSigningIn || (screenName === '' && isSignInNext)) && (
          <DrawnAhead shown={router.isSigningIn}>{signIn}</DrawnAhead>
        )}
        {screenName === SCREEN_NAMES.LAUNCHER && !openGameScreen && <LauncherScreen />}
      </ScreenBoundary>
      {openGameScreen && (
        <ScreenBoundary onFault={router.lobbyIsLate}>
          <PokerLayer link={processValues.gameUrl} onUnusableLink={sessionExpired} />
        </ScreenBoundary>
      )}
      <InAppContainer screenChange={router.handleredirection} />
      <WrappedConnectionAlerter />
      <CustomCommonLoader />
      {sessionPopup !== '' && (
        <Actionpopup
          headingText={sessionHeading}
          errorText={sessionPopup}
          onOkButtonPressed={router.onSessionButtonPressed}
        />
      )}
      {showReconnecting && <ConnectionAlerter text={StaticKey.LOCALE_DATA.GLOBAL_POPUP_TXT.reconnecting} />}
      {exitPopup && <ExitPopup datahandler={router.handlepopup} />}
    </View>
  )
}

const styles = StyleSheet.create({ container: { width: '100%', height: '100%' } })
