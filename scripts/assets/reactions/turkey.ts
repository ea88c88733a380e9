/*
 * Builds a `Figure` from strings of SVG path markup plus lists that pair a frame number with a
 * value. The shapes are drawn once as module constants in one shared coordinate space, and
 * `turkey` then wraps them in `part` calls that give pivots and motion. Moving a shape therefore
 * means moving its pivot too. Lower beak, skull, upper beak and snood are nested in one empty
 * part, so they share its shift. Wing and lower beak both read `gobbles`, which keeps their beats
 * together.
 */
import { fill, defineLinearGradient, path } from '../draw'
import { part } from '../lottie'
import { openCurve, closedCurve, oval } from './lines'
import { createParentLayer } from './parts'
import type { Figure } from './templateDocument'

/**
 * `fill="none"` is needed because SVG otherwise fills even an open path with black.
 */
const drawLine = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/** Draws a drop around the origin. `bend` moves its lower end to the side. */
const drawDrop = (width: number, height: number, bend = 0) => {
  const [x, y] = [width / 2, height / 2]
  // The sideways push grows with depth: `down / y + 1` is 0 at the top and 2 at the bottom, so the
  // tip stays put. For `drawDrop(44, 84, 5)` the widest right corner lies at 22 + 5 * 1.4 = 29,
  // and the lower end at 10. A height of 0 would divide by zero.
  const createSideCorners = (direction: 1 | -1) =>
    [
      [direction * x * 0.6, -y * 0.3],
      [direction * x, y * 0.4],
      [direction * x * 0.6, y * 0.84],
    ].map(([across = 0, down = 0]) => [across + bend * (down / y + 1), down] as const)
  // The outline runs down the right side and back up the left, so the left corners must be
  // reversed or the curve would cross itself.
  return closedCurve([0, -y], ...createSideCorners(1), [bend * 2, y], ...createSideCorners(-1).reverse())
}

/**
 * Angles come in mirrored pairs, outermost first. The order also picks the colour: `index % 4 < 2`
 * makes -98 and 98 red, -74 and 74 orange, and the final 0 red, so inserting a single angle would
 * split the pairs.
 */
const FEATHERS = [-98, 98, -74, 74, -50, 50, -25, 25, 0]
/**
 * The feather is drawn upright with its base at y 340, the height of the pivot that fans it out.
 * The smaller shapes come later so that they paint over the larger ones.
 */
const drawFeather = (colour: string, edgeColour: string, tipColour: string) =>
  path(closedCurve([226, 116], [264, 166], [250, 340, 0.4], [202, 340, 0.4], [188, 166]), fill(colour)) +
  path(closedCurve([226, 116], [264, 166], [226, 196], [188, 166]), fill(edgeColour)) +
  path(closedCurve([226, 116], [258, 152], [226, 174], [194, 152]), fill(tipColour)) +
  drawLine('M226 200V300', edgeColour, 5)
const red = drawFeather('#A93A2B', '#6B1F22', '#F7D9A0')
const orange = drawFeather('#D96B30', '#8C2F26', '#F7D9A0')

/**
 * The gradient name `down` must match `url(#down)` in the fill.
 */
const body =
  `<defs>${defineLinearGradient('down', [
    [0, '#9A5630'],
    [1, '#6E3719'],
  ])}</defs>` +
  path(
    closedCurve([226, 300], [318, 332], [344, 404], [290, 462], [206, 468], [134, 428], [128, 350]),
    'fill="url(#down)"',
  )
const wing =
  path(closedCurve([150, 352], [232, 350], [252, 396], [214, 430], [176, 416], [140, 424, 0.3]), fill('#5B2C13')) +
  drawLine(openCurve([172, 386], [206, 396], [236, 386]), '#8A4A28', 6)
/**
 * Both legs start at y 456, above the body's lowest point at 468, so they overlap it.
 */
const legs = drawLine('M206 456V496M186 500L206 492L228 500M272 452V496M252 500L272 492L294 500', '#F6A52F', 10)

/**
 * The neck reaches from y 240 to 376, overlapping both skull and body. It has no motion of its
 * own, and this overlap covers the joint while the head shifts.
 */
const neck = path(closedCurve([236, 240], [336, 240], [326, 320], [322, 372], [236, 376], [238, 310]), fill('#6FA9C7'))
const skull = path(
  closedCurve([276, 70], [352, 104], [372, 182], [344, 270], [268, 298], [196, 256], [180, 168], [210, 98]),
  fill('#93C8E0'),
)
/**
 * Joined to the skull as one string, with the cheek second so that it lies on top.
 */
const cheek = path(oval(254, 236, 26, 16), fill('#B5DDF0'))
const upperBeak = path(
  closedCurve([352, 168, 0.4], [416, 184], [468, 236, 0.2], [404, 232], [346, 230, 0.4]),
  fill('#FFD23D'),
)
/**
 * Turns about [346, 232], near its left end, while the upper beak stays fixed to the head. Even
 * positions in `gobbles` open it to 22 and odd ones close it to 2: open at frame 93, nearly shut
 * at 101.
 */
const lowerBeak = path(
  closedCurve([344, 222, 0.4], [404, 228], [436, 240, 0.4], [398, 268], [340, 256, 0.4]),
  fill('#F29A1F'),
)
/**
 * Its pivot [360, 146] sits near the top edge, so the lower end at y 250 swings the furthest.
 */
const snood = path(closedCurve([346, 140], [384, 148], [396, 196], [388, 250], [370, 250], [366, 190]), fill('#E23B3B'))

/** The frames in which the turkey gobbles, in the rhythm of its wattle. */
const gobbles = [93, 101, 108, 114, 120, 126, 132, 138, 143, 149, 155]

/** A gobbling turkey whose eye pops out while its wattle swings. */
export const turkey: Figure = {
  stage: {
    pivot: [256, 500],
    size: [
      [0, 1],
      [4, [1.05, 0.9]],
      [11, [0.97, 1.04]],
      [18, 1],
      [152, 1],
      [156, 1.05],
      [160, 0],
    ],
  },
  comp_0: {
    templateLayers: {
      2: {
        pose: 'apart',
        paths: [
          [drawDrop(38, 93), drawDrop(44, 84, 5), drawDrop(44, 84, -5)],
          oval(0, 0, 4.5, 11),
          oval(0, 0, 3, 12),
          [drawDrop(29, 71), drawDrop(34, 64, 5), drawDrop(34, 64, -5)],
          [drawDrop(38, 93), drawDrop(44, 84, 5), drawDrop(44, 84, -5)],
        ],
      },
      3: [
        [
          closedCurve([266, 160], [285, 143], [305, 160], [285, 150]),
          closedCurve([262, 160], [298, 124], [336, 158], [299, 150]),
        ],
      ],
    },
    parts: [
      ...FEATHERS.map((turn, index) =>
        part(index % 4 < 2 ? red : orange, {
          pivot: [226, 340],
          turn: [
            [0, turn],
            [7, turn * 0.5],
            [18, turn * 1.07],
            [26, turn],
            [88, turn],
            [97, turn * 0.86],
            [108, turn * 1.04],
            [118, turn],
          ],
        }),
      ),
      part(legs),
      part(body, {
        pivot: [226, 466],
        size: [
          [88, 1],
          [96, [1.04, 0.96]],
          [104, 1],
        ],
      }),
      part(wing, {
        pivot: [160, 360],
        turn: [
          [10, 0],
          [18, 22],
          [26, -6],
          [34, 0],
          ...gobbles.map((frame, index) => [frame, index % 2 ? 0 : 14] as const),
          [160, 0],
        ],
      }),
      part(neck),
      part(
        '',
        {
          pivot: [280, 300],
          shift: [
            [12, [0, 0]],
            [30, [14, -9]],
            [83, [14, -9]],
            [94, [0, 0]],
            [121, [0, 0], 'thrown'],
            [131, [24, -3]],
            [140, [24, -3]],
            [150, [0, 0]],
          ],
        },
        part(lowerBeak, {
          pivot: [346, 232],
          turn: [
            [14, 0],
            [24, 20],
            [54, 20],
            [62, 0],
            ...gobbles.map((frame, index) => [frame, index % 2 ? 2 : 22] as const),
            [160, 0],
          ],
        }),
        part(skull + cheek),
        part(upperBeak),
        part(snood, {
          pivot: [360, 146],
          turn: [
            [4, 0],
            [16, -16],
            [28, 12],
            [40, 0],
            [80, 0],
            [90, -16],
            [100, 12],
            [112, -8],
            [126, 10],
            [140, 0],
          ],
        }),
      ),
      createParentLayer(5, { pivot: [0, 0], shift: [191, 75], size: 1.35 }),
      createParentLayer(8, { pivot: [0, 0] }),
    ],
  },
}
