import type { CardPosition, HoleCardValues } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { MoveAnimationType } from '#poker/core/TableEnums'
import { getBoardSize } from './boardGeometry'
import { getTableLayout } from './layouts'
import { createIndexedRecord } from './layoutHelpers'
import type { SeatBox } from './TableLayout'

const mapCards = <Position>(cardCount: number, getPosition: (cardIndex: number) => Position) =>
  Array.from({ length: cardCount }, (_, cardIndex) => getPosition(cardIndex))

/** Computes the offset from each card's position at the seat to the middle of the board, where the deal starts. */
export function updatePlayerCardInitialPosition(seatCount: number, cardCount: number) {
  const byCardCount = (StaticKey.BOARD_PLAYER_CARD_INITIAL_POSITION[seatCount] ??= {})
  if (byCardCount[cardCount]) return
  const board = getBoardSize()
  const getDealStart = (seatIndex: number) => {
    const box = getTableLayout().seatBox(seatCount, seatIndex)
    return {
      x: board.width / 2 - box.x - box.width * 0.280373832 * 0.5,
      y: -box.y - box.height * 0.25,
    }
  }
  const positions: HoleCardValues<{ x: number; y: number }> = createIndexedRecord(seatCount, (seatIndex) => {
    const { x, y } = getDealStart(seatIndex)
    return mapCards(cardCount, () => ({ x, y: y + board.height / 2 }))
  })
  const ownDealStart = getDealStart(0)
  const { width } = getTableLayout().seatBox(seatCount, 0)
  positions.LoggedInUser = mapCards(cardCount, (cardIndex) => ({
    x: ownDealStart.x - width * 0.154205597 - getTableLayout().ownCardBox(cardCount, cardIndex).left,
    y: ownDealStart.y + board.height * 0.472,
  }))
  byCardCount[cardCount] = positions
}

/**
 * Computes the positions of the hole cards at each seat. The player's own cards also pass a midpoint while they are
 * dealt.
 */
export function updatePlayerCardMovingPosition(seatCount: number, cardCount: number) {
  const byCardCount = (StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[seatCount] ??= {})
  if (byCardCount[cardCount]) return
  const ownSeat = getTableLayout().seatBox(seatCount, 0)
  const ownCards = mapCards(cardCount, (cardIndex) => getTableLayout().ownCardBox(cardCount, cardIndex))
  StaticKey.BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION[cardCount] ??= ownCards.map(({ left }) => ({
    left: ownSeat.width * 0.640186853 - left,
    top: 0,
  }))
  const positions: HoleCardValues<CardPosition> = createIndexedRecord(seatCount, (seatIndex) => {
    const { width, height } = getTableLayout().seatBox(seatCount, seatIndex)
    return mapCards(cardCount, (cardIndex) => ({ left: cardIndex * width * 0.046728972, top: height * 0.25 }))
  })
  positions.LoggedInUser = ownCards
  byCardCount[cardCount] = positions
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
export function getFaceUpCardsExtent(cardCount: number, { side, x, width }: SeatBox) {
  const fanWidth = getTableLayout().openCardPitch * (cardCount - 1) + FACE_UP_CARD_WIDTH
  const inwards = (side && INWARD_SHIFTS[cardCount]?.[side]) ?? 0
  // Keep the rank and suit of every card on the screen.
  const minLeft = -x / width - CARD_MARGIN
  const maxLeft = (getBoardSize().width - x) / width + CARD_MARGIN - fanWidth
  return { left: Math.min(Math.max(0.5 - fanWidth * 0.5 + inwards, minLeft), maxLeft), fanWidth }
}

/** Computes how far each opponent's cards move from their positions at the seat when they turn face up. */
export function updateWinningPlayerCardMovingPosition(seatCount: number, cardCount: number) {
  const byCardCount = (StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[seatCount] ??= {})
  const pitch = getTableLayout().openCardPitch
  byCardCount[cardCount] ??= createIndexedRecord(seatCount, (seatIndex) => {
    const box = getTableLayout().seatBox(seatCount, seatIndex)
    const { width, height } = box
    const { left } = getFaceUpCardsExtent(cardCount, box)
    return mapCards(cardCount, (cardIndex) => ({
      x: width * (left + cardIndex * (pitch - 0.046728972)),
      y: -height * 0.25,
    }))
  })
}
