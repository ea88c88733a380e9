import { Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { cancelHand } from '../tables/dealer'
import { dealHand } from '../tables/dealing'
import { continueTournament } from './play'
import { addEntrant } from './registration'
import { handleTournamentTableRequest } from './requests'
import { payAndRemoveEntrant } from './results'
import { recordMessages, startTestTournament } from './testTournament'
import type { Tournament } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const countPlayers = ({ tables }: Tournament) => tables.map(({ players }) => players.length)

/** Eliminates players at a table until only `remaining` are left there. */
function eliminatePlayers(tournament: Tournament, table: CashTable, remaining: number) {
  for (const entrant of tournament.playing.filter((player) => player.table === table).slice(remaining))
    payAndRemoveEntrant(tournament, entrant)
  continueTournament(tournament)
}

test('late players get the free seats of the smallest table, then a new table, which others fill up', () => {
  const { tournaments, tournament } = startTestTournament({ seats: 3, room: 7 })
  const playerCounts = [2, 3, 4, 5].map((userId) => {
    addEntrant(tournament, new Account({ userId, userName: '', realBalance: 100, practiceBalance: 0 }))
    return countPlayers(tournament)
  })
  expect(playerCounts).toEqual([
    [3, 3, 2],
    [3, 3, 3],
    [3, 3, 2, 2],
    [3, 3, 3, 2],
  ])
  tournaments.close()
})

test('a player is moved to a smaller table with their chips and time bank, but only after the running hand', () => {
  const { tournaments, tournament } = startTestTournament({ seats: 5, room: 10 })
  const [full, small] = tournament.tables as [CashTable, CashTable]
  for (const player of full.players) Object.assign(player, { stack: 70_000 + player.seat, timeBank: 10 + player.seat })
  const getPlayers = () =>
    Object.fromEntries(
      [...full.players, ...small.players].map(({ account, stack, timeBank }) => [account.userId, { stack, timeBank }]),
    )
  dealHand(full)
  eliminatePlayers(tournament, small, 3)
  expect(countPlayers(tournament)).toEqual([5, 3])
  cancelHand(full)
  const before = getPlayers()
  continueTournament(tournament)
  expect(countPlayers(tournament)).toEqual([4, 4])
  expect(getPlayers()).toEqual(before)
  tournaments.close()
})

test.each([
  ['by the old table, if they have it open', true],
  ['by the lobby, if they have no table open', false],
])('a player who is moved is told to open the new table %s', (_rule, hasTableOpen) => {
  const { tournaments, tournament, ada } = startTestTournament({ seats: 3, room: 4 })
  const from = ada.table!
  const sendTableStart = jest.spyOn(tournament.context, 'sendTableStart')
  const received = hasTableOpen ? recordMessages(from, ada.account) : []
  for (const other of tournament.playing.filter(({ table, bot }) => bot && table === from))
    payAndRemoveEntrant(tournament, other)
  continueTournament(tournament)
  const newTableId = ada.table!.roomId
  expect(newTableId).not.toBe(from.roomId)
  if (hasTableOpen) expect(received).toContainEqual(expect.objectContaining({ newTableId }))
  else expect(sendTableStart).toHaveBeenCalledWith(ada.account, expect.objectContaining({ roomId: newTableId }))
  tournaments.close()
})

test.each([
  ['a spectator cannot reserve a free seat', 'ReservedRequest', { reserve: true }, 2],
  ['a spectator cannot wait for a free seat', 'WaitingListRequest', { add: true }, 2],
  ['a player cannot give up the seat for the value of the chips', 'StandRequest', {}, 1],
])('at a tournament table, %s', (_rule, type, fields, userId) => {
  const { tournaments, tournament, ada } = startTestTournament({ seats: 4, room: 6 })
  const table = ada.table!
  const spectator = new Account({ userId: 2, userName: 'Ben', realBalance: 989, practiceBalance: 0 })
  const account = userId === 1 ? ada.account : spectator
  recordMessages(table, account)
  const before = [...table.seats]
  for (const tableIndex of table.seats.keys())
    handleTournamentTableRequest(tournament, table, account, type, { ...fields, tableIndex })
  expect([table.seats, table.waitingList, account.realBalance]).toEqual([before, [], 989])
  tournaments.close()
})
