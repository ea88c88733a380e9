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

type PlayerSeatProps = TableViewProps & { seats: number; seatIndex: number; drawn: PlayerModel; updateType: string }

/** A seat at the table: either the seated player or the button to take the seat. */
export function PlayerSeat({ table, record, actions, seats, seatIndex, drawn, updateType }: PlayerSeatProps) {
  const player = useSeatRecord(table, seatIndex, drawn, updateType)
  const { isLoggedInUser, isSeatTaken } = player.seatModel
  const isSeated = isSeatTaken && player.userId > 0

  const showStatistics = useCallback(() => {
    // The popup releases the tap guard when it has the statistics or closes.
    MultiClickHandler.getInstance().enable(ClickHandler.STATISTICS, () => actions.onClickPlayerStats(player))
    const { SHOW_PLAYER_STATISTICS } = StaticKey.GAME_POPUP_TYPE
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_PLAYER_STATISTICS, true, player)
  }, [table, actions, player])

  const seat = { table, seatIndex, player, updateType, isOwn: isLoggedInUser }
  return (
    <View style={[getSeatBox(seats, seatIndex, isLoggedInUser), styles.passing]}>
      {isSeated ? (
        // Use the user id as the key, because the seats rotate when the signed-in player sits down, and this seat may
        // then belong to another player.
        <Seated key={player.userId} {...seat} seats={seats} onPress={showStatistics} />
      ) : (
        <TakeSeat table={table} player={player} />
      )}
      {isLoggedInUser && table.boardModel.isDealMaking && record.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID && (
        <DealmakingIcon boardId={record.boardId} />
      )}
      {isLoggedInUser && <TopUpIcon {...seat} record={record} />}
      {isLoggedInUser && <HandStrength table={table} />}
    </View>
  )
}

const styles = StyleSheet.create({ passing: { pointerEvents: 'box-none' } })
