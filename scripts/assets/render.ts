import { renderAsync, Resvg } from '@resvg/resvg-js'
import sharp from 'sharp'

/** An SVG drawing, and the size of its image in pixels. */
export type Picture = { width: number; height: number; svg: string }
export type DrawPicture = () => Picture

const getFontPath = (weight: string) => `node_modules/@expo-google-fonts/roboto/${weight}/Roboto_${weight}.ttf`
const FONTS = {
  loadSystemFonts: false,
  defaultFontFamily: 'Roboto',
  fontFiles: [getFontPath('400Regular'), getFontPath('500Medium'), getFontPath('700Bold'), getFontPath('800ExtraBold')],
}

/** Creates a picture from SVG content. `box` is the SVG view box; by default, one unit is one pixel. */
export function createPicture(width: number, height: number, content: string, box = `0 0 ${width} ${height}`): Picture {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${box}" preserveAspectRatio="none">${content}</svg>`
  return { width, height, svg }
}

async function rasterize({ svg }: Picture) {
  const image = await renderAsync(svg, { font: FONTS })
  return sharp(image.asPng())
}

/**
 * Images with at least this many pixels keep all their colours. With only 256 colours, their wide gradients would show
 * banding.
 */
const MIN_FULL_COLOUR_PIXELS = 600 * 600

export async function renderPicture(picture: Picture, format: string): Promise<Buffer> {
  const image = await rasterize(picture)
  if (format === 'jpg') return image.flatten({ background: '#0D0913' }).jpeg({ quality: 88, mozjpeg: true }).toBuffer()
  if (format === 'webp') return image.webp({ lossless: true, effort: 6 }).toBuffer()
  const palette = picture.width * picture.height < MIN_FULL_COLOUR_PIXELS
  return image
    .png(palette ? { palette, quality: 92, effort: 8, dither: 0.6 } : { compressionLevel: 9, adaptiveFiltering: true })
    .toBuffer()
}

const roundNumbers = (svg: string, decimals: number) =>
  svg.replace(/\d+\.\d+/g, (number) => String(Number(Number(number).toFixed(decimals))))

/** Returns the picture as a short SVG file without texts, because an SVG image can't use the page's fonts. */
export const toStandaloneSvg = ({ svg }: Picture) =>
  roundNumbers(new Resvg(svg, { font: FONTS }).toString(), 3)
    .replace(/\s*\n\s*/g, '')
    .replace(/ d="[^"]+"/g, (path) => roundNumbers(path, 1))
