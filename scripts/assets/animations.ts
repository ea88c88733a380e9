import { FELTS, roomScene, tablePicture } from './felts'
import { render, type Picture } from './render'
import { tableFilms } from './tableFilms'

type Still = { picture: Picture; version: string; rate: number; frames: number; name: string; layer: string }

/** A still picture in the clothes of an animation: the player for animations draws every background and felt. */
async function stillDocument({ picture, version, rate, frames, name, layer }: Still) {
  const { width: w, height: h } = picture
  const image = await render(picture, 'webp')
  const middle = { a: 0, k: [w / 2, h / 2, 0] }
  const place = { o: { a: 0, k: 100 }, r: { a: 0, k: 0 }, p: middle, a: middle, s: { a: 0, k: [100, 100, 100] } }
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
    layers: [{ ddd: 0, ind: 1, ty: 2, nm: layer, refId: 'image_0', sr: 1, ks: place, ao: 0, ...time, bm: 0 }],
    markers: [],
  }
}

/** Felts, rooms and what moves at the table itself. */
export async function drawAnimations() {
  const stills = FELTS.flatMap((felt, design): [string, Still][] => [
    [`gamebg_p_${design}`, { picture: roomScene(felt), version: '5.12.2', rate: 25, frames: 1, name: 'B', layer: 'B' }],
    [
      `board_p_${design}`,
      { picture: tablePicture(felt), version: '5.8.1', rate: 30, frames: 450, name: 'T', layer: 'T' },
    ],
  ])
  const films: [string, () => object | Promise<object>][] = [
    ...stills.map(([name, still]): [string, () => Promise<object>] => [name, () => stillDocument(still)]),
    ...Object.entries(tableFilms),
  ]
  return Promise.all(films.map(async ([name, make]) => ({ name, bytes: Buffer.from(JSON.stringify(await make())) })))
}
