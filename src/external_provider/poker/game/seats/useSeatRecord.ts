import { useState } from 'react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'

/**
 * The seat's record, drawn again with each piece of news about it: records are changed in place. `drawn` is that of the
 * last redraw of the whole table, and `updateType` tells one redraw from the next.
 */
export function useSeatRecord(table: GameDataService, seatIndex: number, drawn: PlayerModel, updateType: string) {
  const [news, hear] = useState({ player: drawn, updateType })
  const take = (player: PlayerModel) => hear({ player, updateType })
  useEvent(table, `${PokerEventNames.UPDATE_SEAT}_${seatIndex}`, take)
  // Comes together with PLAYER_SEAT_DETAILS_UPDATE, which brings the same record.
  useEvent(table, `${PokerEventNames.PLAYER_DETAILS_UPDATE}_${seatIndex}`, take)
  return news.updateType === updateType ? news.player : drawn
}
