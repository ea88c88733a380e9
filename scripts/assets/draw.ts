/** The main colours of the artwork. Most of them are also in the app's palettes. */
export const PALETTE = {
  night: '#0D0913',
  plum: '#160B27',
  row: '#1C142A',
  surface: '#2A1F3D',
  border: '#4A3768',
  purple: '#671992',
  outline: '#A95BD6',
  line: '#9A4FC9',
  mark: '#B57ADB',
  lilac: '#C79BE3',
  tint: '#DDCBEF',
  gold: '#E0A955',
  white: '#FFFFFF',
}

export type GradientStop = readonly [offset: number, colour: string, opacity?: number]

const createGradientStops = (list: readonly GradientStop[]) =>
  list
    .map(
      ([offset, colour, opacity = 1]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('')

/** Defines a linear gradient, which runs from top to bottom unless `direction` says otherwise. */
export const defineLinearGradient = (
  id: string,
  list: readonly GradientStop[],
  direction = 'x1="0" y1="0" x2="0" y2="1"',
) => `<linearGradient id="${id}" ${direction}>${createGradientStops(list)}</linearGradient>`

/**
 * Defines a radial gradient around a point of the drawing. `flat` scales its height, which turns the circle into an
 * ellipse.
 */
export const defineRadialGradient = (
  id: string,
  [x, y, r]: readonly [number, number, number],
  list: readonly GradientStop[],
  flat = 1,
) =>
  `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${r}" gradientTransform="translate(${x} ${y}) scale(1 ${flat})">${createGradientStops(list)}</radialGradient>`

export const rect = (x: number, y: number, width: number, height: number, radius: number, attributes: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" ${attributes}/>`

export const circle = (x: number, y: number, radius: number, attributes: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" ${attributes}/>`

export const path = (d: string, attributes: string) => `<path d="${d}" ${attributes}/>`

export const fill = (colour: string, opacity = 1) =>
  `fill="${colour}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}`

export const group = (transform: string, content: string) => `<g transform="${transform}">${content}</g>`

export const placeAt = (x: number, y: number, scale: number, content: string) =>
  group(`translate(${x} ${y}) scale(${scale})`, content)

export type Suit = 'heart' | 'spade' | 'diamond' | 'club'

const SUIT_PATHS: Record<Suit, string> = {
  heart: 'M50 93C22 69 5 51 5 31C5 16 16 7 28 7C38 7 46 12 50 21C54 12 62 7 72 7C84 7 95 16 95 31C95 51 78 69 50 93Z',
  spade:
    'M50 4C60 21 95 39 95 61C95 75 84 83 73 83C65 83 59 80 54 74C55 83 59 90 67 95L33 95C41 90 45 83 46 74C41 80 35 83 27 83C16 83 5 75 5 61C5 39 40 21 50 4Z',
  diamond: 'M50 2Q65 29 88 50Q65 71 50 98Q35 71 12 50Q35 29 50 2Z',
  club: 'M40 36L60 36L68 58L54 66C55 80 59 89 67 95L33 95C41 89 45 80 46 66L32 58Z',
}

/** Draws a suit symbol in a box of 100 x 100. */
export const drawSuit = (suit: Suit, colour: string) =>
  (suit === 'club'
    ? [
        circle(50, 26, 22.5, fill(colour)),
        circle(26.5, 58, 22.5, fill(colour)),
        circle(73.5, 58, 22.5, fill(colour)),
      ].join('')
    : '') + path(SUIT_PATHS[suit], fill(colour))

/** Draws the logo symbol, a spade in two colours, in a box of 100 x 100. */
export const drawLogoSymbol = (left = PALETTE.white, right = PALETTE.mark) =>
  path('M50 4V69C46 78 38 83 27 83C16 83 5 75 5 61C5 39 40 21 50 4ZM50 76C47 85 42 91 33 95H50Z', fill(left)) +
  path('M50 4V69C54 78 62 83 73 83C84 83 95 75 95 61C95 39 60 21 50 4ZM50 76C53 85 58 91 67 95H50Z', fill(right))

export type TextStyle = { size: number; colour?: string; weight?: number; anchor?: 'start' | 'middle' | 'end' }

export const text = (
  x: number,
  y: number,
  words: string,
  { size, colour = PALETTE.white, weight = 500, anchor = 'middle' }: TextStyle,
) =>
  `<text x="${x}" y="${y}" font-family="Roboto" font-weight="${weight}" font-size="${size}" fill="${colour}" text-anchor="${anchor}">${words}</text>`
