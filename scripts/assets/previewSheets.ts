import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import sharp, { type OverlayOptions } from 'sharp'
import { FELTS } from './felts'
import { type AnimationSize, withAnimationPlayer } from './animationPlayer'
import { renderPicture } from './render'

const FOLDER = '.cache/strips'
const FRAMES_PER_ROW = 10
const GAP = 8

/**
 * The part of the canvas that is visible at the table: the middle of an emoji, but all of a thrown object. `box` is the
 * visible size in points.
 */
const VIEWS = {
  emoji: { count: 10, left: 73, width: 366, box: [71, 100] },
  throwable: { count: 9, left: 0, width: 512, box: [82, 82] },
} as const

const LARGE_SIZE = 256
/** Pixels per point in `small.png`. */
const PIXELS_PER_POINT = 2

type Cell = { picture: Buffer; column: number; row: number }

async function writeSheet(name: string, width: number, height: number, cells: Cell[]) {
  const rows = Math.max(...cells.map(({ row }) => row)) + 1
  const placed: OverlayOptions[] = cells.map(({ picture, column, row }) => ({
    input: picture,
    left: GAP + column * (width + GAP),
    top: GAP + row * (height + GAP),
  }))
  const create = {
    width: GAP + FRAMES_PER_ROW * (width + GAP),
    height: GAP + rows * (height + GAP),
    channels: 4,
    background: FELTS[0].felt[1],
  } as const
  writeFileSync(`${FOLDER}/${name}.png`, await sharp({ create }).composite(placed).png().toBuffer())
  console.log(`${FOLDER}/${name}.png`)
}

/**
 * Writes two preview sheets with ten frames of each emoji and thrown object: `large.png`, and `small.png` with the size
 * at the table.
 */
export async function writePreviewSheets(folder: string) {
  const large: Cell[] = []
  const small: Cell[] = []
  await withAnimationPlayer(async (renderFrames) => {
    for (const [set, { count, left, width, box }] of Object.entries(VIEWS)) {
      const [across, down] = [box[0] * PIXELS_PER_POINT, box[1] * PIXELS_PER_POINT]
      for (let key = 0; key < count; key++) {
        const document = JSON.parse(readFileSync(`${folder}/${set}/${set}_${key}.json`, 'utf8')) as AnimationSize
        const frames = Array.from({ length: FRAMES_PER_ROW }, (_, step) =>
          Math.round((step * (document.op - 1)) / (FRAMES_PER_ROW - 1)),
        )
        const row = Math.max(-1, ...large.map((cell) => cell.row)) + 1
        for (const [column, frame] of (await renderFrames(document, frames)).entries()) {
          const picture = await renderPicture(frame, 'png')
          large.push({ picture: await sharp(picture).resize(LARGE_SIZE).toBuffer(), column, row })
          const visiblePart = sharp(picture).extract({ left, top: 0, width, height: document.h })
          small.push({ picture: await visiblePart.resize(across, down, { fit: 'inside' }).toBuffer(), column, row })
        }
      }
    }
  })
  mkdirSync(FOLDER, { recursive: true })
  await writeSheet('large', LARGE_SIZE, LARGE_SIZE, large)
  await writeSheet('small', VIEWS.throwable.box[0] * PIXELS_PER_POINT, VIEWS.emoji.box[1] * PIXELS_PER_POINT, small)
}
