import { rect, circle, fill, defineLinearGradient, path } from '../draw'
import { part } from '../lottie'
import { closedCurve, oval, polygon } from './lines'
import { createParentLayer } from './parts'
import type { Figure } from './templateDocument'

const drawLine = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/**
 * Draws an ellipse around the origin, with as many corners as the template requires. If it's narrow, it looks like a
 * lens seen from the side.
 */
const drawLens = (corners: number, width: number, height: number) =>
  closedCurve(
    ...Array.from({ length: corners }, (_, index) => {
      const angle = (index * 2 * Math.PI) / corners
      return [(Math.cos(angle) * width) / 2, (Math.sin(angle) * height) / 2] as const
    }),
  )

/** Draws the flash, a star with six points, in the coordinates of its layers. */
const drawFlash = (outerRadius: number, innerRadius: number) =>
  polygon(
    ...Array.from({ length: 12 }, (_, index) => {
      const reach = (index % 2 ? innerRadius : outerRadius) * [1, 1, 0.84, 1, 1.08, 1][index % 6]!
      const angle = (index * Math.PI) / 6 - 0.2
      return [68.75 + Math.sin(angle) * reach, -73.25 - Math.cos(angle) * reach] as const
    }),
  )

/** The photo's dark background, a rounded rectangle. */
const GROUND =
  'M-214.9 -255.1H209.1Q247.1 -255.1 247.1 -217.1V213.6Q247.1 251.6 209.1 251.6H-214.9Q-252.9 251.6 -252.9 213.6V-217.1Q-252.9 -255.1 -214.9 -255.1Z'

const body =
  `<defs>${defineLinearGradient('leather', [
    [0, '#2FB3A3'],
    [1, '#16786F'],
  ])}</defs>` +
  rect(48, 132, 416, 250, 46, 'fill="url(#leather)"') +
  path('M48 196V178Q48 132 94 132H418Q464 132 464 178V196Z', fill('#EDE7F6')) +
  rect(48, 196, 416, 10, 0, fill('#BFB3D2')) +
  rect(48, 344, 416, 38, 19, fill('#125F58'))
const hump =
  path(closedCurve([196, 136, 0.2], [212, 84, 0.4], [304, 84, 0.4], [322, 136, 0.2]), fill('#D8CEE8')) +
  rect(232, 98, 54, 24, 8, fill('#3A2C55'))
const lamp = rect(374, 146, 66, 36, 10, fill('#FFFFFF')) + drawLine('M388 156L398 172M408 156L418 172', '#D8CEE8', 5)
/** The light of the self-timer, which blinks faster and faster. */
const timer = circle(412, 236, 13, fill('#FF5A4F')) + circle(412, 236, 22, fill('#FF5A4F', 0.35))
const button = rect(92, 108, 62, 30, 10, fill('#E5484D'))

const photo =
  `<defs>${defineLinearGradient('wall', [
    [0, '#58C7E8'],
    [1, '#2C7FC0'],
  ])}</defs>` +
  rect(84, 48, 344, 400, 14, fill('#FFFDF8')) +
  rect(108, 74, 296, 290, 6, 'fill="url(#wall)"')
const face =
  `<defs>${defineLinearGradient('skin', [
    [0, '#FFE08A'],
    [1, '#F4AE45'],
  ])}</defs>` + circle(256, 226, 118, 'fill="url(#skin)"')
const eyes =
  circle(212, 204, 33, fill('#fff')) +
  circle(300, 204, 33, fill('#fff')) +
  circle(214, 206, 12, fill('#3A2230')) +
  circle(298, 206, 12, fill('#3A2230'))
const brows = drawLine('M180 150Q204 132 230 144M282 144Q308 132 332 150', '#3A2230', 10)
const mouth =
  path(oval(256, 288, 28, 38), fill('#3A2230')) +
  path(closedCurve([236, 310], [256, 298], [276, 310], [256, 325]), fill('#F2647A'))
const hair = path(
  closedCurve(
    [206, 128],
    [198, 92, 0.2],
    [228, 104, 0.3],
    [234, 70, 0.2],
    [258, 98, 0.3],
    [284, 72, 0.2],
    [286, 104, 0.3],
    [314, 94, 0.2],
    [306, 128],
  ),
  fill('#8A5527'),
)
/** The rays of the flash, between the photo and its background. */
const rays = path(
  polygon(
    ...Array.from({ length: 32 }, (_, index) => {
      const angle = (index * Math.PI) / 16
      const reach = index % 2 ? 186 : index % 4 ? 214 : 240
      return [256 + Math.sin(angle) * reach, 256 - Math.cos(angle) * reach] as const
    }),
  ),
  fill('#FFD65C'),
)

/** A camera that looks left and right, then takes a photo of someone who didn't expect it. */
export const camera: Figure = {
  stage: {
    pivot: [256, 382],
    size: [
      [0, 1],
      [4, [1.06, 0.88]],
      [11, [0.96, 1.05]],
      [18, 1],
      [168, 1, 'falling'],
      [180, 0.6],
    ],
    opacity: [
      [168, 1],
      [179, 0],
    ],
  },
  comp_1: {
    parts: [
      part(rays, {
        during: [108, 181],
        size: [
          [108, 0, 'thrown'],
          [118, 1],
          [177, 0.92],
        ],
      }),
      part(
        '',
        {
          pivot: [256, 250],
          during: [108, 181],
          size: [
            [108, 0, 'thrown'],
            [120, 1.06],
            [128, 0.96],
          ],
          turn: [
            [108, -50, 'thrown'],
            [120, -2],
            [128, -7],
          ],
        },
        part(photo),
        part(hair, {
          pivot: [256, 116],
          size: [
            [122, 1],
            [128, [1, 1.5]],
            [134, 1],
            [140, [1, 1.3]],
            [146, 1],
          ],
        }),
        part(face),
        part(brows, {
          shift: [
            [124, [0, 0]],
            [130, [0, -12]],
            [150, [0, -12]],
            [160, [0, 0]],
          ],
        }),
        part(eyes, {
          pivot: [256, 204],
          size: [
            [124, 1],
            [130, 1.14],
            [152, 1.14],
            [155, [1.1, 0.1]],
            [158, 1],
          ],
        }),
        part(mouth, {
          pivot: [256, 262],
          size: [
            [122, [0.6, 0.4]],
            [130, 1.15],
            [140, 1],
          ],
        }),
      ),
    ],
  },
  comp_0: {
    templateLayers: {
      2: { pose: 'apart', paths: [GROUND] },
      5: { pose: 'apart', paths: [[drawFlash(40, 22), drawFlash(52, 16)]] },
      6: { pose: 'apart', paths: [[drawFlash(40, 22), drawFlash(72, 20)]] },
      7: {
        pose: 'apart',
        paths: [
          [drawLens(4, 58, 66), drawLens(4, 74, 78), drawLens(4, 62, 62)],
          [drawLens(10, 75.8, 156.9), drawLens(10, 92, 150), drawLens(10, 85.9, 115.8)],
          [drawLens(8, 109.6, 189.9), drawLens(8, 124, 186), drawLens(8, 109.6, 137.6)],
        ],
      },
    },
    parts: [
      part(
        '',
        {
          pivot: [256, 382],
          turn: [
            [20, 0],
            [34, -4],
            [56, -4],
            [84, 5],
            [97, 5],
            [101, 0],
          ],
          size: [
            [110, 1],
            [120, 0.66],
          ],
        },
        // When the flash fires, the camera jumps together with its lens.
        part(
          '',
          {
            pivot: [256, 256],
            shift: [
              [100, [0, 0]],
              [107, [0, -38]],
              [113, [0, -38]],
              [138, [0, 0]],
            ],
            size: [
              [100, 1],
              [107, [1.08, 0.8]],
              [113, [1.08, 0.8]],
              [138, 1],
            ],
          },
          part(button, {
            pivot: [123, 140],
            shift: [
              [88, [0, 0]],
              [97, [0, 18]],
              [104, [0, 18]],
              [110, [0, 0]],
            ],
          }),
          part(hump, {
            shift: [
              [20, [0, 0]],
              [34, [-10, 0]],
              [56, [-10, 0]],
              [96, [14, 0]],
              [107, [0, 0]],
            ],
          }),
          part(body),
          part(lamp),
          ...[24, 40, 54, 66, 76, 84, 90, 95].map((frame) => part(timer, { during: [frame, frame + 5] })),
        ),
        createParentLayer(14, { pivot: [0, 0], shift: [249, 299] }),
      ),
    ],
  },
}
