import { placeAt as placed, circle, fill, path } from './draw'
import { angry, asleep, astonished, king, pokerFace } from './emojis'
import { createAnimation, part, type Part } from './lottie'
import type { Point } from './svgShapes'

/** Share of the canvas that the face takes up. The rest is for objects that rise from the face or fly around it. */
const FACE_SHARE = 0.7
const CANVAS = 512

/** Creates the animation of an emoji, which pops up at the player's seat and disappears at the end. */
function createEmojiAnimation(name: string, rate: number, frames: number, ...parts: Part[]) {
  const scale = (CANVAS / 200) * FACE_SHARE
  const up = Math.round(rate * 0.13)
  const entrance = part('', {
    pivot: [100, 120],
    size: [
      [0, 0.3, 'thrown'],
      [up, 1.1],
      [Math.round(up * 1.8), 1],
      [frames - up - 2, 1],
      [frames - 2, 0],
    ],
  })
  entrance.parts = parts
  const margin = (CANVAS * (1 - FACE_SHARE)) / 2
  const stage = part('', { pivot: [0, 0], shift: [margin, margin - 20], size: scale }, entrance)
  return createAnimation({ name, rate, frames, width: CANVAS, parts: [stage] })
}

/** Creates a four-pointed star that flashes for a moment. */
const createGleam = (x: number, y: number, colour: string, start: number, length: number) =>
  part(placed(x, y, 1, path('M0 -16Q2 -2 16 0Q2 2 0 16Q-2 2 -16 0Q-2 -2 0 -16Z', fill(colour))), {
    pivot: [x, y],
    during: [start, start + length],
    size: [
      [start, 0],
      [start + length * 0.45, 1.1],
      [start + length - 1, 0],
    ],
    turn: [
      [start, 0],
      [start + length - 1, 45],
    ],
  })

/**
 * Returns the start frames of a repeated motion. All repeats have the same length, so their images are equal and are
 * stored only once.
 */
export const getCycleStarts = (length: number, from: number, until: number) =>
  Array.from({ length: Math.ceil((until - from) / length) }, (_, index) => from + index * length)

const createRisingPart = (drawing: string, pivot: Point, start: number, end: number, [right, up]: Point) =>
  part(drawing, {
    pivot,
    during: [start, end],
    shift: [
      [start, [0, 0], 'thrown'],
      [end, [right, -up]],
    ],
    size: [
      [start, 0, 'thrown'],
      [start + (end - start) * 0.4, 1],
      [end, 1.1],
    ],
    opacity: [
      [start, 1],
      [end - (end - start) * 0.4, 1],
      [end, 0],
    ],
  })

export const createAngryAnimation = () => {
  const [from, until, beat] = [38, 110, 24]
  const shake = Array.from(
    { length: (until - from) / 3 },
    (_, index) => [from + index * 3, [[0, 4, 0, -4][index % 4] ?? 0, 0]] as const,
  )
  const cloud =
    circle(88, 44, 13, fill('#CDBFE0')) +
    circle(112, 44, 13, fill('#CDBFE0')) +
    circle(100, 46, 14, fill('#CDBFE0')) +
    circle(86, 38, 12, fill('#F7F3FC')) +
    circle(101, 33, 15, fill('#F7F3FC')) +
    circle(115, 39, 11, fill('#F7F3FC'))
  /** Creates a cloud of steam that rises from the head. */
  const createPuff = (start: number, right: number, up: number) =>
    part(cloud, {
      pivot: [100, 40],
      during: [start, start + 16],
      shift: [
        [start, [right / 2, 14], 'thrown'],
        [start + 16, [right, -up]],
      ],
      size: [
        [start, 0.4, 'thrown'],
        [start + 16, 1.15],
      ],
      opacity: [
        [start, 1],
        [start + 8, 0.9],
        [start + 16, 0],
      ],
    })
  /** Returns keyframes that change from the calm to the furious value and back. */
  const createAngerKeyframes = <T>(calm: T, furious: T) =>
    [
      [14, calm],
      [from, furious],
      [until, furious],
      [until + 24, calm],
    ] as const
  return createEmojiAnimation(
    'l',
    50,
    146,
    ...getCycleStarts(beat, from, until).flatMap((start) => [
      createPuff(start, -30, 34),
      createPuff(start + 4, 32, 30),
      createPuff(start + 8, 0, 40),
    ]),
    part(
      angry.head,
      {
        pivot: [100, 186],
        shift: [...shake, [until, [0, 0]]],
        size: createAngerKeyframes<number | Point>(1, [1.04, 0.95]),
      },
      part(angry.brows, { pivot: [100, 80], shift: createAngerKeyframes<Point>([0, -10], [0, 6]) }),
      part(angry.eyes, { pivot: [100, 100], size: createAngerKeyframes<number | Point>(1, [1, 0.7]) }),
      part(angry.mouth, { pivot: [100, 140], size: createAngerKeyframes<Point>([0.8, 0.5], [1.1, 1.3]) }),
    ),
  )
}

export const createAstonishedAnimation = () =>
  createEmojiAnimation(
    'l',
    50,
    133,
    part(
      astonished.head,
      {
        pivot: [100, 186],
        shift: [
          [20, [0, 0], 'thrown'],
          [28, [0, -20], 'falling'],
          [37, [0, 0]],
        ],
        size: [
          [16, 1],
          [20, [1.07, 0.9]],
          [28, [0.96, 1.06]],
          [37, [1.05, 0.95]],
          [45, 1],
        ],
      },
      part(astonished.eyes, {
        pivot: [100, 88],
        size: [
          [18, [1, 0.5]],
          [28, 1.14],
          [110, 1.14],
          [118, 1],
        ],
      }),
      part(astonished.pupils, {
        pivot: [100, 88],
        shift: [
          [56, [0, 0]],
          [62, [-7, 0]],
          [76, [-7, 0]],
          [84, [7, 0]],
          [98, [7, 0]],
          [104, [0, 0]],
        ],
      }),
      part(astonished.brows, {
        pivot: [100, 50],
        shift: [
          [18, [0, 14]],
          [28, [0, -7]],
          [110, [0, -7]],
          [118, [0, 0]],
        ],
      }),
      part(astonished.mouth, {
        pivot: [100, 142],
        size: [
          [18, [0.7, 0.25]],
          [29, 1.2],
          [40, 1],
        ],
      }),
    ),
  )

export const createAsleepAnimation = () => {
  const [nods, breath, frames] = [28, 40, 126]
  const createBreathKeyframes = (out: number, full: number | Point) =>
    getCycleStarts(breath, nods, frames).flatMap(
      (start) =>
        [
          [start, out],
          [start + breath / 2, full],
        ] as const,
    )
  const createRisingLetters = (drawing: string, pivot: Point, delay: number, offset: Point) =>
    getCycleStarts(breath, nods, frames).map((start) =>
      createRisingPart(drawing, pivot, start + delay, start + breath, offset),
    )
  return createEmojiAnimation(
    'l',
    50,
    frames,
    part(
      asleep.head,
      {
        pivot: [100, 186],
        size: createBreathKeyframes(1, [1.05, 1.04]),
        turn: [
          [8, 0],
          [nods, 9],
        ],
      },
      part(asleep.eyes),
      part(asleep.mouth, { pivot: [100, 138], size: createBreathKeyframes(0.7, 1.25) }),
    ),
    ...createRisingLetters(asleep.smallZ, [162, 37], 0, [6, 22]),
    ...createRisingLetters(asleep.largeZ, [182, 13], 10, [2, 16]),
  )
}

export const createPokerFaceAnimation = () =>
  createEmojiAnimation(
    'l',
    21,
    41,
    part(
      pokerFace.head,
      {},
      part(pokerFace.eyes, {
        pivot: [100, 96],
        shift: [
          [7, [0, 0]],
          [9, [-9, 0]],
          [15, [-9, 0]],
          [18, [9, 0]],
          [24, [9, 0]],
          [26, [0, 0]],
        ],
        size: [
          [28, 1],
          [30, [1, 0.1]],
          [32, 1],
        ],
      }),
      part(pokerFace.brows, {
        pivot: [100, 74],
        shift: [
          [26, [0, 0]],
          [29, [0, -7]],
          [34, [0, -7]],
          [36, [0, 0]],
        ],
      }),
      part(pokerFace.mouth),
    ),
  )

export const createKingAnimation = () => {
  const [crowned, beat, frames] = [44, 30, 151]
  const beats = getCycleStarts(beat, crowned, frames)
  const createGleams = (x: number, y: number, delay: number) =>
    beats.map((start) => createGleam(x, y, '#FFE9A8', start + delay, 18))
  return createEmojiAnimation(
    'l',
    50,
    frames,
    part(
      king.head,
      {
        pivot: [100, 180],
        shift: [
          [30, [0, 0], 'thrown'],
          [34, [0, 8]],
          [crowned, [0, 0]],
        ],
        turn: beats.flatMap(
          (start) =>
            [
              [start, 0],
              [start + beat / 2, -7],
            ] as const,
        ),
      },
      part(king.eyes, {
        pivot: [100, 90],
        shift: [
          [8, [0, 0]],
          [14, [0, -6]],
          [30, [0, -6]],
          [40, [0, 0]],
        ],
      }),
      part(king.mouth, {
        pivot: [100, 122],
        size: [
          [30, [0.7, 0.4]],
          [crowned, 1],
        ],
      }),
      part(king.crown, {
        pivot: [100, 46],
        during: [8, frames],
        shift: [
          [8, [0, -130], 'falling'],
          [30, [0, 3], 'thrown'],
          [36, [0, -10], 'falling'],
          [42, [0, 0]],
        ],
        turn: [
          [8, 22],
          [30, 0],
        ],
      }),
    ),
    ...createGleams(30, 22, 0),
    ...createGleams(174, 34, 6),
    ...createGleams(158, 2, 12),
  )
}
