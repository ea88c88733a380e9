import { StaticKey } from '#poker/core/StaticKey'
import { getTableLayout } from './layouts'
import { createIndexedRecord } from './layoutHelpers'

/** Computes the position of each seat. */
export function updatePlayersPosition(seatCount: number) {
  StaticKey.BOARD_PLAYER_POSITION[seatCount] ??= createIndexedRecord(seatCount, (seatIndex) => {
    const { x, y } = getTableLayout().seatBox(seatCount, seatIndex)
    return { x, y }
  })
}
