import { StyleSheet, View } from 'react-native'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { TableViewProps } from '../TableViewProps'
import { PlayerCards } from './hole/PlayerCards'
import { PlayerSeat } from './PlayerSeat'
import { ChatBubble } from './talk/ChatBubble'
import { PlayerEmoji } from './talk/PlayerEmoji'

type PlayerSeatsProps = TableViewProps & {
  /** The players and free seats, by seat index. */
  players: PlayerModel[]
  /** Changes when the whole table is redrawn, so that the seats read their state from the board again. */
  updateType: string
}

/** All seats around the table. Cards are drawn above all seats, because they can overlap the next seat. */
export function PlayerSeats({ players, updateType, ...view }: PlayerSeatsProps) {
  const seatCount = players.length
  const seatProps = { ...view, seatCount, updateType }
  return (
    <View style={styles.ring}>
      {players.map((player, seatIndex) => (
        <PlayerSeat key={seatIndex} {...seatProps} seatIndex={seatIndex} playerAtRedraw={player} />
      ))}
      {players.map((_, seatIndex) => (
        <PlayerEmoji key={seatIndex} table={view.table} seatCount={seatCount} seatIndex={seatIndex} />
      ))}
      {players.map((player, seatIndex) => (
        <PlayerCards key={seatIndex} {...view} seatCount={seatCount} seatIndex={seatIndex} player={player} />
      ))}
      {players.map((_, seatIndex) => (
        <ChatBubble key={seatIndex} table={view.table} seatCount={seatCount} seatIndex={seatIndex} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  ring: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'box-none' },
})
