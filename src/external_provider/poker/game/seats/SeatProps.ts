import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'

/**
 * Props of the components at a seat. Most of these components are memoised, and `player` is changed in place, so pass
 * each displayed value as a separate prop or update it on an event.
 */
export type SeatProps = {
  table: GameDataService
  /** Index in the board's `players`, and suffix of the names of this seat's events. */
  seatIndex: number
  player: PlayerModel
  /** Whether this is the seat of the signed-in player. */
  isOwn: boolean
  /** Changes when the whole table is redrawn. */
  updateType?: string
}
