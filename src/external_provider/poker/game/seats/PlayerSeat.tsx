import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ClickHandler, MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { TableViewProps } from '../TableViewProps'
import { DealmakingIcon } from './own/DealmakingIcon'
import { HandStrength } from './own/HandStrength'
import { TopUpIcon } from './own/TopUpIcon'
import { Seated } from './seated/Seated'
import { getSeatBox } from './seatStyles'
import { TakeSeat } from './take/TakeSeat'
import { useSeatRecord } from './useSeatRecord'

type PlayerSeatProps = TableViewProps & {
  seatCount: number
  seatIndex: number
  playerAtRedraw: PlayerModel
  updateType: string
}

/** A seat at the table, with or without a player. */
export function PlayerSeat({
  table,
  record,
  actions,
  seatCount,
  seatIndex,
  playerAtRedraw,
  updateType,
}: PlayerSeatProps) {
  const player = useSeatRecord(table, seatIndex, playerAtRedraw, updateType)
  const { isLoggedInUser, isSeatTaken } = player.seatModel
  const isSeated = isSeatTaken && player.userId > 0

  const showStatistics = useCallback(() => {
    // The tap guard stays on until the popup has received the statistics or is closed.
    MultiClickHandler.getInstance().enable(ClickHandler.STATISTICS, () => actions.onClickPlayerStats(player))
    const { SHOW_PLAYER_STATISTICS } = StaticKey.GAME_POPUP_TYPE
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_PLAYER_STATISTICS, true, player)
  }, [table, actions, player])

  const seatProps = { table, seatIndex, player, updateType, isOwn: isLoggedInUser }
  return (
    <View style={[getSeatBox(seatCount, seatIndex, isLoggedInUser), styles.tapThrough]}>
      {isSeated ? (
        // Use the user id as the key, because the seats rotate when the signed-in player sits down, and this seat may
        // then belong to another player.
        <Seated key={player.userId} {...seatProps} seatCount={seatCount} onPress={showStatistics} />
      ) : (
        <TakeSeat table={table} player={player} />
      )}
      {isLoggedInUser && table.boardModel.isDealMaking && record.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID && (
        <DealmakingIcon boardId={record.boardId} />
      )}
      {isLoggedInUser && <TopUpIcon {...seatProps} record={record} />}
      {isLoggedInUser && <HandStrength table={table} />}
    </View>
  )
}

const styles = StyleSheet.create({ tapThrough: { pointerEvents: 'box-none' } })
