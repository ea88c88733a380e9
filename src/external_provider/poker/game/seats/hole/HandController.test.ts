import { PlayerCardState } from '#poker/core/PokerEnums'
import type { HoleCard } from '#poker/services/table/board/cardModels'
import { generatePlayerCards, createSeatModel } from '#poker/services/table/players'
import { HandController } from './HandController'

const { START_GAME, USER_BUTTON_ACTION, WINNER, RESET, PLAYER_CARD_THEME_UPDATE } = PlayerCardState
const HIDDEN = 'back_card,back_card'

type Hand = {
  isOwn?: boolean
  isFolded?: boolean
  wins?: string[]
  winsSecond?: string[]
  shownMarks?: string[]
} & Partial<Pick<HoleCard, 'delayDisplay' | 'resetDisplay'>>

function createHand(
  cards: string,
  { isOwn = false, isFolded = false, wins, winsSecond, shownMarks = [], ...delays }: Hand = {},
) {
  const playerCardModel = generatePlayerCards(cards, WINNER, wins, winsSecond)
  for (const card of playerCardModel.cards) Object.assign(card, delays)
  return {
    seatModel: { ...createSeatModel(), isLoggedInUser: isOwn, isFolded },
    playerCardModel,
    showCardInfo: { userId: 5, enabledCardIndexes: shownMarks },
  }
}

function createSeat(cards: string, hand?: Hand) {
  const seat = new HandController(createHand(cards, hand))
  const shown = () => {
    const view = seat.view.current
    return view.kind === 'empty'
      ? 'empty'
      : `${view.kind} ${view.cards.map(({ isGrey }) => (isGrey ? 'x' : 'o')).join('')}`
  }
  return { seat, shown }
}

beforeEach(() => void jest.useFakeTimers())

test("the player's cards turn face up after the deal, opponents' cards stay face down", () => {
  const own = createSeat('')
  const other = createSeat('')
  own.seat.onCardsUpdate(createHand('club_2,club_3', { isOwn: true }), START_GAME)
  other.seat.onCardsUpdate(createHand(HIDDEN), START_GAME)
  expect([own.shown(), other.shown()]).toEqual(['deal oo', 'deal oo'])
  for (const { seat } of [own, other]) seat.onMotionEnd()
  expect([own.shown(), other.shown()]).toEqual(['turnUp oo', 'rest oo'])
  own.seat.onMotionEnd()
  expect(own.shown()).toBe('rest oo')
})

test('folded cards of an opponent disappear, those of the signed-in player stay and turn grey', () => {
  const own = createSeat('club_2,club_3', { isOwn: true })
  const other = createSeat(HIDDEN)
  own.seat.onCardsUpdate(createHand('club_2,club_3', { isOwn: true, isFolded: true }), USER_BUTTON_ACTION)
  other.seat.onCardsUpdate(createHand(HIDDEN, { isFolded: true }), USER_BUTTON_ACTION)
  expect([own.shown(), other.shown()]).toEqual(['rest xx', 'muck xx'])
  other.seat.onMotionEnd()
  expect(other.shown()).toBe('empty')
})

test('cards that are folded during the deal disappear immediately and do not reappear', () => {
  const { seat, shown } = createSeat('')
  seat.onCardsUpdate(createHand(HIDDEN), START_GAME)
  seat.onCardsUpdate(createHand(HIDDEN, { isFolded: true }), USER_BUTTON_ACTION)
  seat.onMotionEnd()
  expect(shown()).toBe('empty')
})

const wins = ['club_2', 'heart_9']
test.each<[string, string, Hand, string]>([
  ['a revealed hand is shown above its seat, with the unused card in grey', 'club_2,club_3', { wins }, 'reveal ox'],
  ["the player's hand stays in place", 'club_2,club_3', { wins, isOwn: true }, 'rest ox'],
  ['a face-down hand stays face down', HIDDEN, { wins }, 'rest oo'],
  ['a folded hand does not reappear', HIDDEN, { wins, isFolded: true }, 'empty'],
  [
    'a player who has folded can show cards',
    'club_8,club_9',
    { wins, isFolded: true, shownMarks: ['1', '1'] },
    'reveal xx',
  ],
])('at the showdown %s', (_rule, cards, hand, expected) => {
  const { seat, shown } = createSeat(cards, hand)
  seat.onCardsUpdate(createHand(cards, hand), WINNER)
  expect(shown()).toBe(expected)
})

test('a revealed hand stays revealed when the table is redrawn', () => {
  const { seat, shown } = createSeat('')
  seat.redraw(createHand('club_2,club_3'))
  expect(shown()).toBe('reveal oo')
})

test('in a hand run twice, the winning cards of the first board are highlighted before those of the second', () => {
  const hand = { wins: ['club_2'], winsSecond: ['club_3'], resetDisplay: 3000 }
  const { seat, shown } = createSeat('club_2,club_3')
  seat.onCardsUpdate(createHand('club_2,club_3', hand), WINNER)
  jest.advanceTimersByTime(2999)
  expect(shown()).toBe('reveal ox')
  jest.advanceTimersByTime(1)
  expect(shown()).toBe('reveal xo')
})

test('a reset removes the hole cards, and a pending showdown does not affect the next hand', () => {
  const { seat, shown } = createSeat('club_2,club_3')
  seat.onCardsUpdate(createHand('club_2,club_3', { wins, resetDisplay: 7000 }), WINNER)
  seat.onCardsUpdate(createHand(''), RESET)
  seat.onCardsUpdate(createHand(HIDDEN), START_GAME)
  seat.onMotionEnd()
  jest.advanceTimersByTime(8000)
  expect(shown()).toBe('rest oo')
})

test('changing the card theme redraws the same hole cards', () => {
  const { seat, shown } = createSeat(HIDDEN)
  const redraw = jest.fn()
  seat.view.watch(redraw)
  seat.onCardsUpdate(createHand(HIDDEN), PLAYER_CARD_THEME_UPDATE)
  expect([redraw.mock.calls.length, shown()]).toEqual([1, 'rest oo'])
})
