import type { CashTable } from '../tables/CashTable'
import { dealHand } from '../tables/dealing'
import { createTimerFields } from '../tables/handMessages'
import { countMissedTurn, startConnectionGracePeriod, handlePlayerReturn, markDisconnected } from '../tables/seating'
import { continueTournament } from './play'
import { addEntrant } from './registration'
import { handleTournamentLobbyRequest, handleTournamentTableRequest } from './requests'
import { finishTournament, payAndRemoveEntrant } from './results'
import { startTestTournament, recordMessages } from './testTournament'
import { getSeatedPlayer } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([
  ['had lost the connection before counts as disconnected after 35 s', true, false],
  ['never opens it counts as disconnected after 35 s', false, false],
  ['reconnects there stays connected', true, true],
])('a player who is moved to another table and %s', (_, isSilent, follows) => {
  const { tournaments, tournament, ada } = startTestTournament({})
  const from = ada.table!
  recordMessages(from, ada.account)
  handlePlayerReturn(from, ada.account)
  if (isSilent) {
    from.viewers.delete(1)
    startConnectionGracePeriod(from, ada.account)
  }
  for (const other of tournament.playing.filter(({ table, bot }) => bot && table === from))
    payAndRemoveEntrant(tournament, other)
  const [elsewhere] = tournament.playing.filter(({ bot }) => bot)
  if (tournament.playing.length > 3) payAndRemoveEntrant(tournament, elsewhere!)
  continueTournament(tournament)
  expect(ada.table).not.toBe(from)
  if (follows) {
    recordMessages(ada.table!, ada.account)
    handlePlayerReturn(ada.table!, ada.account)
  }
  expect(getSeatedPlayer(ada)!.isConnected).toBe(true)
  jest.advanceTimersByTime(35_000)
  expect(getSeatedPlayer(ada)!.isConnected).toBe(follows)
  tournaments.close()
})

test.each([
  ['before the last hand', 0, 1],
  ['while the offer is pending', 0, 1],
  ['before the last hand, but rebuys automatically', 1, 0],
] as const)(
  'the tournament does not wait for a rebuy answer from a player who has left %s',
  (when, rebuy, eliminatedCount) => {
    const { tournaments, tournament, ada } = startTestTournament({ rebuys: { until: 9, each: 1 }, room: 3 })
    const table = ada.table!
    const leave = () => handleTournamentTableRequest(tournament, table, ada.account, 'QuitTableRequest', {})
    ada.auto.rebuy = rebuy
    if (when !== 'while the offer is pending') leave()
    getSeatedPlayer(ada)!.stack = 0
    table.history.push({ players: [{ userId: 1, openingStack: 500 }] } as never)
    table.tournament!.onTableCleared()
    if (when === 'while the offer is pending') leave()
    expect([ada.offer, tournament.eliminatedEntrants.length]).toEqual([0, eliminatedCount])
    tournaments.close()
  },
)

test.each([
  ['opening the table, then leaving it', ['InitRequest', 'QuitTableRequest'], true],
  ['leaving the table, then opening it', ['QuitTableRequest', 'InitRequest'], false],
])('of two requests that arrive together, the last one counts: %s', (_what, requestTypes, hasLeft) => {
  const { tournaments, tournament, ada } = startTestTournament({})
  for (const type of requestTypes) handleTournamentTableRequest(tournament, ada.table!, ada.account, type, {})
  jest.runAllTicks()
  expect(ada.hasLeft).toBe(hasLeft)
  tournaments.close()
})

test('a player who sits out cannot choose pre-actions until they are back', () => {
  const { tournaments, tournament, ada } = startTestTournament({})
  const table = ada.table!
  const play = dealHand(table)
  const player = play.hand.players.find(({ seat }) => seat !== getSeatedPlayer(ada)!.seat)!
  const turn = { player, startedAt: 0, seconds: 15, isExtraTime: false, preAction: null, cancelTimer() {} }
  const getCheckboxes = () => createTimerFields({ table, play }, turn, ada.account).advancedCheckbox
  expect(getCheckboxes()).not.toBeNull()
  getSeatedPlayer(ada)!.isSitOut = true
  expect(getCheckboxes()).toBeNull()
  play.turn = turn
  const received = recordMessages(table, ada.account)
  handleTournamentTableRequest(tournament, table, ada.account, 'SitoutRequest', { sitOut: false })
  expect(received.at(-1)).toMatchObject({ action: 'TimeRemainResponse', advancedCheckbox: getCheckboxes() })
  expect(getCheckboxes()).not.toBeNull()
  tournaments.close()
})

test('a player who missed their turns plays on after pressing "Join Now", even if the hand is still running', () => {
  const { tournaments, tournament, ada } = startTestTournament({})
  const table = ada.table!
  dealHand(table)
  for (let turn = 0; turn < 2; turn++) countMissedTurn(table, getSeatedPlayer(ada)!)
  handleTournamentLobbyRequest(tournament, ada.account, 'TournamentJoinNowTableRequest', {})
  table.play = null
  table.history.push({ players: [] } as never)
  table.tournament!.onTableCleared()
  expect(getSeatedPlayer(ada)!.isSitOut).toBe(false)
  tournaments.close()
})

test('a player who has left counts as present again when moved to a table that they are watching', () => {
  const { tournaments, tournament, ada } = startTestTournament({})
  const from = ada.table!
  handleTournamentTableRequest(tournament, from, ada.account, 'QuitTableRequest', {})
  markDisconnected(from, ada.account)
  const watched = tournament.tables.find((table) => table !== from)!
  recordMessages(watched, ada.account)
  for (const other of tournament.playing.filter(({ table, bot }) => bot && table === from))
    payAndRemoveEntrant(tournament, other)
  continueTournament(tournament)
  expect([ada.table === watched, ada.hasLeft, getSeatedPlayer(ada)!.isConnected]).toEqual([true, false, true])
  tournaments.close()
})

test('a player who is eliminated without having the table open is sent there to see the result', () => {
  const { tournaments, tournament, ada } = startTestTournament({})
  const { roomId } = ada.table!
  const sendTableStart = jest.spyOn(tournament.context, 'sendTableStart')
  payAndRemoveEntrant(tournament, ada)
  expect(sendTableStart).toHaveBeenCalledWith(ada.account, expect.objectContaining({ roomId }))
  tournaments.close()
})

test('a player who watches another table is offered no purchases there, and is told when it closes', () => {
  const { tournaments, tournament, ada } = startTestTournament({ rebuys: { until: 5, each: 3 }, addOn: true })
  const watched = tournament.tables.find((table) => table !== ada.table)!
  const openTable = (table: CashTable) =>
    handleTournamentTableRequest(tournament, table, ada.account, 'InitRequest', {}).data
  expect(openTable(ada.table!)).toMatchObject({ rebuyIn: true, addon: true })
  expect(openTable(watched)).toMatchObject({ rebuyIn: false, addon: false })
  const received = recordMessages(watched, ada.account)
  for (const other of tournament.playing.filter(({ table }) => table === watched))
    payAndRemoveEntrant(tournament, other)
  continueTournament(tournament)
  const closed = expect.objectContaining({ messageId: 304 })
  expect(received).toContainEqual(closed)
  // The server repeats the message when the player opens the table again, because they may have been disconnected when
  // it closed.
  const receivedLater = recordMessages(watched, ada.account)
  openTable(watched)
  jest.runAllTicks()
  expect(receivedLater).toContainEqual(closed)
  tournaments.close()
})

test('a player who leaves after their result does not get it again, and counts as present after entering again', () => {
  const { tournaments, tournament, ada } = startTestTournament({ reEntry: true, lateUntil: 5 })
  const table = ada.table!
  recordMessages(table, ada.account)
  payAndRemoveEntrant(tournament, ada)
  expect(tournaments.getPlayedTables(ada.account, 'resultAt')).toHaveLength(1)
  handleTournamentTableRequest(tournament, table, ada.account, 'QuitTableRequest', {})
  expect(tournaments.getPlayedTables(ada.account, 'resultAt')).toEqual([])
  table.viewers.clear()
  addEntrant(tournament, ada.account)
  expect([ada.table !== null, ada.hasLeft]).toEqual([true, false])
  tournaments.close()
})

test('only a spectator who reconnects after the end is told again that the tournament is over', () => {
  const { tournaments, tournament, ada } = startTestTournament({})
  const [table] = tournament.tables
  const spectator = tournaments.sharedContext.tournamentBots.find(({ userId }) => !tournament.findEntrant(userId))!
  finishTournament(tournament)
  const received = recordMessages(table!, spectator)
  const receivedByAda = recordMessages(table!, ada.account)
  handleTournamentTableRequest(tournament, table!, spectator, 'InitRequest', {})
  jest.runAllTicks()
  expect(received).toContainEqual(expect.objectContaining({ messageId: 304, message: 'The tournament is over.' }))
  expect(receivedByAda).toEqual([])
  tournaments.close()
})

test('a player who reconnects right after a deal gets the result, without being told to leave first', () => {
  const { tournaments, tournament, ada } = startTestTournament({ deals: true })
  const table = ada.table!
  const figures = {
    fingerprint: '',
    players: [],
    amounts: [],
    terms: '',
    receivers: new Set<number>(),
    consents: new Map(),
  }
  tournament.deal = { ...figures, isAnnounced: true, finalRows: [] }
  finishTournament(tournament)
  const received = recordMessages(table, ada.account)
  handleTournamentTableRequest(tournament, table, ada.account, 'InitRequest', {})
  jest.advanceTimersByTime(5000)
  expect(received.flatMap((message) => ('messageId' in message ? message.messageId : []))).toEqual([308])
  tournaments.close()
})
