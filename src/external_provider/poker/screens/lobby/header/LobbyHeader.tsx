import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { onBackBtnPressed } from '#poker/services/lobby/deepLink'
import { Pressable } from '#shared/views/Pressable'
import { Shimmer } from '../../overlays/Shimmer'
import { LobbyBalance } from './LobbyBalance'
import { LobbyHeaderController } from './LobbyHeaderController'
import { LobbyHeaderStyle } from './LobbyHeaderStyle'

const { GLOBAL_EMITTER } = StaticKey

export function LobbyHeader() {
  const [header] = useState(() => new LobbyHeaderController())
  const { playerBalance, lobbyId } = useViewState(header.view)
  useEvent(GLOBAL_EMITTER, PokerEventNames.LOBBY_BALANCE_BANNER_UPDATE, header.onCategoryChange)
  useEvent(GLOBAL_EMITTER, PokerEventNames.PLAYER_BALANCE_UPDATE, header.onBalanceChange)
  useEvent(GLOBAL_EMITTER, PokerEventNames.LOBBY_PROFILE_UPDATE, header.onBalanceChange)
  useEffect(() => header.start(), [header])
  return (
    <View style={getLayoutStyle(LobbyHeaderStyle, 'header')}>
      <View style={getLayoutStyle(LobbyHeaderStyle, 'left')}>
        <Pressable
          role="button"
          aria-label="Menu"
          onPress={onBackBtnPressed}
          style={getLayoutStyle(LobbyHeaderStyle, 'menu')}
        >
          <CustomImageRender
            defaultImage={LOBBY_HEADER.sidebar1}
            style={getLayoutStyle(LobbyHeaderStyle, 'menu_icon')}
          />
        </Pressable>
        <CustomImageRender defaultImage={LOBBY_HEADER.headerImg} style={getLayoutStyle(LobbyHeaderStyle, 'logo')} />
      </View>
      {playerBalance === undefined ? (
        <View style={getLayoutStyle(LobbyHeaderStyle, 'placeholder')}>
          <Shimmer />
        </View>
      ) : (
        <LobbyBalance balance={playerBalance} lobbyId={lobbyId} />
      )}
    </View>
  )
}
