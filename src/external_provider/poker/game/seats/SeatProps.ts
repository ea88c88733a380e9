import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'

/**
 * What the parts of one seat are given. Most are drawn anew only for another one of these: the record changes in place,
 * so what a part shows of it comes as a value of its own or by an event.
 */
export type SeatProps = {
  table: GameDataService
  /** The place in the list of players, which names the seat's events. */
  seatIndex: number
  player: PlayerModel
  /** The signed-in player's own seat. */
  isOwn: boolean
  /** Another value whenever the whole table is drawn anew. */
  updateType?: string
}
