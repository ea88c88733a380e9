/*
 * Builds four animations of thrown objects at the moment they land: a mug, a rose, a water balloon
 * and a clover. Each exported function draws on a square of 200 units and hands its parts to
 * createThrownAnimation, which fits them into the canvas with a margin. Angles run through
 * getAnglesAround and getOffset, on which the stars, the puddle and the spray rest. Nothing is
 * random, so a call with the same drawings gives the same animation.
 */
import { circle, fill, path } from './draw'
import { clover, mug, rose, waterBalloon } from './emojis'
import { getCycleStarts } from './emojiAnimations'
import { createAnimation, part, type Part } from './lottie'
import type { Point } from './svgShapes'

const CANVAS = 512
const OBJECT_SHARE = 0.74

/** Creates the animation that plays when a thrown object has landed. In flight, the app shows the first frame. */
function createThrownAnimation(name: string, rate: number, frames: number, ...parts: Part[]) {
  // The margin is 512 * 0.26 / 2 = 66.56 on each side and the scale 2.56 * 0.74 = 1.8944. The
  // square of 200 becomes 378.88 wide, and with both margins that is 512 again.
  const margin = (CANVAS * (1 - OBJECT_SHARE)) / 2
  const stage = part('', { pivot: [0, 0], shift: [margin, margin], size: (CANVAS / 200) * OBJECT_SHARE }, ...parts)
  return createAnimation({ name, rate, frames, width: CANVAS, parts: [stage] })
}

/**
 * The last angle stays one step short of the full circle, so no direction comes twice: 5 from 36
 * gives 36, 108, 180, 252 and 324.
 */
const getAnglesAround = (count: number, firstAngle = 0) =>
  Array.from({ length: count }, (_, index) => firstAngle + (index * 360) / count)
/**
 * Zero degrees points up and angles grow clockwise. The cosine is negated because y grows
 * downwards, so 90 degrees at distance 100 gives [100, 0]. Results are rounded to whole units,
 * which keeps the paths short.
 */
const getOffset = (angle: number, distance: number): [number, number] => {
  const radians = (angle * Math.PI) / 180
  return [Math.round(Math.sin(radians) * distance), Math.round(-Math.cos(radians) * distance)]
}

const drawStar = (x: number, y: number, tipCount: number, outerRadius: number, innerRadius: number, colour: string) => {
  // Twice as many corners as tips, alternating between the two radii. The even ones are tips, so
  // the first tip points straight up.
  const corners = getAnglesAround(tipCount * 2).map((angle, index) =>
    getOffset(angle, index % 2 ? innerRadius : outerRadius),
  )
  return path(`M${corners.map(([right, down]) => `${x + right} ${y + down}`).join('L')}Z`, fill(colour))
}

/** Draws a puddle with round arms of different lengths. */
function drawPuddle(x: number, y: number, radius: number, arms: readonly number[], colour: string) {
  // Each arm gives two corners, its tip and the valley halfway to the next arm. With 7 arms and
  // radius 62, the first tip lies at 14 degrees and 62 * 1.42 = 88 units out, its valley at about
  // 39.7 degrees and 54.6 units. The list must not be empty, or the path has no starting point.
  const corners = arms.flatMap((length, index) => {
    const angle = (index * 360) / arms.length + 14
    const valley = angle + 180 / arms.length
    return [
      { angle, far: radius * length, reach: radius * 0.27 },
      { angle: valley, far: radius * 0.88, reach: radius * 0.16 },
    ]
  })
  // Side 0 is the corner itself, 1 and -1 are the curve handles after and before it. Both lie at
  // right angles to the arm, on one line through the corner, which keeps the outline round there.
  const getPoint = ({ angle, far, reach }: (typeof corners)[number], side: number) => {
    const [right, down] = getOffset(angle, far)
    const [along, aside] = getOffset(angle + 90, reach * side)
    return `${x + right + along} ${y + down + aside}`
  }
  const line = corners.map((corner, index) => {
    // The modulo leads the last corner back to the first, which closes the outline. The index
    // stays inside the list, so the fallback only satisfies the type.
    const next = corners[(index + 1) % corners.length] ?? corner
    return `${index ? '' : `M${getPoint(corner, 0)}`}C${getPoint(corner, 1)} ${getPoint(next, -1)} ${getPoint(next, 0)}`
  })
  return path(`${line.join('')}Z`, fill(colour))
}

/** Creates drops that fly apart from one point and then fall. */
const createSpray = (x: number, y: number, colour: string, start: number, length: number, distance: number) =>
  getAnglesAround(7, 20).map((angle, index) => {
    // Drops with an even index are larger and fly only 0.78 of the distance, so the spray does not
    // form a neat ring.
    const [right, down] = getOffset(angle, distance * (index % 2 ? 1 : 0.78))
    return part(circle(x, y, index % 2 ? 7 : 10, fill(colour)), {
      pivot: [x, y],
      during: [start, start + length],
      shift: [
        [start, [right * 0.3, down * 0.3], 'thrown'],
        [start + length * 0.5, [right, down], 'falling'],
        [start + length, [right * 1.15, down + 46]],
      ],
      opacity: [
        [start + length * 0.6, 1],
        [start + length, 0],
      ],
    })
  })

export const createMugAnimation = () => {
  // At settled the spray ends, the foam is back in shape and the swaying begins. It has to stay
  // above 36, the last fixed moment before it.
  const [settled, rise, frames] = [46, 32, 145]
  // Each pair is an x and a delay. The first start is one rise earlier, so a delay of 4 begins at
  // -28 and that bubble is already on its way in the first frame.
  const bubbles = [
    [58, 4],
    [84, 14],
    [108, 0],
    [74, 22],
    [124, 18],
    [96, 27],
  ].flatMap(([x = 0, delay = 0]) =>
    getCycleStarts(rise, delay - rise, frames).map((start) =>
      part(circle(x, 160, 5, fill('#FFF8EC')), {
        pivot: [x, 160],
        during: [start, start + rise],
        shift: [
          [start, [0, 0], 'falling'],
          [start + rise, [0, -74]],
        ],
        size: [
          [start, 0.3],
          [start + 20, 1],
        ],
      }),
    ),
  )
  const sways = getCycleStarts(rise, settled, frames).flatMap(
    (start) =>
      [
        [start, 0],
        [start + rise / 2, 4],
      ] as const,
  )
  return createThrownAnimation(
    'l',
    50,
    frames,
    ...createSpray(92, 40, '#FFF8EC', 20, settled - 20, 74),
    part(
      '',
      {
        pivot: [92, 178],
        turn: [[0, 0], [12, 16, 'falling'], [20, -14, 'thrown'], [34, 6], ...sways],
        shift: [
          [0, [0, 0]],
          [12, [16, 6], 'falling'],
          [20, [-10, -8]],
          [36, [0, 0]],
        ],
      },
      part(mug.handle),
      part(mug.beer),
      ...bubbles,
      part(mug.foam, {
        pivot: [92, 76],
        size: [
          [0, 1, 'thrown'],
          [6, [1.06, 0.84]],
          [14, 1],
          [20, 1, 'thrown'],
          [26, [0.94, 1.24]],
          [36, [1.05, 0.92]],
          [settled, 1],
        ],
      }),
    ),
  )
}

export const createRoseAnimation = () => {
  // The offsets are five frames apart, so five of them from frame 9 end at 29, before the petal
  // has faded out at 30. Petals right of the middle turn clockwise, the others the opposite way.
  const createPetal = (x: number, start: number, offsets: readonly Point[]) =>
    part(path(`M${x} 70C${x + 14} 66 ${x + 22} 76 ${x + 18} 88C${x + 6} 92 ${x - 4} 82 ${x} 70Z`, fill('#F0566D')), {
      pivot: [x + 9, 79],
      during: [start, 31],
      shift: offsets.map((offset, index) => [start + index * 5, offset, 'even'] as const),
      turn: [
        [start, 0],
        [30, x > 100 ? 150 : -150],
      ],
      opacity: [
        [start, 1],
        [26, 1],
        [30, 0],
      ],
    })
  return createThrownAnimation(
    'l',
    21,
    32,
    part(
      rose.stem,
      {
        pivot: [96, 188],
        turn: [
          [0, 0],
          [5, -9],
          [12, 9],
          [19, -5],
          [26, 2],
          [30, 0],
        ],
      },
      part(rose.blossom, {
        pivot: [100, 116],
        size: [
          [0, 1],
          [4, [0.82, 0.9], 'thrown'],
          [9, [1.22, 1.12]],
          [14, 1.06],
          [27, 1],
        ],
      }),
    ),
    createPetal(34, 9, [
      [0, 0],
      [-18, 16],
      [-6, 46],
      [-24, 76],
      [-16, 100],
    ]),
    createPetal(146, 11, [
      [0, 0],
      [16, 18],
      [4, 46],
      [20, 78],
    ]),
  )
}

export const createBalloonAnimation = () => {
  // The balloon is shown up to this frame, and puddle, drops and shreds begin with it. It has to
  // stay above 6, because the balloon's own moments come before it.
  const breaks = 9
  return createThrownAnimation(
    'l',
    25,
    42,
    part(drawPuddle(100, 96, 62, [1.42, 1.1, 1.3, 1.5, 1.1, 1.35, 1.05], '#58B4F0'), {
      pivot: [100, 96],
      during: [breaks, 41],
      size: [
        [breaks, 0.5, 'thrown'],
        [breaks + 4, 1.15],
        [breaks + 8, 1],
        [40, [0.96, 1.16]],
      ],
      shift: [
        [breaks + 6, [0, 0], 'falling'],
        [40, [0, 50]],
      ],
      opacity: [
        [breaks + 8, 0.9],
        [38, 0],
      ],
    }),
    ...createSpray(100, 96, '#B4DDFB', breaks, 20, 118),
    ...getAnglesAround(5, 36).map((angle) => {
      // A shred starts at 0.4 of its way and lands 20 lower than its direction says. At 36 degrees
      // the offset is [56, -78], so it goes from [22.4, -31.2] to [56, -58].
      const [right, down] = getOffset(angle, 96)
      return part(path('M92 84C102 78 114 86 110 98C104 108 90 104 88 96Z', fill('#3E93E0')), {
        pivot: [100, 93],
        during: [breaks, breaks + 16],
        shift: [
          [breaks, [right * 0.4, down * 0.4], 'thrown'],
          [breaks + 15, [right, down + 20]],
        ],
        turn: [
          [breaks, angle, 'even'],
          [breaks + 15, angle + 160],
        ],
        opacity: [
          [breaks + 8, 1],
          [breaks + 15, 0],
        ],
      })
    }),
    part(Object.values(waterBalloon).join(''), {
      pivot: [100, 110],
      during: [0, breaks],
      size: [
        [0, 1, 'thrown'],
        [3, [1.24, 0.78]],
        [6, [0.9, 1.12]],
        [breaks, 1.2],
      ],
    }),
  )
}

export const createCloverAnimation = () => {
  // A gleam grows for 8 frames and is back at size 0 one frame before it is taken away. The four
  // start 8 frames apart, and the last ends at 54 + 18 = 72, within the 75.
  const createGleam = (x: number, y: number, start: number) =>
    part(drawStar(x, y, 4, 22, 5, '#FFE9A8'), {
      pivot: [x, y],
      during: [start, start + 18],
      size: [
        [start, 0],
        [start + 8, 1],
        [start + 17, 0],
      ],
      turn: [
        [start, 0],
        [start + 17, 45],
      ],
    })
  // The leaves make one full turn, so they end as they began. They are nested in the stem, whose
  // swings shrink from -12 to 4 degrees and come to rest at 60.
  return createThrownAnimation(
    'l',
    25,
    75,
    part(
      clover.stem,
      {
        pivot: [140, 182],
        turn: [
          [0, 0],
          [7, -12],
          [18, 9],
          [30, -6],
          [44, 4],
          [60, 0],
        ],
      },
      part(clover.leaves, {
        pivot: [100, 90],
        turn: [
          [8, 0],
          [42, 360],
        ],
        size: [
          [0, 1],
          [8, 0.84, 'thrown'],
          [24, 1.16],
          [44, 1],
        ],
      }),
    ),
    createGleam(38, 30, 30),
    createGleam(168, 44, 38),
    createGleam(52, 140, 46),
    createGleam(150, 8, 54),
  )
}
