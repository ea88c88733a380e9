import type { MoveAnimationType } from '#poker/core/TableEnums'

/** A seat: its position in percent of the board area, its side of the table, and its `zIndex` where seats overlap. */
export type SeatRow = [left: number, top: number, side: MoveAnimationType, zIndex?: number]

/**
 * A bet's position in percent of the board area. `side` only sets the horizontal alignment: "Top" and "Bottom" bets are
 * centred, and for "Top" and "Left...", `x` is the distance from the right edge.
 */
export type BetRow = [x: number, y: number, side: MoveAnimationType]
