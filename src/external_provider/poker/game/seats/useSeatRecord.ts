import { useState } from 'react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'

/**
 * Returns a seat's current player record, and renders again after each event for the seat, because records are changed
 * in place. `playerAtRedraw` is the record from the last redraw of the whole table, and `updateType` identifies that
 * redraw.
 */
export function useSeatRecord(
  table: GameDataService,
  seatIndex: number,
  playerAtRedraw: PlayerModel,
  updateType: string,
) {
  const [latestRecord, setLatestRecord] = useState({ player: playerAtRedraw, updateType })
  const showRecord = (player: PlayerModel) => setLatestRecord({ player, updateType })
  useEvent(table, `${PokerEventNames.UPDATE_SEAT}_${seatIndex}`, showRecord)
  // `PLAYER_SEAT_DETAILS_UPDATE` needs no listener, because it always comes with this event and the same record.
  useEvent(table, `${PokerEventNames.PLAYER_DETAILS_UPDATE}_${seatIndex}`, showRecord)
  return latestRecord.updateType === updateType ? latestRecord.player : playerAtRedraw
}
