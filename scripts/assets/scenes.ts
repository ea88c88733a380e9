import {
  placeAt,
  rect,
  circle,
  fill,
  defineLinearGradient,
  drawLogoSymbol,
  path,
  defineRadialGradient,
  text,
  PALETTE,
} from './draw'
import { createPicture, type Picture } from './render'

/** Creates a full-screen image of 1125 x 2436 pixels from a drawing of 750 x 1624 units. */
export const createScreenPicture = (content: string): Picture => createPicture(1125, 2436, content, '0 0 750 1624')

/**
 * The slopes of the valley, from back to front. Each goes down from the left edge to the middle and up again to the
 * right edge.
 */
const SLOPES = [
  { left: 659, middle: 963, right: 695, light: '#5B3384', shade: '#4A2670' },
  { left: 803, middle: 1071, right: 771, light: '#432463', shade: '#361B52' },
  { left: 931, middle: 1191, right: 995, light: '#301847', shade: '#27123B' },
  { left: 1155, middle: 1343, right: 1107, light: '#20102F', shade: '#190C26' },
  { left: 1339, middle: 1511, right: 1395, light: '#130A1D', shade: '#0F0817' },
]

function drawValley(offsetY: number) {
  return SLOPES.map(({ left, middle, right, light, shade }) => {
    const [l, m, r] = [left + offsetY, middle + offsetY, right + offsetY]
    return (
      path(`M0 ${l}C100 ${l} 245 ${m} 376 ${m}V1624H0Z`, fill(light)) +
      path(`M375 ${m}C505 ${m} 650 ${r} 750 ${r}V1624H375Z`, fill(shade))
    )
  }).join('')
}

const drawSky = (middleY: number, height: number, bottomColour: string) =>
  `<defs>${defineLinearGradient('sky', [
    [0, PALETTE.night],
    [middleY / height, '#211236'],
    [1, bottomColour],
  ])}</defs>` + rect(0, 0, 750, height, 0, 'fill="url(#sky)"')

const moon =
  `<defs>${defineRadialGradient(
    'glow',
    [375, 720, 410],
    [
      [0, '#F0E0FF', 0.38],
      [0.45, '#F0E0FF', 0.22],
      [0.8, '#F0E0FF', 0.06],
      [1, '#F0E0FF', 0],
    ],
  )}${defineLinearGradient('moon', [
    [0, '#FFF8EC'],
    [1, '#DAB6F2'],
  ])}</defs>` +
  circle(375, 720, 410, 'fill="url(#glow)"') +
  circle(375, 720, 116, 'fill="url(#moon)"')

/** Draws the background of the sign-in screen, which is plain at the top, behind the input fields. */
export const drawSignInScene = () => createScreenPicture(drawSky(700, 1370, '#4E2C73') + drawValley(384))

/** Draws the background of the start screen: the moon over the valley. */
export const drawStartScene = () => createScreenPicture(drawSky(500, 963, '#5E3485') + moon + drawValley(0))

/** Draws the background of lists and pages: dark, with a little light from above. */
export const drawQuietScene = () =>
  createScreenPicture(
    `<defs>${defineLinearGradient('room', [
      [0, PALETTE.plum],
      [0.075, PALETTE.plum],
      [0.3, '#100A19'],
      [1, PALETTE.night],
    ])}</defs>` + rect(0, 0, 750, 1624, 0, 'fill="url(#room)"'),
  )

/** Draws the image of the maintenance page: the valley, the logo and a text. */
export const drawMaintenanceScene = () =>
  createScreenPicture(
    drawSky(500, 963, '#5E3485') +
      drawValley(0) +
      placeAt(0, 0, 1, drawLogo(375, 204, 84)) +
      text(375, 480, 'We are shuffling the deck', { size: 42 }) +
      text(375, 540, 'Brenvale is down for maintenance.', { size: 28, weight: 400, colour: PALETTE.tint }) +
      text(375, 582, 'Your balance and tickets are safe.', { size: 28, weight: 400, colour: PALETTE.tint }),
  )

/** Draws the logo symbol and the product name side by side, centred on `x`; `size` is the height of the symbol. */
export function drawLogo(x: number, top: number, size: number) {
  const scale = size / 91
  const width = size * 4.78
  const left = x - width / 2
  return (
    placeAt(left - 5 * scale, top - 4 * scale, scale, drawLogoSymbol()) +
    drawProductName(left + size * 1.266, top + size * 0.823, size)
  )
}

const drawProductName = (x: number, baseline: number, size: number) =>
  text(x, baseline, 'Brenvale', { size: size * 0.915, anchor: 'start' })

/** Creates an image of the given size that contains only the logo. */
export const createLogoPicture = (width: number, height: number, size: number, top = (height - size) / 2) =>
  createPicture(width, height, drawLogo(width / 2, top, size))
