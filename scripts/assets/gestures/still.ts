/*
 * Renders a picture, trims its transparent border and scales the rest to fit a square of 160 with
 * a margin around it.
 */
import sharp from 'sharp'
import { type Picture, render } from '../render'

const PICTURE = { size: 160, margin: 4 }

/** A frame without the empty space around what it shows. */
export async function still(frame: Picture) {
  const inner = PICTURE.size - 2 * PICTURE.margin
  const background = { r: 0, g: 0, b: 0, alpha: 0 }
  const cut = await sharp(await render(frame, 'png'))
    .trim({ background, threshold: 0 })
    .toBuffer()
  // Fits within 152, then 4 on both sides make 160 again.
  return sharp(cut)
    .resize(inner, inner, { fit: 'contain', background })
    .extend({ top: PICTURE.margin, bottom: PICTURE.margin, left: PICTURE.margin, right: PICTURE.margin, background })
    .png({ palette: true, quality: 92, effort: 8, dither: 0.6 })
    .toBuffer()
}
