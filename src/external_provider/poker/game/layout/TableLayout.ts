import type { ViewStyle } from 'react-native'
import type { ChipWidths, Offset, Point } from '#poker/core/BoardGeometry'
import type { PhoneSizes } from '#poker/core/responsive'
import type { MoveAnimationType } from '#poker/core/TableEnums'

type Size = { width: number; height: number }

/** `side` is the seat's side of the table, for those whose open cards move inwards; `zIndex` the layer where boxes overlap. */
export type SeatBox = Point & Size & { side?: MoveAnimationType; zIndex?: number }

/** One end of a bet's plate: `x` counts from the left edge to the left end, or from the right edge to the right end. */
export type BetPlace = Point & { fromRight: boolean; isCentred: boolean }

/** The plate with a bet: its widths for one character, what each further one adds, and what lies on it. */
export type BetPlate = { widths: ChipWidths; step: number; icon: number; padding: number; height: number }

/** The pots in the middle, in shares of their row's width; `rowPitch` is one of its height. */
export type PotRow = {
  inRow: number
  rowPitch: number
  /** As high as all rows together may be; more of them move closer. */
  highest?: number
  gap: number
  /** Of a plate for one character: plain, with a point, and both in big blinds. */
  widths: [plain: number, dot: number, bb: number, bbDot: number]
  step: number
  icon: number
  /** Between two boards and the players above there is the whole width, and room only upwards. */
  isAboveTwoBoards?: boolean
}

/** Where the things of a table lie, in points of the board area. */
export type TableLayout = {
  board: () => Size
  /** Seat 0 is the own one, the others follow clockwise. */
  seat: (seats: number, seat: number) => SeatBox
  /** The box of the own seat, with its cards, in sizes of another one and seen from its corner. */
  ownBox: { left: number } & Size
  bet: (seats: number, seat: number) => BetPlace
  betPlate: () => BetPlate
  pots: PotRow
  /** Where the dealer's button lies at the seat of another player: on the side that looks to the middle of the table. */
  dealerButton: (seats: number, seat: number) => Pick<ViewStyle, 'left' | 'top'>
  /** In the box of the seat; left out, a won amount stands above the seat. */
  wonAmount?: (seats: number, seat: number) => ViewStyle
  /** The own cards in the box of their seat. */
  ownCard: (cards: number, card: number) => Offset & Size
  /** The meter below the own cards, in the box of the own seat; left out, it has one place for all hands. */
  meter?: (cards: number) => ViewStyle
  /** From one open card of another player to the next, as a share of the seat's width. */
  openCardPitch: number
  /** The size of a text at a seat, from the sizes with which it was designed for both ways to hold a phone. */
  seatText: (sizes: PhoneSizes) => number
}
