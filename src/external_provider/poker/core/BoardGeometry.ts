export type Point = { x: number; y: number }
export type Offset = { left: number; top: number }
/** Position of a hole card. Only the signed-in player's cards also have a size. */
export type CardPosition = Offset & { width?: number; height?: number }

/** Values keyed by the table's number of seats, then by seat number. */
export type ValuesBySeat<Value> = Record<number, Record<number, Value>>

/** Values for each seat's hole cards. `LoggedInUser` is for the signed-in player, whose cards have their own layout. */
export type HoleCardValues<Value> = { [seat: number]: Value[]; LoggedInUser?: Value[] }

/** Widths of a chip label. `dot…` is for amounts with a decimal point, `bb…` for amounts in big blinds. */
export type ChipWidths = { width: number; dotWidth: number; bbWidth: number; bbDotWidth: number }

export type ChipMerge = {
  width: number
  normal: Point
  rit: Point
  widthOption: Record<number, ChipWidths>
  /**
   * Returns a pot's position. `labelWidth` is the width of the widest pot label, `rowWidth` the maximum width of a row
   * of pots.
   */
  chipPositions: (
    count: number,
    potIndex: number,
    labelWidth: number,
    rowWidth: number,
    hasSecondBoard: boolean,
  ) => Point
  chipIconWidth: number
}

export type ChipConstants = {
  chipIconWidth: number
  chipValuePadding: number
  chipHeight: number
}

export type BetChipAnchor = Point & { potChipPosition: number; endPosition: { y: number; ritY: number } }

export type WinnerChipOffset = Point & { yRIT: number; yLoggedInUser: number; yLoggedInUserRIT: number }
