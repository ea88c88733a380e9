/*
 * Renders a frame as PNG, cuts off its transparent border and fits the rest into a small square
 * with an even transparent margin.
 */
import sharp from 'sharp'
import { type Picture, renderPicture } from '../render'

const PICKER_IMAGE = { size: 160, margin: 4 }

/** Crops a frame to its visible content and scales the result for the picker. */
export async function createPickerImage(frame: Picture) {
  // 160 - 2 * 4 = 152, so adding the margins afterwards gives 160 again.
  const inner = PICKER_IMAGE.size - 2 * PICKER_IMAGE.margin
  const background = { r: 0, g: 0, b: 0, alpha: 0 }
  const cut = await sharp(await renderPicture(frame, 'png'))
    .trim({ background, threshold: 0 })
    .toBuffer()
  return sharp(cut)
    .resize(inner, inner, { fit: 'contain', background })
    .extend({
      top: PICKER_IMAGE.margin,
      bottom: PICKER_IMAGE.margin,
      left: PICKER_IMAGE.margin,
      right: PICKER_IMAGE.margin,
      background,
    })
    .png({ palette: true, quality: 92, effort: 8, dither: 0.6 })
    .toBuffer()
}
