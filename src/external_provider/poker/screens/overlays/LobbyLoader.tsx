import { useState } from 'react'
import { fetchPlayer } from '#platform/lottie'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { dimBackdrop, showBackdrop } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { fetchTableBackground } from '#poker/core/tableBackground'
import { useEvent } from '#shared/useEvent'
import { fetchFelt } from '#poker/game/board/TableBg'
import { LobbyLoaderDom } from './LobbyLoaderDom'

/** Covers the start until the lobby has its first tables. */
export function LobbyLoader() {
  const [showLoader, setShowLoader] = useState(true)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_SHIMMER_LOADER, () => {
    setShowLoader(false)
    if (StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME) showBackdrop()
    else dimBackdrop(ColorPalettesProvider.lobby.bg_secondary)
    // The first table opens with its felt and its room.
    void Promise.all([fetchPlayer(), fetchFelt(), fetchTableBackground()])
  })
  return showLoader ? <LobbyLoaderDom /> : null
}
