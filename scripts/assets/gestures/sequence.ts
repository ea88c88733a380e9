import sharp from 'sharp'
import type { FramesOf } from '../frames'
import type { film } from '../lottie'
import { render } from '../render'
import type { Pictures } from './given.mjs'

type Film = ReturnType<typeof film>

/** While a film moves, players see a new picture so often a second. */
const PACE = 25

const ALPHA = 16

/** The encoder writes the plain form; with a header of its own the file also names its size and that it has holes. */
function extended(webp: Buffer, { w, h }: Film) {
  const header = Buffer.alloc(18)
  header.write('VP8X')
  header.writeUInt32LE(10, 4)
  header.writeUInt8(ALPHA, 8)
  header.writeUIntLE(w - 1, 12, 3)
  header.writeUIntLE(h - 1, 15, 3)
  const file = Buffer.concat([webp.subarray(0, 12), header, webp.subarray(12)])
  file.writeUInt32LE(file.length - 8, 4)
  return file
}

/** With 256 colours the soft light on a face looks the same, and the file is a third smaller. */
async function inFewColours(webp: Buffer) {
  const few = await sharp(webp).png({ palette: true, dither: 0 }).toBuffer()
  return sharp(few).webp({ lossless: true, effort: 6 }).toBuffer()
}

/** What a film shows on some of its frames, each as the address of a picture. */
async function shoot(film: Film, frames: number[], framesOf: FramesOf) {
  const drawn = await framesOf(film, frames)
  const files = await Promise.all(drawn.map(async (picture) => inFewColours(await render(picture, 'webp'))))
  return files.map((file) => `data:image/webp;base64,${extended(file, film).toString('base64')}`)
}

const still = (k: number | number[]) => ({ a: 0, k })
const WHOLE = {
  a: still([0, 0, 0]),
  s: still([100, 100, 100]),
  sk: still(0),
  p: still([0, 0, 0]),
  r: still(0),
  sa: still(0),
  o: still(100),
}

/** Shows a picture from one frame up to another. */
const layer = (ind: number, refId: number, ip: number, op: number) => ({
  ty: 2,
  nm: '',
  sr: 1,
  st: ip,
  op,
  ip,
  hasMask: false,
  ao: 0,
  ks: WHOLE,
  ef: [],
  refId: String(refId),
  ind,
})

/** Equal pictures are kept once, and one that stays is one layer. */
function shared(shots: string[], step: number, frames: number) {
  const pictures = [...new Set(shots)]
  const starts = shots.flatMap((shot, index) => (shot === shots[index - 1] ? [] : [index]))
  const layers = starts.map((start, index) => {
    const end = starts[index + 1]
    // Some players stand one frame past the last one when a film is over; it shows the same.
    const op = end === undefined ? frames + 1 : end * step
    return layer(index + 1, pictures.indexOf(shots[start] ?? '') + 1, start * step, op)
  })
  return { pictures, layers }
}

/** Each frame has a picture of its own, kept under the number that the table gives it. */
function numbered(shots: string[], { shows = {}, starts = {} }: Pictures) {
  const pictures: string[] = []
  const layers = shots.map((_, index) => {
    const place = index + 1
    const [number, ip] = [shows[place] ?? place, starts[place] ?? index]
    pictures[number - 1] = shots[ip] ?? ''
    return layer(place, number, ip, ip + 1)
  })
  return { pictures, layers }
}

/** A film as a row of pictures, which every player shows alike. */
export async function sequence(film: Film, given: Pictures, framesOf: FramesOf) {
  const { fr, w, h } = film
  const { v, nm, form } = given
  const op = given.op ?? film.op
  const step = form === 'toolkit' ? 1 : fr / PACE
  const frames = Array.from({ length: Math.ceil(op / step) }, (_, index) => index * step)
  const shots = await shoot(film, frames, framesOf)
  if (form === 'toolkit') {
    const { pictures, layers } = numbered(shots, given)
    const assets = pictures.map((p, index) => ({ id: String(index + 1), u: '', e: 1, w, h, p }))
    return { nm, h, w, meta: { g: 'Brenvale' }, layers, v, fr, op, ip: 0, assets }
  }
  const { pictures, layers } = shared(shots, step, op)
  const assets = pictures.map((p, index) => ({ id: String(index + 1), w, h, p, u: '', e: 1 }))
  return { v, fr, ip: 0, op, h, w, nm, assets, layers }
}
