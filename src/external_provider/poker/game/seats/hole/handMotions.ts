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

/** Interpolates between two values during the step that begins at `start` milliseconds. */
const interpolateStep = <Value extends number | string>(time: Animated.Value, start: number, from: Value, to: Value) =>
  interpolateOverTime(time, [
    [start, from],
    [start + STEP_MS, to],
  ])

const interpolateMove = (time: Animated.Value, start: number, from: Point, to: Point) => [
  { translateX: interpolateStep(time, start, from.x, to.x) },
  { translateY: interpolateStep(time, start, from.y, to.y) },
]

/** Returns when a card leaves the dealer and when all cards have arrived, in milliseconds. Cards leave one by one. */
const getFlightTimes = ({ cardCount, cardIndex }: HoleCardSlot) => ({
  start: cardIndex * BETWEEN_CARDS_MS,
  allArrivedAt: cardCount * BETWEEN_CARDS_MS + STEP_MS,
})

const interpolateFadeIn = (time: Animated.Value, start: number) =>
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
      opacity: interpolateFadeIn(time, start),
      transform: [
        ...interpolateMove(time, start, getOffsetToDealer(slot), NO_OFFSET),
        { rotate: interpolateStep(time, allArrivedAt, '0deg', getEndDegrees(slot)) },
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
      opacity: interpolateFadeIn(time, start),
      transform: [
        ...interpolateMove(time, start, getOffsetToDealer(slot), getOffsetToMeetingPoint(slot)),
        { rotate: interpolateStep(time, allArrivedAt + STEP_MS, '0deg', getEndDegrees(slot)) },
        { scale: interpolateStep(time, allArrivedAt, 0.43, 0.1) },
      ],
    }
  },
}

/** Spreads the signed-in player's cards face up from the point where they met to their resting positions. */
const SpreadPlayerCard: HandAnimation = {
  getDuration: () => STEP_MS,
  getCardStyle: (time, slot) => ({
    opacity: interpolateStep(time, 0, 0, 1),
    transform: [
      ...interpolateMove(time, 0, getOffsetToMeetingPoint(slot), NO_OFFSET),
      { scale: interpolateStep(time, 0, 0.1, 1) },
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
      opacity: interpolateStep(time, 0, 0, 1),
      transform: [...interpolateMove(time, 0, NO_OFFSET, getOffsetToRevealPosition(slot)), { scale }],
    }
  },
}

/** Shrinks folded cards until they disappear. */
const ScaleRotatePlayerCard: HandAnimation = {
  getDuration: () => STEP_MS,
  getCardStyle: (time, slot) => ({
    transform: [{ scale: interpolateStep(time, 0, 1, 0) }, { rotate: getEndDegrees(slot) }],
  }),
}

export const handMotions = {
  deal: (isOwn: boolean) => (isOwn ? MoveRotateScalePlayerCard : MoveRotatePlayerCard),
  turnUp: () => SpreadPlayerCard,
  reveal: () => MoveScalePlayerCard,
  muck: () => ScaleRotatePlayerCard,
}
