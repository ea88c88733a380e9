import { useState } from 'react'
import { loadLottiePlayer } from '#platform/lottie'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { tintStatusBarArea, showBackdrop } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { loadTableBackground } from '#poker/core/tableBackground'
import { useEvent } from '#shared/useEvent'
import { prefetchDeck } from '#poker/game/cards/cardImages'
import { fetchFelt } from '#poker/game/board/TableBg'
import { LobbyLoaderDom } from './LobbyLoaderDom'

/**
 * Shows a placeholder until the lobby has loaded its first tables, or until something else must be visible, such as a
 * table or a message.
 */
export function LobbyLoader() {
  const [showLoader, setShowLoader] = useState(true)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_SHIMMER_LOADER, () => {
    setShowLoader(false)
    if (StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME) showBackdrop()
    else tintStatusBarArea(ColorPalettesProvider.lobby.bg_secondary)
    // Prefetch the cards, the felt, the background and the animation player, so that the first table is complete as soon
    // as it opens. Start with the cards, because the player needs them most and they are the smallest download.
    void Promise.all([prefetchDeck(), loadLottiePlayer(), fetchFelt(), loadTableBackground()])
  })
  return showLoader ? <LobbyLoaderDom /> : null
}
