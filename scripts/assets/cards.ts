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
  drawSuit,
  text,
  type Suit,
} from './draw'
import { createPicture, type DrawPicture } from './render'

/**
 * The part of the image that the card takes up. The margin around the card is for its shadow. The app's `dimOverlay`
 * has the same margins.
 */
export const CARD_AREA = { x: 22.4, y: 26.6, width: 232.4, height: 319.2, radius: 19 }
const MIDDLE = { x: CARD_AREA.x + CARD_AREA.width / 2, y: CARD_AREA.y + CARD_AREA.height / 2 }

type CardColours = { face: string; ink: string; outline?: string }

/** The colours of each suit in the four designs. */
const DESIGNS: Record<Suit, CardColours>[] = [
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

const CLASSIC_DESIGN = 1

export const SUITS = Object.keys(DESIGNS[0]!) as Suit[]

const RANK_LETTERS: Record<number, string> = { 1: 'A', 11: 'J', 12: 'Q', 13: 'K' }
const getRankLabel = (rank: number) => RANK_LETTERS[rank] ?? String(rank)

const shadow =
  '<defs><filter id="shadow" x="-20%" y="-20%" width="140%" height="140%"><feDropShadow dx="0" dy="8" stdDeviation="7" flood-color="#000" flood-opacity="0.55"/></filter></defs>'

const { x, y, width, height, radius } = CARD_AREA

const drawBlankCard = (colour: string, outline?: string) =>
  shadow +
  rect(x, y, width, height, radius, `${fill(colour)} filter="url(#shadow)"`) +
  (outline
    ? rect(x + 1.5, y + 1.5, width - 3, height - 3, radius - 1.5, `fill="none" stroke="${outline}" stroke-width="3"`)
    : '')

type RankStyle = { x: number; baseline: number; size: number; weight: number; narrow: number }

/** Draws the rank. The 10 is narrowed to the width of a single letter. */
function drawRank(rank: number, ink: string, { x, baseline, size, weight, narrow }: RankStyle) {
  const ten = rank === 10
  return group(
    `translate(${x + (ten ? 1 : 0)} ${baseline}) scale(${ten ? 0.63 : narrow} 1)`,
    text(0, 0, getRankLabel(rank), { size, weight: ten ? Math.min(800, weight + 200) : weight, colour: ink }),
  )
}

/** Draws the emblem of a king, queen or jack (a crown, a coronet with pearls or a shield) in a box 100 units wide. */
function drawEmblem(rank: number, ink: string, ground: string) {
  if (rank === 13) return path('M2 12L29 36L50 0L71 36L98 12L89 62H11Z', fill(ink)) + rect(10, 70, 80, 11, 5, fill(ink))
  if (rank === 12) {
    const pearls = [
      [6, 22],
      [27, 9],
      [50, 5],
      [73, 9],
      [94, 22],
    ] as const
    return (
      path('M8 30L27 44L30 18L44 42L50 14L56 42L70 18L73 44L92 30L85 62H15Z', fill(ink)) +
      pearls.map(([x, y]) => circle(x, y, 6.6, fill(ink))).join('') +
      rect(14, 70, 72, 11, 5, fill(ink))
    )
  }
  return (
    path('M12 0H88V40C88 64 70 78 50 88C30 78 12 64 12 40Z', fill(ink)) +
    path('M27 22L50 41L73 22V38L50 58L27 38Z', fill(ground))
  )
}

/** Vertical centre and width of a court card's emblem inside the large suit symbol. */
const EMBLEM_AREA: Record<Suit, { y: number; width: number }> = {
  heart: { y: 42, width: 48 },
  spade: { y: 56, width: 46 },
  diamond: { y: 50, width: 36 },
  club: { y: 53, width: 36 },
}

function drawModernFront(suit: Suit, rank: number, { face, ink, outline }: CardColours) {
  const court = rank > 10
  const scale = court || rank === 1 ? 1.24 : 1.16
  const seal = EMBLEM_AREA[suit]
  const emblemScale = seal.width / 100
  return (
    drawBlankCard(face, outline) +
    drawRank(rank, ink, { x: 73, baseline: 131, size: 130, weight: 700, narrow: 0.93 }) +
    placeAt(45, 142, 0.56, drawSuit(suit, ink)) +
    placeAt(
      249 - 100 * scale,
      338 - 100 * scale,
      scale,
      drawSuit(suit, ink) +
        (court
          ? placeAt(50 - seal.width / 2, seal.y - 42 * emblemScale, emblemScale, drawEmblem(rank, face, ink))
          : ''),
    )
  )
}

/** Draws rank and suit in two opposite corners, one for each side of the table, and a large suit in the middle. */
function drawClassicFront(suit: Suit, rank: number, { face, ink }: CardColours) {
  const court = rank > 10
  const index =
    drawRank(rank, ink, { x: 67, baseline: 125, size: 115, weight: 500, narrow: 0.93 }) +
    placeAt(43, 137, 0.48, drawSuit(suit, ink))
  const scale = rank === 1 ? 1.08 : 0.98
  const middle = placeAt(MIDDLE.x - 50 * scale, MIDDLE.y + (court ? 26 : 0) - 50 * scale, scale, drawSuit(suit, ink))
  return (
    drawBlankCard(face) +
    index +
    group(`rotate(180 ${MIDDLE.x} ${MIDDLE.y})`, index) +
    middle +
    (court ? placeAt(MIDDLE.x - 33, MIDDLE.y - 82, 0.66, drawEmblem(rank, ink, face)) : '')
  )
}

export const createCardFrontDrawing =
  (design: number, suit: Suit, rank: number): DrawPicture =>
  () => {
    const look = DESIGNS[design]![suit]
    return createPicture(280, 380, (design === CLASSIC_DESIGN ? drawClassicFront : drawModernFront)(suit, rank, look))
  }

/**
 * Draws a small card of 84 x 128 units, with the rank above the suit. A dark edge separates it from neighbouring cards.
 */
export function drawMiniCard(design: number, suit: Suit, rank: number) {
  const { face, ink } = DESIGNS[design]![suit]
  return (
    rect(1.5, 1.5, 81, 125, 11, `${fill(face)} stroke="${PALETTE.night}" stroke-width="3"`) +
    drawRank(rank, ink, { x: 42, baseline: 64, size: 72, weight: 700, narrow: 0.95 }) +
    placeAt(18, 71, 0.48, drawSuit(suit, ink))
  )
}

export const createMiniCardDrawing =
  (design: number, suit: Suit, rank: number): DrawPicture =>
  () =>
    createPicture(84, 128, drawMiniCard(design, suit, rank))

const BACK_COLOURS = [
  { from: '#6A1A96', to: '#480D69', line: '#C79BE3', core: '#4C0F6F' },
  { from: '#2058A8', to: '#18386C', line: '#A9CBF7', core: '#12346B' },
  { from: '#116D55', to: '#0A4838', line: '#9EDDC4', core: '#0A4A39' },
  { from: '#3B3745', to: '#26232E', line: '#C9C4D6', core: '#27242F' },
  { from: '#8C1F34', to: '#5E1120', line: '#F0ABB5', core: '#611322' },
]

/** One pattern for each card back: lattice, waves, zigzag, dots, stripes. */
const BACK_PATTERNS = [
  {
    size: [26, 26],
    turn: 45,
    draw: (line: string) => rect(2.5, 2.5, 21, 21, 3, `fill="none" stroke="${line}" stroke-width="2"`),
  },
  {
    size: [40, 40],
    turn: 0,
    draw: (line: string) =>
      path(
        'M2 19A18 18 0 0 1 38 19M9 19A11 11 0 0 1 31 19M-18 39A18 18 0 0 1 18 39M-11 39A11 11 0 0 1 11 39M22 39A18 18 0 0 1 58 39M29 39A11 11 0 0 1 51 39',
        `fill="none" stroke="${line}" stroke-width="2"`,
      ),
  },
  {
    size: [34, 25],
    turn: 0,
    draw: (line: string) => path('M-17 6L0 19L17 6L34 19L51 6', `fill="none" stroke="${line}" stroke-width="2.4"`),
  },
  {
    size: [26, 26],
    turn: 0,
    draw: (line: string) => circle(6.5, 6.5, 3, fill(line)) + circle(19.5, 19.5, 3, fill(line)),
  },
  { size: [19, 19], turn: -45, draw: (line: string) => rect(0, 0, 4, 19, 0, fill(line)) },
] as const

function drawCardBack(design: number) {
  const { from, to, line, core } = BACK_COLOURS[design]!
  const { size, turn, draw } = BACK_PATTERNS[design]!
  const inner = [x + 12, y + 12, width - 24, height - 24, radius - 8] as const
  return (
    drawBlankCard('#F4EFFA') +
    `<defs>${defineLinearGradient('back', [
      [0, from],
      [1, to],
    ])}<pattern id="lines" patternUnits="userSpaceOnUse" x="${MIDDLE.x}" y="${MIDDLE.y}" width="${size[0]}" height="${size[1]}" patternTransform="rotate(${turn} ${MIDDLE.x} ${MIDDLE.y})">${draw(line)}</pattern></defs>` +
    rect(...inner, 'fill="url(#back)"') +
    rect(...inner, 'fill="url(#lines)" opacity="0.5"') +
    circle(MIDDLE.x, MIDDLE.y, 55, `${fill(core)} stroke="${line}" stroke-width="3.5"`) +
    placeAt(MIDDLE.x - 31, MIDDLE.y - 31.5, 0.62, drawLogoSymbol(PALETTE.white, line))
  )
}

export const cardBacks = BACK_COLOURS.map(
  (_, design): DrawPicture =>
    () =>
      createPicture(280, 380, drawCardBack(design)),
)

/** Draws the back of a rabbit-hunt card, a card that would have been dealt next: a dashed outline with a rabbit. */
export const createRabbitCardDrawing =
  (rabbit: string): DrawPicture =>
  () =>
    createPicture(
      280,
      380,
      drawBlankCard('#241A34') +
        rect(
          x + 9,
          y + 9,
          width - 18,
          height - 18,
          radius - 6,
          'fill="none" stroke="#9A4FC9" stroke-width="4" stroke-dasharray="15 11"',
        ) +
        placeAt(MIDDLE.x - 84, MIDDLE.y - 88, 0.84, rabbit),
    )
