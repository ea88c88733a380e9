import type { Animated, ViewStyle } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import { overTime } from '#shared/views/useTimeline'
import { dealerHand, getEndDegrees, type HandPlace, HERE, meetingPoint, showPlace } from './cardPlaces'

/** Milliseconds of each step, and between the cards of one hand. */
const STEP = 100
const BETWEEN_CARDS = 50

type Motion = {
  /** Milliseconds for a hand of so many cards. */
  length: (cards: number) => number
  of: (time: Animated.Value, place: HandPlace, isFolded: boolean) => Animated.WithAnimatedObject<ViewStyle>
}

/** From one value to the other within the step that begins at `start`. */
const step = <Value extends number | string>(time: Animated.Value, start: number, from: Value, to: Value) =>
  overTime(time, [
    [start, from],
    [start + STEP, to],
  ])

const move = (time: Animated.Value, start: number, from: Point, to: Point) => [
  { translateX: step(time, start, from.x, to.x) },
  { translateY: step(time, start, from.y, to.y) },
]

/** The cards leave one after the other and wait for the last one before they turn. */
const flightOf = ({ cards, card }: HandPlace) => ({
  start: card * BETWEEN_CARDS,
  allThere: cards * BETWEEN_CARDS + STEP,
})

const fadeIn = (time: Animated.Value, start: number) =>
  overTime(time, [
    [start + STEP / 10, 0],
    [start + STEP, 1],
  ])

/** Another player's cards fly from the dealer to their seat and open like a fan. */
const MoveRotatePlayerCard: Motion = {
  length: (cards) => cards * BETWEEN_CARDS + 2 * STEP,
  of(time, place) {
    const { start, allThere } = flightOf(place)
    return {
      opacity: fadeIn(time, start),
      transform: [
        ...move(time, start, dealerHand(place), HERE),
        { rotate: step(time, allThere, '0deg', getEndDegrees(place)) },
      ],
    }
  },
}

/** The own cards fly together, small and face down, shrink to a point and turn there. */
const MoveRotateScalePlayerCard: Motion = {
  length: (cards) => cards * BETWEEN_CARDS + 3 * STEP,
  of(time, place) {
    const { start, allThere } = flightOf(place)
    return {
      opacity: fadeIn(time, start),
      transform: [
        ...move(time, start, dealerHand(place), meetingPoint(place)),
        { rotate: step(time, allThere + STEP, '0deg', getEndDegrees(place)) },
        { scale: step(time, allThere, 0.43, 0.1) },
      ],
    }
  },
}

/** From that point they spread to their places, face up. */
const spread: Motion = {
  length: () => STEP,
  of: (time, place) => ({
    opacity: step(time, 0, 0, 1),
    transform: [...move(time, 0, meetingPoint(place), HERE), { scale: step(time, 0, 0.1, 1) }],
  }),
}

/** Turned up at the showdown: to the place above the seat, where they stay. */
const MoveScalePlayerCard: Motion = {
  length: () => STEP,
  of(time, place, isFolded) {
    const scale = overTime(time, [
      [0, isFolded ? 0 : 0.4],
      [STEP / 2, isFolded ? 0.5 : 0],
      [STEP, 1],
    ])
    return { opacity: step(time, 0, 0, 1), transform: [...move(time, 0, HERE, showPlace(place)), { scale }] }
  },
}

/** Given up. */
const ScaleRotatePlayerCard: Motion = {
  length: () => STEP,
  of: (time, place) => ({ transform: [{ scale: step(time, 0, 1, 0) }, { rotate: getEndDegrees(place) }] }),
}

export const handMotions = {
  deal: (isOwn: boolean) => (isOwn ? MoveRotateScalePlayerCard : MoveRotatePlayerCard),
  turnUp: () => spread,
  reveal: () => MoveScalePlayerCard,
  muck: () => ScaleRotatePlayerCard,
}
