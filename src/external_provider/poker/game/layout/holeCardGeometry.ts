import type { CardPlace, SeatCards } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { MoveAnimationType } from '#poker/core/TableEnums'
import { boardSize } from './boardGeometry'
import { tableLayout } from './layouts'
import { numbered } from './shares'
import type { SeatBox } from './TableLayout'

const perCard = <Place>(cards: number, place: (card: number) => Place) =>
  Array.from({ length: cards }, (_, card) => place(card))

/** From a card's place at the seat back to the middle of the board, from where it is dealt. */
export function updatePlayerCardInitialPosition(seats: number, cards: number) {
  const bySize = (StaticKey.BOARD_PLAYER_CARD_INITIAL_POSITION[seats] ??= {})
  if (bySize[cards]) return
  const board = boardSize()
  const startOf = (seat: number) => {
    const box = tableLayout().seat(seats, seat)
    return {
      x: board.width / 2 - box.x - box.width * 0.280373832 * 0.5,
      y: -box.y - box.height * 0.25,
    }
  }
  const places: SeatCards<{ x: number; y: number }> = numbered(seats, (seat) => {
    const { x, y } = startOf(seat)
    return perCard(cards, () => ({ x, y: y + board.height / 2 }))
  })
  const own = startOf(0)
  const { width } = tableLayout().seat(seats, 0)
  places.LoggedInUser = perCard(cards, (card) => ({
    x: own.x - width * 0.154205597 - tableLayout().ownCard(cards, card).left,
    y: own.y + board.height * 0.472,
  }))
  bySize[cards] = places
}

/** Where the cards lie at a seat; the own ones pass a point in the middle of their way. */
export function updatePlayerCardMovingPosition(seats: number, cards: number) {
  const own = tableLayout().seat(seats, 0)
  const ownCards = perCard(cards, (card) => tableLayout().ownCard(cards, card))
  StaticKey.BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION[cards] ??= ownCards.map(({ left }) => ({
    left: own.width * 0.640186853 - left,
    top: 0,
  }))
  const bySize = (StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[seats] ??= {})
  if (bySize[cards]) return
  const places: SeatCards<CardPlace> = numbered(seats, (seat) => {
    const { width, height } = tableLayout().seat(seats, seat)
    return perCard(cards, (card) => ({ left: card * width * 0.046728972, top: height * 0.25 }))
  })
  places.LoggedInUser = ownCards
  bySize[cards] = places
}

/** Five and six open cards are wider than their seat, so those at the edge move inwards. */
const INWARDS: Record<number, Partial<Record<MoveAnimationType, number>>> = {
  5: { RightBottom: -0.121495327, RightTop: -0.074766355, LeftBottom: 0.121495327, LeftTop: 0.074766355 },
  6: { RightBottom: -0.205607477, RightTop: -0.158878505, LeftBottom: 0.205607477, LeftTop: 0.158878505 },
}

/** Of a seat's width: an open card, and the clear margin of its picture at either side. */
const OPEN_CARD = 0.598130841
const CARD_MARGIN = 0.05

/** A hand that lies open, from the left end of its seat and in widths of it. */
export function openHand(cards: number, { side, x, width }: SeatBox) {
  const fan = tableLayout().openCardPitch * (cards - 1) + OPEN_CARD
  const inwards = (side && INWARDS[cards]?.[side]) ?? 0
  // Every rank and suit stays on the screen.
  const first = -x / width - CARD_MARGIN
  const last = (boardSize().width - x) / width + CARD_MARGIN - fan
  return { left: Math.min(Math.max(0.5 - fan * 0.5 + inwards, first), last), fan }
}

/** Where the cards lie open at the showdown. */
export function updateWinningPlayerCardMovingPosition(seats: number, cards: number) {
  const bySize = (StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[seats] ??= {})
  const pitch = tableLayout().openCardPitch
  bySize[cards] ??= numbered(seats, (seat) => {
    const box = tableLayout().seat(seats, seat)
    const { width, height } = box
    const { left } = openHand(cards, box)
    return perCard(cards, (card) => ({
      x: width * (left + card * (pitch - 0.046728972)),
      y: -height * 0.25,
    }))
  })
}
