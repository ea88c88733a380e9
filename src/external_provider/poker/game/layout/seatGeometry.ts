import { StaticKey } from '#poker/core/StaticKey'
import { getTableLayout } from './layouts'
import { createIndexedRecord } from './layoutHelpers'

export function updatePlayersPosition(seats: number) {
  StaticKey.BOARD_PLAYER_POSITION[seats] ??= createIndexedRecord(seats, (seat) => {
    const { x, y } = getTableLayout().seat(seats, seat)
    return { x, y }
  })
}
