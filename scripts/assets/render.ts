import { renderAsync } from '@resvg/resvg-js'
import sharp from 'sharp'

/** A drawing and the size of its file in pixels. */
export type Picture = { width: number; height: number; svg: string }

const font = (weight: string) => `node_modules/@expo-google-fonts/roboto/${weight}/Roboto_${weight}.ttf`
const FONTS = {
  loadSystemFonts: false,
  defaultFontFamily: 'Roboto',
  fontFiles: [font('400Regular'), font('500Medium'), font('700Bold'), font('800ExtraBold')],
}

/** `box` is the coordinate system of the drawing; without it one unit is one pixel. */
export function picture(width: number, height: number, content: string, box = `0 0 ${width} ${height}`): Picture {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${box}" preserveAspectRatio="none">${content}</svg>`
  return { width, height, svg }
}

async function pixels({ svg }: Picture) {
  const image = await renderAsync(svg, { font: FONTS })
  return sharp(image.asPng())
}

/** Flat pictures lose nothing with 256 colours; wide gradients would show steps, so they keep all of theirs. */
const FULL_COLOUR_FROM = 600 * 600

export async function render(picture: Picture, format: string): Promise<Buffer> {
  const image = await pixels(picture)
  if (format === 'jpg') return image.flatten({ background: '#0D0913' }).jpeg({ quality: 88, mozjpeg: true }).toBuffer()
  if (format === 'webp') return image.webp({ lossless: true, effort: 6 }).toBuffer()
  const palette = picture.width * picture.height < FULL_COLOUR_FROM
  return image.png(palette ? { palette, quality: 92, effort: 8, dither: 0.6 } : { compressionLevel: 9, adaptiveFiltering: true }).toBuffer()
}
