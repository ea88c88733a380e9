import { useState } from 'react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { HamburgerMenu } from './HamburgerMenu'

/** The menu button opens the side menu, and shuts it at once when it is open. */
export function LobbyProfilePopup() {
  const [isShown, setShown] = useState(false)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.OPEN_LOBBY_MENU, (name: string) => {
    if (name === 'lobbyProfilePopup') setShown((was) => !was)
  })
  return isShown ? <HamburgerMenu closeHamburgerMenu={() => setShown(false)} /> : null
}
