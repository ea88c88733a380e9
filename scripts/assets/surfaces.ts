import {
  placeAt,
  rect,
  circle,
  fill,
  group,
  PALETTE,
  defineLinearGradient,
  drawLogoSymbol,
  path,
  text,
  type GradientStop,
} from './draw'
import { GOLD, drawIcon, LIGHT, type IconName } from './icons'
import { createPicture, type Picture, type DrawPicture } from './render'
import { drawLogo } from './scenes'

/** Pixels per point, for images whose size is given in points. */
const PIXELS_PER_POINT = 3

type BoxStyle = { fill: string | readonly [string, string]; outlineColour?: string; radius?: number; thick?: number }

/** Draws a rounded rectangle of the given size, which includes the outline. */
function drawRoundedBox(
  width: number,
  height: number,
  { fill: colour, outlineColour, radius = 7, thick = 1 }: BoxStyle,
) {
  const gradient =
    typeof colour === 'string'
      ? ''
      : `<defs>${defineLinearGradient('face', [
          [0, colour[0]],
          [1, colour[1]],
        ])}</defs>`
  const face = fill(typeof colour === 'string' ? colour : 'url(#face)')
  if (!outlineColour) return gradient + rect(0, 0, width, height, radius, face)
  const inset = thick / 2
  return (
    gradient +
    rect(
      inset,
      inset,
      width - thick,
      height - thick,
      radius - inset,
      `${face} stroke="${outlineColour}" stroke-width="${thick}"`,
    )
  )
}

/** Creates an image from a drawing whose unit is a point. */
const createPictureInPoints = (width: number, height: number, content: string): Picture =>
  createPicture(
    Math.round(width * PIXELS_PER_POINT),
    Math.round(height * PIXELS_PER_POINT),
    content,
    `0 0 ${width} ${height}`,
  )

const createBoxDrawing =
  (width: number, height: number, face: BoxStyle): DrawPicture =>
  () =>
    createPictureInPoints(width, height, drawRoundedBox(width, height, face))

const PURPLE: BoxStyle = { fill: PALETTE.purple, outlineColour: PALETTE.outline }

export const drawActiveCategory = createBoxDrawing(168, 53, {
  fill: ['#7A25A8', '#5B1483'],
  outlineColour: PALETTE.outline,
  radius: 9,
})
export const drawInactiveCategory = createBoxDrawing(168, 53, {
  fill: PALETTE.surface,
  outlineColour: '#3C2D55',
  radius: 9,
})
export const drawPrimaryButton = createBoxDrawing(120, 40, PURPLE)
export const drawGreyButton = createBoxDrawing(120, 40, { fill: '#3B2B55', outlineColour: '#57427A' })
export const drawCheckedFooter = createBoxDrawing(124, 40, PURPLE)
export const drawUncheckedFooter = createBoxDrawing(124, 40, { fill: PALETTE.tint, outlineColour: PALETTE.mark })
export const drawNamePlate = createBoxDrawing(168, 80, {
  fill: ['#2B203D', '#140D1D'],
  outlineColour: 'rgba(255,255,255,0.2)',
  radius: 17,
  thick: 3,
})
export const drawHandStrengthLabel = createBoxDrawing(74, 14, { fill: 'rgba(13,9,19,0.78)', radius: 7 })
export const drawPopupSheet = () =>
  createPictureInPoints(
    375,
    602,
    path('M0.5 602V16.5A16 16 0 0 1 16.5 0.5H358.5A16 16 0 0 1 374.5 16.5V602', `${fill('#1A1226')} stroke="#4A3768"`),
  )

/** Draws the background of a table row in the lobby. The lower half, for the numbers, is darker. */
export const drawLobbyRow = () =>
  createPictureInPoints(
    349,
    80,
    drawRoundedBox(349, 80, { fill: PALETTE.row, outlineColour: '#2B203D' }) +
      path('M1 42H348V73A6 6 0 0 1 342 79H7A6 6 0 0 1 1 73Z', fill('#150F20')),
  )

/** The button colours for each tournament status. The app writes the label on top. */
const BADGES = {
  announced: { fill: '#33254A', outlineColour: '#57427A' },
  register: { fill: ['#7A25A8', '#5B1483'], outlineColour: PALETTE.outline },
  registered: { fill: '#33254A', outlineColour: PALETTE.lilac },
  late: { fill: '#4A1B6B', outlineColour: PALETTE.outline },
  started: { fill: '#4D3670', outlineColour: '#8461AE' },
  paused: { fill: '#4B4458', outlineColour: '#6D657C' },
  completed: { fill: '#2A1F3D', outlineColour: '#3C2D55' },
  cancel: { fill: '#46202E', outlineColour: '#8A4053' },
} satisfies Record<string, BoxStyle>

export const createBadgeDrawing =
  (status: keyof typeof BADGES): DrawPicture =>
  () =>
    createPictureInPoints(100, 28, drawRoundedBox(100, 28, { ...BADGES[status], radius: 6 }))

export const createCheckboxDrawing =
  (isChecked: boolean, border: string = PALETTE.border): DrawPicture =>
  () =>
    createPicture(
      96,
      96,
      rect(
        3,
        3,
        18,
        18,
        4.5,
        isChecked
          ? `fill="${PALETTE.purple}" stroke="${PALETTE.outline}" stroke-width="1.5"`
          : `fill="${PALETTE.surface}" stroke="${border}" stroke-width="1.5"`,
      ) + (isChecked ? group('translate(5.4 5.4) scale(0.55)', drawIcon('check', LIGHT, 3.4)) : ''),
      '0 0 24 24',
    )

/** Draws a pre-action button: a checkbox with space for the label beside it. */
export const createPreActionDrawing =
  (isChecked: boolean): DrawPicture =>
  () =>
    createPictureInPoints(
      112,
      40,
      drawRoundedBox(112, 40, isChecked ? PURPLE : { fill: '#1F162C', outlineColour: '#57427A' }) +
        rect(8, 13, 14, 14, 3.5, isChecked ? fill(PALETTE.white) : `fill="#0D0913" stroke="#8461AE"`) +
        (isChecked
          ? placeAt(10.2, 15.2, 0.4, drawIcon('check', { main: PALETTE.purple, detail: PALETTE.purple }, 4.5))
          : ''),
    )

/** Draws a table button: an icon on a dark tile. */
export const createTableButtonDrawing =
  (name: IconName): DrawPicture =>
  () =>
    createPictureInPoints(
      37,
      37,
      drawRoundedBox(37, 37, { fill: 'rgba(31,22,44,0.9)', outlineColour: '#57427A', radius: 11 }) +
        placeAt(7.5, 7.5, 22 / 24, drawIcon(name)),
    )

export const drawAddTableTile = () =>
  createPictureInPoints(
    33,
    33,
    drawRoundedBox(33, 33, { fill: PALETTE.purple, outlineColour: PALETTE.outline, radius: 4 }) +
      placeAt(6.5, 6.5, 20 / 24, drawIcon('plus', LIGHT, 2.6)),
  )

export const createSliderStepDrawing =
  (name: 'plus' | 'minus'): DrawPicture =>
  () =>
    createPictureInPoints(
      22,
      22,
      drawRoundedBox(22, 22, { fill: '#3B2B55', radius: 4 }) + placeAt(5, 5, 0.5, drawIcon(name, LIGHT, 3.4)),
    )

export const drawTopUpButton = () =>
  createPictureInPoints(
    28,
    28,
    circle(14, 14, 12.8, `fill="#1F162C" fill-opacity="0.9" stroke="${PALETTE.gold}" stroke-width="1.6"`) +
      placeAt(6, 6, 16 / 24, drawIcon('plus', GOLD, 3.4)),
  )

const createHorizontalFade = (id: string, colour: string, strength: number) => {
  const stops: GradientStop[] = [
    [0, colour, 0],
    [0.22, colour, strength],
    [0.78, colour, strength],
    [1, colour, 0],
  ]
  return defineLinearGradient(id, stops, 'x1="0" y1="0" x2="1" y2="0"')
}

/** Draws the glow behind a balance. */
export const drawBalanceGlow = () =>
  createPictureInPoints(
    143,
    40,
    `<defs>${createHorizontalFade('light', PALETTE.purple, 0.85)}</defs>` + rect(0, 0, 143, 40, 0, fill('url(#light)')),
  )

/** Draws a hairline that fades out at both ends. */
export const drawHairline = () =>
  createPictureInPoints(
    315,
    2,
    `<defs>${createHorizontalFade('hair', '#8461AE', 0.9)}</defs>` + rect(0, 0.5, 315, 1, 0, fill('url(#hair)')),
  )

export const drawBountyBand = () =>
  createPictureInPoints(
    120,
    44,
    `<defs>${createHorizontalFade('band', PALETTE.night, 0.9)}${createHorizontalFade('gold', PALETTE.gold, 1)}</defs>` +
      rect(0, 0, 120, 44, 0, fill('url(#band)')) +
      rect(0, 0, 120, 1.2, 0, fill('url(#gold)')) +
      rect(0, 42.8, 120, 1.2, 0, fill('url(#gold)')),
  )

/** Draws a white gradient from one side to the other. */
const createSideFadeDrawing =
  (leftOpacity: number, rightOpacity: number): DrawPicture =>
  () =>
    createPictureInPoints(
      210,
      133,
      `<defs>${defineLinearGradient(
        'side',
        [
          [0, PALETTE.white, leftOpacity],
          [1, PALETTE.white, rightOpacity],
        ],
        'x1="0" y1="0" x2="1" y2="0"',
      )}</defs>` + rect(0, 0, 210, 133, 0, fill('url(#side)')),
    )

export const drawFadeFromRight = createSideFadeDrawing(0, 0.9)
export const drawFadeFromLeft = createSideFadeDrawing(0.9, 0)

export const drawRoundHeader = () =>
  createPictureInPoints(
    349,
    48,
    `<defs>${defineLinearGradient(
      'side',
      [
        [0, '#4D3670'],
        [1, '#211731'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    )}</defs>` + rect(0, 0, 349, 48, 0, fill('url(#side)')),
  )

/** Draws a ticket with a notch on both sides. */
export const drawTicket = () =>
  createPictureInPoints(
    349,
    100,
    path(
      'M8 0.5H341A7.5 7.5 0 0 1 348.5 8V42A8 8 0 0 0 348.5 58V92A7.5 7.5 0 0 1 341 99.5H8A7.5 7.5 0 0 1 0.5 92V58A8 8 0 0 0 0.5 42V8A7.5 7.5 0 0 1 8 0.5Z',
      `${fill('#211731')} stroke="#4A3768"`,
    ),
  )

export const drawDottedLine = () =>
  createPictureInPoints(
    4,
    84,
    path('M2 2V82', `stroke="#8461AE" stroke-width="2" stroke-linecap="round" stroke-dasharray="0 6.15"`),
  )

/** Draws the background of a short status label at a seat, for example when the player is offline. */
export const createSeatLabelDrawing = (outlineColour: string, fillColour: string) =>
  createBoxDrawing(80, 22, { fill: fillColour, outlineColour, radius: 6 })

export const drawSpeechBubble = () =>
  createPictureInPoints(
    132,
    56,
    path(
      'M10 1H122A9 9 0 0 1 131 10V36A9 9 0 0 1 122 45H72L66 54L60 45H10A9 9 0 0 1 1 36V10A9 9 0 0 1 10 1Z',
      `${fill('#1F162C', 0.96)} stroke="#9A4FC9" stroke-width="1.2" stroke-linejoin="round"`,
    ),
  )

export const drawSliderFill = () =>
  createPictureInPoints(
    240,
    12,
    `<defs>${defineLinearGradient(
      'slide',
      [
        [0, '#6B2A9A'],
        [1, '#B46BE0'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    )}</defs>` + rect(0, 0, 240, 12, 6, fill('url(#slide)')),
  )

export const drawSliderKnob = () =>
  createPicture(
    102,
    222,
    rect(2, 2, 30, 70, 15, fill(PALETTE.white)) +
      path('M12 27V47M17 27V47M22 27V47', `stroke="${PALETTE.purple}" stroke-width="2.2" stroke-linecap="round"`),
    '0 0 34 74',
  )

const NOTCHES = [0, 60, 120, 180, 240, 300]

/** Draws a chip. The app shows chips very small, so the drawing has no fine details. */
export const drawChip = () =>
  createPicture(
    100,
    100,
    circle(50, 50, 49, fill('#8E3FC0')) +
      NOTCHES.map((turn) => group(`rotate(${turn + 30} 50 50)`, rect(44, 1, 12, 17, 1, fill(PALETTE.white)))).join('') +
      circle(50, 50, 31, `fill="#5B1483" stroke="#fff" stroke-width="4.5"`) +
      placeAt(31, 30.5, 0.38, drawLogoSymbol(PALETTE.white, PALETTE.tint)),
  )

export const drawDealerButton = () =>
  createPicture(
    100,
    100,
    circle(50, 50, 44.5, `fill="#fff" stroke="#F1782F" stroke-width="9"`) +
      text(50.5, 70, 'D', { size: 56, weight: 700, colour: '#1A1226' }),
  )

/** Draws the faint logo on the felt. */
export const drawWatermark = () => createPictureInPoints(111, 42, `<g opacity="0.15">${drawLogo(55.5, 11, 20)}</g>`)

/** Draws an icon on a round background, for use on cards or felt. */
export const createRoundIconDrawing =
  (name: IconName): DrawPicture =>
  () =>
    createPictureInPoints(
      28,
      28,
      circle(14, 14, 13.2, 'fill="#1F162C" fill-opacity="0.92" stroke="#8461AE" stroke-width="1.2"') +
        placeAt(5.6, 5.6, 0.7, drawIcon(name)),
    )

export const drawDownTriangle = () =>
  createPicture(
    48,
    48,
    path('M5 7H19L12 17Z', `${fill(PALETTE.white)} stroke="#fff" stroke-width="2" stroke-linejoin="round"`),
    '0 0 24 24',
  )

export const createRadioButtonDrawing =
  (isChosen: boolean): DrawPicture =>
  () =>
    createPicture(
      96,
      96,
      circle(12, 12, 9, `fill="none" stroke="${isChosen ? PALETTE.white : '#8461AE'}" stroke-width="1.75"`) +
        (isChosen ? circle(12, 12, 4.8, fill(PALETTE.lilac)) : ''),
      '0 0 24 24',
    )

export const drawYesMark = () =>
  createPicture(
    96,
    96,
    circle(12, 12, 10, fill('#1C8A4B')) + group('translate(6 6) scale(0.5)', drawIcon('check', LIGHT, 3.8)),
    '0 0 24 24',
  )
export const drawNoMark = () =>
  createPicture(
    96,
    96,
    circle(12, 12, 10, fill('#A93232')) + group('translate(6 6) scale(0.5)', drawIcon('close', LIGHT, 3.8)),
    '0 0 24 24',
  )
export const drawNoColourMark = () =>
  createPicture(
    96,
    96,
    circle(12, 12, 9.4, 'fill="none" stroke="#fff" stroke-width="1.75"') +
      path('M5.4 18.6L18.6 5.4', 'stroke="#fff" stroke-width="1.75"'),
    '0 0 24 24',
  )

/** Draws the tip of a tooltip, pointing down. */
export const drawTooltipTip = () => createPicture(66, 42, path('M1 0H21L11 13Z', fill('#BAB5E2')), '0 0 22 14')

export const drawBackArrow = () =>
  createPictureInPoints(
    11,
    16,
    path(
      'M9 1.8L2.6 8L9 14.2',
      'fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"',
    ),
  )

/** Draws the app icon. The logo takes up `logoShare` of the square, because the system may crop the edges. */
export const createAppIconDrawing =
  (size: number, logoShare: number, hasBackground: boolean): DrawPicture =>
  () => {
    const scale = size * logoShare * 0.01
    const middle = size / 2 - 50 * scale
    const sky = `<defs>${defineLinearGradient('ground', [
      [0, '#4A2670'],
      [1, PALETTE.plum],
    ])}</defs>${rect(0, 0, size, size, 0, fill('url(#ground)'))}`
    return createPicture(size, size, (hasBackground ? sky : '') + placeAt(middle, middle, scale, drawLogoSymbol()))
  }
