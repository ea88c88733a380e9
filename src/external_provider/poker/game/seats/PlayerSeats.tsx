import type { PlayerModel } from '#poker/services/table/boardModel'
import type { TableViewProps } from '../TableViewProps'

export type PlayerSeatsProps = TableViewProps & {
  /** One entry a seat; the place in the list is the seat index. */
  players: PlayerModel[]
  /** Another value whenever the whole table is drawn anew: the seats then take their state from the board again. */
  updateType: string
}

/** The players around the table with their cards. */
export const PlayerSeats = (_props: PlayerSeatsProps) => null
