import type { ViewStyle } from 'react-native'
import { GAME_IDS, HOLE_CARD_COUNTS } from '#poker/core/pokerVariants'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { generateDefaultPlayers, MAX_SEATS } from '#poker/services/table/players'
import { createTestBoard } from '#poker/services/table/testing/scene'
import { fitGameArea, fitTableArea } from '#shared/fitGameArea'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getChipDigitLength, getChipWidthForDisplay, getDecimalValue, getDigitLength } from './amounts'
import { BoardCardsStyle } from './BoardCardsStyle'
import { getTableLayout } from './layouts'
import { getMaxPotRowWidth } from './maxPotRowWidth'
import { parsePercent } from './layoutHelpers'
import type { MoneyFormat } from '../chips/formatAmount'
import { getBetBoxStyle } from '../chips/betPosition'
import { calculateChipPositions } from '../chips/potPosition'
import type { Pot } from '../chips/SplitPotsController'
import { getChatBubblePosition, getSeatBox, getSeatPartStyle } from '../seats/seatStyles'
import { scaleSize } from './landscapeSizes'
import { layOutBoard, layOutTable } from './tableGeometry'

const portraitPhone = { width: 375, height: 812 }
const landscapePhone = { width: 812, height: 375 }
/** A table window on desktop. */
const desktopWindow = { width: 820, height: 597 }
/** One of six table windows side by side on a small screen. */
const smallDesktopWindow = { width: 455, height: 331 }

function setScreen(screen: typeof portraitPhone) {
  const isDesktop = screen === desktopWindow || screen === smallDesktopWindow
  const { isLandscape, ...area } = isDesktop
    ? fitTableArea(screen.width, screen.height, 1.3694721826)
    : fitGameArea(screen.width, screen.height)
  Object.assign(StaticKey.GAME_DIMENSION, area)
  StaticKey.SCREEN_DIMENSION = { x: 0, y: 0, ...screen }
  StaticKey.IS_LANDSCAPE = isLandscape
  StaticKey.ORIENTATION_TYPE = isDesktop ? 'd' : isLandscape ? 'l' : 'p'
  layOutBoard()
}

beforeEach(() => setScreen(portraitPhone))
afterEach(() => void (StaticKey.ACTIVE_TABLES_DATA = []))

const roundPoint = ({ x, y }: { x: number; y: number }) => [Math.round(x), Math.round(y)]

test("the player's seat is at the bottom centre, the others follow clockwise from the lower left", () => {
  const getSeatPoints = (seatCount: number) => {
    layOutTable({ maxPlayers: seatCount, gameId: 1 })
    return Object.values(StaticKey.BOARD_PLAYER_POSITION[seatCount] ?? {}).map(roundPoint)
  }
  const ownPoint = [152, 501]
  const topPoint = [152, 0]
  expect(getSeatPoints(2)).toEqual([ownPoint, topPoint])
  expect(getSeatPoints(4)).toEqual([ownPoint, [13, 101], topPoint, [290, 101]])
  expect(getSeatPoints(6)).toEqual([ownPoint, [10, 357], [13, 100], topPoint, [290, 100], [294, 357]])
  expect(getSeatPoints(7)).toEqual([ownPoint, [10, 357], [13, 101], [87, 0], [217, 0], [290, 101], [294, 357]])
  expect(getSeatPoints(9).slice(5)).toEqual([
    [220, 0],
    [290, 101],
    [300, 274],
    [292, 402],
  ])
})

type Box = { x: number; y: number; width: number; height: number }
/** Whether two boxes overlap by more than a rounding error. */
const doOverlap = (first: Box, second: Box) =>
  first.x + 0.01 < second.x + second.width &&
  second.x + 0.01 < first.x + first.width &&
  first.y + 0.01 < second.y + second.height &&
  second.y + 0.01 < first.y + first.height

/** Returns the box of a bet's label with an amount like "$ 12.5". */
function getSimpleBetBox(seatCount: number, seatIndex: number): Box {
  const width = 60
  const board = StaticKey.BOARD_DIMENSION.width ?? 0
  const { x, y, fromRight, isCentred } = getTableLayout().betPosition(seatCount, seatIndex)
  return { x: isCentred ? (board - width) / 2 : fromRight ? board - x - width : x, y, width, height: 13 }
}

const mapSeats = <Value>(seatCount: number, getValue: (seatIndex: number) => Value) =>
  Array.from({ length: seatCount }, (_, seatIndex) => getValue(seatIndex))

function expectNoOverlap(boxes: Box[]) {
  const { width = 0, height = 0 } = StaticKey.BOARD_DIMENSION
  boxes.forEach((box, index) => {
    expect(box.x).toBeGreaterThanOrEqual(0)
    expect(box.y).toBeGreaterThanOrEqual(0)
    expect(box.x + box.width).toBeLessThanOrEqual(width)
    expect(box.y + box.height).toBeLessThanOrEqual(height)
    expect(boxes.slice(index + 1).filter((other) => doOverlap(box, other))).toEqual([])
  })
}

const PHONES = [
  landscapePhone,
  // The usable area of the same phone with a notch.
  { width: 724, height: 375 },
  { width: 640, height: 360 },
  { width: 667, height: 375 },
  { width: 915, height: 412 },
]
const SIZES = Array.from({ length: MAX_SEATS - 1 }, (_, index) => index + 2)

describe.each([portraitPhone, ...PHONES, desktopWindow])('on a screen of $width x $height', (screen) => {
  test.each(SIZES)('%p players and their bets fit on the board without overlapping', (seatCount) => {
    setScreen(screen)
    layOutTable({ maxPlayers: seatCount, gameId: 1 })
    const players = mapSeats(seatCount, (seatIndex) => getTableLayout().seatBox(seatCount, seatIndex))
    expectNoOverlap([...players, ...mapSeats(seatCount, (seatIndex) => getSimpleBetBox(seatCount, seatIndex))])
  })
})

const toNumericStyle = (style: ViewStyle) => style as Record<'left' | 'right' | 'top' | 'width' | 'height', number>

/** Returns the box of a part of a seat, in the board area. */
function getSeatPartBox(seatCount: number, seatIndex: number, part: 'avatar' | 'playerInfo' | 'dealerInfo'): Box {
  const isOwn = seatIndex === 0
  const { left, top, width, height } = toNumericStyle(getSeatBox(seatCount, seatIndex, isOwn))
  const button = part === 'dealerInfo' && !isOwn && getTableLayout().dealerButtonPosition(seatCount, seatIndex)
  const partStyle = { ...getSeatPartStyle(isOwn, part), ...button } as Record<
    'left' | 'top' | 'width' | 'height',
    `${number}%`
  >
  return {
    x: left + width * parsePercent(partStyle.left),
    y: top + height * parsePercent(partStyle.top),
    width: width * parsePercent(partStyle.width),
    height: height * parsePercent(partStyle.height),
  }
}

/** Returns the boxes of all bet labels if every player has bet `amount`. */
const getBetBoxes = (seatCount: number, amount: number, money: MoneyFormat) =>
  mapSeats(seatCount, (seatIndex): Box => {
    const { left, right, top, width, height } = toNumericStyle(getBetBoxStyle({ seatCount, seatIndex }, amount, money))
    return { x: left ?? (StaticKey.BOARD_DIMENSION.width ?? 0) - right - width, y: top, width, height }
  })
const dollarFormat = { isBB: false, showCurrency: true, bigBlind: 10 }

/** Returns the boxes of several pots of the same amount. */
function getPotBoxes(seatCount: number, potCount: number, amount: number) {
  const pots = Array.from({ length: potCount }, () => ({ chipValue: amount }) as Pot)
  const { x: left, y: top } = StaticKey.CHIP_MERGE_POSITION.normal!
  const positions = calculateChipPositions(pots, dollarFormat, createTestBoard({}, { maxPlayers: seatCount }))
  return positions.map(({ x, y, width }): Box => ({ x: left + x, y: top + y, width, height: 13 }))
}

const SCREENS = [portraitPhone, ...PHONES, desktopWindow, smallDesktopWindow]
describe.each(SCREENS)('on a screen of $width x $height', (screen) => {
  test.each(SIZES)('the dealer button covers no player and no long bet at a table with %p seats', (seatCount) => {
    setScreen(screen)
    layOutTable({ maxPlayers: seatCount, gameId: 1 })
    const boxes = [
      ...getBetBoxes(seatCount, 1234.5, dollarFormat),
      ...getBetBoxes(seatCount, 1234.5, { isBB: true, showCurrency: false, bigBlind: 1 }),
      ...mapSeats(seatCount, (seatIndex) => getSeatPartBox(seatCount, seatIndex, 'avatar')),
      ...mapSeats(seatCount, (seatIndex) => getSeatPartBox(seatCount, seatIndex, 'playerInfo')),
    ]
    for (const button of mapSeats(seatCount, (seatIndex) => getSeatPartBox(seatCount, seatIndex, 'dealerInfo')))
      expect(boxes.filter((box) => doOverlap(button, box))).toEqual([])
  })

  test.each(SIZES)('bets do not overlap at a table with %p seats', (seatCount) => {
    setScreen(screen)
    layOutTable({ maxPlayers: seatCount, gameId: 1 })
    expectNoOverlap(getBetBoxes(seatCount, 149.5, dollarFormat))
  })

  test.each([
    [3, 1800, 1200],
    [4, 240, 40],
    [4, 1800, 1200],
  ])('%p pots of $ %p and bets of $ %p do not overlap', (potCount, pot, bet) => {
    setScreen(screen)
    for (const seatCount of SIZES) {
      layOutTable({ maxPlayers: seatCount, gameId: 1 })
      expectNoOverlap([...getBetBoxes(seatCount, bet, dollarFormat), ...getPotBoxes(seatCount, potCount, pot)])
    }
  })
})

describe.each([desktopWindow, smallDesktopWindow])('in a window of $width x $height', (screen) => {
  test.each(SIZES)('long bets do not cover the pot at a table with %p seats', (seatCount) => {
    setScreen(screen)
    layOutTable({ maxPlayers: seatCount, gameId: 1 })
    const { width = 0, height = 0 } = StaticKey.BOARD_DIMENSION
    // The label "POT: $ 37077.25", above the cards.
    const pot = { x: width * 0.37, y: height * 0.285, width: width * 0.26, height: height * 0.065 }
    expect(getBetBoxes(seatCount, 12345.5, dollarFormat).filter((bet) => doOverlap(bet, pot))).toEqual([])
  })

  test.each(SIZES)('the longest bets and three pots do not overlap at a table with %p seats', (seatCount) => {
    setScreen(screen)
    layOutTable({ maxPlayers: seatCount, gameId: 1 })
    expectNoOverlap([...getBetBoxes(seatCount, 9999.25, dollarFormat), ...getPotBoxes(seatCount, 3, 111_111)])
  })
})

/** Returns the box around the five community cards. */
function getCardRowBox(): Box {
  const { width = 0, height = 0 } = StaticKey.BOARD_DIMENSION
  const row = {
    width: parsePercent(getLayoutStyle(BoardCardsStyle, 'container').width) * width,
    height: parsePercent(getLayoutStyle(BoardCardsStyle, 'container').height) * height,
  }
  return {
    ...row,
    x: (width - row.width) / 2,
    y: parsePercent(getLayoutStyle(BoardCardsStyle, 'container_normal').top) * height,
  }
}

describe.each([...PHONES, desktopWindow])('at the showdown on a screen of $width x $height', (screen) => {
  const tables = GAME_IDS.flatMap((gameId) =>
    SIZES.map((seatCount) => ({ gameId, seatCount, cardCount: HOLE_CARD_COUNTS[gameId] })),
  )
  const fitsDeck = ({ seatCount, cardCount }: (typeof tables)[number]) => seatCount * cardCount + 10 <= 52
  test.each(tables.filter(fitsDeck))(
    '$seatCount players with $cardCount cards each: face-up cards and winnings cover nothing',
    ({ seatCount, cardCount, gameId }) => {
      setScreen(screen)
      layOutTable({ maxPlayers: seatCount, gameId })
      const others = Array.from({ length: seatCount - 1 }, (_, index) => index + 1)
      const hands = others.map((seatIndex): Box => {
        const { x, y, width, height } = getTableLayout().seatBox(seatCount, seatIndex)
        const faceUp = StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[seatCount]![cardCount]![seatIndex]!
        const resting = StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[seatCount]![cardCount]![seatIndex]!
        // On desktop, nine hands of four cards overlap by up to 6 points.
        const mayOverlap = screen === desktopWindow && seatCount === 9 && cardCount === 4
        const margin = width * 0.06 + (mayOverlap ? 3 : 0)
        const left = x + faceUp[0]!.x + resting[0]!.left + margin
        const right = x + faceUp.at(-1)!.x + resting.at(-1)!.left + width * 0.598 - margin
        return { x: left, y, width: right - left, height: height * 0.58 }
      })
      const winningsLabels = others.map((seatIndex): Box => {
        const seatBox = getTableLayout().seatBox(seatCount, seatIndex)
        const { left, right, top } = getTableLayout().winningsLabelStyle!(seatCount, seatIndex) as {
          left?: number
          right?: number
          top: number
        }
        const width = scaleSize(80)
        const isCentred = getTableLayout().betPosition(seatCount, seatIndex).isCentred
        const x = isCentred
          ? seatBox.x + (seatBox.width - width) / 2
          : left === undefined
            ? seatBox.x + seatBox.width - right! - width
            : seatBox.x + left
        return { x, y: seatBox.y + top, width, height: scaleSize(18) }
      })
      // On phones, only check each label on its own, because neighbours rarely win at the same time.
      if (screen === desktopWindow) expectNoOverlap(winningsLabels)
      for (const label of winningsLabels) {
        expectNoOverlap([...hands, getCardRowBox(), label])
        expectNoOverlap([...others.map((seatIndex) => getTableLayout().seatBox(seatCount, seatIndex)), label])
      }
    },
  )
})

test.each([portraitPhone, landscapePhone, desktopWindow])(
  'bets fly in from their player on a screen of $width x $height',
  (area) => {
    setScreen(area)
    layOutTable({ maxPlayers: 6, gameId: 1 })
    const { width: board = 0 } = StaticKey.BOARD_DIMENSION
    for (let seatIndex = 0; seatIndex < 6; seatIndex++) {
      const player = getTableLayout().seatBox(6, seatIndex)
      const { x, width } = getSimpleBetBox(6, seatIndex)
      const start = x + (StaticKey.BOARD_CHIP_MOVING_POSITION[6]?.[seatIndex]?.x ?? 0)
      // A bet starts with its left edge near the middle of the player's seat or, if it is positioned from the right,
      // with its right edge there.
      const offsets = [start, start + width].map((edge) => Math.abs(edge - player.x - player.width / 2))
      expect(Math.min(...offsets)).toBeLessThan(board * 0.06)
    }
  },
)

test('all bets move to the height of the pots', () => {
  layOutTable({ maxPlayers: 9, gameId: 1 })
  const ends = Object.values(StaticKey.BOARD_CHIP_POSITION[9] ?? {}).map(({ y, endPosition }) => y + endPosition.y)
  expect(new Set(ends.map(Math.round))).toEqual(new Set([281]))
})

test('flop cards slide to their slots, and a row holds four pots', () => {
  expect(StaticKey.BOARD_DIMENSION).toEqual({ width: 375, height: 618 })
  expect(StaticKey.BOARD_CARD_POSITIONS[2]?.x).toBeCloseTo(52.67, 2)
  const chip = StaticKey.CHIP_MERGE_POSITION.widthOption?.[3]?.width ?? 0
  const getPotPosition = (pot: number) => StaticKey.CHIP_MERGE_POSITION.chipPositions?.(5, pot, chip, 375, false)
  expect(getPotPosition(3)?.y).toBe(0)
  expect(getPotPosition(4)?.y).toBeCloseTo(618 * 0.09606044253 * 0.26)
  expect((getPotPosition(4)?.x ?? 0) + chip / 2).toBeCloseTo((StaticKey.CHIP_MERGE_POSITION.width ?? 0) / 2)
})

test.each(PHONES)(
  'on a screen of $width x $height, shares of a hand run twice overlap neither each other nor the boards',
  (screen) => {
    setScreen(screen)
    const { width = 0 } = StaticKey.BOARD_DIMENSION
    const { chipPositions, normal } = StaticKey.CHIP_MERGE_POSITION
    const shares = Array.from({ length: 24 }, (_, share) => chipPositions!(24, share, 58, 0, true))
    expect(new Set(shares.map(({ x, y }) => `${x} ${y}`)).size).toBe(24)
    for (const { x, y } of shares) {
      expect(y).toBeLessThanOrEqual(0)
      expect(normal!.x + x).toBeGreaterThanOrEqual(0)
      expect(normal!.x + x + 58).toBeLessThanOrEqual(width)
    }
  },
)

test.each([portraitPhone, desktopWindow, ...PHONES])(
  'on a screen of $width x $height, pots do not cover face-up cards',
  (screen) => {
    setScreen(screen)
    const { chipPositions, normal } = StaticKey.CHIP_MERGE_POSITION
    const [widest, pots] = [screen === portraitPhone ? 70 : 90, 8]
    for (const [seatCount, cardCount] of [
      [9, 2],
      [8, 5],
      [7, 6],
    ] as const) {
      layOutTable({ maxPlayers: seatCount, gameId: { 2: 1, 5: 17, 6: 20 }[cardCount] })
      const room = getMaxPotRowWidth(seatCount, cardCount, false)
      const rows = Array.from({ length: pots }, (_, pot) => chipPositions!(pots, pot, widest, room, false))
      const row = rows.map(({ x, y }): Box => ({ x: normal!.x + x, y: normal!.y + y, width: widest, height: 13 }))
      expectNoOverlap(row)
      for (let seatIndex = 1; seatIndex < seatCount; seatIndex++) {
        const { x, y, width, height } = getTableLayout().seatBox(seatCount, seatIndex)
        const faceUp = StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[seatCount]![cardCount]![seatIndex]!
        const resting = StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[seatCount]![cardCount]![seatIndex]!
        const left = x + faceUp[0]!.x + resting[0]!.left
        const right = x + faceUp.at(-1)!.x + resting.at(-1)!.left + width * 0.598
        const hand = { x: left, y, width: right - left, height: height * 0.58 }
        expect(row.filter((pot) => doOverlap(pot, hand))).toEqual([])
      }
    }
  },
)

test("in landscape, ten pots fit above the player's cards", () => {
  setScreen({ width: 640, height: 360 })
  layOutTable({ maxPlayers: 6, gameId: 1 })
  const { chipPositions, normal } = StaticKey.CHIP_MERGE_POSITION
  const rows = Array.from({ length: 10 }, (_, pot) => chipPositions!(10, pot, 73, 278, false).y)
  expect(new Set(rows).size).toBe(4)
  const { top, height } = getTableLayout().ownCardBox(2, 0)
  // Ignore the transparent margin of the card images.
  const ownCards = getTableLayout().seatBox(6, 0).y + top + height * 0.07
  expect(normal!.y + Math.max(...rows) + 13).toBeLessThan(ownCards)
})

test('card positions are computed for each number of hole cards and seats', () => {
  layOutTable({ maxPlayers: 6, gameId: 17 })
  layOutTable({ maxPlayers: 9, gameId: 17 })
  const faceUp = StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION
  expect(Object.keys(faceUp[6]?.[5] ?? {})).toHaveLength(6)
  expect(Object.keys(faceUp[9]?.[5] ?? {})).toHaveLength(9)
  expect(faceUp[9]?.[5]?.[8]).toHaveLength(5)
  // Face-up cards at the left edge move to the right, those at the right edge to the left.
  expect(faceUp[6]?.[5]?.[1]?.[0]?.x).toBeGreaterThan(faceUp[6]?.[5]?.[0]?.[0]?.x ?? 0)
  expect(faceUp[6]?.[5]?.[5]?.[0]?.x).toBeLessThan(faceUp[6]?.[5]?.[0]?.[0]?.x ?? 0)
})

test.each([
  [8, 17, 5],
  [7, 20, 6],
])('at a table with %i seats, all face-up cards stay on the screen', (maxPlayers, gameId, cardCount) => {
  layOutTable({ maxPlayers, gameId })
  for (let seatIndex = 1; seatIndex < maxPlayers; seatIndex++) {
    const { x, width } = getTableLayout().seatBox(maxPlayers, seatIndex)
    const faceUp = StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION[maxPlayers]?.[cardCount]?.[seatIndex] ?? []
    const resting = StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[maxPlayers]?.[cardCount]?.[seatIndex] ?? []
    const lefts = faceUp.map((card, index) => x + card.x + (resting[index]?.left ?? NaN))
    // Ignore the transparent margin of the card images.
    expect(lefts[0]).toBeGreaterThan(-width * 0.06)
    expect((lefts.at(-1) ?? NaN) + width * 0.54).toBeLessThan(375)
  }
})

test.each([portraitPhone, landscapePhone, desktopWindow])(
  'on a screen of $width x $height, chat bubbles at a full table stay within the table',
  (screen) => {
    setScreen(screen)
    const { width = 0 } = StaticKey.BOARD_DIMENSION
    for (let seatIndex = 1; seatIndex < 9; seatIndex++) {
      const box = getTableLayout().seatBox(9, seatIndex)
      const bubble = getChatBubblePosition(false, 9, seatIndex)
      const left = box.x + Number(bubble.left)
      expect(left).toBeGreaterThanOrEqual(0)
      expect(left + Number(bubble.width)).toBeLessThanOrEqual(width + 0.01)
    }
  },
)

test('a table that claims a billion seats is laid out with nine', () => {
  layOutTable({ maxPlayers: 1e9, gameId: 1 })
  expect(generateDefaultPlayers(7, 1e9, 1)).toHaveLength(9)
  expect(Object.keys(StaticKey.BOARD_PLAYER_POSITION[9]!)).toHaveLength(9)
})

test('rotating the phone lays out the open tables again', () => {
  StaticKey.ACTIVE_TABLES_DATA = [{ maxPlayers: 9, gameId: 2 }] as never
  setScreen(landscapePhone)
  expect(StaticKey.BOARD_DIMENSION).toEqual({ width: 608, height: 375 })
  expect(StaticKey.BOARD_PLAYER_POSITION[9]?.[7]).toEqual({ x: 608 - 6 - 68.6, y: 142 })
  expect(StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION[9]?.[4]?.LoggedInUser).toHaveLength(4)
})

test('style sheets that use the board size are rebuilt after a new layout, even if already in use', () => {
  const sheet = createResponsiveSheet(() => ({ height: StaticKey.BOARD_DIMENSION.height }))
  expect(sheet.height).toBe(618)
  setScreen(landscapePhone)
  expect(sheet.height).toBe(375)
})

describe('the label of an amount', () => {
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

  test('has room for the currency sign or the unit', () => {
    expect(getChipDigitLength(1500, { showCurrency: true })).toBe(6)
    expect(getChipDigitLength(1500, { isBB: true, inlineBBSuffix: true })).toBe(7)
    // "$ 250K", "$ 1.25M": large amounts are abbreviated on a chip.
    expect(getChipDigitLength(250_000, { showCurrency: true })).toBe(6)
    expect(getChipDigitLength('1250000', { showCurrency: true })).toBe(6)
    // "$ 12346": large amounts are shown without cents.
    expect(getChipDigitLength(12345.67, { showCurrency: true })).toBe(7)
    const widths = StaticKey.PLAYER_CHIP_DIMENSIONS
    expect(widths[6]).toEqual({ width: 56, dotWidth: 56, bbWidth: 63, bbDotWidth: 66 })
    expect(getChipWidthForDisplay(12.5, widths)).toBe(widths[3]?.dotWidth)
    expect(getChipWidthForDisplay(12, widths, { isBB: true })).toBe(widths[2]?.bbWidth)
    expect(getChipWidthForDisplay('chips', widths)).toBe(0)
  })
})
