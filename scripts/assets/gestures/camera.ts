import { box, disc, fill, linear, path } from '../draw'
import { part } from '../lottie'
import { loop, oval, polygon } from './lines'
import { carrier } from './parts'
import type { Figure } from './writeDocument'

const line = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/** An oval about the origin with as many corners as its table asks for; seen from the side a lens is a narrow one. */
const lens = (corners: number, width: number, height: number) =>
  loop(
    ...Array.from({ length: corners }, (_, index) => {
      const angle = (index * 2 * Math.PI) / corners
      return [(Math.cos(angle) * width) / 2, (Math.sin(angle) * height) / 2] as const
    }),
  )

/** The flash, about the middle of its layers. */
const star = (long: number, short: number) =>
  polygon(
    ...Array.from({ length: 12 }, (_, index) => {
      const reach = (index % 2 ? short : long) * [1, 1, 0.84, 1, 1.08, 1][index % 6]!
      const angle = (index * Math.PI) / 6 - 0.2
      return [68.75 + Math.sin(angle) * reach, -73.25 - Math.cos(angle) * reach] as const
    }),
  )

/** The photo's dark ground reaches as far as it must, and hides behind the rays: only its points go out that far. */
const GROUND = polygon([-2.9, -255.1], [60, -60], [247.1, -1.75], [60, 60], [-2.9, 251.6], [-60, 60], [-252.9, -1.75], [-60, -60])

const body =
  `<defs>${linear('leather', [[0, '#2FB3A3'], [1, '#16786F']])}</defs>` +
  box(48, 132, 416, 250, 46, 'fill="url(#leather)"') +
  path('M48 196V178Q48 132 94 132H418Q464 132 464 178V196Z', fill('#EDE7F6')) +
  box(48, 196, 416, 10, 0, fill('#BFB3D2')) +
  box(48, 344, 416, 38, 19, fill('#125F58'))
const hump = path(loop([196, 136, 0.2], [212, 84, 0.4], [304, 84, 0.4], [322, 136, 0.2]), fill('#D8CEE8')) + box(232, 98, 54, 24, 8, fill('#3A2C55'))
const lamp = box(374, 146, 66, 36, 10, fill('#FFFFFF')) + line('M388 156L398 172M408 156L418 172', '#D8CEE8', 5)
/** Blinks ever faster. */
const timer = disc(412, 236, 13, fill('#FF5A4F')) + disc(412, 236, 22, fill('#FF5A4F', 0.35))
const button = box(92, 108, 62, 30, 10, fill('#E5484D'))

const photo =
  `<defs>${linear('wall', [[0, '#58C7E8'], [1, '#2C7FC0']])}</defs>` +
  box(84, 48, 344, 400, 14, fill('#FFFDF8')) +
  box(108, 74, 296, 290, 6, 'fill="url(#wall)"')
const face = `<defs>${linear('skin', [[0, '#FFE08A'], [1, '#F4AE45']])}</defs>` + disc(256, 226, 118, 'fill="url(#skin)"')
const eyes = disc(212, 204, 33, fill('#fff')) + disc(300, 204, 33, fill('#fff')) + disc(214, 206, 12, fill('#3A2230')) + disc(298, 206, 12, fill('#3A2230'))
const brows = line('M180 150Q204 132 230 144M282 144Q308 132 332 150', '#3A2230', 10)
const mouth = path(oval(256, 288, 28, 38), fill('#3A2230')) + path(loop([236, 310], [256, 298], [276, 310], [256, 325]), fill('#F2647A'))
const hair = path(loop([206, 128], [198, 92, 0.2], [228, 104, 0.3], [234, 70, 0.2], [258, 98, 0.3], [284, 72, 0.2], [286, 104, 0.3], [314, 94, 0.2], [306, 128]), fill('#8A5527'))
/** The flash stays behind the photo. */
const rays = path(
  polygon(
    ...Array.from({ length: 32 }, (_, index) => {
      const angle = (index * Math.PI) / 16
      const reach = index % 2 ? 196 : index % 4 ? 226 : 254
      return [256 + Math.sin(angle) * reach, 256 - Math.cos(angle) * reach] as const
    }),
  ),
  fill('#FFD65C'),
)

/** Looks left, looks right, and catches somebody who did not expect it. */
export const camera: Figure = {
  stage: {
    pivot: [256, 382],
    size: [[0, 1], [4, [1.06, 0.88]], [11, [0.96, 1.05]], [18, 1], [168, 1, 'falling'], [180, 0.6]],
    show: [[168, 1], [179, 0]],
  },
  comp_1: {
    parts: [
      part(rays, { during: [108, 181], size: [[108, 0, 'thrown'], [118, 1], [177, 0.92]] }),
      part('', { pivot: [256, 250], during: [108, 181], size: [[108, 0, 'thrown'], [120, 1.06], [128, 0.96]], turn: [[108, -50, 'thrown'], [120, -2], [128, -7]] },
        part(photo),
        part(hair, { pivot: [256, 116], size: [[122, 1], [128, [1, 1.5]], [134, 1], [140, [1, 1.3]], [146, 1]] }),
        part(face),
        part(brows, { shift: [[124, [0, 0]], [130, [0, -12]], [150, [0, -12]], [160, [0, 0]]] }),
        part(eyes, { pivot: [256, 204], size: [[124, 1], [130, 1.14], [152, 1.14], [155, [1.1, 0.1]], [158, 1]] }),
        part(mouth, { pivot: [256, 262], size: [[122, [0.6, 0.4]], [130, 1.15], [140, 1]] }),
      ),
    ],
  },
  comp_0: {
    given: {
      2: { pose: 'apart', paths: [GROUND] },
      5: { pose: 'apart', paths: [[star(40, 22), star(52, 16)]] },
      6: { pose: 'apart', paths: [[star(40, 22), star(72, 20)]] },
      7: {
        pose: 'apart',
        paths: [
          [lens(4, 58, 66), lens(4, 74, 78), lens(4, 62, 62)],
          [lens(10, 75.8, 156.9), lens(10, 92, 150), lens(10, 85.9, 115.8)],
          [lens(8, 109.6, 189.9), lens(8, 124, 186), lens(8, 109.6, 137.6)],
        ],
      },
    },
    parts: [
      part(
        '',
        { pivot: [256, 382], turn: [[20, 0], [34, -4], [56, -4], [84, 5], [97, 5], [101, 0]], size: [[110, 1], [120, 0.66]] },
        // With the flash it jumps as its lens does.
        part(
          '',
          { pivot: [256, 256], shift: [[100, [0, 0]], [107, [0, -38]], [113, [0, -38]], [138, [0, 0]]], size: [[100, 1], [107, [1.08, 0.8]], [113, [1.08, 0.8]], [138, 1]] },
          part(button, { pivot: [123, 140], shift: [[88, [0, 0]], [97, [0, 18]], [104, [0, 18]], [110, [0, 0]]] }),
          part(hump, { shift: [[20, [0, 0]], [34, [-10, 0]], [56, [-10, 0]], [96, [14, 0]], [107, [0, 0]]] }),
          part(body),
          part(lamp),
          ...[24, 40, 54, 66, 76, 84, 90, 95].map((frame) => part(timer, { during: [frame, frame + 5] })),
        ),
        carrier(14, { pivot: [0, 0], shift: [249, 299] }),
      ),
    ],
  },
}
