import { useEffect, useEffectEvent } from 'react'
import { environment } from '#poker/core/environment'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { DataService } from '#poker/services/lobby/DataService'
import { hasLoadFailed } from '#poker/services/lobby/loadFailure'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { processValues } from '#shared/processValues'
import { BaseBG } from '../boot/BaseBG'
import { LobbyError } from '../lobby/list/LobbyError'

type PreloaderProps = { onScreenChange: (change: { screenName: string }) => void }

/** Connects to the lobby server, and opens the lobby once the player's profile has arrived. */
export function Preloader({ onScreenChange }: PreloaderProps) {
  const enterLobby = (profile: ProfileInfo) => {
    // Don't open the lobby yet. Other views show the error or ask the player for an alias.
    if (profile.errorText) return
    emitPokerEvent('LOBBY_PROFILE_UPDATE', profile)
    onScreenChange({ screenName: SCREEN_NAMES.LOBBY })
  }
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.PLAYER_INFO_UPDATE, enterLobby)

  const connect = useEffectEvent(() => {
    const lobby = DataService.getInstance(environment.socketConfig.nameSpaceMainLobby)
    // Show a returning player the lobby immediately, with the profile from the last visit. The new profile follows.
    if (StaticKey.PROFILE_INFO_DATA) enterLobby(StaticKey.PROFILE_INFO_DATA)
    return lobby
  })
  useEffect(() => {
    const lobby = connect()
    const switchToLauncherCategory = () => {
      if (processValues.selectedIndexInGame && StaticKey.PROFILE_INFO_DATA)
        lobby.updateCategoryHighlightDataFromLauncher()
    }
    const { bridgeBus } = processValues
    bridgeBus?.on(PokerEventNames.UPDATE_CATEGORY_FROM_LAUNCHER, switchToLauncherCategory)
    return () => void bridgeBus?.off(PokerEventNames.UPDATE_CATEGORY_FROM_LAUNCHER, switchToLauncherCategory)
  }, [])

  const hasFailed = useViewState(hasLoadFailed)
  return (
    <>
      <BaseBG />
      {hasFailed && <LobbyError />}
    </>
  )
}
