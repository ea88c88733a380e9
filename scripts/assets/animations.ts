import { FELTS, createBackgroundPicture, createTablePicture } from './felts'
import { renderPicture, type Picture } from './render'
import { tableAnimations } from './tableAnimations'

type StillImage = { picture: Picture; version: string; rate: number; frames: number; name: string; layer: string }

/**
 * Creates an animation document that shows a single image, because the app displays felts and backgrounds with its
 * animation player.
 */
async function createStillDocument({ picture, version, rate, frames, name, layer }: StillImage) {
  const { width: w, height: h } = picture
  const image = await renderPicture(picture, 'webp')
  const middle = { a: 0, k: [w / 2, h / 2, 0] }
  const transform = { o: { a: 0, k: 100 }, r: { a: 0, k: 0 }, p: middle, a: middle, s: { a: 0, k: [100, 100, 100] } }
  const time = { ip: 0, op: frames, st: 0 }
  return {
    v: version,
    fr: rate,
    ip: 0,
    op: frames,
    w,
    h,
    nm: name,
    ddd: 0,
    assets: [{ id: 'image_0', w, h, u: '', p: `data:image/webp;base64,${image.toString('base64')}`, e: 1 }],
    layers: [{ ddd: 0, ind: 1, ty: 2, nm: layer, refId: 'image_0', sr: 1, ks: transform, ao: 0, ...time, bm: 0 }],
    markers: [],
  }
}

/** Creates the animation documents of the felts, the backgrounds and all table animations. */
export async function createAnimationFiles() {
  const stills = FELTS.flatMap((felt, design): [string, StillImage][] => [
    [
      `gamebg_p_${design}`,
      { picture: createBackgroundPicture(felt), version: '5.12.2', rate: 25, frames: 1, name: 'B', layer: 'B' },
    ],
    [
      `board_p_${design}`,
      { picture: createTablePicture(felt), version: '5.8.1', rate: 30, frames: 450, name: 'T', layer: 'T' },
    ],
  ])
  const animations: [string, () => object | Promise<object>][] = [
    ...stills.map(([name, still]): [string, () => Promise<object>] => [name, () => createStillDocument(still)]),
    ...Object.entries(tableAnimations),
  ]
  return Promise.all(
    animations.map(async ([name, createDocument]) => ({
      name,
      bytes: Buffer.from(JSON.stringify(await createDocument())),
    })),
  )
}
