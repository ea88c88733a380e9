import { StaticKey } from '#poker/core/StaticKey'
import { responsiveSheet } from '#shared/responsiveSheet'
import { getChipDigitLength, getChipWidthForDisplay, getDecimalValue, getDigitLength } from './amounts'
import { ChipPositions } from './ChipPositions'
import { seatContent, seatPixels } from './seatGeometry'
import { layOutBoard, layOutTable } from './tableGeometry'

const upright = { width: 375, height: 812 }
const onItsSide = { width: 812, height: 375 }

function show(area: typeof upright) {
  Object.assign(StaticKey.GAME_DIMENSION, area)
  StaticKey.ORIENTATION_TYPE = area === onItsSide ? 'l' : 'p'
  layOutBoard()
}

beforeEach(() => show(upright))
afterEach(() => void (StaticKey.ACTIVE_TABLES_DATA = []))

const rounded = ({ x, y }: { x: number; y: number }) => [Math.round(x), Math.round(y)]

test('the own seat is in the middle below, the others follow clockwise from the lower left', () => {
  const ring = (seats: number) => {
    layOutTable({ maxPlayers: seats, gameId: 1 })
    return Object.values(StaticKey.BOARD_PLAYER_POSITION[seats] ?? {}).map(rounded)
  }
  const own = [152, 501]
  const top = [152, 0]
  expect(ring(2)).toEqual([own, top])
  expect(ring(4)).toEqual([own, [13, 101], top, [290, 101]])
  expect(ring(6)).toEqual([own, [10, 357], [13, 100], top, [290, 100], [294, 357]])
  expect(ring(7)).toEqual([own, [10, 357], [13, 101], [87, 0], [217, 0], [290, 101], [294, 357]])
  expect(ring(9).slice(5)).toEqual([
    [220, 0],
    [290, 101],
    [300, 274],
    [292, 402],
  ])
})

type Box = { x: number; y: number; width: number; height: number }
const overlap = (one: Box, other: Box) =>
  one.x < other.x + other.width &&
  other.x < one.x + one.width &&
  one.y < other.y + other.height &&
  other.y < one.y + one.height

/** The label of an amount like "$ 12.5", as the chips draw it. */
function betBox(seats: number, seat: number): Box {
  const width = 60
  const board = StaticKey.BOARD_DIMENSION.width ?? 0
  const { x, y } = StaticKey.BOARD_CHIP_POSITION[seats]?.[seat] ?? { x: 0, y: 0 }
  const side = ChipPositions()[seats - 2]?.[StaticKey.ORIENTATION_TYPE === 'l' ? 'l' : 'p'][seat]?.animationType ?? ''
  const isCentred = side === 'Top' || side === 'Bottom'
  const left = isCentred ? (board - width) / 2 : side.startsWith('Left') ? board - x - width : x
  return { x: left, y, width, height: 13 }
}

describe.each([
  ['upright', upright],
  ['on its side', onItsSide],
])('with the phone %s', (_, area) => {
  test.each([2, 3, 4, 5, 6, 7, 8, 9])('%p players and their bets lie on the board, none over another', (seats) => {
    show(area)
    layOutTable({ maxPlayers: seats, gameId: 1 })
    const { width = 0, height = 0 } = StaticKey.BOARD_DIMENSION
    const players = Array.from({ length: seats }, (__, seat) => seatPixels(seats, seat))
    const things = [...players, ...players.map((___, seat) => betBox(seats, seat))]
    things.forEach((thing, place) => {
      expect(thing.x).toBeGreaterThanOrEqual(0)
      expect(thing.y).toBeGreaterThanOrEqual(0)
      expect(thing.x + thing.width).toBeLessThanOrEqual(width)
      expect(thing.y + thing.height).toBeLessThanOrEqual(height)
      expect(things.slice(place + 1).filter((other) => overlap(thing, other))).toEqual([])
    })
  })
})

test.each([upright, onItsSide])('a bet starts at its player, however the phone is held', (area) => {
  show(area)
  layOutTable({ maxPlayers: 6, gameId: 1 })
  const { width: board = 0 } = StaticKey.BOARD_DIMENSION
  for (let seat = 0; seat < 6; seat++) {
    const player = seatPixels(6, seat)
    const { x, width } = betBox(6, seat)
    const start = x + (StaticKey.BOARD_CHIP_MOVING_POSITION[6]?.[seat]?.x ?? 0)
    // Chips that are placed from the right start with their right edge there.
    const offsets = [start, start + width].map((edge) => Math.abs(edge - player.x - player.width / 2))
    expect(Math.min(...offsets)).toBeLessThan(board * 0.06)
  }
})

test('every bet ends at the same height in the pot', () => {
  layOutTable({ maxPlayers: 9, gameId: 1 })
  const ends = Object.values(StaticKey.BOARD_CHIP_POSITION[9] ?? {}).map(({ y, endPosition }) => y + endPosition.y)
  expect(new Set(ends.map(Math.round))).toEqual(new Set([281]))
})

test('the flop slides to its slots, and pots stand four in a row', () => {
  expect(StaticKey.BOARD_DIMENSION).toEqual({ width: 375, height: 618 })
  expect(StaticKey.BOARD_CARD_POSITIONS[2]?.x).toBeCloseTo(52.67, 2)
  const pots = StaticKey.CHIP_MERGE_POSITION.chipPositions?.[5]
  const place = (pot: number) => pots?.[pot]?.[3]?.normalPosition
  expect(place(3)?.y).toBe(0)
  expect(place(4)?.y).toBeCloseTo(618 * 0.09606044253 * 0.26)
  const chip = StaticKey.CHIP_MERGE_POSITION.widthOption?.[3]?.width ?? 0
  expect((place(4)?.x ?? 0) + chip / 2).toBeCloseTo((StaticKey.CHIP_MERGE_POSITION.width ?? 0) / 2)
})

test('every hand size has its own places at every size of table', () => {
  layOutTable({ maxPlayers: 6, gameId: 17 })
  layOutTable({ maxPlayers: 9, gameId: 17 })
  const open = StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION
  expect(Object.keys(open[6]?.[5] ?? {})).toHaveLength(6)
  expect(Object.keys(open[9]?.[5] ?? {})).toHaveLength(9)
  expect(open[9]?.[5]?.[8]).toHaveLength(5)
  // Open cards at the left edge move to the right, those at the right edge to the left.
  expect(open[6]?.[5]?.[1]?.[0]?.x).toBeGreaterThan(open[6]?.[5]?.[0]?.[0]?.x ?? 0)
  expect(open[6]?.[5]?.[5]?.[0]?.x).toBeLessThan(open[6]?.[5]?.[0]?.[0]?.x ?? 0)
})

test.each([
  [8, 17, 5],
  [7, 20, 6],
])('at a table for %i the first and the last open card stay on the screen', (maxPlayers, gameId, cards) => {
  layOutTable({ maxPlayers, gameId })
  for (let seat = 1; seat < maxPlayers; seat++) {
    const { x, width } = seatContent(maxPlayers, seat)
    const open = StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[maxPlayers]?.[cards]?.[seat] ?? []
    const resting = StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[maxPlayers]?.[cards]?.[seat] ?? []
    const lefts = open.map((card, place) => x + card.x + (resting[place]?.left ?? NaN))
    // The picture of a card has a clear margin.
    expect(lefts[0]).toBeGreaterThan(-width * 0.06)
    expect((lefts.at(-1) ?? NaN) + width * 0.54).toBeLessThan(375)
  }
})

test('a turned phone gives the open tables new places', () => {
  StaticKey.ACTIVE_TABLES_DATA = [{ maxPlayers: 9, gameId: 2 }] as never
  show(onItsSide)
  expect(StaticKey.BOARD_DIMENSION).toEqual({ width: 693, height: 287 })
  // These seats are given by their distance from the right edge.
  expect(StaticKey.BOARD_PLAYER_POSITION[9]?.[6]?.x).toBeCloseTo(693 * 0.82408874802)
  expect(StaticKey.BOARD_PLAYER_POSITION[9]?.[8]?.x).toBeCloseTo(693 * 0.60408874802)
  expect(StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[9]?.[4]?.LoggedInUser).toHaveLength(4)
})

test('sizes taken from the board are measured again, even where a view drew before the board was laid out', () => {
  const sheet = responsiveSheet(() => ({ height: StaticKey.BOARD_DIMENSION.height }))
  Object.assign(StaticKey.GAME_DIMENSION, onItsSide)
  StaticKey.ORIENTATION_TYPE = 'l'
  expect(sheet.height).toBe(618)
  layOutBoard()
  expect(sheet.height).toBe(287)
})

describe('the width of an amount', () => {
  test.each([
    [0, 1, '0'],
    [1500, 4, '1500'],
    ['007', 1, '7'],
    [12.25, 4, '12.25'],
    [0.05, 3, '0.05'],
    [12.004, 2, '12'],
    [9.999, 2, '10'],
    ['1.50', 2, '1.5'],
    ['12 chips', 2, '12'],
    [-3, 0, '0'],
    ['chips', 0, '0'],
  ])('%p has %p digits', (amount, digits, text) => {
    expect(getDigitLength(amount)).toBe(digits)
    expect(getDecimalValue(amount)).toBe(text)
  })

  test('counts what stands beside the digits', () => {
    expect(getChipDigitLength(1500, { showCurrency: true })).toBe(6)
    expect(getChipDigitLength(1500, { isBB: true, inlineBBSuffix: true })).toBe(7)
    expect(getChipDigitLength('12345678901234567', { showCurrency: true })).toBe(18)
    const widths = StaticKey.PLAYER_CHIP_DIMENSIONS
    expect(widths[6]).toEqual({ width: 56, dotWidth: 56, bbWidth: 63, bbDotWidth: 66 })
    expect(getChipWidthForDisplay(12.5, widths)).toBe(widths[3]?.dotWidth)
    expect(getChipWidthForDisplay(12, widths, { isBB: true })).toBe(widths[2]?.bbWidth)
    expect(getChipWidthForDisplay('chips', widths)).toBe(0)
  })
})
