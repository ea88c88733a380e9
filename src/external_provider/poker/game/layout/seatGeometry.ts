import { StaticKey } from '#poker/core/StaticKey'
import { tableLayout } from './layouts'
import { numbered } from './shares'

export function updatePlayersPosition(seats: number) {
  StaticKey.BOARD_PLAYER_POSITION[seats] ??= numbered(seats, (seat) => {
    const { x, y } = tableLayout().seat(seats, seat)
    return { x, y }
  })
}
