import type { CashTable } from '../tables/CashTable'
import { dealHand } from '../tables/dealing'
import { timerFields } from '../tables/handMessages'
import { awaitConnection, comeBack, loseConnection } from '../tables/seating'
import { goOn } from './play'
import { answerPlayer } from './requests'
import { finish, leaveTournament } from './results'
import { begin, look } from './testCup'
import { playerOf } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([
  ['has fallen silent before', true, false],
  ['never comes to his table', false, false],
  ['follows to his new table', true, true],
])('whoever is moved and whose line %s counts as away in time', (_, isSilent, follows) => {
  const { tournaments, tournament, ada } = begin({})
  const from = ada.table!
  look(from, ada.account)
  comeBack(from, ada.account)
  if (isSilent) {
    from.viewers.delete(1)
    awaitConnection(from, ada.account)
  }
  for (const other of tournament.playing.filter(({ table, bot }) => bot && table === from))
    leaveTournament(tournament, other)
  const [elsewhere] = tournament.playing.filter(({ bot }) => bot)
  if (tournament.playing.length > 3) leaveTournament(tournament, elsewhere!)
  goOn(tournament)
  expect(ada.table).not.toBe(from)
  if (follows) {
    look(ada.table!, ada.account)
    comeBack(ada.table!, ada.account)
  }
  expect(playerOf(ada)!.isConnected).toBe(true)
  jest.advanceTimersByTime(35_000)
  expect(playerOf(ada)!.isConnected).toBe(follows)
  tournaments.close()
})

test.each([
  ['before his last hand', 0, 1],
  ['while he is asked', 0, 1],
  ['before his last hand, and buys by himself', 1, 0],
] as const)('nobody waits for the answer to a rebuy of somebody who has left %s', (when, rebuy, out) => {
  const { tournaments, tournament, ada } = begin({ rebuys: { until: 9, each: 1 }, room: 3 })
  const table = ada.table!
  const leave = () => answerPlayer(tournament, table, ada.account, 'QuitTableRequest', {})
  ada.auto.rebuy = rebuy
  if (when !== 'while he is asked') leave()
  playerOf(ada)!.stack = 0
  table.history.push({ players: [{ userId: 1, opening: 500 }] } as never)
  table.tournament!.betweenHands()
  if (when === 'while he is asked') leave()
  expect([ada.offer, tournament.out.length]).toEqual([0, out])
  tournaments.close()
})

test.each([
  ['opens his table and leaves it', ['InitRequest', 'QuitTableRequest'], true],
  ['leaves his table and opens it', ['QuitTableRequest', 'InitRequest'], false],
])('whoever %s in one breath is taken at his last word', (_what, said, hasLeft) => {
  const { tournaments, tournament, ada } = begin({})
  for (const type of said) answerPlayer(tournament, ada.table!, ada.account, type, {})
  jest.runAllTicks()
  expect(ada.hasLeft).toBe(hasLeft)
  tournaments.close()
})

test('whoever sits out is offered no choice ahead, for nothing would come of it, until he is back', () => {
  const { tournaments, tournament, ada } = begin({})
  const table = ada.table!
  const play = dealHand(table)
  const player = play.hand.players.find(({ seat }) => seat !== playerOf(ada)!.seat)!
  const turn = { player, startedAt: 0, seconds: 15, isExtraTime: false, chosen: null, stop() {} }
  const boxes = () => timerFields({ table, play }, turn, ada.account).advancedCheckbox
  expect(boxes()).not.toBeNull()
  playerOf(ada)!.isSitOut = true
  expect(boxes()).toBeNull()
  play.turn = turn
  const heard = look(table, ada.account)
  answerPlayer(tournament, table, ada.account, 'SitoutRequest', { sitOut: false })
  expect(heard.at(-1)).toMatchObject({ action: 'TimeRemainResponse', advancedCheckbox: boxes() })
  expect(boxes()).not.toBeNull()
  tournaments.close()
})

test('whoever has left and gets a seat at the table that he watches is there again', () => {
  const { tournaments, tournament, ada } = begin({})
  const from = ada.table!
  answerPlayer(tournament, from, ada.account, 'QuitTableRequest', {})
  loseConnection(from, ada.account)
  const watched = tournament.tables.find((table) => table !== from)!
  look(watched, ada.account)
  for (const other of tournament.playing.filter(({ table, bot }) => bot && table === from))
    leaveTournament(tournament, other)
  goOn(tournament)
  expect([ada.table === watched, ada.hasLeft, playerOf(ada)!.isConnected]).toEqual([true, false, true])
  tournaments.close()
})

test('whoever plays elsewhere is offered nothing at a table that he watches, and hears when it is broken up', () => {
  const { tournaments, tournament, ada } = begin({ rebuys: { until: 5, each: 3 }, addOn: true })
  const watched = tournament.tables.find((table) => table !== ada.table)!
  const open = (table: CashTable) => answerPlayer(tournament, table, ada.account, 'InitRequest', {}).data
  expect(open(ada.table!)).toMatchObject({ rebuyIn: true, addon: true })
  expect(open(watched)).toMatchObject({ rebuyIn: false, addon: false })
  const heard = look(watched, ada.account)
  for (const other of tournament.playing.filter(({ table }) => table === watched)) leaveTournament(tournament, other)
  goOn(tournament)
  const closed = expect.objectContaining({ messageId: 304 })
  expect(heard).toContainEqual(closed)
  // His line may have been away just then.
  const heardLate = look(watched, ada.account)
  open(watched)
  jest.runAllTicks()
  expect(heardLate).toContainEqual(closed)
  tournaments.close()
})

test('whoever comes back to a table that he watches hears that the tournament has ended meanwhile, and nobody else hears it again', () => {
  const { tournaments, tournament, ada } = begin({})
  const [table] = tournament.tables
  const watcher = tournaments.around.regulars.find(({ userId }) => !tournament.entrantOf(userId))!
  finish(tournament)
  const heard = look(table!, watcher)
  const heardByAda = look(table!, ada.account)
  answerPlayer(tournament, table!, watcher, 'InitRequest', {})
  jest.runAllTicks()
  expect(heard).toContainEqual(expect.objectContaining({ messageId: 304, message: 'The tournament is over.' }))
  expect(heardByAda).toEqual([])
  tournaments.close()
})

test('whoever comes back right after a deal hears his result, and is not told to go before', () => {
  const { tournaments, tournament, ada } = begin({ deals: true })
  const table = ada.table!
  const figures = { chips: '', players: [], amounts: [], terms: '', readers: new Set<number>(), agreed: new Map() }
  tournament.deal = { ...figures, isTold: true, made: [] }
  finish(tournament)
  const heard = look(table, ada.account)
  answerPlayer(tournament, table, ada.account, 'InitRequest', {})
  jest.advanceTimersByTime(5000)
  expect(heard.flatMap((message) => ('messageId' in message ? message.messageId : []))).toEqual([308])
  tournaments.close()
})
