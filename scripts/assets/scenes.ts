import { at, box, disc, fill, linear, mark, path, radial, text, INK } from './draw'
import { picture, type Picture } from './render'

/** A page of the app: 750 x 1624 units in a file of 1125 x 2436 pixels. */
export const page = (content: string): Picture => picture(1125, 2436, content, '0 0 750 1624')

/** Each slope starts at the left edge, dips to the middle line and climbs to the right edge. */
const SLOPES = [
  { left: 659, middle: 963, right: 695, light: '#5B3384', shade: '#4A2670' },
  { left: 803, middle: 1071, right: 771, light: '#432463', shade: '#361B52' },
  { left: 931, middle: 1191, right: 995, light: '#301847', shade: '#27123B' },
  { left: 1155, middle: 1343, right: 1107, light: '#20102F', shade: '#190C26' },
  { left: 1339, middle: 1511, right: 1395, light: '#130A1D', shade: '#0F0817' },
]

function valley(lower: number) {
  return SLOPES.map(({ left, middle, right, light, shade }) => {
    const [l, m, r] = [left + lower, middle + lower, right + lower]
    return (
      path(`M0 ${l}C100 ${l} 245 ${m} 376 ${m}V1624H0Z`, fill(light)) +
      path(`M375 ${m}C505 ${m} 650 ${r} 750 ${r}V1624H375Z`, fill(shade))
    )
  }).join('')
}

const sky = (middle: number, lowest: number, glow: string) =>
  `<defs>${linear('sky', [[0, INK.night], [middle / lowest, '#211236'], [1, glow]])}</defs>` +
  box(0, 0, 750, lowest, 0, 'fill="url(#sky)"')

const moon =
  `<defs>${radial('glow', [375, 720, 410], [[0, '#F0E0FF', 0.38], [0.45, '#F0E0FF', 0.22], [0.8, '#F0E0FF', 0.06], [1, '#F0E0FF', 0]])}${linear('moon', [[0, '#FFF8EC'], [1, '#DAB6F2']])}</defs>` +
  disc(375, 720, 410, 'fill="url(#glow)"') +
  disc(375, 720, 116, 'fill="url(#moon)"')

/** Behind sign-in: quiet above, where fields and words stand. */
export const signInScene = () => page(sky(700, 1370, '#4E2C73') + valley(384))

/** Behind the start-up: the moon rises over the valley. */
export const startScene = () => page(sky(500, 963, '#5E3485') + moon + valley(0))

/** Behind lists and pages: a dark room with a little light from above. */
export const quietScene = () =>
  page(
    `<defs>${linear('room', [[0, INK.plum], [0.075, INK.plum], [0.3, '#100A19'], [1, INK.night]])}</defs>` +
      box(0, 0, 750, 1624, 0, 'fill="url(#room)"'),
  )

/** The valley with the words of the maintenance page. */
export const maintenanceScene = () =>
  page(
    sky(500, 963, '#5E3485') +
      valley(0) +
      at(0, 0, 1, logo(375, 204, 84)) +
      text(375, 480, 'We are shuffling the deck', { size: 42 }) +
      text(375, 540, 'Brenvale is closed for a short while.', { size: 28, weight: 400, colour: INK.tint }) +
      text(375, 582, 'Your balance and tickets are safe.', { size: 28, weight: 400, colour: INK.tint }),
  )

/** Sign and name side by side around the middle `x`; `size` is the height of the sign. */
export function logo(x: number, top: number, size: number) {
  const scale = size / 91
  const width = size * 4.78
  const left = x - width / 2
  return at(left - 5 * scale, top - 4 * scale, scale, mark()) + name(left + size * 1.266, top + size * 0.823, size)
}

const name = (x: number, baseline: number, size: number) =>
  text(x, baseline, 'Brenvale', { size: size * 0.915, anchor: 'start' })

/** The logo on its own, in a file of the given size. */
export const logoPicture = (width: number, height: number, size: number, top = (height - size) / 2) =>
  picture(width, height, logo(width / 2, top, size))
