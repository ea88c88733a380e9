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

export type ChipGridCell = {
  normalPosition: Point
  normalDotPosition: Point
  bbPosition: Point
  bbDotPosition: Point
}

export type ChipMerge = {
  width: number
  normal: Point
  rit: Point
  widthOption: Record<number, ChipWidths>
  /** Under the number of pots, the pot and the length of its amount. */
  chipPositions: Record<number, Record<number, Record<number, ChipGridCell>>>
  chipIconWidth: number
}

export type ChipConstants = {
  chipIconWidth: number
  chipValuePadding: number
  chipHeight: number
}

export type BetChipAnchor = Point & { potChipPosition: number; endPosition: { y: number; ritY: number } }

export type WinnerChipOffset = Point & { yRIT: number; yLoggedInUser: number; yLoggedInUserRIT: number }
