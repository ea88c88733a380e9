import type { MoveAnimationType } from '#poker/core/TableEnums'

/** In percent of the board area, the seat's side of the table, and the layer where boxes overlap. */
export type SeatRow = [left: number, top: number, side: MoveAnimationType, layer?: number]

/** A bet, in percent of the board area. "Left..." counts x from the right edge, "Right..." from the left one. */
export type AnchorRow = [x: number, y: number, side: MoveAnimationType]
