import { FELTS, roomScene, type Felt } from './felts'
import { render } from './render'

const SIZE = { w: 1125, h: 2436 }

/** A still picture in the clothes of an animation: the player for animations draws every background. */
async function stillDocument(felt: Felt, index: number) {
  const image = await render(roomScene(felt), 'webp')
  const middle = { a: 0, k: [SIZE.w / 2, SIZE.h / 2, 0] }
  return {
    v: '5.12.2',
    fr: 25,
    ip: 0,
    op: 1,
    ...SIZE,
    nm: 'B',
    ddd: 0,
    assets: [{ id: 'image_0', ...SIZE, u: '', p: `data:image/webp;base64,${image.toString('base64')}`, e: 1 }],
    layers: [
      {
        ddd: 0,
        ind: index + 1,
        ty: 2,
        nm: 'Room',
        refId: 'image_0',
        sr: 1,
        ks: { o: { a: 0, k: 100 }, r: { a: 0, k: 0 }, p: middle, a: middle, s: { a: 0, k: [100, 100, 100] } },
        ao: 0,
        ip: 0,
        op: 1,
        st: 0,
        bm: 0,
      },
    ],
    markers: [],
  }
}

export const drawAnimations = () =>
  Promise.all(
    FELTS.map(async (felt, index) => ({
      name: `gamebg_p_${index}`,
      bytes: Buffer.from(JSON.stringify(await stillDocument(felt, index))),
    })),
  )
