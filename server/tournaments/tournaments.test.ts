import type { Socket } from 'socket.io'
import type { TournamentCount } from '#poker/services/protocol/lobbyMessages'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { until } from '#shared/testing/until'
import type { Showdown } from '../engine/showdown'
import { goToTable } from '../lobby/testClient'
import { dealHand } from '../tables/dealing'
import { HARBOUR } from '../tables/harbour'
import { playerOf, ranking, type Tournament } from './Tournament'
import { tick } from './clock'
import { tournamentDetails } from './details'
import { goOn } from './play'
import { giveTicket } from './prizes'
import { enter } from './registration'
import { answerPlayer } from './requests'
import { leaveTournament } from './results'
import { WELCOME } from './seeds'
import { openTournament } from './testPlayer'

type Opened = Awaited<ReturnType<typeof openTournament>>
let opened: Opened
const open = async (...args: Parameters<typeof openTournament>) => (opened = await openTournament(...args))
afterEach(() => opened.close())

// A loaded machine takes its time.
jest.setTimeout(90_000)
const playedOut = () => until(() => opened.tournament.phase === TourStatus.FINISHED, 60_000)
const prizes = ({ tournament }: Opened) => ranking(tournament).reduce((sum, { prize }) => sum + prize, 0)
/** Nobody loses so much within a test. */
const DEEP = { seats: 3, levelMinutes: 60, chips: 1_000_000 }

test('a sit-and-go fills up around a player, is played to its end and pays its whole prize pool', async () => {
  const { tournament, player, money, faults } = await open({ guaranteed: 0 })
  const ada = await player(1)
  const before = money()
  expect(await ada.register()).toMatch(/^You are registered/)
  expect(ada.account.realBalance).toBe(989)
  expect(ada.offers()).toContain(2)
  const { rank, prizeAmount } = await ada.play('bold')
  await playedOut()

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
  await playedOut()

  expect(players.reduce((sum, { moves }) => sum + moves, 0)).toBeGreaterThan(0)
  expect([tournament.tables.length, tournament.emptied.length]).toEqual([1, 2])
  expect(new Set(results.map(({ rank }) => rank)).size).toBe(7)
  // Whoever has been moved still has the hands of his first table.
  const { account } = players.find(({ moves }) => moves > 0)!
  const played = [...tournament.tables, ...tournament.emptied].flatMap(({ history }) => history)
  const own = played.filter((hand) => hand.players.some(({ userId }) => userId === account.userId))
  expect(
    answerPlayer(tournament, tournament.tables[0]!, account, 'HandHistoryRequest', { handIndex: 1 }),
  ).toMatchObject({ data: { data: { totalHands: own.length } } })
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
  ['tickets', { ticketsTo: 'Lantern Cup' }],
  ['tickets and rebuys', { ticketsTo: 'Lantern Cup', rebuys: { until: 5, each: 2 }, chips: 400 }],
  ['Omaha with five cards', { gameId: 17, chips: 500 }],
])('money and chips add up with %s', async (_name, seed) => {
  const { tournament, player, money, faults } = await open(seed)
  const ada = await player(1)
  const before = money()
  await ada.register()
  const { rank } = await ada.play('bold')
  await playedOut()
  expect(money()).toBe(before)
  expect(tournament.bounties).toBe(0)
  expect(prizes(opened)).toBe(seed.ticketsTo ? 0 : tournament.collected)
  const { tournamentPriceList, tournamentWinnerList } = tournamentDetails(tournament, ada.account)
  expect(tournamentWinnerList!.map(({ prizeDetails }) => prizeDetails)).toEqual(
    tournamentPriceList.map(({ value }) => value),
  )
  if (seed.ticketsTo) {
    const { myTicketTournaments } = await ada.lobby.ask('AllTicketRequest')
    const won = myTicketTournaments.map(({ tournamentName }) => tournamentName)
    expect(won).toEqual(rank <= 2 ? ['Lantern Cup'] : [])
    // Two are left for two tickets: there is nothing to play for.
    if (!seed.rebuys) expect(tournament.tables[0]!.history.filter((hand) => hand.players.length < 3)).toEqual([])
  }
  expect(faults).toEqual([])
})

/** Of the seats 0 to 3 some had chips when the hand was paid, and some have as the next one is dealt. */
test.each([
  ['has the button among several', 1, [0, 1, 2, 3], [0, 1, 2, 3], [1, 2, 3]],
  ['has it at the last seat, too', 3, [0, 1, 2, 3], [0, 1, 2, 3], [3, 0, 1]],
  ['pays the small blind against a single one', 2, [0, 2], [0, 2], [2, 2, 0]],
  ['does so when the third has moved away', 2, [0, 2, 3], [0, 2], [2, 2, 0]],
  ['keeps it when the loser buys in again', 2, [0, 2], [0, 2, 3], [2, 3, 0]],
  ['leaves it to his right when he has moved away himself', 1, [0, 1, 2, 3], [0, 2, 3], [0, 2, 3]],
])('where the button is won, the winner of a hand %s', async (_rule, winner, paid, dealt, expected) => {
  const { tournament, player } = await open({ ...DEEP, winTheButton: true, seats: 4, room: 4 }, { pace: 1 })
  for (const userId of [1, 2, 3, 4]) await (await player(userId)).register()
  const table = (await until(() => tournament.tables[0]))!
  const giveChips = (seats: number[]) => {
    for (const one of table.players) one.stack = seats.includes(one.seat) ? 50_000 : 0
  }
  const first = dealHand(table)
  giveChips(paid)
  table.tournament!.handSettled(first, { shares: [{ seat: winner }] } as Showdown)
  giveChips(dealt)
  const { button, hand } = dealHand(table)
  expect([button, hand.smallBlindSeat, hand.bigBlindSeat]).toEqual(expected)
})

test.each<[string, string | undefined, number[]]>([
  ['share the prize of their places', undefined, [26, 4.67, 4.67, 4.66]],
  ['have a ticket each', 'Lantern Cup', [0, 0, 0, 0]],
])('players with equal chips who go out in one hand %s', async (_rule, ticketsTo, prizeList) => {
  const { tournament, player, money } = await open({ ticketsTo, room: 4, begins: { in: 2, every: 99 } })
  const players = [await player(1), await player(2), await player(3), await player(4)]
  const before = money()
  for (const one of players) await one.register()
  const table = await until(() => tournament.tables[0])
  const [winner, ...losers] = table!.players
  for (const loser of losers) loser.stack = 0
  winner!.stack = 200_000
  table!.history.push({ players: players.map(({ account }) => ({ userId: account.userId, opening: 500 })) } as never)
  table!.tournament!.betweenHands()

  const won = ranking(tournament)
  expect(won.map(({ prize }) => prize / 100)).toEqual(prizeList)
  expect(won.every(({ ticketWon }) => ticketWon)).toBe(ticketsTo !== undefined)
  expect([tournament.phase, money()]).toEqual([TourStatus.FINISHED, before])
})

test.each<[string, object, number[]]>([
  ['share their places when nobody buys', {}, [26, 4.67, 4.67, 4.66]],
  ['leave the others in peace who buy', { finalRebuy: true }, [0, 0, 0, 0]],
])(
  'of players with equal chips who lose them in one hand all are asked for a rebuy, and those who are out %s',
  async (_rule, answer, prizeList) => {
    const { tournament, player, money } = await open(
      { rebuys: { until: 9, each: 1 }, bounty: [5, 0.5], room: 4, begins: { in: 2, every: 99 } },
      { pace: 1 },
    )
    // The first of them has no money left.
    const players = [await player(1, 20), await player(2), await player(3), await player(4)]
    const before = money()
    for (const one of players) await one.register()
    const table = await until(() => tournament.tables[0])
    for (const { account } of players.slice(0, 3)) table!.playerOf(account.userId)!.stack = 0
    table!.playerOf(4)!.stack = 200_000
    table!.history.push({ players: players.map(({ account }) => ({ userId: account.userId, opening: 500 })) } as never)
    table!.tournament!.betweenHands()
    expect(tournament.playing.map(({ offer }) => offer > 0)).toEqual([false, true, true, false])
    for (const { account } of players.slice(1, 3))
      answerPlayer(tournament, table!, account, 'RebuyAutoButtonRequest', answer)

    expect(ranking(tournament).map(({ prize }) => prize / 100)).toEqual(prizeList)
    expect([tournament.out[0]?.account, money()]).toEqual([players[0]!.account, before])
  },
)

test.each<[string, string, object, number[]]>([
  ['buys, though the last level for it is over', 'RebuyAutoButtonRequest', { finalRebuy: true }, [1]],
  ['has his add-on instead', 'AddonRequest', {}, [1]],
  ['is out as well, and before him', 'RebuyAutoButtonRequest', {}, [2, 1]],
])(
  'whoever has lost all after a player who is still asked for a rebuy has his place when that one %s',
  async (_rule, request, fields, out) => {
    const { tournament, player } = await open(
      { rebuys: { until: 4, each: 1 }, addOn: true, room: 4, begins: { in: 2, every: 99 } },
      { pace: 1 },
    )
    // The first of them has no money left.
    const players = [await player(1, 20), await player(2), await player(3), await player(4)]
    for (const one of players) await one.register()
    const table = await until(() => tournament.tables[0])
    for (const userId of [2, 1]) {
      table!.playerOf(userId)!.stack = 0
      table!.history.push({ players: [{ userId, opening: 500 }] } as never)
      table!.tournament!.betweenHands()
    }
    Object.assign(tournament, { phase: TourStatus.ON_BREAK, level: 5, secondsLeft: 60 })
    expect(tournament.out).toEqual([])
    answerPlayer(tournament, table!, players[1]!.account, request, fields)
    tick(tournament)
    expect(tournament.out.map(({ account }) => account.userId)).toEqual(out)
  },
)

test('the clock stops when everybody has said whether he buys in again: nobody wins the bounty on his own lost head', async () => {
  const { tournament, player } = await open(
    { rebuys: { until: 1, each: 1 }, endsAfter: 1, bounty: [5, 0.5], room: 4, begins: { in: 2, every: 99 } },
    { pace: 1 },
  )
  const ada = await player(1)
  await ada.register()
  const table = await until(() => tournament.tables[0])
  table!.playerOf(1)!.stack = 0
  table!.history.push({ players: [{ userId: 1, opening: 500 }] } as never)
  table!.tournament!.betweenHands()
  Object.assign(tournament, { phase: TourStatus.STARTED, secondsLeft: 0 })
  tick(tournament)
  expect(tournament.phase).toBe(TourStatus.STARTED)
  answerPlayer(tournament, table!, ada.account, 'RebuyAutoButtonRequest', {})
  tick(tournament)
  expect([tournament.phase, tournament.entrantOf(1)!.bountyWon]).toEqual([TourStatus.FINISHED, 0])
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

test('the ticket that a new player comes in with is gone when he gives up his entry', async () => {
  const { player } = await open({ name: WELCOME.entry, begins: { in: 60, every: 60 }, room: 18 })
  const ada = await player(1)
  const tickets = async () => (await ada.lobby.ask('AllTicketRequest')).myTicketTournaments
  expect(await tickets()).toMatchObject([{ tournamentName: WELCOME.entry, registrationStatus: 1 }])
  await ada.unregister()
  expect(await tickets()).toEqual([])
  await ada.register()
  expect([ada.account.realBalance, await tickets()]).toEqual([989, []])
})

test('where the clock decides no place has a prize of its own', async () => {
  const { tournament, player } = await open({ endsAfter: 9, begins: { in: 60, every: 60 }, room: 18 })
  const { account } = await player(1)
  const { tournamentPriceList, prizeStructureData } = tournamentDetails(tournament, account)
  expect([tournamentPriceList, prizeStructureData]).toEqual([[], null])
})

test('a ticket is offered only while it opens the tournament', async () => {
  const { tournament, player } = await open({ needsTicket: true, begins: { in: 60, every: 60 }, room: 18 })
  const { account, register, unregister } = await player(1)
  giveTicket(tournament, 1, tournament.seed.name)
  const isOffered = () => tournamentDetails(tournament, account).ticketAvailable
  expect(isOffered()).toBe(true)
  // Offered a second one, he would give up his place with it.
  giveTicket(tournament, 1, tournament.seed.name)
  await register()
  expect(isOffered()).toBe(false)
  await unregister()
  expect(isOffered()).toBe(true)
  Object.assign(tournament.seed, { room: tournament.entries })
  expect(isOffered()).toBe(false)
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
  await playedOut()
  expect(faults).toEqual([])
})

test('whoever opens a table sees at once who is asked for a rebuy there', async () => {
  const { tournament, player } = await open(
    { rebuys: { until: 9, each: 1 }, room: 3, begins: { in: 2, every: 99 } },
    { pace: 1 },
  )
  const players = [await player(1), await player(2), await player(3)]
  for (const one of players) await one.register()
  const table = await until(() => tournament.tables[0])
  Object.assign(tournament.entrantOf(2)!, { offer: 12 })
  const told: object[] = []
  const { account } = players[2]!
  table!.viewers.set(3, { account, send: (message: object) => told.push(message), disconnect() {} } as never)
  answerPlayer(tournament, table!, account, 'InitRequest', {})
  await Promise.resolve()
  const userDetails = { 2: { buttonShow: true, doubleRebuyButtonShow: false } }
  const offer = { action: 'RebuyAutoButtonResponse', timeCounter: 12, userDetails }
  expect(told).toContainEqual(expect.objectContaining(offer))
})

test('everybody at the table hears who has answered his question for a rebuy', async () => {
  const { tournament, player } = await open(
    { rebuys: { until: 9, each: 1 }, room: 3, begins: { in: 2, every: 99 } },
    { pace: 1, tournamentSecond: 20 },
  )
  const players = [await player(1), await player(2), await player(3)]
  for (const one of players) await one.register()
  const table = await until(() => tournament.tables[0])
  const [ada, ben, cleo] = await Promise.all(players.map((one) => one.open(tournament.id, table!.roomId)))
  for (const userId of [1, 2]) table!.playerOf(userId)!.stack = 0
  table!.history.push({ players: [1, 2].map((userId) => ({ userId, opening: 500 })) } as never)
  table!.tournament!.betweenHands()
  await ada!.ask('RebuyAutoButtonRequest', { finalRebuy: true })
  await cleo!.next('ResetRebuyAutoButtonResponse')
  await ben!.ask('RebuyAutoButtonRequest', { finalRebuy: true })
  await ben!.next('RebuyAutoResponse')
  const settled = ben!.all('ResetRebuyAutoButtonResponse').map(({ userDetails }) => Object.keys(userDetails))
  expect(settled).toEqual([['1'], ['2']])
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

test('whoever starts anew finds the table at which he plays in front of a tournament that he has left', async () => {
  const { server, player } = await open({ levelMinutes: 60 }, { tables: [HARBOUR] })
  const ada = await player(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.next('TournamentTableStartResponse')
  await (await ada.open(tournamentId, id)).ask('QuitTableRequest')
  const cashTable = await goToTable(server, 1, HARBOUR.roomId)
  await cashTable.sit(0, 100)
  await ada.lobby.ask('userPlayedTableRequest')
  await ada.lobby.next('CashGamePlayedTablesResponse')
  await ada.lobby.next('TournamentGamePlayedTablesResponse')
  cashTable.socket.disconnect()
  const played = ada.lobby.heard.filter(({ action }) => action.endsWith('PlayedTablesResponse'))
  expect(played.at(-1)?.action).toBe('CashGamePlayedTablesResponse')
})

test('a player whose line was down when he was moved is led on from his old table', async () => {
  const { tournament, player } = await open(DEEP, { pace: 0.001 })
  const ada = await player(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.next('TournamentTableStartResponse')
  const entrant = tournament.entrantOf(1)!
  const other = tournament.tables.find((table) => table !== entrant.table)!
  entrant.takenFrom.set(entrant.table!, false)
  entrant.table = other
  // The lobby has called him to the new one; the old one still waits for its line.
  await ada.open(tournamentId, other.roomId)
  await ada.open(tournamentId, id)
  await until(() => ada.tables.length === 3 && other.viewers.has(1))
  await until(() => entrant.takenFrom.size === 0)
  expect(ada.moves).toBe(1)
})

/** The house's players leave the first player alone at her table, and the other one has room for her. */
async function moveSeat(tournament: Tournament) {
  const { tables, entrants } = tournament
  await until(() => tables.every(({ play, viewers }) => !play && !viewers.has(1)))
  const from = tournament.entrantOf(1)!.table!
  const house = entrants.filter(({ bot }) => bot)
  const out = [...house.filter(({ table }) => table === from), house.find(({ table }) => table !== from)!]
  for (const entrant of out) leaveTournament(tournament, entrant)
  goOn(tournament)
  return from
}

test('a player who has left is not called when his seat moves, and looks absent at the new table', async () => {
  const { tournament, player } = await open(DEEP, { pace: 0.001 })
  const [ada, ben] = [await player(1), await player(2)]
  await ada.register()
  const { tournamentId, id } = await ada.lobby.next('TournamentTableStartResponse')
  const other = await ben.open(tournamentId, tournament.tables.find(({ roomId }) => roomId !== id)!.roomId)
  const table = await ada.open(tournamentId, id)
  await table.ask('QuitTableRequest')
  table.socket.disconnect()
  await moveSeat(tournament)
  expect(tournament.entrantOf(1)?.table?.roomId).not.toBe(id)
  expect(await other.next('UserJoinActionResponse')).toMatchObject({ userId: 1, isSitOut: true })
  await ada.lobby.ask('userPlayedTableRequest')
  expect(ada.lobby.heard.filter(({ action }) => action === 'TournamentTableStartResponse')).toHaveLength(1)
})

test.each([
  ['counts for the whole tournament, until he presses "Join Now"', ''],
  ['only closes that table for a player who goes on at his new one', 'plays on'],
  ['only closes that table for a player who has entered again', 'enters again'],
])('an exit that is heard after the move %s', async (_rule, meanwhile) => {
  const { tournament, player } = await open(DEEP, { pace: 0.001 })
  const ada = await player(1)
  await ada.register()
  await ada.lobby.next('TournamentTableStartResponse')
  const from = await moveSeat(tournament)
  const entrant = tournament.entrantOf(1)!
  if (meanwhile === 'plays on') await ada.open(tournament.id, entrant.table!.roomId)
  if (meanwhile === 'enters again') {
    leaveTournament(tournament, entrant)
    enter(tournament, ada.account)
  }
  answerPlayer(tournament, from, ada.account, 'QuitTableRequest', {})
  expect([entrant.hasLeft, playerOf(entrant)!.isSitOut]).toEqual([!meanwhile, !meanwhile])
  await ada.ask('TournamentJoinNowTableRequest')
  expect([entrant.hasLeft, playerOf(entrant)!.isSitOut]).toEqual([false, false])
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

test('a tournament stays until its players have read their results, and not for ever', async () => {
  const { tournament, player, server } = await open(
    { room: 3, begins: { in: 2, every: 99 }, levelMinutes: 60 },
    // All have left before the first hand.
    { pace: 99 },
  )
  const { tournaments } = server.lobby
  const [ada, ben, cleo] = [await player(1), await player(2), await player(3)]
  for (const one of [ada, ben, cleo]) await one.register()
  const { tournamentId, id } = await ada.lobby.next('TournamentTableStartResponse')
  const table = await cleo.open(tournamentId, id)
  await table.ask('QuitTableRequest')
  table.socket.disconnect()
  await until(() => tournament.tables[0]!.play === null && !tournament.tables[0]!.viewers.size)
  for (const userId of [3, 2]) leaveTournament(tournament, tournament.entrantOf(userId)!)
  goOn(tournament)
  for (const { socket } of [ada, ben, cleo]) socket.disconnect()
  const isListed = () => tournaments.around.all().includes(tournament)
  await until(() => !isListed())

  const tablesOf = ({ account }: typeof ada) =>
    tournaments.playedTables(account, 'resultAt').map(({ tableId }) => tableId)
  expect([ada, ben, cleo].map(tablesOf)).toEqual([[id], [id], []])
  const read = () => new Promise((found) => void ada.open(tournamentId, id, found))
  expect(await read()).toMatchObject({ rank: 1, prizeAmount: 30 })
  // That line may have died on the way. The next one answers.
  expect(await read()).toMatchObject({ rank: 1 })
  for (const { conn } of (await server.io.of(`/ws/1:${tournamentId}T${id}`).fetchSockets()) as never as Socket[])
    conn.emit('heartbeat')
  expect(tablesOf(ada)).toEqual([])
  ada.table!.socket.disconnect()
  expect(tournaments.find(tournamentId)).toBe(tournament)
  tournament.endedAt -= 86_400_000
  await until(() => !tournaments.find(tournamentId))
})

test('whoever is out may enter once more for the whole price, as long as latecomers may', async () => {
  const { tournament, player } = await open(
    { ...DEEP, reEntry: true, lateUntil: 1, begins: { in: 2, every: 99 }, seats: 6, room: 9, bounty: [5, 0.5] },
    { pace: 0.001 },
  )
  const ada = await player(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.next('TournamentTableStartResponse')
  const table = await ada.open(tournamentId, id)
  await until(() => tournament.tables.every(({ play }) => !play))
  await ada.lobby.ask('TableRequest', { lobbyId: 2 })
  /** Whether the lobby has listed her as registered, each time that it has told something. */
  const listed = () =>
    ada.lobby.heard.flatMap((push) =>
      push.action === 'TournamentRoomRefreshResponse'
        ? (push.roomRefreshList as TournamentCount[]).map(({ registrationStatus }) => registrationStatus)
        : [],
    )
  leaveTournament(tournament, tournament.entrantOf(1)!)
  await until(() => listed().at(-1) === 0)
  expect(await ada.register()).toMatch(/^Welcome/)
  await until(() => listed().at(-1) === 1)
  // She still looks on there, and sees her new seat before the next deal.
  expect((await table.next('UserJoinActionResponse')).userId).toBe(1)
  expect([ada.account.realBalance, tournament.entrantOf(1)?.table]).toEqual([1000 - 2 * 16.5, expect.anything()])
  expect(await ada.register()).toBe('You are registered already.')
  expect(tournamentDetails(tournament, ada.account).details.tournmentRebuyInCount).toBe(1)
  await until(() => tournament.phase === TourStatus.STARTED)
  tournament.level = 2
  leaveTournament(tournament, tournament.entrantOf(1)!)
  expect(await ada.register()).toBe('Registration is closed.')
})

test('whoever is out and looks on hears that the tournament is over, and the winner only of his prize', async () => {
  const { player } = await open({ room: 3, begins: { in: 2, every: 99 } })
  const players = [await player(1), await player(2), await player(3)]
  for (const one of players) await one.register()
  const results = await Promise.all(players.map((one) => one.play('bold')))
  for (const [place, { rank }] of results.entries()) {
    const { table } = players[place]!
    if (rank > 1) await table!.next('TournamentMessageResponse', ({ messageId }) => messageId === 304)
    else expect(table!.all('TournamentMessageResponse').filter(({ messageId }) => messageId === 304)).toEqual([])
  }
})

describe('a deal at the last table', () => {
  /** Three players with equal chips, and $50 to share; the first of them to act is all in. */
  async function openDeal(pace = 0.001) {
    const { tournament, player, money } = await open(
      { deals: true, guaranteed: 50, begins: { in: 2, every: 99 }, room: 3, levelMinutes: 60 },
      { pace },
    )
    const players = [await player(1), await player(2), await player(3)]
    const before = money()
    for (const one of players) await one.register()
    const results = players.map((one) => one.play(() => null))
    await until(() => players.every(({ table }) => table))
    const onTurn = async () => {
      await until(() => !!tournament.tables[0]!.play?.turn)
      const { play, playerOf } = tournament.tables[0]!
      return players.find(({ account }) => playerOf(account.userId)!.seat === play!.turn!.player.seat)!
    }
    const allIn = await onTurn()
    await allIn.table!.ask('RaiseRequest', { betAmount: 1000 })
    return { tournament, players, allIn, onTurn, results, isMoneyThere: () => money() === before }
  }
  type Player = Awaited<ReturnType<typeof openDeal>>['allIn']
  type Terms = { dealAccepted: boolean; terms: string; deals: { userId: number; icm: number; dealStatus: boolean }[] }
  const termsFor = async ({ table }: Player) => (await table!.ask('DealRequest')).answer as unknown as Terms
  const agree = async ({ table }: Player, dealAccept = true, terms?: string) =>
    (await table!.ask('DealProcessRequest', { dealAccept, terms })).answer as unknown as Terms

  test('pays in mid-hand what all have agreed to, and no card changes it', async () => {
    const { tournament, players, results, isMoneyThere } = await openDeal()
    const { deals } = await termsFor(players[0]!)
    expect(deals.map(({ icm }) => icm)).toEqual([16.68, 16.66, 16.66])
    for (const one of players) {
      await termsFor(one)
      await agree(one)
    }
    for (const [place, result] of results.entries()) {
      const { account, table } = players[place]!
      const { icm } = deals.find(({ userId }) => userId === account.userId)!
      const { prizeAmount } = await result
      expect([prizeAmount, account.realBalance, account.career.totalWinnings]).toEqual([icm, 989 + icm, icm])
      const told = table!.all('TournamentMessageResponse').filter(({ messageId }) => messageId !== 308)
      const wish = players[0] === players[place] ? [] : [`${players[0]!.account.userName} wants to make a deal.`]
      expect(told.map(({ message }) => message)).toEqual([...wish, 'The deal is made. Each gets his share.'])
      expect(table!.all('WinnerResponse')).toEqual([])
    }
    // Whoever has agreed first still looks at the terms.
    const { deals: made } = await termsFor(players[0]!)
    expect(made.map(({ icm, dealStatus }) => [icm, dealStatus])).toEqual(deals.map(({ icm }) => [icm, true]))
    const { tournamentWinnerList } = tournamentDetails(tournament, players[0]!.account)
    expect(tournamentWinnerList!.map(({ prizeDetails }) => prizeDetails)).toEqual([
      '16.68 33%',
      '16.66 33%',
      '16.66 33%',
    ])
    expect([tournament.phase, isMoneyThere()]).toEqual([TourStatus.FINISHED, true])
  })

  test('tells his result once to whoever comes back right after it', async () => {
    const { tournament, players, results } = await openDeal(0.02)
    for (const one of players) {
      await termsFor(one)
      await agree(one)
    }
    const [ada] = players as [Player]
    await ada.open(tournament.id, tournament.tables[0]!.roomId)
    await Promise.all(results.slice(1))
    const told = () =>
      ada.tables.flatMap((table) => table.all('TournamentMessageResponse')).filter(({ messageId }) => messageId === 308)
    await until(() => told().length > 0)
    await ada.table!.ask('DealRequest')
    expect(told()).toHaveLength(1)
  })

  test('is not made with whoever has bet on since he agreed, nor while the hands lie open', async () => {
    const { tournament, players, allIn, onTurn } = await openDeal(0.05)
    for (const one of players) await termsFor(one)
    await agree(allIn)
    const caller = await onTurn()
    expect((await agree(caller)).dealAccepted).toBe(true)
    await caller.table!.ask('CallRequest')
    expect((await termsFor(caller)).dealAccepted).toBe(false)
    const last = await onTurn()
    await agree(last)
    expect(tournament.phase).toBe(TourStatus.STARTED)
    await last.table!.ask('FoldRequest')
    await until(() => tournament.tables[0]!.play!.isFlipped)
    // Whoever loses would want a deal now.
    expect((await agree(caller)).dealAccepted).toBe(false)
  })

  test('needs the consent of all to the figures of this hand', async () => {
    const { tournament, players, allIn, onTurn } = await openDeal()
    const [ben, cleo] = players.filter((one) => one !== allIn) as [Player, Player]
    for (const one of players) await termsFor(one)
    expect((await agree(allIn)).dealAccepted).toBe(true)
    await agree(ben)
    expect((await agree(ben, false)).dealAccepted).toBe(false)
    await agree(cleo)
    // The others hear of it once, whoever changes his mind.
    expect(players.map(({ table }) => table!.all('TournamentMessageResponse').length)).toEqual(
      players.map((one) => (one === allIn ? 0 : 1)),
    )
    expect(tournament.phase).toBe(TourStatus.STARTED)
    for (let folds = 0; folds < 2; folds++) await (await onTurn()).table!.ask('FoldRequest')
    // He still reads those of the last hand.
    expect((await agree(ben)).dealAccepted).toBe(false)
    expect((await termsFor(allIn)).dealAccepted).toBe(false)
    expect((await agree(ben)).dealAccepted).toBe(true)
  })

  test('takes a consent for the shares that it names, not for those that were on their way to him', async () => {
    const { players, allIn, onTurn } = await openDeal()
    const [ben] = players.filter((one) => one !== allIn) as [Player]
    const { terms: before } = await termsFor(ben)
    for (let folds = 0; folds < 2; folds++) await (await onTurn()).table!.ask('FoldRequest')
    const { terms: now } = await termsFor(ben)
    expect((await agree(ben, true, before)).dealAccepted).toBe(false)
    expect((await agree(ben, true, now)).dealAccepted).toBe(true)
  })
})
