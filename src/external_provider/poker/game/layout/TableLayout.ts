import type { ViewStyle } from 'react-native'
import type { ChipWidths, Offset, Point } from '#poker/core/BoardGeometry'
import type { OrientationSizes } from '#poker/core/responsive'
import type { MoveAnimationType } from '#poker/core/TableEnums'

type Size = { width: number; height: number }

/**
 * `side` is the side of the table where the seat is. Five or six face-up cards move away from that side, to stay on the
 * screen. `zIndex` is set where seats overlap.
 */
export type SeatBox = Point & Size & { side?: MoveAnimationType; zIndex?: number }

/**
 * `x` is the distance from the bet's label to the left edge of the board, or to the right edge if `fromRight` is set.
 */
export type BetPosition = Point & { fromRight: boolean; isCentred: boolean }

/** Sizes of a bet's label: `widths` apply to a label of one character, and each further character adds `step`. */
export type BetLabelSizes = { widths: ChipWidths; step: number; icon: number; padding: number; height: number }

/**
 * Sizes of the pots, as fractions of the pot row's width. `rowPitch` and `maxTotalHeight` are fractions of its height.
 */
export type PotRow = {
  maxPerRow: number
  rowPitch: number
  /** Maximum height of all rows together. Rows that don't fit move closer together. */
  maxTotalHeight?: number
  gap: number
  /** Widths of a one-character label: for chips without and with a decimal point, then the same for big blinds. */
  widths: [plain: number, dot: number, bb: number, bbDot: number]
  step: number
  icon: number
  /**
   * Whether the pots move above the boards if there are two. The pots can then use the full width, and extra rows are
   * added at the top.
   */
  isAboveTwoBoards?: boolean
}

/** Positions and sizes of everything on a table, in points of the board area unless noted otherwise. */
export type TableLayout = {
  boardSize: () => Size
  /** Seat 0 is at the bottom; the others follow clockwise. */
  seatBox: (seatCount: number, seatIndex: number) => SeatBox
  /** Left offset and size of the player's seat including their cards, in multiples of a normal seat's size. */
  ownBox: { left: number } & Size
  betPosition: (seatCount: number, seatIndex: number) => BetPosition
  betLabelSizes: () => BetLabelSizes
  pots: PotRow
  /** Position of the dealer button at an opponent's seat, in percent of its box. */
  dealerButtonPosition: (seatCount: number, seatIndex: number) => Pick<ViewStyle, 'left' | 'top'>
  /** Position of the winnings label within the seat's box. By default, the label is above the seat. */
  winningsLabelStyle?: (seatCount: number, seatIndex: number) => ViewStyle
  /** One of the player's hole cards, within the box of their seat. */
  ownCardBox: (cardCount: number, cardIndex: number) => Offset & Size
  /**
   * The hand strength meter below the player's cards, within the box of their seat. By default, its position doesn't
   * depend on the number of cards.
   */
  strengthMeterStyle?: (cardCount: number) => ViewStyle
  /** Distance between the left edges of an opponent's face-up cards, as a fraction of the seat's width. */
  openCardPitch: number
  /** Returns the font size of a text at a seat, given its design sizes for portrait and landscape. */
  seatTextSize: (sizes: OrientationSizes) => number
}
