import { useState } from 'react'
import { Text, View } from 'react-native'
import { formatMoney } from '#poker/core/amounts'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { maskOpponentPlayerName } from '#poker/core/formatText'
import { getBundledAvatar } from '../../bundledAvatar'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

type StatisticsSubHeaderProps = { table: GameDataService; playerModel: PlayerModel; lobbyId: number }

/**
 * The name, avatar and stack of the player that the popup is about. The avatar's frame has the colour from the notes.
 */
export function StatisticsSubHeader({ table, playerModel, lobbyId }: StatisticsSubHeaderProps) {
  const [player, show] = useState(playerModel)
  useEvent(table, PokerEventNames.PLAYER_AVATAR_COLOR_UPDATE, (updatedPlayer) => show({ ...updatedPlayer }))
  const { userName, avatar, tempBetBalance: stack, seatModel, playerNotes } = player
  const { bigBlind } = table.boardModel.buyInInfo
  return (
    <View style={styles.banner}>
      <View style={[styles.avatar, { borderColor: playerNotes.info.color || 'transparent' }]}>
        <CustomImageRender defaultImage={getBundledAvatar(avatar)} uri={avatar} style={styles.avatarImage} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {seatModel.isLoggedInUser ? userName : maskOpponentPlayerName(userName)}
        </Text>
        <Text style={styles.stack}>
          {formatMoney(stack, lobbyId)}
          {stack !== 0 && bigBlind > 0 && (
            <Text style={styles.bigBlinds}>{`(${Math.round(stack / bigBlind)} BB)`}</Text>
          )}
        </Text>
      </View>
    </View>
  )
}
