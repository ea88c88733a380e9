import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { Accounts } from '../accounts'
import { HARBOUR } from './harbour'
import { hangUp } from './leaving'
import type { TableOptions } from './options'
import { request } from './requests'
import { comeBack } from './seating'
import { Tables } from './Tables'

const ACES = 'spade_14,heart_14'
const KINGS = 'spade_13,heart_13'
const NOTHING = 'club_2,diamond_7'
const BOARD = 'club_14,heart_9,spade_5,diamond_3,club_10'
const TO_THE_RIVER = ['Call', ...Array<string>(6).fill('Check')]

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Players with 1,000 each sit down in the order of their cards; "raise 40" and the like are played in their turn. */
function playHand(cards: string[], chips: number[], moves: string[], options: Partial<TableOptions> = {}) {
  const accounts = new Accounts()
  const hands = [
    {
      holeCards: Object.fromEntries(cards.entries()),
      board: BOARD,
      secondBoard: 'heart_2,heart_3,spade_8,club_13,spade_7',
    },
  ]
  const table = new Tables().open({ ...HARBOUR, pace: 1, minBuyIn: 1, hands, ...options })
  const heard: TableMessage[] = []
  const players = chips.map((tempBalance, tableIndex) => {
    const userId = tableIndex + 1
    const account = accounts.signIn(`${userId}`, { userId, userName: '', realBalance: 1000, practiceBalance: 0 })
    const mail = userId === 2 ? heard : []
    const send = (message: TableMessage) => void mail.push(message)
    table.viewers.set(userId, { account, send, whenHeard: () => {}, disconnect: () => {} })
    request(table, account, 'ReservedRequest', { reserve: true, tableIndex })
    request(table, account, 'JoinTableRequest', { tempBalance })
    return account
  })
  const play = (move: string) => {
    while (!table.play?.turn) jest.advanceTimersByTime(100)
    const { turn } = table.play
    if (move === 'Wait') {
      while (table.play?.turn?.player === turn.player) jest.advanceTimersByTime(100)
      return
    }
    const [kind, betAmount] = move.split(' ')
    const { err } = request(table, players[turn.player.seat]!, `${kind}Request`, { betAmount })
    expect({ move, err }).toEqual({ move, err: null })
  }
  moves.forEach(play)
  const quit = (how = 'QuitTableRequest') => request(table, players[0]!, how, { tableIndex: 0 })
  return { table, players, heard, play, quit }
}

test.each<
  [
    when: string,
    cards: string[],
    chips: number[],
    moves: string[],
    has: number,
    others?: string[],
    options?: Partial<TableOptions>,
  ]
>([
  ['all in, he wins', [ACES, NOTHING], [200, 200], ['Raise 199', 'Call'], 1200],
  ['all in, he loses', [NOTHING, ACES], [200, 200], ['Raise 199', 'Call'], 800],
  ['all in, he is still to be called', [ACES, NOTHING], [200, 200], ['Raise 199'], 1002, ['Fold']],
  ['all in, beside a side pot', [ACES, NOTHING, KINGS], [40, 99, 99], ['Raise 40', 'Call', 'Call'], 1080],
  ['he has called an all-in and has chips left', [ACES, NOTHING], [200, 50], ['Call', 'Raise 48', 'Call'], 1050],
  ['a blind was all he had', [ACES, NOTHING], [1, 200], [], 1001],
  ['the hand is run twice', [ACES, KINGS], [200, 200], ['Raise 199', 'Call'], 1000, [], { runItTwice: true }],
  ['the last bet is called', [ACES, KINGS], [99, 99], ['Call', ...Array<string>(7).fill('Check')], 1002],
  ['the others think about his bet', [ACES, KINGS], [99, 99], [...TO_THE_RIVER, 'Raise 40'], 1042, ['Call']],
  ['he is asked, and checking is free', [ACES, KINGS], [99, 99], ['Call', 'Check', 'Check'], 1002],
  ['somebody bets into him later', [ACES, KINGS], [99, 99], ['Call', 'Check'], 998, ['Raise 10']],
])(
  'whoever leaves stays in his hand, for as long as that is free: %s',
  (_, cards, chips, moves, has, others = [], options = {}) => {
    const { table, players, heard, quit } = playHand(cards, chips, moves, options)
    const [leaver] = players
    while (!table.play) jest.advanceTimersByTime(100)
    const before = leaver!.realBalance
    // A quick thumb presses twice.
    quit()
    quit()
    expect([leaver!.realBalance, table.playerOf(1)?.seat]).toEqual([before, 0])
    table.viewers.delete(1)
    const { id } = table.play
    const left = [...others]
    while (!heard.some(({ action }) => action === 'ResetResponse')) {
      jest.advanceTimersByTime(100)
      const turn = table.play?.turn
      if (!turn || turn.player.seat === 0) continue
      const [kind, betAmount] = (left.shift() ?? 'Check').split(' ')
      request(table, players[turn.player.seat]!, `${kind}Request`, { betAmount })
    }
    const atTheEnd = heard.find((message) => message.action === 'WinnerResponse')!
    expect(atTheEnd.playGroupId).toBe(id)
    expect(Object.values(atTheEnd.otherDetails).map(({ userId }) => userId)).toContain(1)
    expect([leaver!.realBalance, table.playerOf(1)]).toEqual([has, undefined])
    const stood = heard.flatMap((message) => (message.action === 'UserStandActionResponse' ? [message.userId] : []))
    expect(stood.filter((userId) => userId === 1)).toHaveLength(1)
    table.close()
  },
)

const TO_THE_FLOP = ['Call', 'Call', 'Check', 'Check']

test.each<[who: string, how: string, moves: string[], later?: string[], has?: number]>([
  ['has folded', 'QuitTableRequest', ['Fold', 'Raise 98', 'Call']],
  ['has folded', 'StandRequest', ['Fold', 'Raise 98', 'Call']],
  ['would have to pay now', 'QuitTableRequest', []],
  ['would have to pay later', 'QuitTableRequest', TO_THE_FLOP, ['Raise 10'], 998],
  ['folds later', 'StandRequest', TO_THE_FLOP, ['Raise 10', 'Fold'], 998],
  ['misses his turns', 'StandRequest', [...TO_THE_FLOP, 'Check', 'Wait'], ['Raise 10', 'Call', 'Wait'], 998],
])('whoever %s takes his chips along at once: %s', (_, how, moves, later = [], has = 1000) => {
  const { table, players, heard, play, quit } = playHand([NOTHING, ACES, KINGS], [99, 99, 99], moves)
  while (!table.play?.turn && !moves.length) jest.advanceTimersByTime(100)
  quit(how)
  later.forEach(play)
  jest.advanceTimersByTime(500)
  expect([players[0]!.realBalance, table.playerOf(1)]).toEqual([has, undefined])
  expect(table.play?.isSettled).toBe(false)
  // The seat may be somebody else's by now.
  expect(heard.map(({ action }) => action)).not.toContain('SitOutResponse')
  table.close()
})

test.each([
  ['has only left his seat', 'StandRequest'],
  ['comes back while it runs', 'QuitTableRequest'],
])('whoever %s plays his hand himself', (_, how) => {
  const { table, players, quit } = playHand([ACES, KINGS], [99, 99], ['Call', 'Check'])
  while (!table.play?.turn) jest.advanceTimersByTime(100)
  quit(how)
  comeBack(table, players[0]!)
  request(table, players[1]!, 'RaiseRequest', { betAmount: 10 })
  jest.advanceTimersByTime(5000)
  expect(request(table, players[0]!, 'CallRequest', {}).err).toBeNull()
  request(table, players[1]!, 'FoldRequest', {})
  while (table.play) {
    jest.advanceTimersByTime(100)
    if (table.play?.turn) request(table, players[table.play.turn.player.seat]!, 'CheckRequest', {})
  }
  expect([players[0]!.realBalance, table.playerOf(1)]).toEqual([1012, undefined])
  table.close()
})

test.each([
  ['his turn is passed', ['Call', 'Check', 'Check'], 0, [], 1],
  ['his next turn is passed', ['Call', 'Check'], 0, ['Raise 10'], undefined],
  ['he is back by then and plays on', ['Call', 'Check'], 8000, ['Raise 10'], 0],
])(
  'whoever gets up and closes his window is waited for no longer than a line takes to come back: %s',
  (_, moves, back, later, asked) => {
    const { table, players, play, quit } = playHand([ACES, KINGS], [99, 99], moves)
    while (!table.play?.turn) jest.advanceTimersByTime(100)
    quit('StandRequest')
    hangUp(table, players[0]!)
    jest.advanceTimersByTime(back)
    if (back) comeBack(table, players[0]!)
    jest.advanceTimersByTime(10_000)
    later.forEach(play)
    jest.advanceTimersByTime(3000)
    expect(table.play?.turn?.player.seat).toBe(asked)
    table.close()
  },
)
