export type Point = { x: number; y: number }
export type Offset = { left: number; top: number }
/** The own cards have a size of their own. */
export type CardPlace = Offset & { width?: number; height?: number }

/** Under the number of seats, then under the seat. */
export type BySeat<Value> = Record<number, Record<number, Value>>

/** The hole cards of each seat; the player's own lie elsewhere. */
export type SeatCards<Value> = { [seat: number]: Value[]; LoggedInUser?: Value[] }

/** Widths of a chip's label: plain, with a decimal point, and both in big blinds. */
export type ChipWidths = { width: number; dotWidth: number; bbWidth: number; bbDotWidth: number }

export type ChipMerge = {
  width: number
  normal: Point
  rit: Point
  widthOption: Record<number, ChipWidths>
  /** Where one of so many pots lies, counted from 0, when the widest is that wide and the players leave them that room. */
  chipPositions: (count: number, pot: number, widest: number, room: number, hasSecondBoard: boolean) => Point
  chipIconWidth: number
}

export type ChipConstants = {
  chipIconWidth: number
  chipValuePadding: number
  chipHeight: number
}

export type BetChipAnchor = Point & { potChipPosition: number; endPosition: { y: number; ritY: number } }

export type WinnerChipOffset = Point & { yRIT: number; yLoggedInUser: number; yLoggedInUserRIT: number }
