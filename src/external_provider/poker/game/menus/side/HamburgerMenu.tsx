import { ScrollView, Text, Vibration } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { environment } from '#poker/core/environment'
import { GENERATE_GAME_MENU_LIST, GENERATE_TOURNAMENT_GAME_MENU_LIST } from '#poker/core/menuLists'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useRedraw } from '#shared/useEvent'
import hamburgerMenuGradientLine from '#poker/customer_build_config/assets/images/game/popups/hamburgerMenuGradientLine.png'
import { Drawer } from '../../popups/Drawer'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { Where } from '../host/sharedPopups'
import { MenuBalanceAvatar } from '../MenuBalanceAvatar'
import { GameHamburgerMenuStyles } from './GameHamburgerMenuStyles'
import { HamburgerMenuList } from './HamburgerMenuList'
import { onIconPress, saleEntries } from './menuActions'

/** The menu of a table: its player, the ways out, looks, sound. */
export function HamburgerMenu({ host, at }: { host: SharedPopupController; at: Where }) {
  useRedraw(StaticKey.GLOBAL_EMITTER, PokerEventNames.PLAYER_BALANCE_UPDATE)

  const { table, lobbyId } = at
  const { avatar, username = '', realBalance, practiceBalance } = StaticKey.PROFILE_INFO_DATA ?? {}
  const balance = lobbyId === StaticKey.LOBBY_PRACTICE_ID ? practiceBalance : realBalance
  const items =
    lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
      ? [...GENERATE_TOURNAMENT_GAME_MENU_LIST(), ...saleEntries(table)]
      : GENERATE_GAME_MENU_LIST()
  return (
    <Drawer
      label="Menu"
      from={-400}
      style={styleOf(GameHamburgerMenuStyles, 'panel')}
      closed={() => host.close('menu')}
    >
      {(close) => (
        <>
          <MenuBalanceAvatar avatar={avatar ?? ''} userName={username} balance={balance ?? ''} lobbyId={lobbyId} />
          <CustomImageRender
            defaultImage={hamburgerMenuGradientLine}
            resizeMode="stretch"
            style={styleOf(GameHamburgerMenuStyles, 'line')}
          />
          <ScrollView
            showsVerticalScrollIndicator={false}
            style={styleOf(GameHamburgerMenuStyles, 'items')}
            contentContainerStyle={styleOf(GameHamburgerMenuStyles, 'items_content')}
          >
            <HamburgerMenuList
              table={table}
              menuItemList={items}
              onIconPress={(title) => {
                onIconPress(host, at, title, () => Vibration.vibrate())
                close()
              }}
            />
            <Text style={styleOf(GameHamburgerMenuStyles, 'build')}>B : {environment.packVersion}</Text>
          </ScrollView>
        </>
      )}
    </Drawer>
  )
}
