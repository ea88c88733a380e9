import type { Animated, ViewStyle } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import { interpolateOverTime } from '#shared/views/useTimeline'
import {
  getOffsetToDealer,
  getEndDegrees,
  type HoleCardSlot,
  NO_OFFSET,
  getOffsetToMeetingPoint,
  getOffsetToRevealPosition,
} from './cardPositions'

/** Duration of each animation step, and delay between the cards of a hand, in milliseconds. */
const STEP_MS = 100
const BETWEEN_CARDS_MS = 50

type HandAnimation = {
  /** Returns the duration in milliseconds for a hand with this number of cards. */
  getDuration: (cardCount: number) => number
  getCardStyle: (time: Animated.Value, slot: HoleCardSlot, isFolded: boolean) => Animated.WithAnimatedObject<ViewStyle>
}

/** Animates between two values during the step that begins at `start` milliseconds. */
const animateStep = <Value extends number | string>(time: Animated.Value, start: number, from: Value, to: Value) =>
  interpolateOverTime(time, [
    [start, from],
    [start + STEP_MS, to],
  ])

const animateMove = (time: Animated.Value, start: number, from: Point, to: Point) => [
  { translateX: animateStep(time, start, from.x, to.x) },
  { translateY: animateStep(time, start, from.y, to.y) },
]

/** Returns when a card leaves the dealer and when all cards have arrived, in milliseconds. Cards leave one by one. */
const getFlightTimes = ({ cardCount, cardIndex }: HoleCardSlot) => ({
  start: cardIndex * BETWEEN_CARDS_MS,
  allArrivedAt: cardCount * BETWEEN_CARDS_MS + STEP_MS,
})

const fadeIn = (time: Animated.Value, start: number) =>
  interpolateOverTime(time, [
    [start + STEP_MS / 10, 0],
    [start + STEP_MS, 1],
  ])

/** Deals an opponent's cards: they fly from the dealer to the seat and open like a fan. */
const MoveRotatePlayerCard: HandAnimation = {
  getDuration: (cardCount) => cardCount * BETWEEN_CARDS_MS + 2 * STEP_MS,
  getCardStyle(time, slot) {
    const { start, allArrivedAt } = getFlightTimes(slot)
    return {
      opacity: fadeIn(time, start),
      transform: [
        ...animateMove(time, start, getOffsetToDealer(slot), NO_OFFSET),
        { rotate: animateStep(time, allArrivedAt, '0deg', getEndDegrees(slot)) },
      ],
    }
  },
}

/** Deals the signed-in player's cards: they fly to one point and shrink. `SpreadPlayerCard` then turns them face up. */
const MoveRotateScalePlayerCard: HandAnimation = {
  getDuration: (cardCount) => cardCount * BETWEEN_CARDS_MS + 3 * STEP_MS,
  getCardStyle(time, slot) {
    const { start, allArrivedAt } = getFlightTimes(slot)
    return {
      opacity: fadeIn(time, start),
      transform: [
        ...animateMove(time, start, getOffsetToDealer(slot), getOffsetToMeetingPoint(slot)),
        { rotate: animateStep(time, allArrivedAt + STEP_MS, '0deg', getEndDegrees(slot)) },
        { scale: animateStep(time, allArrivedAt, 0.43, 0.1) },
      ],
    }
  },
}

/** Spreads the signed-in player's cards face up from the point where they met to their resting positions. */
const SpreadPlayerCard: HandAnimation = {
  getDuration: () => STEP_MS,
  getCardStyle: (time, slot) => ({
    opacity: animateStep(time, 0, 0, 1),
    transform: [
      ...animateMove(time, 0, getOffsetToMeetingPoint(slot), NO_OFFSET),
      { scale: animateStep(time, 0, 0.1, 1) },
    ],
  }),
}

/** Reveals the cards at the showdown, while they move to their position above the seat. */
const MoveScalePlayerCard: HandAnimation = {
  getDuration: () => STEP_MS,
  getCardStyle(time, slot, isFolded) {
    const scale = interpolateOverTime(time, [
      [0, isFolded ? 0 : 0.4],
      [STEP_MS / 2, isFolded ? 0.5 : 0],
      [STEP_MS, 1],
    ])
    return {
      opacity: animateStep(time, 0, 0, 1),
      transform: [...animateMove(time, 0, NO_OFFSET, getOffsetToRevealPosition(slot)), { scale }],
    }
  },
}

/** Shrinks folded cards until they disappear. */
const ScaleRotatePlayerCard: HandAnimation = {
  getDuration: () => STEP_MS,
  getCardStyle: (time, slot) => ({
    transform: [{ scale: animateStep(time, 0, 1, 0) }, { rotate: getEndDegrees(slot) }],
  }),
}

export const handMotions = {
  deal: (isOwn: boolean) => (isOwn ? MoveRotateScalePlayerCard : MoveRotatePlayerCard),
  turnUp: () => SpreadPlayerCard,
  reveal: () => MoveScalePlayerCard,
  muck: () => ScaleRotatePlayerCard,
}
