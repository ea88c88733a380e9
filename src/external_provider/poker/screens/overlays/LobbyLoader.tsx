import { useState } from 'react'
import { fetchPlayer } from '#platform/lottie'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { fetchTableBackground, tableBackground } from '#poker/core/tableBackground'
import { useEvent } from '#shared/useEvent'
import { fetchFelt } from '#poker/game/board/TableBg'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { LobbyLoaderDom } from './LobbyLoaderDom'

/** Covers the start until the lobby has its first tables. */
export function LobbyLoader() {
  const [showLoader, setShowLoader] = useState(true)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_SHIMMER_LOADER, () => {
    setShowLoader(false)
    if (!StaticKey.IS_DESKTOP_BROWSER) drawBehindScreen()
    // The first table opens with its felt and its room.
    void Promise.all([fetchPlayer(), fetchFelt(), fetchTableBackground()])
  })
  return showLoader ? <LobbyLoaderDom /> : null
}

/** The launcher's background goes with the screen in front; a page of the launcher over the table keeps its own. */
function drawBehindScreen() {
  if (StaticKey.CURRENT_SCREEN_NAME !== SCREEN_NAMES.GAME)
    ExternalBroadcaster.communicateToOperator('updateGameBgBackDrop', '', ColorPalettesProvider.lobby.bg_secondary)
  else if (!processValues.hideGame) ExternalBroadcaster.communicateToOperator('updateGameBg', tableBackground())
}
