import type { Animated, ViewStyle } from 'react-native'
import { overTime } from '#shared/views/useTimeline'
import { dealerHand, getEndDegrees, type HandPlace, meetingPoint, showPlace } from './cardPlaces'

/** Milliseconds of each step, and between the cards of one hand. */
const STEP = 100
const BETWEEN_CARDS = 50

type Motion = {
  /** Milliseconds for a hand of so many cards. */
  length: (cards: number) => number
  of: (time: Animated.Value, place: HandPlace, isFolded: boolean) => Animated.WithAnimatedObject<ViewStyle>
}

/** The cards leave one after the other and wait for the last one before they turn. */
const flightOf = ({ cards, card }: HandPlace) => {
  const start = card * BETWEEN_CARDS
  return { start, end: start + STEP, allThere: cards * BETWEEN_CARDS + STEP }
}

const fadeIn = (time: Animated.Value, start: number) =>
  overTime(time, [
    [start + STEP / 10, 0],
    [start + STEP, 1],
  ])

/** Another player's cards fly from the dealer to their seat and open like a fan. */
const MoveRotatePlayerCard: Motion = {
  length: (cards) => cards * BETWEEN_CARDS + 2 * STEP,
  of(time, place) {
    const { start, end, allThere } = flightOf(place)
    const from = dealerHand(place)
    return {
      opacity: fadeIn(time, start),
      transform: [
        {
          translateX: overTime(time, [
            [start, from.x],
            [end, 0],
          ]),
        },
        {
          translateY: overTime(time, [
            [start, from.y],
            [end, 0],
          ]),
        },
        {
          rotate: overTime(time, [
            [allThere, '0deg'],
            [allThere + STEP, getEndDegrees(place)],
          ]),
        },
      ],
    }
  },
}

/** The own cards fly together, small and face down, shrink to a point and turn there. */
const MoveRotateScalePlayerCard: Motion = {
  length: (cards) => cards * BETWEEN_CARDS + 3 * STEP,
  of(time, place) {
    const { start, end, allThere } = flightOf(place)
    const from = dealerHand(place)
    const to = meetingPoint(place)
    return {
      opacity: fadeIn(time, start),
      transform: [
        {
          translateX: overTime(time, [
            [start, from.x],
            [end, to.x],
          ]),
        },
        {
          translateY: overTime(time, [
            [start, from.y],
            [end, to.y],
          ]),
        },
        {
          rotate: overTime(time, [
            [allThere + STEP, '0deg'],
            [allThere + 2 * STEP, getEndDegrees(place)],
          ]),
        },
        {
          scale: overTime(time, [
            [allThere, 0.43],
            [allThere + STEP, 0.1],
          ]),
        },
      ],
    }
  },
}

/** From that point they spread to their places, face up. */
const spread: Motion = {
  length: () => STEP,
  of(time, place) {
    const { x, y } = meetingPoint(place)
    return {
      opacity: overTime(time, [
        [0, 0],
        [STEP, 1],
      ]),
      transform: [
        {
          translateX: overTime(time, [
            [0, x],
            [STEP, 0],
          ]),
        },
        {
          translateY: overTime(time, [
            [0, y],
            [STEP, 0],
          ]),
        },
        {
          scale: overTime(time, [
            [0, 0.1],
            [STEP, 1],
          ]),
        },
      ],
    }
  },
}

/** Turned up at the showdown: to the place above the seat, where they stay. */
const MoveScalePlayerCard: Motion = {
  length: () => STEP,
  of(time, place, isFolded) {
    const { x, y } = showPlace(place)
    return {
      opacity: overTime(time, [
        [0, 0],
        [STEP, 1],
      ]),
      transform: [
        {
          translateX: overTime(time, [
            [0, 0],
            [STEP, x],
          ]),
        },
        {
          translateY: overTime(time, [
            [0, 0],
            [STEP, y],
          ]),
        },
        {
          scale: overTime(time, [
            [0, isFolded ? 0 : 0.4],
            [STEP / 2, isFolded ? 0.5 : 0],
            [STEP, 1],
          ]),
        },
      ],
    }
  },
}

/** Given up. */
const ScaleRotatePlayerCard: Motion = {
  length: () => STEP,
  of: (time, place) => ({
    transform: [
      {
        scale: overTime(time, [
          [0, 1],
          [STEP, 0],
        ]),
      },
      { rotate: getEndDegrees(place) },
    ],
  }),
}

export const handMotions = {
  deal: (isOwn: boolean) => (isOwn ? MoveRotateScalePlayerCard : MoveRotatePlayerCard),
  turnUp: () => spread,
  reveal: () => MoveScalePlayerCard,
  muck: () => ScaleRotatePlayerCard,
}
