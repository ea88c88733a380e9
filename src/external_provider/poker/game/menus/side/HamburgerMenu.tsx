import { ScrollView, Text, Vibration } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { environment } from '#poker/core/environment'
import { GENERATE_GAME_MENU_LIST, GENERATE_TOURNAMENT_GAME_MENU_LIST } from '#poker/core/menuLists'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useRenderOnEvent } from '#shared/useEvent'
import hamburgerMenuGradientLine from '#poker/customer_build_config/assets/images/game/popups/hamburgerMenuGradientLine.png'
import { Drawer } from '../../popups/Drawer'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { PopupTable } from '../host/sharedPopups'
import { MenuBalanceAvatar } from '../MenuBalanceAvatar'
import { GameHamburgerMenuStyles } from './GameHamburgerMenuStyles'
import { HamburgerMenuList } from './HamburgerMenuList'
import { onIconPress, getPurchaseMenuEntries } from './menuActions'

/** The side menu of a table, with the player's balance. */
export function HamburgerMenu({ host, popupTable }: { host: SharedPopupController; popupTable: PopupTable }) {
  useRenderOnEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.PLAYER_BALANCE_UPDATE)
  useRenderOnEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.AVATAR_UPDATE)

  const { table, lobbyId } = popupTable
  const { avatar, username = '', realBalance, practiceBalance } = StaticKey.PROFILE_INFO_DATA ?? {}
  const balance = lobbyId === StaticKey.LOBBY_PRACTICE_ID ? practiceBalance : realBalance
  const items =
    lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
      ? [...GENERATE_TOURNAMENT_GAME_MENU_LIST(), ...getPurchaseMenuEntries(table)]
      : GENERATE_GAME_MENU_LIST()
  return (
    <Drawer
      label="Menu"
      slideOffset={-400}
      style={getLayoutStyle(GameHamburgerMenuStyles, 'panel')}
      onClosed={() => host.close('menu')}
    >
      {(close) => (
        <>
          <MenuBalanceAvatar avatar={avatar ?? ''} userName={username} balance={balance ?? ''} lobbyId={lobbyId} />
          <CustomImageRender
            defaultImage={hamburgerMenuGradientLine}
            resizeMode="stretch"
            style={getLayoutStyle(GameHamburgerMenuStyles, 'line')}
          />
          <ScrollView
            showsVerticalScrollIndicator={false}
            style={getLayoutStyle(GameHamburgerMenuStyles, 'items')}
            contentContainerStyle={getLayoutStyle(GameHamburgerMenuStyles, 'items_content')}
          >
            <HamburgerMenuList
              table={table}
              menuItemList={items}
              onIconPress={(title) => {
                onIconPress(host, popupTable, title, () => Vibration.vibrate())
                close()
              }}
            />
            <Text style={getLayoutStyle(GameHamburgerMenuStyles, 'build')}>B : {environment.packVersion}</Text>
          </ScrollView>
        </>
      )}
    </Drawer>
  )
}
