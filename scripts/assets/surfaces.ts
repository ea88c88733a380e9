import { at, box, disc, fill, group, INK, linear, mark, path, text, type Stop } from './draw'
import { GOLD, icon, LIGHT, type IconName } from './icons'
import { picture, type Picture } from './render'
import { logo } from './scenes'

/** Three pixels of a file are one point on the phone. */
const POINT = 3

type Face = { fill: string | readonly [string, string]; line?: string; radius?: number; thick?: number }

/** A rounded plate that fills its box; the outline lies inside. */
function plate(width: number, height: number, { fill: colour, line, radius = 7, thick = 1 }: Face) {
  const gradient = typeof colour === 'string' ? '' : `<defs>${linear('face', [[0, colour[0]], [1, colour[1]]])}</defs>`
  const face = fill(typeof colour === 'string' ? colour : 'url(#face)')
  if (!line) return gradient + box(0, 0, width, height, radius, face)
  const inset = thick / 2
  return (
    gradient +
    box(inset, inset, width - thick, height - thick, radius - inset, `${face} stroke="${line}" stroke-width="${thick}"`)
  )
}

/** A drawing in points, three times as large in its file. */
const points = (width: number, height: number, content: string): Picture =>
  picture(Math.round(width * POINT), Math.round(height * POINT), content, `0 0 ${width} ${height}`)

const surface = (width: number, height: number, face: Face) => () => points(width, height, plate(width, height, face))

const PURPLE: Face = { fill: INK.purple, line: INK.outline }

export const mainCategoryActive = surface(168, 53, { fill: ['#7A25A8', '#5B1483'], line: INK.outline, radius: 9 })
export const mainCategoryInactive = surface(168, 53, { fill: INK.surface, line: '#3C2D55', radius: 9 })
export const goButton = surface(120, 40, PURPLE)
export const greyButton = surface(120, 40, { fill: '#3B2B55', line: '#57427A' })
export const footerChecked = surface(124, 40, PURPLE)
export const footerUnchecked = surface(124, 40, { fill: INK.tint, line: INK.mark })
export const namePlate = surface(168, 80, { fill: ['#2B203D', '#140D1D'], line: 'rgba(255,255,255,0.2)', radius: 17, thick: 3 })
export const strengthLabel = surface(74, 14, { fill: 'rgba(13,9,19,0.78)', radius: 7 })
export const sheet = () =>
  points(
    375,
    602,
    path('M0.5 602V16.5A16 16 0 0 1 16.5 0.5H358.5A16 16 0 0 1 374.5 16.5V602', `${fill('#1A1226')} stroke="#4A3768"`),
  )

/** One row of the lobby: name above, figures on the darker half below. */
export const lobbyRow = () =>
  points(
    349,
    80,
    plate(349, 80, { fill: INK.row, line: '#2B203D' }) +
      path('M1 42H348V73A6 6 0 0 1 342 79H7A6 6 0 0 1 1 73Z', fill('#150F20')),
  )

/** Badges say how a tournament stands by colour; the words come on top. */
const BADGES = {
  announced: { fill: '#33254A', line: '#57427A' },
  register: { fill: ['#7A25A8', '#5B1483'], line: INK.outline },
  registered: { fill: '#33254A', line: INK.lilac },
  late: { fill: '#4A1B6B', line: INK.outline },
  started: { fill: '#4D3670', line: '#8461AE' },
  paused: { fill: '#4B4458', line: '#6D657C' },
  completed: { fill: '#2A1F3D', line: '#3C2D55' },
  cancel: { fill: '#46202E', line: '#8A4053' },
} satisfies Record<string, Face>

export const badge = (status: keyof typeof BADGES) => () =>
  points(100, 28, plate(100, 28, { ...BADGES[status], radius: 6 }))

/** A check that waits in its frame, and one that is set. */
export const checkBox = (checked: boolean, border: string = INK.border) => () =>
  picture(
    96,
    96,
    box(3, 3, 18, 18, 4.5, checked ? `fill="${INK.purple}" stroke="${INK.outline}" stroke-width="1.5"` : `fill="${INK.surface}" stroke="${border}" stroke-width="1.5"`) +
      (checked ? group('translate(5.4 5.4) scale(0.55)', icon('check', LIGHT, 3.4)) : ''),
    '0 0 24 24',
  )

/** A choice for the next turn: a box to tick on a dark face, the words beside it. */
export const advance = (checked: boolean) => () =>
  points(
    112,
    40,
    plate(112, 40, checked ? PURPLE : { fill: '#1F162C', line: '#57427A' }) +
      box(8, 13, 14, 14, 3.5, checked ? fill(INK.white) : `fill="#0D0913" stroke="#8461AE"`) +
      (checked ? at(10.2, 15.2, 0.4, icon('check', { main: INK.purple, detail: INK.purple }, 4.5)) : ''),
  )

/** A button of the table: icon on its own dark tile. */
export const tile = (name: IconName) => () =>
  points(37, 37, plate(37, 37, { fill: 'rgba(31,22,44,0.9)', line: '#57427A', radius: 11 }) + at(7.5, 7.5, 22 / 24, icon(name)))

export const addTableTile = () =>
  points(33, 33, plate(33, 33, { fill: INK.purple, line: INK.outline, radius: 4 }) + at(6.5, 6.5, 20 / 24, icon('plus', LIGHT, 2.6)))

export const slideStep = (name: 'plus' | 'minus') => () =>
  points(22, 22, plate(22, 22, { fill: '#3B2B55', radius: 4 }) + at(5, 5, 0.5, icon(name, LIGHT, 3.4)))

export const topUp = () =>
  points(
    28,
    28,
    disc(14, 14, 12.8, `fill="#1F162C" fill-opacity="0.9" stroke="${INK.gold}" stroke-width="1.6"`) +
      at(6, 6, 16 / 24, icon('plus', GOLD, 3.4)),
  )

const fadeAcross = (id: string, colour: string, strength: number) => {
  const stops: Stop[] = [[0, colour, 0], [0.22, colour, strength], [0.78, colour, strength], [1, colour, 0]]
  return linear(id, stops, 'x1="0" y1="0" x2="1" y2="0"')
}

/** The light behind a balance. */
export const balanceLight = () =>
  points(143, 40, `<defs>${fadeAcross('light', INK.purple, 0.85)}</defs>` + box(0, 0, 143, 40, 0, fill('url(#light)')))

/** A hairline that fades out at both ends. */
export const hairline = () =>
  points(315, 2, `<defs>${fadeAcross('hair', '#8461AE', 0.9)}</defs>` + box(0, 0.5, 315, 1, 0, fill('url(#hair)')))

export const bounty = () =>
  points(
    120,
    44,
    `<defs>${fadeAcross('band', INK.night, 0.9)}${fadeAcross('gold', INK.gold, 1)}</defs>` +
      box(0, 0, 120, 44, 0, fill('url(#band)')) +
      box(0, 0, 120, 1.2, 0, fill('url(#gold)')) +
      box(0, 42.8, 120, 1.2, 0, fill('url(#gold)')),
  )

/** Colour that comes in from one side; the screen gives it its own. */
const fadeFrom = (left: number, right: number) => () =>
  points(
    210,
    133,
    `<defs>${linear('side', [[0, INK.white, left], [1, INK.white, right]], 'x1="0" y1="0" x2="1" y2="0"')}</defs>` +
      box(0, 0, 210, 133, 0, fill('url(#side)')),
  )

export const fadeFromRight = fadeFrom(0, 0.9)
export const fadeFromLeft = fadeFrom(0.9, 0)

export const roundHeader = () =>
  points(
    349,
    48,
    `<defs>${linear('side', [[0, '#4D3670'], [1, '#211731']], 'x1="0" y1="0" x2="1" y2="0"')}</defs>` +
      box(0, 0, 349, 48, 0, fill('url(#side)')),
  )

/** A ticket with a bite on both sides; the right third is its stub. */
export const ticket = () =>
  points(
    349,
    100,
    path(
      'M8 0.5H341A7.5 7.5 0 0 1 348.5 8V42A8 8 0 0 0 348.5 58V92A7.5 7.5 0 0 1 341 99.5H8A7.5 7.5 0 0 1 0.5 92V58A8 8 0 0 0 0.5 42V8A7.5 7.5 0 0 1 8 0.5Z',
      `${fill('#211731')} stroke="#4A3768"`,
    ),
  )

export const dottedLine = () =>
  points(4, 84, path('M2 2V82', `stroke="#8461AE" stroke-width="2" stroke-linecap="round" stroke-dasharray="0 6.15"`))

/** Words at a seat that is away, offline or thinking longer. */
export const seatNote = (line: string, face: string) => surface(80, 22, { fill: face, line, radius: 6 })

export const speech = () =>
  points(
    132,
    56,
    path(
      'M10 1H122A9 9 0 0 1 131 10V36A9 9 0 0 1 122 45H72L66 54L60 45H10A9 9 0 0 1 1 36V10A9 9 0 0 1 10 1Z',
      `${fill('#1F162C', 0.96)} stroke="#9A4FC9" stroke-width="1.2" stroke-linejoin="round"`,
    ),
  )

export const slideFill = () =>
  points(
    240,
    12,
    `<defs>${linear('slide', [[0, '#6B2A9A'], [1, '#B46BE0']], 'x1="0" y1="0" x2="1" y2="0"')}</defs>` +
      box(0, 0, 240, 12, 6, fill('url(#slide)')),
  )

export const slideKnob = () =>
  picture(
    102,
    222,
    box(2, 2, 30, 70, 15, fill(INK.white)) + path('M12 27V47M17 27V47M22 27V47', `stroke="${INK.purple}" stroke-width="2.2" stroke-linecap="round"`),
    '0 0 34 74',
  )

const NOTCHES = [0, 60, 120, 180, 240, 300]

/** Read at 13 points, so it holds nothing finer than the sign. */
export const chip = () =>
  picture(
    100,
    100,
    disc(50, 50, 49, fill('#8E3FC0')) +
      NOTCHES.map((turn) => group(`rotate(${turn + 30} 50 50)`, box(44, 1, 12, 17, 1, fill(INK.white)))).join('') +
      disc(50, 50, 31, `fill="#5B1483" stroke="#fff" stroke-width="4.5"`) +
      at(31, 30.5, 0.38, mark(INK.white, INK.tint)),
  )

export const dealerButton = () =>
  picture(
    100,
    100,
    disc(50, 50, 44.5, `fill="#fff" stroke="#F1782F" stroke-width="9"`) + text(50.5, 70, 'D', { size: 56, weight: 700, colour: '#1A1226' }),
  )

/** The name of the house on the felt, hardly there. */
export const watermark = () => points(111, 42, `<g opacity="0.15">${logo(55.5, 11, 20)}</g>`)

/** An icon that lies on cards or felt needs a ground of its own. */
export const roundIcon = (name: IconName) => () =>
  points(28, 28, disc(14, 14, 13.2, 'fill="#1F162C" fill-opacity="0.92" stroke="#8461AE" stroke-width="1.2"') + at(5.6, 5.6, 0.7, icon(name)))

export const polygon = () => picture(48, 48, path('M5 7H19L12 17Z', `${fill(INK.white)} stroke="#fff" stroke-width="2" stroke-linejoin="round"`), '0 0 24 24')

export const choice = (chosen: boolean) => () =>
  picture(
    96,
    96,
    disc(12, 12, 9, `fill="none" stroke="${chosen ? INK.white : '#8461AE'}" stroke-width="1.75"`) + (chosen ? disc(12, 12, 4.8, fill(INK.lilac)) : ''),
    '0 0 24 24',
  )

export const yes = () => picture(96, 96, disc(12, 12, 10, fill('#1C8A4B')) + group('translate(6 6) scale(0.5)', icon('check', LIGHT, 3.8)), '0 0 24 24')
export const no = () => picture(96, 96, disc(12, 12, 10, fill('#A93232')) + group('translate(6 6) scale(0.5)', icon('close', LIGHT, 3.8)), '0 0 24 24')
export const noColour = () => picture(96, 96, disc(12, 12, 9.4, 'fill="none" stroke="#fff" stroke-width="1.75"') + path('M5.4 18.6L18.6 5.4', 'stroke="#fff" stroke-width="1.75"'), '0 0 24 24')

/** The tip of a help bubble, pointing down. */
export const bubbleTip = () => picture(66, 42, path('M1 0H21L11 13Z', fill('#BAB5E2')), '0 0 22 14')

export const backArrow = () =>
  points(11, 16, path('M9 1.8L2.6 8L9 14.2', 'fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"'))

/** The sign on the phone's home screen; `share` of the square is the spade, the rest may be cut off by the system. */
export const appIcon = (size: number, share: number, ground: boolean) => () => {
  const scale = size * share * 0.01
  const middle = size / 2 - 50 * scale
  const sky = `<defs>${linear('ground', [[0, '#4A2670'], [1, INK.plum]])}</defs>${box(0, 0, size, size, 0, fill('url(#ground)'))}`
  return picture(size, size, (ground ? sky : '') + at(middle, middle, scale, mark()))
}
