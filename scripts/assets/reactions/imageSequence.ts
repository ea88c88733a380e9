import sharp from 'sharp'
import type { RenderFrames } from '../animationPlayer'
import type { createAnimation } from '../lottie'
import { renderPicture } from '../render'
import type { Pictures } from './templates.mjs'

type AnimationDocument = ReturnType<typeof createAnimation>

const IMAGES_PER_SECOND = 25

const ALPHA_FLAG = 16

/**
 * Adds the extended WebP header, which the encoder leaves out. The header contains the image's size and says that the
 * image has transparency.
 */
function addExtendedHeader(webp: Buffer, { w, h }: AnimationDocument) {
  const header = Buffer.alloc(18)
  header.write('VP8X')
  header.writeUInt32LE(10, 4)
  header.writeUInt8(ALPHA_FLAG, 8)
  header.writeUIntLE(w - 1, 12, 3)
  header.writeUIntLE(h - 1, 15, 3)
  const file = Buffer.concat([webp.subarray(0, 12), header, webp.subarray(12)])
  file.writeUInt32LE(file.length - 8, 4)
  return file
}

/** Reduces an image to 256 colours, which makes the file smaller. */
async function reduceColours(webp: Buffer) {
  const reducedImage = await sharp(webp).png({ palette: true, dither: 0 }).toBuffer()
  return sharp(reducedImage).webp({ lossless: true, effort: 6 }).toBuffer()
}

/** Renders frames of an animation as data URLs. */
async function renderImages(animation: AnimationDocument, frames: number[], renderFrames: RenderFrames) {
  const pictures = await renderFrames(animation, frames)
  const files = await Promise.all(pictures.map(async (picture) => reduceColours(await renderPicture(picture, 'webp'))))
  return files.map((file) => `data:image/webp;base64,${addExtendedHeader(file, animation).toString('base64')}`)
}

const toConstant = (k: number | number[]) => ({ a: 0, k })
const IDENTITY_TRANSFORM = {
  a: toConstant([0, 0, 0]),
  s: toConstant([100, 100, 100]),
  sk: toConstant(0),
  p: toConstant([0, 0, 0]),
  r: toConstant(0),
  sa: toConstant(0),
  o: toConstant(100),
}

/** Creates a layer that shows an image from frame `ip` until just before frame `op`. */
const createImageLayer = (ind: number, refId: number, ip: number, op: number) => ({
  ty: 2,
  nm: '',
  sr: 1,
  st: ip,
  op,
  ip,
  hasMask: false,
  ao: 0,
  ks: IDENTITY_TRANSFORM,
  ef: [],
  refId: String(refId),
  ind,
})

/** Stores equal images only once, and creates a single layer for an image that stays for several frames. */
function createSharedImageLayers(images: string[], step: number, frames: number) {
  const pictures = [...new Set(images)]
  const starts = images.flatMap((image, index) => (image === images[index - 1] ? [] : [index]))
  const layers = starts.map((start, index) => {
    const end = starts[index + 1]
    // Some animation players stop one frame after the end, so keep the last image visible for one more frame.
    const op = end === undefined ? frames + 1 : end * step
    return createImageLayer(index + 1, pictures.indexOf(images[start] ?? '') + 1, start * step, op)
  })
  return { pictures, layers }
}

/** Creates a layer for every frame, and numbers the images as the template requires. */
function createNumberedImageLayers(images: string[], { shows = {}, starts = {} }: Pictures) {
  const pictures: string[] = []
  const layers = images.map((_, index) => {
    const layerNumber = index + 1
    const [number, ip] = [shows[layerNumber] ?? layerNumber, starts[layerNumber] ?? index]
    pictures[number - 1] = images[ip] ?? ''
    return createImageLayer(layerNumber, number, ip, ip + 1)
  })
  return { pictures, layers }
}

/** Converts an animation to a document with a sequence of images, which looks the same in every animation player. */
export async function createImageSequence(
  animation: AnimationDocument,
  template: Pictures,
  renderFrames: RenderFrames,
) {
  const { fr, w, h } = animation
  const { v, nm, form } = template
  const op = template.op ?? animation.op
  const step = form === 'toolkit' ? 1 : fr / IMAGES_PER_SECOND
  const frames = Array.from({ length: Math.ceil(op / step) }, (_, index) => index * step)
  const images = await renderImages(animation, frames, renderFrames)
  if (form === 'toolkit') {
    const { pictures, layers } = createNumberedImageLayers(images, template)
    const assets = pictures.map((p, index) => ({ id: String(index + 1), u: '', e: 1, w, h, p }))
    return { nm, h, w, meta: { g: 'Brenvale' }, layers, v, fr, op, ip: 0, assets }
  }
  const { pictures, layers } = createSharedImageLayers(images, step, op)
  const assets = pictures.map((p, index) => ({ id: String(index + 1), w, h, p, u: '', e: 1 }))
  return { v, fr, ip: 0, op, h, w, nm, assets, layers }
}
