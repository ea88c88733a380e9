import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import { getBoardSize } from '../../layout/boardGeometry'

/** Identifies a hole card by its seat, its index in the hand and the number of cards. */
export type HoleCardSlot = {
  seatCount: number
  seatIndex: number
  isOwn: boolean
  cardCount: number
  cardIndex: number
}

/** The offset of a card at its resting position. */
export const NO_OFFSET: Point = { x: 0, y: 0 }

const getSeatKey = ({ isOwn, seatIndex }: HoleCardSlot) => (isOwn ? 'LoggedInUser' : seatIndex)

/** Returns the resting position of a hole card in the box of its seat. */
export const getRestingPosition = (slot: HoleCardSlot) =>
  StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[slot.seatCount]?.[slot.cardCount]?.[getSeatKey(slot)]?.[slot.cardIndex]

/** Returns the offset from a card's resting position to the centre of the table, where cards are dealt from. */
export const getOffsetToDealer = (slot: HoleCardSlot) =>
  StaticKey.BOARD_PLAYER_CARD_INITIAL_POSITION[slot.seatCount]?.[slot.cardCount]?.[getSeatKey(slot)]?.[
    slot.cardIndex
  ] ?? NO_OFFSET

/** Returns the offset from a card's resting position to the point where the player's cards meet and turn face up. */
export function getOffsetToMeetingPoint({ cardCount, cardIndex }: HoleCardSlot): Point {
  const point = StaticKey.BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION[cardCount]?.[cardIndex]
  return point ? { x: point.left, y: point.top } : NO_OFFSET
}

/** Returns the offset from a card's resting position to the position above the seat where it is revealed. */
export const getOffsetToRevealPosition = ({ seatCount, cardCount, seatIndex, cardIndex }: HoleCardSlot) =>
  StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[seatCount]?.[cardCount]?.[seatIndex]?.[cardIndex] ?? NO_OFFSET

/** Returns the rotation of a face-down card. The cards form a fan in which the last card is upright. */
export const getEndDegrees = ({ cardCount, cardIndex }: Pick<HoleCardSlot, 'cardCount' | 'cardIndex'>) =>
  `${-(cardCount - 1 - cardIndex) * getBoardSize().width * 0.00838223}deg`
