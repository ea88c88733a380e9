import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { environment } from '#poker/core/environment'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { isLobbyWindow } from '#poker/desktop/gameWindows'
import { Game } from '#poker/game/Game'
import { TournamentDetails } from '#poker/tournament_details/TournamentDetails'
import { processValues } from '#shared/processValues'
import { ScreenBoundary } from '#shared/views/ScreenBoundary'
import { BaseBG } from '../boot/BaseBG'
import { Launcher } from '../boot/Launcher'
import { LobbyScreen } from '../lobby/LobbyScreen'
import { AliasPopup } from '../overlays/AliasPopup'
import { ErrorScreen } from '../overlays/ErrorScreen'
import { WaitingTableAnnouncer } from '../overlays/WaitingTableAnnouncer'
import { InitialLoader } from '../overlays/InitialLoader'
import { LobbyLoader } from '../overlays/LobbyLoader'
import { MainPopUpContainer } from '../overlays/MainPopUpContainer'
import { ExternalWindowHandling } from '../pages/ExternalWindowHandling'
import { Preloader } from '../wait/Preloader'
import type { MainSubScreenController, ScreenView } from './MainSubScreenController'

type MainSubScreenExtProps = ScreenView &
  Pick<MainSubScreenController, 'onLayoutChange' | 'onScreenChange' | 'onSessionExpiry'> & { children?: ReactNode }

/** The current screen, with loaders and messages above it. */
export function MainSubScreenExt({ screenName, tournamentDetails, children, ...handlers }: MainSubScreenExtProps) {
  return (
    <View style={styles.screen} onLayout={({ nativeEvent }) => handlers.onLayoutChange(nativeEvent.layout)}>
      {/* Draw a plain background, unless the launcher has opened the poker layer and draws its own. */}
      {!processValues.isInGameScreen && <BaseBG />}
      <View style={styles.screen}>
        {screenName === SCREEN_NAMES.LAUNCHER && <Launcher />}
        {screenName === SCREEN_NAMES.PRELOADER && <Preloader onScreenChange={handlers.onScreenChange} />}
        {screenName === SCREEN_NAMES.LOBBY && <LobbyScreen />}
        <ScreenBoundary key={screenName} fallback={() => <ErrorScreen />}>
          {screenName === SCREEN_NAMES.GAME && <Game />}
          {screenName === SCREEN_NAMES.TOURNAMENTDETAILS && <TournamentDetails tournamentDetails={tournamentDetails} />}
          {screenName !== '' && children}
        </ScreenBoundary>
      </View>
      {isLobbyWindow() && <LobbyLoader />}
      <MainPopUpContainer screenName={screenName} onSessionExpiry={handlers.onSessionExpiry} />
      <WaitingTableAnnouncer isAtTable={screenName === SCREEN_NAMES.GAME} />
      <ExternalWindowHandling />
      <AliasPopup />
      {environment.showInitialLoader && <InitialLoader text="Preparing Tables!" />}
    </View>
  )
}

const styles = StyleSheet.create({
  // `zIndex` creates a separate stacking context. Without it, phones draw lobby sheets above messages, and loaders
  // above the launcher's popups.
  screen: { width: '100%', height: '100%', zIndex: 0, pointerEvents: 'box-none' },
})
