import { PlayerCardState } from '#poker/core/PokerEnums'
import type { HoleCard } from '#poker/services/table/board/cardModels'
import { generatePlayerCards, vacantSeat } from '#poker/services/table/players'
import { HandController } from './HandController'

const { START_GAME, USER_BUTTON_ACTION, WINNER, RESET, PLAYER_CARD_THEME_UPDATE } = PlayerCardState
const HIDDEN = 'back_card,back_card'

type Hand = { isOwn?: boolean; isFolded?: boolean; wins?: string[]; winsSecond?: string[]; marks?: string[] } & Partial<
  Pick<HoleCard, 'delayDisplay' | 'resetDisplay'>
>

function handOf(
  cards: string,
  { isOwn = false, isFolded = false, wins, winsSecond, marks = [], ...delays }: Hand = {},
) {
  const playerCardModel = generatePlayerCards(cards, WINNER, wins, winsSecond)
  for (const card of playerCardModel.cards) Object.assign(card, delays)
  return {
    seatModel: { ...vacantSeat(), isLoggedInUser: isOwn, isFolded },
    playerCardModel,
    showCardInfo: { userId: 5, enabledCardIndexes: marks },
  }
}

function seatWith(cards: string, hand?: Hand) {
  const seat = new HandController(handOf(cards, hand))
  const shown = () => {
    const view = seat.view.current
    return view.kind === 'empty'
      ? 'empty'
      : `${view.kind} ${view.cards.map(({ isGrey }) => (isGrey ? 'x' : 'o')).join('')}`
  }
  return { seat, shown }
}

beforeEach(() => void jest.useFakeTimers())

test('the own cards are turned up once they have arrived, those of the others stay face down', () => {
  const own = seatWith('')
  const other = seatWith('')
  own.seat.hear(handOf('club_2,club_3', { isOwn: true }), START_GAME)
  other.seat.hear(handOf(HIDDEN), START_GAME)
  expect([own.shown(), other.shown()]).toEqual(['deal oo', 'deal oo'])
  for (const { seat } of [own, other]) seat.landed()
  expect([own.shown(), other.shown()]).toEqual(['turnUp oo', 'rest oo'])
  own.seat.landed()
  expect(own.shown()).toBe('rest oo')
})

test('folded cards are given up; the own ones stay, grey', () => {
  const own = seatWith('club_2,club_3', { isOwn: true })
  const other = seatWith(HIDDEN)
  own.seat.hear(handOf('club_2,club_3', { isOwn: true, isFolded: true }), USER_BUTTON_ACTION)
  other.seat.hear(handOf(HIDDEN, { isFolded: true }), USER_BUTTON_ACTION)
  expect([own.shown(), other.shown()]).toEqual(['rest xx', 'muck xx'])
  other.seat.landed()
  expect(other.shown()).toBe('empty')
})

test('cards that are folded while they are dealt are gone at once, and do not come back when they would have landed', () => {
  const { seat, shown } = seatWith('')
  seat.hear(handOf(HIDDEN), START_GAME)
  seat.hear(handOf(HIDDEN, { isFolded: true }), USER_BUTTON_ACTION)
  seat.landed()
  expect(shown()).toBe('empty')
})

const wins = ['club_2', 'heart_9']
test.each<[string, string, Hand, string]>([
  ['an open hand lies above its seat, its idle card grey', 'club_2,club_3', { wins }, 'reveal ox'],
  ['the own hand stays where it is', 'club_2,club_3', { wins, isOwn: true }, 'rest ox'],
  ['a hidden hand stays hidden', HIDDEN, { wins }, 'rest oo'],
  ['a folded hand stays away', HIDDEN, { wins, isFolded: true }, 'empty'],
  ['a folded player may show his cards', 'club_8,club_9', { wins, isFolded: true, marks: ['1', '1'] }, 'reveal xx'],
])('at the showdown %s', (_rule, cards, hand, expected) => {
  const { seat, shown } = seatWith(cards, hand)
  seat.hear(handOf(cards, hand), WINNER)
  expect(shown()).toBe(expected)
})

test('a hand that lies open still does when its table is drawn again', () => {
  const { seat, shown } = seatWith('')
  seat.redraw(handOf('club_2,club_3'))
  expect(shown()).toBe('reveal oo')
})

test('a hand run twice lights the cards of the second board in their turn', () => {
  const hand = { wins: ['club_2'], winsSecond: ['club_3'], resetDisplay: 3000 }
  const { seat, shown } = seatWith('club_2,club_3')
  seat.hear(handOf('club_2,club_3', hand), WINNER)
  jest.advanceTimersByTime(2999)
  expect(shown()).toBe('reveal ox')
  jest.advanceTimersByTime(1)
  expect(shown()).toBe('reveal xo')
})

test('a reset takes the cards, and nothing of the showdown reaches the next hand', () => {
  const { seat, shown } = seatWith('club_2,club_3')
  seat.hear(handOf('club_2,club_3', { wins, resetDisplay: 7000 }), WINNER)
  seat.hear(handOf(''), RESET)
  seat.hear(handOf(HIDDEN), START_GAME)
  seat.landed()
  jest.advanceTimersByTime(8000)
  expect(shown()).toBe('rest oo')
})

test('another deck draws the same cards again', () => {
  const { seat, shown } = seatWith(HIDDEN)
  const redraw = jest.fn()
  seat.view.watch(redraw)
  seat.hear(handOf(HIDDEN), PLAYER_CARD_THEME_UPDATE)
  expect([redraw.mock.calls.length, shown()]).toEqual([1, 'rest oo'])
})
