import type { CardPosition, HoleCardValues } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { MoveAnimationType } from '#poker/core/TableEnums'
import { getBoardSize } from './boardGeometry'
import { getTableLayout } from './layouts'
import { createIndexedRecord } from './layoutHelpers'
import type { SeatBox } from './TableLayout'

const mapCards = <Position>(cards: number, getPosition: (card: number) => Position) =>
  Array.from({ length: cards }, (_, card) => getPosition(card))

/** Computes the offset from each card's position at the seat to the middle of the board, where the deal starts. */
export function updatePlayerCardInitialPosition(seats: number, cards: number) {
  const byCardCount = (StaticKey.BOARD_PLAYER_CARD_INITIAL_POSITION[seats] ??= {})
  if (byCardCount[cards]) return
  const board = getBoardSize()
  const getDealStart = (seat: number) => {
    const box = getTableLayout().seat(seats, seat)
    return {
      x: board.width / 2 - box.x - box.width * 0.280373832 * 0.5,
      y: -box.y - box.height * 0.25,
    }
  }
  const positions: HoleCardValues<{ x: number; y: number }> = createIndexedRecord(seats, (seat) => {
    const { x, y } = getDealStart(seat)
    return mapCards(cards, () => ({ x, y: y + board.height / 2 }))
  })
  const own = getDealStart(0)
  const { width } = getTableLayout().seat(seats, 0)
  positions.LoggedInUser = mapCards(cards, (card) => ({
    x: own.x - width * 0.154205597 - getTableLayout().ownCard(cards, card).left,
    y: own.y + board.height * 0.472,
  }))
  byCardCount[cards] = positions
}

/** Computes the positions of the hole cards at each seat. The player's own cards pass a midpoint on the way. */
export function updatePlayerCardMovingPosition(seats: number, cards: number) {
  const own = getTableLayout().seat(seats, 0)
  const ownCards = mapCards(cards, (card) => getTableLayout().ownCard(cards, card))
  StaticKey.BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION[cards] ??= ownCards.map(({ left }) => ({
    left: own.width * 0.640186853 - left,
    top: 0,
  }))
  const byCardCount = (StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[seats] ??= {})
  if (byCardCount[cards]) return
  const positions: HoleCardValues<CardPosition> = createIndexedRecord(seats, (seat) => {
    const { width, height } = getTableLayout().seat(seats, seat)
    return mapCards(cards, (card) => ({ left: card * width * 0.046728972, top: height * 0.25 }))
  })
  positions.LoggedInUser = ownCards
  byCardCount[cards] = positions
}

/**
 * Horizontal shifts, in seat widths. Five or six face-up cards are wider than their seat, so they move inwards at the
 * table's edges.
 */
const INWARD_SHIFTS: Record<number, Partial<Record<MoveAnimationType, number>>> = {
  5: { RightBottom: -0.121495327, RightTop: -0.074766355, LeftBottom: 0.121495327, LeftTop: 0.074766355 },
  6: { RightBottom: -0.205607477, RightTop: -0.158878505, LeftBottom: 0.205607477, LeftTop: 0.158878505 },
}

/** Width of a face-up card, and of the transparent margin at each side of its image, as fractions of a seat's width. */
const FACE_UP_CARD_WIDTH = 0.598130841
const CARD_MARGIN = 0.05

/** Returns the left end and the width of a player's face-up cards, in seat widths from the left edge of the seat. */
export function getFaceUpCardsExtent(cards: number, { side, x, width }: SeatBox) {
  const fanWidth = getTableLayout().openCardPitch * (cards - 1) + FACE_UP_CARD_WIDTH
  const inwards = (side && INWARD_SHIFTS[cards]?.[side]) ?? 0
  // Keep the rank and suit of every card on the screen.
  const minLeft = -x / width - CARD_MARGIN
  const maxLeft = (getBoardSize().width - x) / width + CARD_MARGIN - fanWidth
  return { left: Math.min(Math.max(0.5 - fanWidth * 0.5 + inwards, minLeft), maxLeft), fanWidth }
}

/** Computes the positions of the face-up cards at the showdown. */
export function updateWinningPlayerCardMovingPosition(seats: number, cards: number) {
  const byCardCount = (StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[seats] ??= {})
  const pitch = getTableLayout().openCardPitch
  byCardCount[cards] ??= createIndexedRecord(seats, (seat) => {
    const box = getTableLayout().seat(seats, seat)
    const { width, height } = box
    const { left } = getFaceUpCardsExtent(cards, box)
    return mapCards(cards, (card) => ({
      x: width * (left + card * (pitch - 0.046728972)),
      y: -height * 0.25,
    }))
  })
}
