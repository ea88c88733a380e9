import { useState } from 'react'
import { View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import { HamburgerMenu } from './HamburgerMenu'
import { HamburgerMenuStyles } from './HamburgerMenuStyles'

/** The menu button opens the side menu, and shuts it at once when it is open. */
export function LobbyProfilePopup() {
  const [isShown, setShown] = useState(false)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.OPEN_LOBBY_MENU, (name: string) => {
    if (name === 'lobbyProfilePopup') setShown((was) => !was)
  })
  return (
    <View style={styleOf(HamburgerMenuStyles, 'layer')} pointerEvents="box-none">
      {isShown && <HamburgerMenu closeHamburgerMenu={() => setShown(false)} />}
      <SecondTapCover popups={isShown ? ['menu'] : []} />
    </View>
  )
}
