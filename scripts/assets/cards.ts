import { at, box, disc, fill, group, INK, linear, mark, path, suit, text, type Suit } from './draw'
import { picture } from './render'

/** The card inside its file; the margin belongs to the shadow. The grey cover of a board card hides just this area. */
const FACE = { x: 22.4, y: 26.6, width: 232.4, height: 319.2, radius: 19 }
const MIDDLE = { x: FACE.x + FACE.width / 2, y: FACE.y + FACE.height / 2 }

type Look = { face: string; ink: string; outline?: string }

/** The four designs: what a suit looks like in each. */
const DESIGNS: Record<Suit, Look>[] = [
  {
    spade: { face: '#FFFFFF', ink: '#15121C' },
    heart: { face: '#FFFFFF', ink: '#E01B14' },
    diamond: { face: '#FFFFFF', ink: '#10409A' },
    club: { face: '#FFFFFF', ink: '#008577' },
  },
  {
    spade: { face: '#FFFDF7', ink: '#15121C' },
    heart: { face: '#FFFDF7', ink: '#C4122F' },
    diamond: { face: '#FFFDF7', ink: '#C4122F' },
    club: { face: '#FFFDF7', ink: '#15121C' },
  },
  {
    spade: { face: '#1E1B26', ink: '#FFFFFF', outline: '#77747F' },
    heart: { face: '#D9281C', ink: '#FFFFFF', outline: '#EE948E' },
    diamond: { face: '#15439F', ink: '#FFFFFF', outline: '#8BA3D0' },
    club: { face: '#00837A', ink: '#FFFFFF', outline: '#80C1BD' },
  },
  {
    spade: { face: '#1C1628', ink: '#F4F1FA', outline: '#A7A3B0' },
    heart: { face: '#1C1628', ink: '#FF7386', outline: '#AE5160' },
    diamond: { face: '#1C1628', ink: '#8AA8FF', outline: '#6077B8' },
    club: { face: '#1C1628', ink: '#3BE88F', outline: '#2E9E67' },
  },
]

const CLASSIC = 1

export const SUITS = Object.keys(DESIGNS[0]!) as Suit[]

const LETTERS: Record<number, string> = { 1: 'A', 11: 'J', 12: 'Q', 13: 'K' }
const letter = (rank: number) => LETTERS[rank] ?? String(rank)

const shadow =
  '<defs><filter id="shadow" x="-20%" y="-20%" width="140%" height="140%"><feDropShadow dx="0" dy="8" stdDeviation="7" flood-color="#000" flood-opacity="0.55"/></filter></defs>'

const { x, y, width, height, radius } = FACE

const blank = (colour: string, outline?: string) =>
  shadow +
  box(x, y, width, height, radius, `${fill(colour)} filter="url(#shadow)"`) +
  (outline ? box(x + 1.5, y + 1.5, width - 3, height - 3, radius - 1.5, `fill="none" stroke="${outline}" stroke-width="3"`) : '')

type Rank = { x: number; baseline: number; size: number; weight: number; narrow: number }

/** Both figures of the ten share the column of a single letter. */
function rankSign(rank: number, ink: string, { x, baseline, size, weight, narrow }: Rank) {
  const ten = rank === 10
  return group(
    `translate(${x + (ten ? 1 : 0)} ${baseline}) scale(${ten ? 0.63 : narrow} 1)`,
    text(0, 0, letter(rank), { size, weight: ten ? Math.min(800, weight + 200) : weight, colour: ink }),
  )
}

/** What the court wears, in a box of 100 x 84: a crown, a coronet with pearls, a shield. */
function emblem(rank: number, ink: string, ground: string) {
  if (rank === 13) return path('M2 12L29 36L50 0L71 36L98 12L89 62H11Z', fill(ink)) + box(10, 70, 80, 11, 5, fill(ink))
  if (rank === 12) {
    const pearls = [[6, 22], [27, 9], [50, 5], [73, 9], [94, 22]] as const
    return (
      path('M8 30L27 44L30 18L44 42L50 14L56 42L70 18L73 44L92 30L85 62H15Z', fill(ink)) +
      pearls.map(([x, y]) => disc(x, y, 6.6, fill(ink))).join('') +
      box(14, 70, 72, 11, 5, fill(ink))
    )
  }
  return path('M12 0H88V40C88 64 70 78 50 88C30 78 12 64 12 40Z', fill(ink)) + path('M27 22L50 41L73 22V38L50 58L27 38Z', fill(ground))
}

/** Where the court's emblem sits in the large suit, and how wide it may be there. */
const SEAL: Record<Suit, { y: number; width: number }> = {
  heart: { y: 42, width: 48 },
  spade: { y: 56, width: 46 },
  diamond: { y: 50, width: 36 },
  club: { y: 53, width: 36 },
}

function modern(name: Suit, rank: number, { face, ink, outline }: Look) {
  const court = rank > 10
  const scale = court || rank === 1 ? 1.24 : 1.16
  const seal = SEAL[name]
  const emblemScale = seal.width / 100
  return (
    blank(face, outline) +
    rankSign(rank, ink, { x: 73, baseline: 131, size: 130, weight: 700, narrow: 0.93 }) +
    at(45, 142, 0.56, suit(name, ink)) +
    at(
      249 - 100 * scale,
      338 - 100 * scale,
      scale,
      suit(name, ink) + (court ? at(50 - seal.width / 2, seal.y - 42 * emblemScale, emblemScale, emblem(rank, face, ink)) : ''),
    )
  )
}

/** Two indexes, one for each player across the table, and the suit in the middle. */
function classic(name: Suit, rank: number, { face, ink }: Look) {
  const court = rank > 10
  const index =
    rankSign(rank, ink, { x: 67, baseline: 125, size: 115, weight: 500, narrow: 0.93 }) + at(43, 137, 0.48, suit(name, ink))
  const scale = rank === 1 ? 1.08 : 0.98
  const middle = at(MIDDLE.x - 50 * scale, MIDDLE.y + (court ? 26 : 0) - 50 * scale, scale, suit(name, ink))
  return (
    blank(face) +
    index +
    group(`rotate(180 ${MIDDLE.x} ${MIDDLE.y})`, index) +
    middle +
    (court ? at(MIDDLE.x - 33, MIDDLE.y - 82, 0.66, emblem(rank, ink, face)) : '')
  )
}

export const cardFront = (design: number, name: Suit, rank: number) => () => {
  const look = DESIGNS[design]![name]
  return picture(280, 380, (design === CLASSIC ? classic : modern)(name, rank, look))
}

/** Rank above suit, with a dark edge so that two cards part; 84 x 128 units. */
export function miniCard(design: number, name: Suit, rank: number) {
  const { face, ink } = DESIGNS[design]![name]
  return (
    box(1.5, 1.5, 81, 125, 11, `${fill(face)} stroke="${INK.night}" stroke-width="3"`) +
    rankSign(rank, ink, { x: 42, baseline: 64, size: 72, weight: 700, narrow: 0.95 }) +
    at(18, 71, 0.48, suit(name, ink))
  )
}

export const miniCardPicture = (design: number, name: Suit, rank: number) => () =>
  picture(84, 128, miniCard(design, name, rank))

const BACKS = [
  { from: '#6A1A96', to: '#480D69', line: '#C79BE3', core: '#4C0F6F' },
  { from: '#2058A8', to: '#18386C', line: '#A9CBF7', core: '#12346B' },
  { from: '#116D55', to: '#0A4838', line: '#9EDDC4', core: '#0A4A39' },
  { from: '#3B3745', to: '#26232E', line: '#C9C4D6', core: '#27242F' },
  { from: '#8C1F34', to: '#5E1120', line: '#F0ABB5', core: '#611322' },
]

/** One pattern for each back: lattice, waves, zigzag, dots, stripes. */
const PATTERNS = [
  { size: [26, 26], turn: 45, draw: (line: string) => box(2.5, 2.5, 21, 21, 3, `fill="none" stroke="${line}" stroke-width="2"`) },
  {
    size: [40, 40],
    turn: 0,
    draw: (line: string) =>
      path(
        'M2 19A18 18 0 0 1 38 19M9 19A11 11 0 0 1 31 19M-18 39A18 18 0 0 1 18 39M-11 39A11 11 0 0 1 11 39M22 39A18 18 0 0 1 58 39M29 39A11 11 0 0 1 51 39',
        `fill="none" stroke="${line}" stroke-width="2"`,
      ),
  },
  { size: [34, 25], turn: 0, draw: (line: string) => path('M-17 6L0 19L17 6L34 19L51 6', `fill="none" stroke="${line}" stroke-width="2.4"`) },
  { size: [26, 26], turn: 0, draw: (line: string) => disc(6.5, 6.5, 3, fill(line)) + disc(19.5, 19.5, 3, fill(line)) },
  { size: [19, 19], turn: -45, draw: (line: string) => box(0, 0, 4, 19, 0, fill(line)) },
] as const

function backContent(design: number) {
  const { from, to, line, core } = BACKS[design]!
  const { size, turn, draw } = PATTERNS[design]!
  const inner = [x + 12, y + 12, width - 24, height - 24, radius - 8] as const
  return (
    blank('#F4EFFA') +
    `<defs>${linear('back', [[0, from], [1, to]])}<pattern id="lines" patternUnits="userSpaceOnUse" x="${MIDDLE.x}" y="${MIDDLE.y}" width="${size[0]}" height="${size[1]}" patternTransform="rotate(${turn} ${MIDDLE.x} ${MIDDLE.y})">${draw(line)}</pattern></defs>` +
    box(...inner, 'fill="url(#back)"') +
    box(...inner, 'fill="url(#lines)" opacity="0.5"') +
    disc(MIDDLE.x, MIDDLE.y, 55, `${fill(core)} stroke="${line}" stroke-width="3.5"`) +
    at(MIDDLE.x - 31, MIDDLE.y - 31.5, 0.62, mark(INK.white, line))
  )
}

export const cardBack = (design: number) => () => picture(280, 380, backContent(design))

/** A card that was never dealt: only its outline, and somebody who knows what it is. */
export const rabbitCard = (rabbit: string) => () =>
  picture(
    280,
    380,
    blank('#241A34') +
      box(x + 9, y + 9, width - 18, height - 18, radius - 6, 'fill="none" stroke="#9A4FC9" stroke-width="4" stroke-dasharray="15 11"') +
      at(MIDDLE.x - 84, MIDDLE.y - 88, 0.84, rabbit),
  )
