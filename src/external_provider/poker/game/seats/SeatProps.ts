import type { PlayerModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'

/** What the parts of one seat are given. */
export type SeatProps = {
  table: GameDataService
  /** The place in the list of players, which names the seat's events. */
  seatIndex: number
  player: PlayerModel
}
