import { type ReactNode, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { Hideable } from '#platform/hideable'
import { PreRendered } from '#platform/preRendered'
import { processValues } from '#shared/processValues'
import { useViewState } from '#shared/useViewState'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import { ScreenBoundary } from '#shared/views/ScreenBoundary'
import { showSessionPopup } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import { InAppContainer } from '../inApp/InAppContainer'
import { Actionpopup, type PopupButton } from '../overlays/Actionpopup'
import { CustomCommonLoader } from '../overlays/CustomCommonLoader'
import { ExitPopup } from '../overlays/ExitPopup'
import { WrappedConnectionAlerter } from '../overlays/WrappedConnectionAlerter'
import { Preloader } from '../preloader/Preloader'
import { ConnectionAlerter } from '../widgets/ConnectionAlerter'
import { TryAgain } from '../widgets/TryAgain'
import { LauncherRouter } from './LauncherRouter'
import { LauncherScreen } from './LauncherScreen'
import { PokerLayer } from './PokerLayer'

const { AUTHENTICATION_TEXTS, GLOBAL_POPUP_TXT, PRELOADER_TEXTS } = StaticKey.LOCALE_DATA

/** Returns the buttons of the session popup. */
const getSessionPopupButtons = ({ view, retryLaunch, openSignInFromPopup }: LauncherRouter): PopupButton[] =>
  view.current.isLoginKept
    ? [
        // The player may want to use another account, or the stored login may be the cause of the error.
        { text: AUTHENTICATION_TEXTS.login, onPress: openSignInFromPopup },
        { text: PRELOADER_TEXTS.tryAgain, onPress: retryLaunch },
      ]
    : [{ text: GLOBAL_POPUP_TXT.okay, onPress: openSignInFromPopup }]

/**
 * Shows the launcher's screens, and the tables, pages and popups above them. The parent creates `signIn`, so that it
 * re-renders when the phone is rotated, but not when the screen changes.
 */
export function MainSubScreenOperator({ signIn }: { signIn: ReactNode }) {
  const [router] = useState(() => new LauncherRouter())
  const [isSignInNext, setSignInNext] = useState(false)
  const {
    screenName,
    openGameScreen,
    isExitPopupShown,
    sessionPopup,
    sessionHeading,
    launchRetries,
    isLogoShown,
    showReconnecting,
  } = useViewState(router.view)
  // Use a layout effect, so that the router is subscribed before the effects of the screens emit events.
  useLayoutEffect(() => router.start(), [router])

  const isSigningIn = screenName === SCREEN_NAMES.AUTHENTICATION
  const isLaunching = screenName === SCREEN_NAMES.LAUNCHER
  // Later elements are drawn on top, so the exit popup comes last.
  return (
    <View style={styles.container}>
      <ScreenBoundary
        key={isLogoShown ? SCREEN_NAMES.AUTHENTICATION : screenName}
        fallback={(retry) => (
          <ConnectionAlerter text={SERVERERRORCODES[124]} showLoader={false}>
            <TryAgain onPress={retry} />
          </ConnectionAlerter>
        )}
      >
        {isLogoShown && (
          <Preloader
            key={launchRetries} // a retry needs a new preloader, because the old one may still be running
            changeToMainScreen={router.changeScreen}
            hideLogo={router.hideLogo}
            prepareSignIn={() => setSignInNext(true)}
          />
        )}
        {(isSigningIn || (screenName === '' && isSignInNext)) && (
          <PreRendered shown={router.isSigningIn}>{signIn}</PreRendered>
        )}
      </ScreenBoundary>
      {isLaunching && !openGameScreen && <LauncherScreen />}
      <Hideable isHidden={isLogoShown}>
        {openGameScreen && (
          <ScreenBoundary onError={router.onLobbyFailed}>
            <PokerLayer
              link={processValues.gameUrl}
              onInvalidLink={showSessionPopup}
              onLoaded={router.restartLobbyTimeout}
            />
          </ScreenBoundary>
        )}
        <InAppContainer screenChange={router.handleredirection} />
        <WrappedConnectionAlerter />
      </Hideable>
      <CustomCommonLoader />
      {sessionPopup !== '' && (
        <Actionpopup headingText={sessionHeading} errorText={sessionPopup} buttons={getSessionPopupButtons(router)} />
      )}
      {showReconnecting && <ConnectionAlerter text={GLOBAL_POPUP_TXT.reconnecting} />}
      {isExitPopupShown && <ExitPopup datahandler={router.handlepopup} />}
      {/* Blocks the second tap of a double tap on a popup's button, which would otherwise hit "Log in" below it, and taps
          on the logo, which would otherwise open the table that has just appeared there. */}
      <DoubleTapGuard popups={[sessionPopup, `${isExitPopupShown}`, `${isLaunching && isLogoShown}`]} />
    </View>
  )
}

const styles = StyleSheet.create({ container: { width: '100%', height: '100%' } })
