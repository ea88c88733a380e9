import { Phase, ranking } from './Tournament'
import { tournamentDetails } from './details'
import { leaveTournament } from './results'
import { openTournament } from './testPlayer'

type Opened = Awaited<ReturnType<typeof openTournament>>
let opened: Opened
const open = async (...args: Parameters<typeof openTournament>) => (opened = await openTournament(...args))
afterEach(() => opened.close())

jest.setTimeout(20_000)
const until = async (isSo: () => boolean) => {
  for (const end = Date.now() + 15_000; !isSo(); await new Promise((soon) => setTimeout(soon, 2))) {
    if (Date.now() > end) throw new Error(`Waited in vain for ${isSo.toString()}`)
  }
}
const prizes = ({ tournament }: Opened) => ranking(tournament).reduce((sum, { prize }) => sum + prize, 0)

test('a sit-and-go fills up around a player, is played to its end and pays its whole prize pool', async () => {
  const { tournament, player, money, faults } = await open({ guaranteed: 0 })
  const ada = await player(1)
  const before = money()
  expect(await ada.register()).toMatch(/^You are registered/)
  expect(ada.account.realBalance).toBe(989)
  expect(ada.offers()).toContain(2)
  const { rank, prizeAmount } = await ada.play('bold')
  await until(() => tournament.phase === Phase.FINISHED)

  expect(ada.account.realBalance).toBe(989 + prizeAmount)
  expect(ada.account.career).toMatchObject({ tournamentsPlayed: 1, totalWinnings: prizeAmount })
  expect(ranking(tournament)[rank - 1]?.account).toBe(ada.account)
  expect(tournament.out).toHaveLength(6)
  expect(prizes(opened)).toBe(6000)
  expect(money()).toBe(before)
  expect(faults).toEqual([])
})

test('many tables become one, players move with their chips, and everybody has a place of his own', async () => {
  const { tournament, player, money, faults } = await open({
    seats: 3,
    room: 9,
    begins: { in: 4, every: 4 },
    guaranteed: 500,
  })
  const players = await Promise.all([1, 2, 3, 4, 5, 6, 7].map((userId) => player(userId)))
  const before = money()
  await Promise.all(players.map((one) => one.register()))
  const results = await Promise.all(players.map((one) => one.play('bold')))
  await until(() => tournament.phase === Phase.FINISHED)

  expect(players.reduce((sum, { moves }) => sum + moves, 0)).toBeGreaterThan(0)
  expect([tournament.tables.length, tournament.emptied.length]).toEqual([1, 2])
  expect(new Set(results.map(({ rank }) => rank)).size).toBe(7)
  expect(new Set(tournament.out).size).toBe(tournament.entries)
  expect(prizes(opened)).toBe(50_000)
  expect(money()).toBe(before)
  expect(faults).toEqual([])
})

/** Whatever a tournament sells and pays, its players and the house have as much money afterwards as before. */
test.each<[string, Parameters<typeof openTournament>[0]]>([
  ['bounties', { bounty: [5, 0.5], room: 5, reEntry: true, lateUntil: 2 }],
  ['rebuys and add-ons', { rebuys: { until: 5, each: 2 }, addOn: true, room: 4, chips: 400 }],
  ['prizes by the clock', { endsAfter: 2, levelMinutes: 1, winTheButton: true }],
  ['tickets', { ticketsTo: 'Ticket Final' }],
  ['Omaha with five cards', { gameId: 17, chips: 500 }],
])('money and chips add up with %s', async (_name, seed) => {
  const { tournament, player, money, faults, server } = await open(seed)
  const ada = await player(1)
  const before = money()
  await ada.register()
  const { rank } = await ada.play('bold')
  await until(() => tournament.phase === Phase.FINISHED)
  expect(money()).toBe(before)
  expect(tournament.bounties).toBe(0)
  expect(prizes(opened)).toBe(seed.ticketsTo ? 0 : tournament.collected)
  const { tournamentPriceList, tournamentWinnerList } = tournamentDetails(tournament, ada.account)
  expect(tournamentWinnerList!.map(({ prizeDetails }) => prizeDetails)).toEqual(
    tournamentPriceList.map(({ value }) => value),
  )
  if (seed.ticketsTo) {
    const tickets = server.lobby.tournaments.around.tickets.get(1)
    expect(tickets?.has('Ticket Final') ?? false).toBe(rank <= 2)
  }
  expect(faults).toEqual([])
})

test('whoever throws a player out sees the bounty beside his pot', async () => {
  // The house leaves three seats of a scheduled tournament free: these two are for the players.
  const { player } = await open({ bounty: [5, 0.5], room: 2, seats: 2, begins: { in: 4, every: 4 } })
  const players = [await player(1), await player(2)]
  await Promise.all(players.map((one) => one.register()))
  const results = await Promise.all(players.map((one) => one.play('bold')))
  const winner = players[results.findIndex(({ rank }) => rank === 1)]!
  const hands = winner.table!.all('WinnerResponse')
  expect(hands.at(-1)!.bountyWinnersDetails).toEqual({ [winner.account.userId]: 5 })
  expect(hands.slice(0, -1).every(({ bountyWinnersDetails }) => !bountyWinnersDetails)).toBe(true)
})

test('a player gets his money back until the start, and cannot enter twice or without money', async () => {
  const { tournament, player } = await open({ begins: { in: 60, every: 60 }, room: 18 })
  const [ada, poor] = [await player(1), await player(2, 5)]
  expect(ada.offers().at(-1)).toBe(1)
  expect(poor.offers().at(-1)).toBe(3)
  expect(await poor.register()).toBe('Your balance is too low for this tournament.')
  await ada.register()
  expect(await ada.register()).toBe('You are registered already.')
  expect(ada.account.realBalance).toBe(989)
  await ada.unregister()
  expect(ada.account.realBalance).toBe(1000)
  expect(await ada.unregister()).toBe('It is too late to unregister.')
  expect(tournament.entrantOf(1)).toBeUndefined()
})

test('whoever is out of chips is asked for a rebuy, second by second, and plays on with it', async () => {
  const { tournament, player, faults } = await open({
    rebuys: { until: 99, each: 2 },
    begins: { in: 2, every: 2 },
    room: 2,
    seats: 2,
    chips: 200,
  })
  const [ada, ben] = [await player(1), await player(2)]
  await Promise.all([ada.register(), ben.register()])
  void ada.play('bold')
  void ben.play('bold')
  await until(() => tournament.playing.some(({ offer }) => offer > 0 && offer < 19))
  const broke = tournament.playing.find(({ offer }) => offer > 0)!
  const { table, account } = broke.account === ada.account ? ada : ben
  const offers = table!.all('RebuyAutoButtonResponse')
  expect(offers[1]!.timeCounter).toBe(offers[0]!.timeCounter - 1)
  expect(offers[0]).toMatchObject({ rebuyBuyInAmount: 10, userDetails: { [account.userId]: { buttonShow: true } } })
  const balance = account.realBalance
  await table!.ask('RebuyAutoButtonRequest', { doubleRebuy: true })
  expect([account.realBalance, broke.rebuys]).toEqual([balance - 22, 2])
  await table!.next('RebuyAutoResponse')
  await table!.next('UserJoinActionResponse', ({ tempBetBalance }) => tempBetBalance === 400)
  await until(() => tournament.phase === Phase.FINISHED)
  expect(faults).toEqual([])
})

test('whoever buys from the menu while he is asked is not thrown out when the time to answer is over', async () => {
  const { tournament, player, faults } = await open({
    rebuys: { until: 99, each: 2 },
    begins: { in: 2, every: 2 },
    room: 2,
    seats: 2,
    chips: 200,
    levelMinutes: 60,
  })
  const [ada, ben] = [await player(1), await player(2)]
  await Promise.all([ada.register(), ben.register()])
  let style: 'bold' | null = 'bold'
  for (const one of [ada, ben]) void one.play(() => style)
  await until(() => tournament.playing.some(({ offer }) => offer > 0))
  style = null
  const broke = tournament.playing.find(({ offer }) => offer > 0)!
  const { table } = broke.account === ada.account ? ada : ben
  await table!.ask('RebuyRequest')
  await table!.next('ResetRebuyAutoButtonResponse')
  const { secondsLeft } = tournament
  await until(() => tournament.secondsLeft < secondsLeft - 30)
  expect(tournament.playing).toHaveLength(2)
  expect(faults).toEqual([])
})

test('an absent player keeps his seat, pays his blinds and finds his way back by either name of the table', async () => {
  const { tournament, player } = await open({ levelMinutes: 60 }, { pace: 0.001 })
  const ada = await player(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.next('TournamentTableStartResponse')
  const table = await ada.open(tournamentId, id)
  await table.next('StartGameResponse')
  await table.ask('QuitTableRequest')
  table.socket.disconnect()
  await until(() => ada.offers().length > 0 && tournament.tables[0]!.handsPlayed > 4)
  await ada.lobby.ask('userPlayedTableRequest')
  const { tableDetails } = await ada.lobby.next('TournamentGamePlayedTablesResponse')
  expect(tableDetails).toMatchObject([{ tournamentId, tableId: id, lobbyId: 2 }])
  const { answer } = await (await ada.open(id, tournamentId)).ask('InitRequest')
  expect(answer).toMatchObject({ gameType: 2, tournamentId, roomId: id, sitOut: true })
  await ada.table!.ask('SitoutRequest', { sitOut: false })
  await ada.table!.next('TimeRemainResponse', ({ userId }) => userId === 1)
})

test('a player whose line was down when he was moved is led on from his old table', async () => {
  const { tournament, player } = await open({ seats: 3, levelMinutes: 60 }, { pace: 0.001 })
  const ada = await player(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.next('TournamentTableStartResponse')
  const entrant = tournament.entrantOf(1)!
  const other = tournament.tables.find((table) => table !== entrant.table)!
  // Moved once more before he has seen where to.
  Object.assign(entrant, { takenFrom: [other, entrant.table], table: other })
  await ada.open(tournamentId, id)
  await until(() => ada.tables.length === 2 && other.viewers.has(1))
  expect([ada.moves, entrant.takenFrom]).toEqual([1, []])
})

test('a player whose line was down when he was thrown out reads his place as he comes back', async () => {
  const { tournament, player } = await open({ levelMinutes: 60 }, { pace: 0.001 })
  const ada = await player(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.next('TournamentTableStartResponse')
  await until(() => tournament.tables[0]!.play === null)
  leaveTournament(tournament, tournament.entrantOf(1)!)
  expect(await new Promise((found) => void ada.open(tournamentId, id, found))).toMatchObject({ rank: 6 })
})

test('whoever is out may enter once more for the whole price, as long as latecomers may', async () => {
  const { tournament, player } = await open(
    { reEntry: true, lateUntil: 1, begins: { in: 2, every: 99 }, room: 9, bounty: [5, 0.5], levelMinutes: 60 },
    { pace: 0.001 },
  )
  const ada = await player(1)
  await ada.register()
  await ada.lobby.next('TournamentTableStartResponse')
  await until(() => tournament.tables.every(({ play }) => !play))
  leaveTournament(tournament, tournament.entrantOf(1)!)
  expect(await ada.register()).toMatch(/^Welcome/)
  expect([ada.account.realBalance, tournament.entrantOf(1)?.table]).toEqual([1000 - 2 * 16.5, expect.anything()])
  expect(await ada.register()).toBe('You are registered already.')
  tournament.level = 2
  leaveTournament(tournament, tournament.entrantOf(1)!)
  expect(await ada.register()).toBe('Registration is closed.')
})

test('players at the last table share the prizes by the worth of their chips', async () => {
  const { tournament, player, money } = await open(
    { deals: true, begins: { in: 2, every: 2 }, levelMinutes: 60 },
    { pace: 0.001 },
  )
  const [ada, ben] = [await player(1), await player(2)]
  const before = money()
  await Promise.all([ada.register(), ben.register()])
  const results = Promise.all([ada.play('timid'), ben.play('timid')])
  await until(() => ada.table !== undefined && ben.table !== undefined && tournament.phase === Phase.PLAYING)
  const accept = (one: typeof ada, dealAccept: boolean) => one.table!.ask('DealProcessRequest', { dealAccept })
  const { answer } = await accept(ada, true)
  expect(answer).toMatchObject({ dealAccepted: true, userId: 1 })
  expect(tournament.phase).toBe(Phase.PLAYING)
  await accept(ben, true)
  const paid = (await results).map(({ prizeAmount }) => prizeAmount)
  expect(Math.min(...paid)).toBeGreaterThan(0)
  expect(money()).toBe(before)
})
