import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import sharp, { type OverlayOptions } from 'sharp'
import { FELTS } from './felts'
import { type Film, onStage } from './frames'
import { render } from './render'

const FOLDER = '.cache/strips'
const STEPS = 10
const GAP = 8

/** What players see of the canvas: a seat its middle, a thrown object all of it. Sizes in points of the table. */
const VIEWS = {
  emoji: { count: 10, left: 73, width: 366, box: [71, 100] },
  throwable: { count: 9, left: 0, width: 512, box: [82, 82] },
} as const

const LARGE = 256
/** Pixels of a phone's point. */
const SHARPNESS = 2

type Cell = { picture: Buffer; column: number; row: number }

async function sheet(name: string, width: number, height: number, cells: Cell[]) {
  const rows = Math.max(...cells.map(({ row }) => row)) + 1
  const placed: OverlayOptions[] = cells.map(({ picture, column, row }) => ({
    input: picture,
    left: GAP + column * (width + GAP),
    top: GAP + row * (height + GAP),
  }))
  const create = {
    width: GAP + STEPS * (width + GAP),
    height: GAP + rows * (height + GAP),
    channels: 4,
    background: FELTS[0].felt[1],
  } as const
  writeFileSync(`${FOLDER}/${name}.png`, await sharp({ create }).composite(placed).png().toBuffer())
  console.log(`${FOLDER}/${name}.png`)
}

/** Each document of emoji and thrown objects in ten steps from first to last frame, large and as the table shows it. */
export async function drawStrips(folder: string) {
  const large: Cell[] = []
  const small: Cell[] = []
  await onStage(async (framesOf) => {
    for (const [set, { count, left, width, box }] of Object.entries(VIEWS)) {
      const [across, down] = [box[0] * SHARPNESS, box[1] * SHARPNESS]
      for (let key = 0; key < count; key++) {
        const document = JSON.parse(readFileSync(`${folder}/${set}/${set}_${key}.json`, 'utf8')) as Film
        const frames = Array.from({ length: STEPS }, (_, step) => Math.round((step * (document.op - 1)) / (STEPS - 1)))
        const row = Math.max(-1, ...large.map((cell) => cell.row)) + 1
        for (const [column, frame] of (await framesOf(document, frames)).entries()) {
          const picture = await render(frame, 'png')
          large.push({ picture: await sharp(picture).resize(LARGE).toBuffer(), column, row })
          const seen = sharp(picture).extract({ left, top: 0, width, height: document.h })
          small.push({ picture: await seen.resize(across, down, { fit: 'inside' }).toBuffer(), column, row })
        }
      }
    }
  })
  mkdirSync(FOLDER, { recursive: true })
  await sheet('large', LARGE, LARGE, large)
  await sheet('small', VIEWS.throwable.box[0] * SHARPNESS, VIEWS.emoji.box[1] * SHARPNESS, small)
}
