import type { SeatCards } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { MoveAnimationType } from '#poker/core/TableEnums'
import { boardSize } from './boardGeometry'
import { seatPixels } from './seatGeometry'
import { numbered } from './shares'

const perCard = <Place>(cards: number, place: (card: number) => Place) =>
  Array.from({ length: cards }, (_, card) => place(card))

/** The width over which the own cards are fanned. */
const fanWidth = () => boardSize().width * 0.551111111
const FAN_STEP = 0.075806452

/** From a card's place at the seat back to the middle of the board, from where it is dealt. */
export function updatePlayerCardInitialPosition(seats: number, cards: number) {
  const bySize = (StaticKey.BOARD_PLAYER_CARD_INITIAL_POSITION[seats] ??= {})
  if (bySize[cards]) return
  const board = boardSize()
  const startOf = (seat: number) => {
    const box = seatPixels(seats, seat)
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
  places.LoggedInUser = perCard(cards, (card) => ({
    x: own.x - fanWidth() * (0.483870968 + card * FAN_STEP),
    y: own.y + board.height * 0.472,
  }))
  bySize[cards] = places
}

/** Where the cards lie at a seat; the own ones pass a point in the middle of their way. */
export function updatePlayerCardMovingPosition(seats: number, cards: number) {
  const fan = fanWidth()
  StaticKey.BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION[cards] ??= perCard(cards, (card) => ({
    left: -fan * (0.209677419 + card * FAN_STEP),
    top: 0,
  }))
  const bySize = (StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[seats] ??= {})
  if (bySize[cards]) return
  const board = boardSize()
  const places: SeatCards<{ left: number; top: number }> = numbered(seats, (seat) => {
    const top = seatPixels(seats, seat).height * 0.25
    return perCard(cards, (card) => ({ left: card * board.width * 0.190222222 * 0.046728972, top }))
  })
  places.LoggedInUser = perCard(cards, (card) => ({
    left: fan * (0.430645161 + card * FAN_STEP),
    top: board.height * 0.188882893 * 0.22,
  }))
  bySize[cards] = places
}

/** Five and six open cards are wider than their seat, so those at the edge move inwards. */
const INWARDS: Record<number, Partial<Record<MoveAnimationType, number>>> = {
  5: { RightBottom: -0.121495327, RightTop: -0.074766355, LeftBottom: 0.121495327, LeftTop: 0.074766355 },
  6: { RightBottom: -0.205607477, RightTop: -0.158878505, LeftBottom: 0.205607477, LeftTop: 0.158878505 },
}

/** Where the cards lie open at the showdown. */
export function updateWinningPlayerCardMovingPosition(seats: number, cards: number) {
  const bySize = (StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[seats] ??= {})
  const area = boardSize().width * 0.190222222
  const pitch = 0.219626168
  const left = 0.5 - 0.598130841 * 0.5 - pitch * (cards - 1) * 0.5
  bySize[cards] ??= numbered(seats, (seat) => {
    const { side, height } = seatPixels(seats, seat)
    const inwards = (side && INWARDS[cards]?.[side]) ?? 0
    return perCard(cards, (card) => ({
      x: area * (left + card * (pitch - 0.046728972) + inwards),
      y: -height * 0.25,
    }))
  })
}
