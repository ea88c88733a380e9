/*
 * Builds the films of eight thrown objects that splash, bounce, bathe or burst where they land.
 * Each exported function sets out its parts on a square of 200 units with frame numbers counted
 * from the landing, and thrown scales them into the shared canvas. The helpers in between make the
 * stars, puddles, drops and rising shapes. Since the first frame is also the picture in flight,
 * effects that belong to the landing begin later than frame 0.
 */
import { at as placed, disc, fill, path, suit } from './draw'
import { boxingGlove, clover, kiss, mug, rose, rubberDuck, tomato, waterBalloon } from './emojis'
import { every } from './emojiFilms'
import { film, part, type Part } from './lottie'
import type { Point } from './svgShapes'

const CANVAS = 512
const SHARE = 0.74

/** A thrown object plays where it has landed. While it flies, the player stands on the first frame. */
function thrown(name: string, rate: number, frames: number, ...parts: Part[]) {
  // The margin is more than empty space: divided by the scale, 66.56 / 1.8944, it leaves about 35
  // units around the square. Splashes and hearts may therefore go from -35 to 235 before the
  // canvas cuts them off.
  const margin = (CANVAS * (1 - SHARE)) / 2
  const stage = part('', { pivot: [0, 0], shift: [margin, margin], size: (CANVAS / 200) * SHARE }, ...parts)
  return film({ name, rate, frames, width: CANVAS, parts: [stage] })
}

/**
 * Steps are equal and start at first; a count of 7 from 20 has about 51.4 degrees between
 * neighbours.
 */
const around = (count: number, first = 0) => Array.from({ length: count }, (_, index) => first + (index * 360) / count)
/**
 * Measured clockwise from the top, as on a clock, so 180 degrees at distance 50 gives [0, 50],
 * straight down on the screen.
 */
const towards = (angle: number, distance: number): [number, number] => {
  const radians = (angle * Math.PI) / 180
  return [Math.round(Math.sin(radians) * distance), Math.round(-Math.cos(radians) * distance)]
}

/**
 * The notches lie halfway between the tips: with 8 tips there are 16 corners, one every 22.5
 * degrees. long has to be the larger radius, or the tip at the top becomes a notch.
 */
const star = (x: number, y: number, tips: number, long: number, short: number, colour: string) => {
  const corners = around(tips * 2).map((angle, index) => towards(angle, index % 2 ? short : long))
  return path(`M${corners.map(([right, down]) => `${x + right} ${y + down}`).join('L')}Z`, fill(colour))
}

/** A puddle with round arms of many lengths. */
function puddle(x: number, y: number, radius: number, arms: readonly number[], colour: string) {
  // An arm's length is a factor of the radius, while valleys stay at 0.88 of it. For radius 66 and
  // a first arm of 1.32, the tip lies 87 units out and the valley 58. The larger reach at the tips
  // makes them broad and round, the smaller one keeps the valleys narrow.
  const corners = arms.flatMap((length, index) => {
    const angle = (index * 360) / arms.length + 14
    const valley = angle + 180 / arms.length
    return [
      { angle, far: radius * length, reach: radius * 0.27 },
      { angle: valley, far: radius * 0.88, reach: radius * 0.16 },
    ]
  })
  // A positive side goes clockwise from the corner and a negative one back, so a curve leaves one
  // corner with 1 and arrives at the next with -1.
  const pointOf = ({ angle, far, reach }: (typeof corners)[number], side: number) => {
    const [right, down] = towards(angle, far)
    const [along, aside] = towards(angle + 90, reach * side)
    return `${x + right + along} ${y + down + aside}`
  }
  const line = corners.map((corner, index) => {
    const next = corners[(index + 1) % corners.length] ?? corner
    // Only the first piece moves the pen; each later curve goes on from the point where the one
    // before it ended.
    return `${index ? '' : `M${pointOf(corner, 0)}`}C${pointOf(corner, 1)} ${pointOf(next, -1)} ${pointOf(next, 0)}`
  })
  return path(`${line.join('')}Z`, fill(colour))
}

/** Drops that fly apart from one point and fall. */
const spray = (x: number, y: number, colour: string, start: number, length: number, distance: number) =>
  around(7, 20).map((angle, index) => {
    // The drop starts at 0.3 of its way, reaches its full offset at half of the length and then
    // sinks to 46 below it. In the tomato's splash of 46 frames from frame 7, the turning point is
    // frame 30 and the fading begins at 34.6.
    const [right, down] = towards(angle, distance * (index % 2 ? 1 : 0.78))
    return part(disc(x, y, index % 2 ? 7 : 10, fill(colour)), {
      pivot: [x, y],
      during: [start, start + length],
      shift: [
        [start, [right * 0.3, down * 0.3], 'thrown'], [start + length * 0.5, [right, down], 'falling'],
        [start + length, [right * 1.15, down + 46]],
      ],
      show: [[start + length * 0.6, 1], [start + length, 0]],
    })
  })

export const tomatoSplashes = () => {
  const arms = [1.32, 1, 1.5, 1.06, 1.2, 1.62, 0.98, 1.4, 1.05]
  // Spread into the puddle, its lighter middle and the seeds, so all of them appear at frame 7 and
  // fade together from 140 to 170. A change here reaches all three.
  const stain = { during: [7, 172] as const, show: [[140, 1], [170, 0]] as const }
  // The whole tomato is squashed on its base until frame 8, while the stain and the loose leaves
  // begin at 7, so there is no empty frame between them. The leaves are part of the whole tomato
  // too and fly off as a separate drawing afterwards.
  return thrown(
    '0',
    60,
    180,
    part(
      puddle(100, 104, 66, arms, '#E2402F'),
      {
        ...stain,
        pivot: [100, 104],
        size: [[7, 0.5, 'thrown'], [16, 1.14], [24, 1], [60, 1], [170, [1.02, 1.1]]],
        shift: [[50, [0, 0]], [170, [0, 14]]],
      },
      part(puddle(100, 104, 42, [1.08, 0.94, 1.12, 1, 1.06], '#F2705C'), { ...stain, pivot: [100, 104] }),
      ...[[78, 96], [112, 88], [96, 122], [126, 116], [74, 120]].map(([x = 0, y = 0]) =>
        part(`<ellipse cx="${x}" cy="${y}" rx="4" ry="6" fill="#FFD98A"/>`, { ...stain, pivot: [x, y] }),
      ),
    ),
    part(tomato.leaves, {
      pivot: [100, 45],
      during: [7, 100],
      shift: [[7, [0, 10], 'thrown'], [30, [14, -38], 'falling'], [78, [34, 118]]],
      turn: [[7, 0, 'even'], [78, 200]],
      show: [[58, 1], [78, 0]],
    }),
    ...spray(100, 104, '#E2402F', 7, 46, 116),
    part(Object.values(tomato).join(''), {
      pivot: [100, 186],
      during: [0, 8],
      size: [[0, 1, 'thrown'], [8, [1.35, 0.62]]],
    }),
  )
}

/**
 * Lets a drawing rise along the places in way, spread evenly between start and end: four places
 * from 36 to 92 fall on frames 36, 55, 73 and 92. way needs at least two places, as one would
 * divide by zero. The shape is full size after 35 percent of its time, fades from 65 percent, and
 * is gone one frame before the end.
 */
const floating = (
  drawing: string,
  pivot: Point,
  start: number,
  end: number,
  way: readonly Point[],
) =>
  part(drawing, {
    pivot,
    during: [start, end],
    shift: way.map((place, step) => [Math.round(start + ((end - start) * step) / (way.length - 1)), place, 'even']),
    size: [[start, 0, 'thrown'], [start + (end - start) * 0.35, 1], [end, 0.8]],
    show: [[start + (end - start) * 0.65, 1], [end - 1, 0]],
  })

export const kisses = () => {
  // Half of the scaled drawing, size * 50, is taken off both coordinates so that the heart's
  // middle lies on [x, 30]. At 0.42 and x 76 it is placed at [55, 9]. The pivot given to floating
  // has to be that same middle, or the heart drifts sideways while it grows.
  const heart = (x: number, size: number) => placed(x - size * 50, 30 - size * 50, size, suit('heart', '#FF6F86'))
  // The lips purse at 30 and 68 and spring open by 42 and 78. The hearts start at 36, 48 and 72,
  // around these two kisses, so they have to move along with the lips.
  return thrown(
    'C',
    60,
    123,
    part(kiss.lips, {
      pivot: [100, 100],
      size: [
        [0, 1], [14, [1.08, 0.94]], [30, [0.7, 0.86], 'thrown'], [42, [1.16, 1.12]], [54, 1],
        [68, [0.78, 0.88], 'thrown'], [78, [1.1, 1.08]], [90, 1],
      ],
      turn: [[14, 0], [30, -7], [54, 0], [68, 6], [90, 0]],
    }),
    floating(heart(76, 0.42), [76, 30], 36, 92, [[0, 30], [-20, 4], [-8, -24], [-24, -50]]),
    floating(heart(126, 0.54), [126, 30], 48, 108, [[0, 30], [18, 2], [4, -26], [18, -54]]),
    floating(heart(100, 0.34), [100, 30], 72, 120, [[0, 26], [-8, 0], [8, -24], [0, -50]]),
  )
}

export const duckBathes = () => {
  // Pairs of frame and angle. The swings run out to 0 at 168, when the duck's bobbing ends and the
  // wave has faded.
  const rocks = [[0, 0], [20, -9], [44, 8], [70, -8], [96, 7], [122, -5], [146, 3], [168, 0]] as const
  // Bubbles are drawn at height 60, which the pivots below repeat. The light spot sits up and to
  // the left in proportion to the size: for 15 it has radius 3.6 and is moved by 4.5 and 5.25.
  const bubble = (x: number, size: number) =>
    disc(x, 60, size, fill('#BFE3FB', 0.55)) + disc(x - size * 0.3, 60 - size * 0.35, size * 0.24, fill('#fff'))
  const wave = path('M-4 170C12 160 24 160 38 170S66 180 80 170S108 160 122 170S150 180 164 170S192 160 206 170V178C206 196 176 204 100 204S-4 196 -4 178Z', fill('#58B4F0'))
  // The wave begins at frame 2, so the duck is seen without water in flight. Head and wing are
  // nested in the duck and keep rocking with it while they make their own moves, the head from 52
  // to 106 and the wing from 96 to 122.
  return thrown(
    'C',
    60,
    180,
    part(
      '',
      {
        pivot: [100, 176],
        turn: rocks,
        shift: [
          [0, [0, 0], 'thrown'], [9, [0, 16]], [30, [0, 2]], [60, [0, 9]], [95, [0, 3]], [130, [0, 8]], [168, [0, 0]],
        ],
      },
      part(rubberDuck.body),
      part(
        rubberDuck.head,
        {
          pivot: [116, 106],
          turn: [[52, 0], [60, -12], [68, 2], [76, -12], [86, 0]],
          shift: [[90, [0, 0]], [98, [0, 4]], [106, [0, 0]]],
        },
      ),
      part(rubberDuck.wing, { pivot: [74, 138], turn: [[96, 0], [102, -16], [108, 0], [114, -16], [122, 0]] }),
    ),
    part(wave, {
      pivot: [100, 176],
      during: [2, 170],
      shift: [
        [2, [0, 12], 'thrown'], [14, [-8, 0]], [44, [8, 0]], [76, [-8, 0]], [108, [8, 0]], [140, [-6, 0]],
        [168, [0, 10]],
      ],
      size: [[2, [0.3, 0.6], 'thrown'], [14, 1], [148, 1], [168, [0.3, 0.2]]],
      show: [[2, 0], [8, 1], [150, 1], [168, 0]],
    }),
    floating(bubble(40, 15), [40, 60], 24, 92, [[0, 50], [-12, 14], [2, -20], [-10, -54]]),
    floating(bubble(70, 10), [70, 60], 48, 116, [[0, 30], [8, 0], [-8, -30], [4, -64]]),
    floating(bubble(30, 11), [30, 60], 80, 152, [[0, 50], [10, 14], [-6, -20], [8, -54]]),
  )
}

export const gloveHits = () => {
  // A smaller pale star lies on a yellow one with the same middle, so both grow and turn as one.
  // The star is faded out at frame + 21, one frame before it is taken away.
  const hit = (frame: number, x: number, y: number) =>
    part(star(x, y, 8, 56, 26, '#FFC93F') + star(x, y, 8, 32, 15, '#FFF8EC'), {
      pivot: [x, y],
      during: [frame, frame + 22],
      size: [[frame, 0.2, 'thrown'], [frame + 6, 1.1], [frame + 21, 0.7]],
      turn: [[frame, -10], [frame + 21, 12]],
      show: [[frame + 9, 1], [frame + 21, 0]],
    })
  // The hits at 26, 74 and 110 are the frames at which the glove is largest and the fist begins to
  // flatten. Each star lies on the side to which the glove swings: right at 24 degrees, left at
  // -26, and above it for the last, straight blow. Whoever moves a blow has to change the glove,
  // the fist and the star together.
  return thrown(
    'К',
    60,
    161,
    part(
      '',
      {
        pivot: [104, 172],
        turn: [
          [0, 0], [18, -30, 'falling'], [26, 24, 'thrown'], [44, 18], [66, 34, 'falling'], [74, -26, 'thrown'],
          [92, -18], [112, 0, 'falling'], [120, 0], [150, 0],
        ],
        shift: [
          [0, [0, 0]], [18, [-22, 10], 'falling'], [26, [18, -12]], [66, [24, 10], 'falling'], [74, [-16, -12]],
          [100, [0, 16], 'falling'], [110, [0, -14]], [136, [0, 0]],
        ],
        size: [
          [18, 1, 'falling'], [26, 1.16], [44, 1], [66, 1, 'falling'], [74, 1.16], [92, 1], [100, 0.88, 'falling'],
          [110, 1.34, 'thrown'], [136, 1],
        ],
      },
      part(boxingGlove.cuff),
      part(
        boxingGlove.fist,
        {
          pivot: [104, 130],
          size: [
            [26, 1, 'thrown'], [30, [1.08, 0.9]], [40, 1], [74, 1, 'thrown'], [78, [1.08, 0.9]], [88, 1],
            [110, 1, 'thrown'], [114, [1.1, 0.92]], [126, 1],
          ],
        },
      ),
      part(boxingGlove.seam),
    ),
    hit(26, 178, 34),
    hit(74, 26, 34),
    hit(110, 104, 10),
  )
}

export const mugToasts = () => {
  // rise is the time of one bubble and also of one sway, so both repeat in the same rhythm of 32
  // frames.
  const [settled, rise, frames] = [46, 32, 145]
  // The values of late differ, so the six columns do not rise in step. A bubble climbs from 160 to
  // 86, towards the foam, which is listed after the bubbles.
  const bubbles = [[58, 4], [84, 14], [108, 0], [74, 22], [124, 18], [96, 27]].flatMap(([x = 0, late = 0]) =>
    every(rise, late - rise, frames).map((start) =>
      part(disc(x, 160, 5, fill('#FFF8EC')), {
        pivot: [x, 160],
        during: [start, start + rise],
        shift: [[start, [0, 0], 'falling'], [start + rise, [0, -74]]],
        size: [[start, 0.3], [start + 20, 1]],
      }),
    ),
  )
  // Only the start and the middle of a sway are given; the start of the next one brings the mug
  // back to 0. From 46 it leans to 4 degrees at 62 and is upright again at 78.
  const sways = every(rise, settled, frames).flatMap((start) => [[start, 0], [start + rise / 2, 4]] as const)
  // The drops leave at frame 20, just when the mug has swung over to -14 degrees and the foam
  // begins to shoot up. The sways are added after the moment at 34, which keeps the frames of the
  // turn in rising order.
  return thrown(
    'l',
    50,
    frames,
    ...spray(92, 40, '#FFF8EC', 20, settled - 20, 74),
    part(
      '',
      {
        pivot: [92, 178],
        turn: [[0, 0], [12, 16, 'falling'], [20, -14, 'thrown'], [34, 6], ...sways],
        shift: [[0, [0, 0]], [12, [16, 6], 'falling'], [20, [-10, -8]], [36, [0, 0]]],
      },
      part(mug.handle),
      part(mug.beer),
      ...bubbles,
      part(
        mug.foam,
        {
          pivot: [92, 76],
          size: [[0, 1, 'thrown'], [6, [1.06, 0.84]], [14, 1], [20, 1, 'thrown'], [26, [0.94, 1.24]], [36, [1.05, 0.92]], [settled, 1]],
        },
      ),
    ),
  )
}

export const roseBlooms = () => {
  // The pivot [x + 9, 79] is about the middle of the petal, so it tumbles on the spot while way
  // carries it down. The last place has to come by frame 30, when the petal is invisible.
  const petal = (x: number, start: number, way: readonly Point[]) =>
    part(path(`M${x} 70C${x + 14} 66 ${x + 22} 76 ${x + 18} 88C${x + 6} 92 ${x - 4} 82 ${x} 70Z`, fill('#F0566D')), {
      pivot: [x + 9, 79],
      during: [start, 31],
      shift: way.map((place, index) => [start + index * 5, place, 'even'] as const),
      turn: [[start, 0], [30, x > 100 ? 150 : -150]],
      show: [[start, 1], [26, 1], [30, 0]],
    })
  // The blossom swells to its largest at frame 9, the frame in which the first petal comes loose;
  // the second follows at 11. Stem and blossom are back in their first pose at the end.
  return thrown(
    'l',
    21,
    32,
    part(
      rose.stem,
      { pivot: [96, 188], turn: [[0, 0], [5, -9], [12, 9], [19, -5], [26, 2], [30, 0]] },
      part(
        rose.blossom,
        { pivot: [100, 116], size: [[0, 1], [4, [0.82, 0.9], 'thrown'], [9, [1.22, 1.12]], [14, 1.06], [27, 1]] },
      ),
    ),
    petal(34, 9, [[0, 0], [-18, 16], [-6, 46], [-24, 76], [-16, 100]]),
    petal(146, 11, [[0, 0], [16, 18], [4, 46], [20, 78]]),
  )
}

export const balloonBursts = () => {
  // Every part of the burst counts from this frame, but the puddle also has fixed moments at 38
  // and 40. breaks + 8 therefore has to stay below 38.
  const breaks = 9
  return thrown(
    'l',
    25,
    42,
    part(puddle(100, 96, 62, [1.42, 1.1, 1.3, 1.5, 1.1, 1.35, 1.05], '#58B4F0'), {
      pivot: [100, 96],
      during: [breaks, 41],
      size: [[breaks, 0.5, 'thrown'], [breaks + 4, 1.15], [breaks + 8, 1], [40, [0.96, 1.16]]],
      shift: [[breaks + 6, [0, 0], 'falling'], [40, [0, 50]]],
      show: [[breaks + 8, 0.9], [38, 0]],
    }),
    ...spray(100, 96, '#B4DDFB', breaks, 20, 118),
    ...around(5, 36).map((angle) => {
      const [right, down] = towards(angle, 96)
      // The turn starts at the shred's own direction, so five copies of one shape look different
      // from the first frame on, and each then spins by 160 degrees.
      return part(path('M92 84C102 78 114 86 110 98C104 108 90 104 88 96Z', fill('#3E93E0')), {
        pivot: [100, 93],
        during: [breaks, breaks + 16],
        shift: [[breaks, [right * 0.4, down * 0.4], 'thrown'], [breaks + 15, [right, down + 20]]],
        turn: [[breaks, angle, 'even'], [breaks + 15, angle + 160]],
        show: [[breaks + 8, 1], [breaks + 15, 0]],
      })
    }),
    part(Object.values(waterBalloon).join(''), {
      pivot: [100, 110],
      during: [0, breaks],
      size: [[0, 1, 'thrown'], [3, [1.24, 0.78]], [6, [0.9, 1.12]], [breaks, 1.2]],
    }),
  )
}

export const cloverBringsLuck = () => {
  // With four tips, a quarter turn would look like no turn at all; the 45 degrees leave the star
  // halfway between as it vanishes.
  const gleam = (x: number, y: number, start: number) =>
    part(
      star(x, y, 4, 22, 5, '#FFE9A8'),
      {
        pivot: [x, y],
        during: [start, start + 18],
        size: [[start, 0], [start + 8, 1], [start + 17, 0]],
        turn: [[start, 0], [start + 17, 45]],
      },
    )
  // The gleams wait until frame 30, when the leaves have passed their largest size at 24 but are
  // still turning, and then light up one after another around the clover.
  return thrown(
    'l',
    25,
    75,
    part(
      clover.stem,
      { pivot: [140, 182], turn: [[0, 0], [7, -12], [18, 9], [30, -6], [44, 4], [60, 0]] },
      part(
        clover.leaves,
        { pivot: [100, 90], turn: [[8, 0], [42, 360]], size: [[0, 1], [8, 0.84, 'thrown'], [24, 1.16], [44, 1]] },
      ),
    ),
    gleam(38, 30, 30),
    gleam(168, 44, 38),
    gleam(52, 140, 46),
    gleam(150, 8, 54),
  )
}
