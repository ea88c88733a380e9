import { useState } from 'react'
import { View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import { HamburgerMenu } from './HamburgerMenu'
import { HamburgerMenuStyles } from './HamburgerMenuStyles'

/** The side menu. The menu button opens the menu, and a second press closes it without an animation. */
export function LobbyProfilePopup() {
  const [isShown, setShown] = useState(false)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.OPEN_LOBBY_MENU, (name) => {
    if (name === 'lobbyProfilePopup') setShown((wasShown) => !wasShown)
  })
  return (
    <View style={getLayoutStyle(HamburgerMenuStyles, 'layer')} pointerEvents="box-none">
      {isShown && <HamburgerMenu closeHamburgerMenu={() => setShown(false)} />}
      <DoubleTapGuard popups={isShown ? ['menu'] : []} />
    </View>
  )
}
