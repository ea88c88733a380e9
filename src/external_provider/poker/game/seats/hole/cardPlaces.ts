import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import { boardSize } from '../../layout/boardGeometry'

/** One card of a hand: whose it is, which one, and of how many. */
export type HandPlace = { seats: number; seatIndex: number; isOwn: boolean; cards: number; card: number }

/** The card's resting place itself. */
export const HERE: Point = { x: 0, y: 0 }

const ofSeat = ({ isOwn, seatIndex }: HandPlace) => (isOwn ? 'LoggedInUser' : seatIndex)

/** In the box of the seat. */
export const restingPlace = (place: HandPlace) =>
  StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[place.seats]?.[place.cards]?.[ofSeat(place)]?.[place.card]

/** From the resting place: the middle of the table, from where the card is dealt. */
export const dealerHand = (place: HandPlace) =>
  StaticKey.BOARD_PLAYER_CARD_INITIAL_POSITION[place.seats]?.[place.cards]?.[ofSeat(place)]?.[place.card] ?? HERE

/** From the resting place: where the own cards meet before they are turned up. */
export function meetingPoint({ cards, card }: HandPlace): Point {
  const point = StaticKey.BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION[cards]?.[card]
  return point ? { x: point.left, y: point.top } : HERE
}

/** From the resting place: above the seat, where the card lies open. */
export const showPlace = ({ seats, cards, seatIndex, card }: HandPlace) =>
  StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[seats]?.[cards]?.[seatIndex]?.[card] ?? HERE

/** Hidden cards lie like a fan whose last card stands upright. */
export const getEndDegrees = ({ cards, card }: Pick<HandPlace, 'cards' | 'card'>) =>
  `${-(cards - 1 - card) * boardSize().width * 0.00838223}deg`
