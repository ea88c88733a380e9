import type { Socket } from 'socket.io'
import type { TournamentRowUpdate } from '#poker/services/protocol/lobbyMessages'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { until } from '#shared/testing/until'
import type { Showdown } from '../engine/showdown'
import { connectToTable } from '../lobby/testClient'
import { dealHand } from '../tables/dealing'
import { TEST_TABLE } from '../tables/testTableOptions'
import { getSeatedPlayer, getRanking, type Tournament } from './Tournament'
import { advanceTournament } from './clock'
import { createTournamentDetails } from './details'
import { continueTournament } from './play'
import { giveTicket } from './prizes'
import { addEntrant } from './registration'
import { handleTournamentTableRequest } from './requests'
import { payAndRemoveEntrant } from './results'
import { WELCOME_GIFTS } from './seeds'
import { openTestTournament } from './testPlayer'
import { recordMessages } from './testTournament'

type Opened = Awaited<ReturnType<typeof openTestTournament>>
let setup: Opened
const open = async (...args: Parameters<typeof openTestTournament>) => (setup = await openTestTournament(...args))
afterEach(() => setup.close())

// These tests take long on a slow machine.
jest.setTimeout(90_000)
const waitForEnd = () => until(() => setup.tournament.phase === TournamentStatusCode.FINISHED, 60_000)
const sumPrizes = ({ tournament }: Opened) => getRanking(tournament).reduce((sum, { prize }) => sum + prize, 0)
/** Stacks so large that no player loses all chips within a test. */
const DEEP = { seats: 3, levelMinutes: 60, chips: 1_000_000 }

test('a sit-and-go fills up with bots, is played to the end and pays the whole prize pool', async () => {
  const { tournament, connectPlayer, getTotalMoney, errors } = await open({ guaranteed: 0 })
  const ada = await connectPlayer(1)
  const before = getTotalMoney()
  expect(await ada.register()).toMatch(/^You're registered/)
  expect(ada.account.realBalance).toBe(989)
  expect(ada.getRegisterTypes()).toContain(2)
  const { rank, prizeAmount } = await ada.play('bold')
  await waitForEnd()

  expect(ada.account.realBalance).toBe(989 + prizeAmount)
  expect(ada.account.career).toMatchObject({ tournamentsPlayed: 1, totalWinnings: prizeAmount })
  expect(getRanking(tournament)[rank - 1]?.account).toBe(ada.account)
  expect(tournament.eliminatedEntrants).toHaveLength(6)
  expect(sumPrizes(setup)).toBe(6000)
  expect(getTotalMoney()).toBe(before)
  expect(errors).toEqual([])
})

test('several tables become one, players are moved with their chips, and all get different places', async () => {
  const { tournament, connectPlayer, getTotalMoney, errors } = await open({
    seats: 3,
    room: 9,
    begins: { in: 4, every: 4 },
    guaranteed: 500,
  })
  const players = await Promise.all([1, 2, 3, 4, 5, 6, 7].map((userId) => connectPlayer(userId)))
  const before = getTotalMoney()
  await Promise.all(players.map((player) => player.register()))
  const results = await Promise.all(players.map((player) => player.play('bold')))
  await waitForEnd()

  expect(players.reduce((sum, { moveCount }) => sum + moveCount, 0)).toBeGreaterThan(0)
  expect([tournament.tables.length, tournament.closedTables.length]).toEqual([1, 2])
  expect(new Set(results.map(({ rank }) => rank)).size).toBe(7)
  // The hand history of a player who was moved includes the first table.
  const { account } = players.find(({ moveCount }) => moveCount > 0)!
  const played = [...tournament.tables, ...tournament.closedTables].flatMap(({ history }) => history)
  const ownHands = played.filter((hand) => hand.players.some(({ userId }) => userId === account.userId))
  expect(
    handleTournamentTableRequest(tournament, tournament.tables[0]!, account, 'HandHistoryRequest', { handIndex: 1 }),
  ).toMatchObject({ data: { data: { totalHands: ownHands.length } } })
  expect(new Set(tournament.eliminatedEntrants).size).toBe(tournament.entries)
  expect(sumPrizes(setup)).toBe(50_000)
  expect(getTotalMoney()).toBe(before)
  expect(errors).toEqual([])
})

/** The players, the bots and the operator together must have as much money after a tournament as before. */
test.each<[string, Parameters<typeof openTestTournament>[0]]>([
  ['bounties', { bounty: [5, 0.5], room: 5, reEntry: true, lateUntil: 2 }],
  ['rebuys and add-ons', { rebuys: { until: 5, each: 2 }, addOn: true, room: 4, chips: 400 }],
  ['an end by the clock', { endsAfter: 2, levelMinutes: 1, winTheButton: true }],
  ['tickets', { ticketsTo: 'Lantern Cup' }],
  ['tickets and rebuys', { ticketsTo: 'Lantern Cup', rebuys: { until: 5, each: 2 }, chips: 400 }],
  ['Omaha with five cards', { gameId: 17, chips: 500 }],
])('no money or chips are lost or created with %s', async (_name, seed) => {
  const { tournament, connectPlayer, getTotalMoney, errors } = await open(seed)
  const ada = await connectPlayer(1)
  const before = getTotalMoney()
  await ada.register()
  const { rank, playerWon } = await ada.play('bold')
  await waitForEnd()
  expect(getTotalMoney()).toBe(before)
  expect(tournament.bounties).toBe(0)
  expect(sumPrizes(setup)).toBe(seed.ticketsTo ? 0 : tournament.collected)
  const { tournamentPriceList, tournamentWinnerList } = createTournamentDetails(tournament, ada.account)
  expect(tournamentWinnerList!.map(({ prizeDetails }) => prizeDetails)).toEqual(
    tournamentPriceList.map(({ value }) => value),
  )
  if (seed.ticketsTo) {
    const { myTicketTournaments } = await ada.lobby.send('AllTicketRequest')
    const won = myTicketTournaments.map(({ tournamentName }) => tournamentName)
    expect(won).toEqual(rank <= 2 ? ['Lantern Cup'] : [])
    expect(playerWon).toBe(rank <= 2)
    // With two players left for two tickets, no more hands are dealt.
    if (!seed.rebuys) expect(tournament.tables[0]!.history.filter((hand) => hand.players.length < 3)).toEqual([])
  }
  expect(errors).toEqual([])
})

/**
 * `paid` are the seats with chips after the hand, `dealt` the seats with chips at the next deal. `expected` are the
 * seats of the button, the small blind and the big blind.
 */
test.each([
  ['gets the button', 1, [0, 1, 2, 3], [0, 1, 2, 3], [1, 2, 3]],
  ['gets the button on the last seat too', 3, [0, 1, 2, 3], [0, 1, 2, 3], [3, 0, 1]],
  ['gets the button and the small blind against a single opponent', 2, [0, 2], [0, 2], [2, 2, 0]],
  ['gets the button and the small blind when the third player has moved away', 2, [0, 2, 3], [0, 2], [2, 2, 0]],
  ['gets the button when the loser buys in again', 2, [0, 2], [0, 2, 3], [2, 3, 0]],
  ['passes the button to the right after moving away', 1, [0, 1, 2, 3], [0, 2, 3], [0, 2, 3]],
])('in a win-the-button tournament, the winner of a hand %s', async (_rule, winner, paid, dealt, expected) => {
  const { tournament, connectPlayer } = await open({ ...DEEP, winTheButton: true, seats: 4, room: 4 }, { pace: 1 })
  for (const userId of [1, 2, 3, 4]) await (await connectPlayer(userId)).register()
  const table = (await until(() => tournament.tables[0]))!
  const giveChips = (seats: number[]) => {
    for (const player of table.players) player.stack = seats.includes(player.seat) ? 50_000 : 0
  }
  const first = dealHand(table)
  giveChips(paid)
  table.tournament!.onHandSettled(first, { shares: [{ seat: winner }] } as Showdown)
  giveChips(dealt)
  const { button, hand } = dealHand(table)
  expect([button, hand.smallBlindSeat, hand.bigBlindSeat]).toEqual(expected)
})

test.each<[string, string | undefined, number[]]>([
  ['share the prizes of their places', undefined, [26, 4.67, 4.67, 4.66]],
  ['get a ticket each', 'Lantern Cup', [0, 0, 0, 0]],
])('players with equal stacks who are eliminated in the same hand %s', async (_rule, ticketsTo, prizeList) => {
  const { tournament, connectPlayer, getTotalMoney } = await open({
    ticketsTo,
    room: 4,
    begins: { in: 2, every: 99 },
  })
  const players = [await connectPlayer(1), await connectPlayer(2), await connectPlayer(3), await connectPlayer(4)]
  const before = getTotalMoney()
  for (const player of players) await player.register()
  const table = await until(() => tournament.tables[0])
  const [winner, ...losers] = table!.players
  for (const loser of losers) loser.stack = 0
  winner!.stack = 200_000
  table!.history.push({
    players: players.map(({ account }) => ({ userId: account.userId, openingStack: 500 })),
  } as never)
  table!.tournament!.onTableCleared()

  const won = getRanking(tournament)
  expect(won.map(({ prize }) => prize / 100)).toEqual(prizeList)
  expect(won.every(({ ticketWon }) => ticketWon)).toBe(ticketsTo !== undefined)
  expect([tournament.phase, getTotalMoney()]).toEqual([TournamentStatusCode.FINISHED, before])
})

test.each<[string, object, number[]]>([
  ['are eliminated together if they decline', {}, [26, 4.67, 4.67, 4.66]],
  ['play on if they accept, while a player who cannot pay is eliminated', { finalRebuy: true }, [0, 0, 0, 0]],
])(
  'players with equal stacks who lose them in the same hand get rebuy offers, and %s',
  async (_rule, answer, prizeList) => {
    const { tournament, connectPlayer, getTotalMoney } = await open(
      { rebuys: { until: 9, each: 1 }, bounty: [5, 0.5], room: 4, begins: { in: 2, every: 99 } },
      { pace: 1 },
    )
    // Player 1 has no money left for a rebuy.
    const players = [await connectPlayer(1, 20), await connectPlayer(2), await connectPlayer(3), await connectPlayer(4)]
    const before = getTotalMoney()
    for (const player of players) await player.register()
    const table = await until(() => tournament.tables[0])
    for (const { account } of players.slice(0, 3)) table!.findPlayer(account.userId)!.stack = 0
    table!.findPlayer(4)!.stack = 200_000
    table!.history.push({
      players: players.map(({ account }) => ({ userId: account.userId, openingStack: 500 })),
    } as never)
    table!.tournament!.onTableCleared()
    expect(tournament.playing.map(({ offer }) => offer > 0)).toEqual([false, true, true, false])
    for (const { account } of players.slice(1, 3))
      handleTournamentTableRequest(tournament, table!, account, 'RebuyAutoButtonRequest', answer)

    expect(getRanking(tournament).map(({ prize }) => prize / 100)).toEqual(prizeList)
    expect([tournament.eliminatedEntrants[0]?.account, getTotalMoney()]).toEqual([players[0]!.account, before])
  },
)

test.each<[string, string, object, number[]]>([
  ['accepts, even after the last level for rebuys', 'RebuyAutoButtonRequest', { finalRebuy: true }, [1]],
  ['buys the add-on instead', 'AddonRequest', {}, [1]],
  ['declines, and is eliminated first', 'RebuyAutoButtonRequest', {}, [2, 1]],
])(
  'a player who goes broke while another has a pending rebuy offer is eliminated when that player %s',
  async (_rule, request, fields, eliminatedUserIds) => {
    const { tournament, connectPlayer } = await open(
      { rebuys: { until: 4, each: 1 }, addOn: true, room: 4, begins: { in: 2, every: 99 } },
      { pace: 1 },
    )
    // Player 1 has no money left for a rebuy.
    const players = [await connectPlayer(1, 20), await connectPlayer(2), await connectPlayer(3), await connectPlayer(4)]
    for (const player of players) await player.register()
    const table = await until(() => tournament.tables[0])
    for (const userId of [2, 1]) {
      table!.findPlayer(userId)!.stack = 0
      table!.history.push({ players: [{ userId, openingStack: 500 }] } as never)
      table!.tournament!.onTableCleared()
    }
    Object.assign(tournament, { phase: TournamentStatusCode.ON_BREAK, level: 5, secondsLeft: 60 })
    expect(tournament.eliminatedEntrants).toEqual([])
    handleTournamentTableRequest(tournament, table!, players[1]!.account, request, fields)
    advanceTournament(tournament)
    expect(tournament.eliminatedEntrants.map(({ account }) => account.userId)).toEqual(eliminatedUserIds)
  },
)

test('the clock only ends a tournament after all rebuy answers, so that no player wins their own bounty', async () => {
  const { tournament, connectPlayer } = await open(
    { rebuys: { until: 1, each: 1 }, endsAfter: 1, bounty: [5, 0.5], room: 4, begins: { in: 2, every: 99 } },
    { pace: 1 },
  )
  const ada = await connectPlayer(1)
  await ada.register()
  const table = await until(() => tournament.tables[0])
  table!.findPlayer(1)!.stack = 0
  table!.history.push({ players: [{ userId: 1, openingStack: 500 }] } as never)
  table!.tournament!.onTableCleared()
  Object.assign(tournament, { phase: TournamentStatusCode.STARTED, secondsLeft: 0 })
  advanceTournament(tournament)
  expect(tournament.phase).toBe(TournamentStatusCode.STARTED)
  handleTournamentTableRequest(tournament, table!, ada.account, 'RebuyAutoButtonRequest', {})
  advanceTournament(tournament)
  expect([tournament.phase, tournament.findEntrant(1)!.bountyWon]).toEqual([TournamentStatusCode.FINISHED, 0])
})

test('a player who eliminates another is shown the bounty together with the pot', async () => {
  // No bots enter, because they leave three seats of a scheduled tournament free, and this one only has two.
  const { connectPlayer } = await open({
    bounty: [5, 0.5],
    room: 2,
    seats: 2,
    begins: { in: 4, every: 4 },
  })
  const players = [await connectPlayer(1), await connectPlayer(2)]
  await Promise.all(players.map((player) => player.register()))
  const results = await Promise.all(players.map((player) => player.play('bold')))
  const winner = players[results.findIndex(({ rank }) => rank === 1)]!
  const hands = winner.table!.getMessages('WinnerResponse')
  expect(hands.at(-1)!.bountyWinnersDetails).toEqual({ [winner.account.userId]: 5 })
  expect(hands.slice(0, -1).every(({ bountyWinnersDetails }) => !bountyWinnersDetails)).toBe(true)
})

test('a player can unregister for a refund until the start, and cannot enter twice or without money', async () => {
  const { tournament, connectPlayer, getTotalMoney } = await open({
    begins: { in: 60, every: 60 },
    room: 18,
    bounty: [5, 0.5],
  })
  const [ada, poor] = [await connectPlayer(1), await connectPlayer(2, 5)]
  const before = getTotalMoney()
  expect(ada.getRegisterTypes().at(-1)).toBe(1)
  expect(poor.getRegisterTypes().at(-1)).toBe(3)
  expect(await poor.register()).toBe('Your balance is too low for this tournament.')
  await ada.register()
  expect(await ada.register()).toBe("You're already registered.")
  expect(ada.account.realBalance).toBe(983.5)
  await ada.unregister()
  expect([ada.account.realBalance, getTotalMoney()]).toEqual([1000, before])
  expect(tournament.entries).toBe(tournament.entrants.length)
  expect(await ada.unregister()).toBe("It's too late to unregister.")
  expect(tournament.findEntrant(1)).toBeUndefined()
})

test('a new player who unregisters loses the free entry', async () => {
  const { connectPlayer } = await open({
    name: WELCOME_GIFTS.entry,
    begins: { in: 60, every: 60 },
    room: 18,
  })
  const ada = await connectPlayer(1)
  const tickets = async () => (await ada.lobby.send('AllTicketRequest')).myTicketTournaments
  expect(await tickets()).toMatchObject([{ tournamentName: WELCOME_GIFTS.entry, registrationStatus: 1 }])
  await ada.unregister()
  expect(await tickets()).toEqual([])
  await ada.register()
  expect([ada.account.realBalance, await tickets()]).toEqual([989, []])
})

test('a tournament that ends by the clock has no prizes by place', async () => {
  const { tournament, connectPlayer } = await open({
    endsAfter: 9,
    begins: { in: 60, every: 60 },
    room: 18,
  })
  const { account } = await connectPlayer(1)
  const { tournamentPriceList, prizeStructureData } = createTournamentDetails(tournament, account)
  expect([tournamentPriceList, prizeStructureData]).toEqual([[], null])
})

test('a ticket is only offered while the player can enter with it', async () => {
  const { tournament, connectPlayer } = await open({
    needsTicket: true,
    begins: { in: 60, every: 60 },
    room: 18,
  })
  // The balance is too low for the buy-in, which the ticket replaces.
  const { account, register, unregister } = await connectPlayer(1, 5)
  const isOffered = () => createTournamentDetails(tournament, account).ticketAvailable
  expect(isOffered()).toBe(false)
  giveTicket(tournament, 1, 'Harbor Cup')
  expect([isOffered(), await register()]).toEqual([false, 'You need a ticket for this tournament.'])
  giveTicket(tournament, 1, tournament.seed.name)
  expect(isOffered()).toBe(true)
  // Give the player a second ticket. Once registered, they must not be offered it, because using it would unregister
  // them.
  giveTicket(tournament, 1, tournament.seed.name)
  await register()
  expect(isOffered()).toBe(false)
  expect(tournament.context.tickets.get(1)).toEqual(['Harbor Cup', tournament.seed.name])
  await unregister()
  expect([isOffered(), account.realBalance]).toEqual([true, 5])
  expect(tournament.context.tickets.get(1)).toHaveLength(3)
  Object.assign(tournament.seed, { room: tournament.entries })
  expect(isOffered()).toBe(false)
})

test('a player without chips gets a rebuy offer with a countdown, and plays on after accepting it', async () => {
  const { tournament, connectPlayer, errors } = await open({
    rebuys: { until: 99, each: 2 },
    begins: { in: 2, every: 2 },
    room: 2,
    seats: 2,
    chips: 200,
  })
  const [ada, ben] = [await connectPlayer(1), await connectPlayer(2)]
  await Promise.all([ada.register(), ben.register()])
  void ada.play('bold')
  void ben.play('bold')
  await until(() => tournament.playing.some(({ offer }) => offer > 0 && offer < 19))
  const entrantWithoutChips = tournament.playing.find(({ offer }) => offer > 0)!
  const { table, account } = entrantWithoutChips.account === ada.account ? ada : ben
  const offers = table!.getMessages('RebuyAutoButtonResponse')
  expect(offers[1]!.timeCounter).toBe(offers[0]!.timeCounter - 1)
  expect(offers[0]).toMatchObject({
    rebuyBuyInAmount: 10,
    doubleRebuyBuyInAmount: 20,
    doubleRebuyEntryAmount: 2,
    doubleRebuyChipsToBeAdded: 400,
    userDetails: { [account.userId]: { buttonShow: true, doubleRebuyButtonShow: true } },
  })
  const balance = account.realBalance
  await table!.send('RebuyAutoButtonRequest', { doubleRebuy: true })
  expect([account.realBalance, entrantWithoutChips.rebuys]).toEqual([balance - 22, 2])
  await table!.waitFor('RebuyAutoResponse')
  await table!.waitFor('UserJoinActionResponse', ({ tempBetBalance }) => tempBetBalance === 400)
  await waitForEnd()
  expect(errors).toEqual([])
})

test('a player who opens a table sees the pending rebuy offers there at once', async () => {
  const { tournament, connectPlayer } = await open(
    { rebuys: { until: 9, each: 1 }, room: 3, begins: { in: 2, every: 99 } },
    { pace: 1 },
  )
  const players = [await connectPlayer(1), await connectPlayer(2), await connectPlayer(3)]
  for (const player of players) await player.register()
  const table = await until(() => tournament.tables[0])
  Object.assign(tournament.findEntrant(2)!, { offer: 12 })
  const { account } = players[2]!
  const messages = recordMessages(table!, account)
  handleTournamentTableRequest(tournament, table!, account, 'InitRequest', {})
  await Promise.resolve()
  const userDetails = { 2: { buttonShow: true, doubleRebuyButtonShow: false } }
  const offer = { action: 'RebuyAutoButtonResponse', timeCounter: 12, userDetails }
  expect(messages).toContainEqual(expect.objectContaining(offer))
})

test('all players at a table are told when a rebuy offer has been answered', async () => {
  const { tournament, connectPlayer } = await open(
    { rebuys: { until: 9, each: 1 }, room: 3, begins: { in: 2, every: 99 } },
    { pace: 1, tournamentSecond: 20 },
  )
  const players = [await connectPlayer(1), await connectPlayer(2), await connectPlayer(3)]
  for (const player of players) await player.register()
  const table = await until(() => tournament.tables[0])
  const [ada, ben, cleo] = await Promise.all(players.map((player) => player.openTable(tournament.id, table!.roomId)))
  for (const userId of [1, 2]) table!.findPlayer(userId)!.stack = 0
  table!.history.push({ players: [1, 2].map((userId) => ({ userId, openingStack: 500 })) } as never)
  table!.tournament!.onTableCleared()
  await ada!.send('RebuyAutoButtonRequest', { finalRebuy: true })
  await cleo!.waitFor('ResetRebuyAutoButtonResponse')
  await ben!.send('RebuyAutoButtonRequest', { finalRebuy: true })
  await ben!.waitFor('RebuyAutoResponse')
  const answeredOffers = ben!
    .getMessages('ResetRebuyAutoButtonResponse')
    .map(({ userDetails }) => Object.keys(userDetails))
  expect(answeredOffers).toEqual([['1'], ['2']])
})

test('a player who buys a rebuy from the menu is not eliminated when the pending offer expires', async () => {
  const { tournament, connectPlayer, errors } = await open({
    rebuys: { until: 99, each: 2 },
    begins: { in: 2, every: 2 },
    room: 2,
    seats: 2,
    chips: 200,
    levelMinutes: 60,
  })
  const [ada, ben] = [await connectPlayer(1), await connectPlayer(2)]
  await Promise.all([ada.register(), ben.register()])
  let style: 'bold' | null = 'bold'
  for (const player of [ada, ben]) void player.play(() => style)
  await until(() => tournament.playing.some(({ offer }) => offer > 0))
  style = null
  const entrantWithoutChips = tournament.playing.find(({ offer }) => offer > 0)!
  const { table } = entrantWithoutChips.account === ada.account ? ada : ben
  await table!.send('RebuyRequest')
  await table!.waitFor('ResetRebuyAutoButtonResponse')
  const { secondsLeft } = tournament
  await until(() => tournament.secondsLeft < secondsLeft - 30)
  expect(tournament.playing).toHaveLength(2)
  expect(errors).toEqual([])
})

test('an absent player keeps the seat, pays blinds and can return, whichever id the namespace begins with', async () => {
  const { tournament, connectPlayer } = await open({ levelMinutes: 60 }, { pace: 0.001 })
  const ada = await connectPlayer(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.waitFor('TournamentTableStartResponse')
  const table = await ada.openTable(tournamentId, id)
  await table.waitFor('StartGameResponse')
  await table.send('QuitTableRequest')
  table.socket.disconnect()
  await until(() => ada.getRegisterTypes().length > 0 && tournament.tables[0]!.handsPlayed > 4)
  await ada.lobby.send('userPlayedTableRequest')
  const { tableDetails } = await ada.lobby.waitFor('TournamentGamePlayedTablesResponse')
  expect(tableDetails).toMatchObject([{ tournamentId, tableId: id, lobbyId: 2 }])
  const { answer } = await (await ada.openTable(id, tournamentId)).send('InitRequest')
  expect(answer).toMatchObject({ gameType: 2, tournamentId, roomId: id, sitOut: true })
  await ada.table!.send('SitoutRequest', { sitOut: false })
  await ada.table!.waitFor('TimeRemainResponse', ({ userId }) => userId === 1)
})

test('after an app restart a cash table is in front of a tournament that the player has left', async () => {
  const { server, connectPlayer } = await open({ levelMinutes: 60 }, { tables: [TEST_TABLE] })
  const ada = await connectPlayer(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.waitFor('TournamentTableStartResponse')
  await (await ada.openTable(tournamentId, id)).send('QuitTableRequest')
  const cashTable = await connectToTable(server, 1, TEST_TABLE.roomId)
  await cashTable.sit(0, 100)
  await ada.lobby.send('userPlayedTableRequest')
  await ada.lobby.waitFor('CashGamePlayedTablesResponse')
  await ada.lobby.waitFor('TournamentGamePlayedTablesResponse')
  cashTable.socket.disconnect()
  const played = ada.lobby.received.filter(({ action }) => action.endsWith('PlayedTablesResponse'))
  expect(played.at(-1)?.action).toBe('CashGamePlayedTablesResponse')
})

test('a player who was moved while disconnected is sent from the old table to the new one', async () => {
  const { tournament, connectPlayer } = await open(DEEP, { pace: 0.001 })
  const ada = await connectPlayer(1)
  await ada.register()
  await ada.lobby.waitFor('TournamentTableStartResponse')
  const from = await moveSeat(tournament)
  const entrant = tournament.findEntrant(1)!
  // Simulate a lobby that has already opened the new table, while the old one is only reconnecting now.
  await ada.openTable(tournament.id, entrant.table!.roomId)
  await ada.openTable(tournament.id, from.roomId)
  await until(() => ada.tables.length === 3 && entrant.table!.viewers.has(1))
  await until(() => entrant.movedFrom.size === 0)
  expect(ada.moveCount).toBe(1)
})

/** Eliminates bots so that player 1 is alone at a table, and is moved to the other one. Returns the old table. */
async function moveSeat(tournament: Tournament) {
  const { tables, entrants } = tournament
  await until(() => tables.every(({ play, viewers }) => !play && !viewers.has(1)))
  const from = tournament.findEntrant(1)!.table!
  const bots = entrants.filter(({ bot }) => bot)
  const eliminatedEntrants = [...bots.filter(({ table }) => table === from), bots.find(({ table }) => table !== from)!]
  for (const entrant of eliminatedEntrants) payAndRemoveEntrant(tournament, entrant)
  continueTournament(tournament)
  return from
}

test('when the seat of an absent player is moved, no table opens for them, and others see them sitting out', async () => {
  const { tournament, connectPlayer } = await open(DEEP, { pace: 0.001 })
  const [ada, ben] = [await connectPlayer(1), await connectPlayer(2)]
  await ada.register()
  const { tournamentId, id } = await ada.lobby.waitFor('TournamentTableStartResponse')
  const other = await ben.openTable(tournamentId, tournament.tables.find(({ roomId }) => roomId !== id)!.roomId)
  const table = await ada.openTable(tournamentId, id)
  await table.send('QuitTableRequest')
  table.socket.disconnect()
  await moveSeat(tournament)
  expect(tournament.findEntrant(1)?.table?.roomId).not.toBe(id)
  expect(await other.waitFor('UserJoinActionResponse')).toMatchObject({ userId: 1, isSitOut: true })
  await ada.lobby.send('userPlayedTableRequest')
  expect(ada.lobby.received.filter(({ action }) => action === 'TournamentTableStartResponse')).toHaveLength(1)
})

test.each([
  ['counts for the whole tournament, until the player presses "Join Now"', ''],
  ['only closes the old table if the player has the new one open', 'plays on'],
  ['only closes the old table if the player has entered again', 'enters again'],
])('a request to leave that arrives after the player was moved %s', async (_rule, reaction) => {
  const { tournament, connectPlayer } = await open(DEEP, { pace: 0.001 })
  const ada = await connectPlayer(1)
  await ada.register()
  await ada.lobby.waitFor('TournamentTableStartResponse')
  const from = await moveSeat(tournament)
  const entrant = tournament.findEntrant(1)!
  if (reaction === 'plays on') await ada.openTable(tournament.id, entrant.table!.roomId)
  if (reaction === 'enters again') {
    payAndRemoveEntrant(tournament, entrant)
    addEntrant(tournament, ada.account)
  }
  handleTournamentTableRequest(tournament, from, ada.account, 'QuitTableRequest', {})
  expect([entrant.hasLeft, getSeatedPlayer(entrant)!.isSitOut]).toEqual([!reaction, !reaction])
  await ada.send('TournamentJoinNowTableRequest')
  expect([entrant.hasLeft, getSeatedPlayer(entrant)!.isSitOut]).toEqual([false, false])
})

test('a player who was eliminated while disconnected sees their place after reconnecting', async () => {
  const { tournament, connectPlayer } = await open({ levelMinutes: 60 }, { pace: 0.001 })
  const ada = await connectPlayer(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.waitFor('TournamentTableStartResponse')
  await until(() => tournament.tables[0]!.play === null)
  payAndRemoveEntrant(tournament, tournament.findEntrant(1)!)
  expect(await new Promise((resolve) => void ada.openTable(tournamentId, id, resolve))).toMatchObject({ rank: 6 })
})

test('a finished tournament is kept until its players have seen their results, but for a day at most', async () => {
  const { tournament, connectPlayer, server } = await open(
    { room: 3, begins: { in: 2, every: 99 }, levelMinutes: 60 },
    // Slow enough that all players have left before the first hand.
    { pace: 99 },
  )
  const { tournaments } = server.lobby
  const [ada, ben, cleo] = [await connectPlayer(1), await connectPlayer(2), await connectPlayer(3)]
  for (const player of [ada, ben, cleo]) await player.register()
  const { tournamentId, id } = await ada.lobby.waitFor('TournamentTableStartResponse')
  const table = await cleo.openTable(tournamentId, id)
  await table.send('QuitTableRequest')
  table.socket.disconnect()
  await until(() => tournament.tables[0]!.play === null && !tournament.tables[0]!.viewers.size)
  for (const userId of [3, 2]) payAndRemoveEntrant(tournament, tournament.findEntrant(userId)!)
  continueTournament(tournament)
  for (const { socket } of [ada, ben, cleo]) socket.disconnect()
  const isListed = () => tournaments.sharedContext.getTournaments().includes(tournament)
  await until(() => !isListed())
  // The next tournament stays in the list.
  expect(tournaments.sharedContext.getTournaments()).not.toEqual([])

  const tablesOf = ({ account }: typeof ada) =>
    tournaments.getPlayedTables(account, 'resultAt').map(({ tableId }) => tableId)
  expect([ada, ben, cleo].map(tablesOf)).toEqual([[id], [id], []])
  const openResult = () => new Promise((resolve) => void ada.openTable(tournamentId, id, resolve))
  expect(await openResult()).toMatchObject({ rank: 1, prizeAmount: 30 })
  // The result is sent again, because the client hasn't answered a ping yet, so the first message may have been lost.
  expect(await openResult()).toMatchObject({ rank: 1 })
  // Simulate the client's answer to a ping.
  for (const { conn } of (await server.io.of(`/ws/1:${tournamentId}T${id}`).fetchSockets()) as never as Socket[])
    conn.emit('heartbeat')
  expect(tablesOf(ada)).toEqual([])
  ada.table!.socket.disconnect()
  expect(tournaments.find(tournamentId)).toBe(tournament)
  tournament.endedAt -= 86_400_000
  await until(() => !tournaments.find(tournamentId))
})

test('an eliminated player can enter again at full price during late registration', async () => {
  const { tournament, connectPlayer } = await open(
    { ...DEEP, reEntry: true, lateUntil: 1, begins: { in: 2, every: 99 }, seats: 6, room: 9, bounty: [5, 0.5] },
    { pace: 0.001 },
  )
  const ada = await connectPlayer(1)
  await ada.register()
  const { tournamentId, id } = await ada.lobby.waitFor('TournamentTableStartResponse')
  const table = await ada.openTable(tournamentId, id)
  await until(() => tournament.tables.every(({ play }) => !play))
  await ada.lobby.send('TableRequest', { lobbyId: 2 })
  /** Returns the player's registration status in all lobby updates so far. */
  const getRegistrationStatuses = () =>
    ada.lobby.received.flatMap((push) =>
      push.action === 'TournamentRoomRefreshResponse'
        ? (push.roomRefreshList as TournamentRowUpdate[]).map(({ registrationStatus }) => registrationStatus)
        : [],
    )
  payAndRemoveEntrant(tournament, tournament.findEntrant(1)!)
  await until(() => getRegistrationStatuses().at(-1) === 0)
  expect(await ada.register()).toMatch(/^Welcome/)
  await until(() => getRegistrationStatuses().at(-1) === 1)
  // The player still has the table open, and sees the new seat before the next deal.
  expect((await table.waitFor('UserJoinActionResponse')).userId).toBe(1)
  expect([ada.account.realBalance, tournament.findEntrant(1)?.table]).toEqual([1000 - 2 * 16.5, expect.anything()])
  expect(await ada.register()).toBe("You're already registered.")
  expect(createTournamentDetails(tournament, ada.account).details.tournmentRebuyInCount).toBe(1)
  await until(() => tournament.phase === TournamentStatusCode.STARTED)
  tournament.level = 2
  payAndRemoveEntrant(tournament, tournament.findEntrant(1)!)
  expect(await ada.register()).toBe('Registration is closed.')
})

test('eliminated spectators are told that the tournament is over; the winner only gets the result', async () => {
  const { connectPlayer } = await open({ room: 3, begins: { in: 2, every: 99 } })
  const players = [await connectPlayer(1), await connectPlayer(2), await connectPlayer(3)]
  for (const player of players) await player.register()
  const results = await Promise.all(players.map((player) => player.play('bold')))
  for (const [index, { rank }] of results.entries()) {
    const { table } = players[index]!
    if (rank > 1) await table!.waitFor('TournamentMessageResponse', ({ messageId }) => messageId === 304)
    else
      expect(table!.getMessages('TournamentMessageResponse').filter(({ messageId }) => messageId === 304)).toEqual([])
  }
})

describe('a deal at the final table', () => {
  /** Starts a tournament with three equal stacks and $50 to share. The first player to act goes all in. */
  async function openDeal(pace = 0.001) {
    const { tournament, connectPlayer, getTotalMoney } = await open(
      { deals: true, guaranteed: 50, begins: { in: 2, every: 99 }, room: 3, levelMinutes: 60 },
      { pace },
    )
    const players = [await connectPlayer(1), await connectPlayer(2), await connectPlayer(3)]
    const before = getTotalMoney()
    for (const player of players) await player.register()
    const results = players.map((player) => player.play(() => null))
    await until(() => players.every(({ table }) => table))
    const waitForTurn = async () => {
      await until(() => !!tournament.tables[0]!.play?.turn)
      const { play, findPlayer } = tournament.tables[0]!
      return players.find(({ account }) => findPlayer(account.userId)!.seat === play!.turn!.player.seat)!
    }
    const allIn = await waitForTurn()
    await allIn.table!.send('RaiseRequest', { betAmount: 1000 })
    return { tournament, players, allIn, waitForTurn, results, isMoneyComplete: () => getTotalMoney() === before }
  }
  type Player = Awaited<ReturnType<typeof openDeal>>['allIn']
  type Terms = { dealAccepted: boolean; terms: string; deals: { userId: number; icm: number; dealStatus: boolean }[] }
  const requestDeal = async ({ table }: Player) => (await table!.send('DealRequest')).answer as unknown as Terms
  const sendConsent = async ({ table }: Player, dealAccept = true, terms?: string) =>
    (await table!.send('DealProcessRequest', { dealAccept, terms })).answer as unknown as Terms

  test('is paid as soon as all players agree, even in the middle of a hand', async () => {
    const { tournament, players, results, isMoneyComplete } = await openDeal()
    const { deals } = await requestDeal(players[0]!)
    expect(deals.map(({ icm }) => icm)).toEqual([16.68, 16.66, 16.66])
    for (const player of players) {
      await requestDeal(player)
      await sendConsent(player)
    }
    for (const [index, result] of results.entries()) {
      const { account, table } = players[index]!
      const { icm } = deals.find(({ userId }) => userId === account.userId)!
      const { prizeAmount } = await result
      expect([prizeAmount, account.realBalance, account.career.totalWinnings]).toEqual([icm, 989 + icm, icm])
      const messages = table!.getMessages('TournamentMessageResponse').filter(({ messageId }) => messageId !== 308)
      const ownNotice = players[0] === players[index] ? [] : [`${players[0]!.account.userName} wants to make a deal.`]
      expect(messages.map(({ message }) => message)).toEqual([
        ...ownNotice,
        'Everyone has agreed to the deal. Each player gets their share.',
      ])
      expect(table!.getMessages('WinnerResponse')).toEqual([])
    }
    // Simulate a player who still has the popup open after the deal.
    const { deals: finalDeals } = await requestDeal(players[0]!)
    expect(finalDeals.map(({ icm, dealStatus }) => [icm, dealStatus])).toEqual(deals.map(({ icm }) => [icm, true]))
    const { tournamentWinnerList } = createTournamentDetails(tournament, players[0]!.account)
    expect(tournamentWinnerList!.map(({ prizeDetails }) => prizeDetails)).toEqual([
      '16.68 33%',
      '16.66 33%',
      '16.66 33%',
    ])
    expect([tournament.phase, isMoneyComplete()]).toEqual([TournamentStatusCode.FINISHED, true])
  })

  test('sends the result only once to a player who reconnects right after it', async () => {
    const { tournament, players, results } = await openDeal(0.02)
    for (const player of players) {
      await requestDeal(player)
      await sendConsent(player)
    }
    const [ada] = players as [Player]
    await ada.openTable(tournament.id, tournament.tables[0]!.roomId)
    await Promise.all(results.slice(1))
    const messages = () =>
      ada.tables
        .flatMap((table) => table.getMessages('TournamentMessageResponse'))
        .filter(({ messageId }) => messageId === 308)
    await until(() => messages().length > 0)
    await ada.table!.send('DealRequest')
    expect(messages()).toHaveLength(1)
  })

  test('is not possible with a player who has bet since agreeing, nor while the cards are face up', async () => {
    const { tournament, players, allIn, waitForTurn } = await openDeal(0.05)
    for (const player of players) await requestDeal(player)
    await sendConsent(allIn)
    const caller = await waitForTurn()
    expect((await sendConsent(caller)).dealAccepted).toBe(true)
    await caller.table!.send('CallRequest')
    expect((await requestDeal(caller)).dealAccepted).toBe(false)
    const last = await waitForTurn()
    await sendConsent(last)
    expect(tournament.phase).toBe(TournamentStatusCode.STARTED)
    await last.table!.send('FoldRequest')
    await until(() => tournament.tables[0]!.play!.isFlipped)
    // While the cards are face up, no player can agree, because the one who is losing would always want a deal.
    expect((await sendConsent(caller)).dealAccepted).toBe(false)
  })

  test('needs the consent of all players to the shares of the current hand', async () => {
    const { tournament, players, allIn, waitForTurn } = await openDeal()
    const [ben, cleo] = players.filter((player) => player !== allIn) as [Player, Player]
    for (const player of players) await requestDeal(player)
    expect((await sendConsent(allIn)).dealAccepted).toBe(true)
    await sendConsent(ben)
    expect((await sendConsent(ben, false)).dealAccepted).toBe(false)
    await sendConsent(cleo)
    // The others are notified only once that a player wants a deal, even if that player changes their mind.
    expect(players.map(({ table }) => table!.getMessages('TournamentMessageResponse').length)).toEqual(
      players.map((player) => (player === allIn ? 0 : 1)),
    )
    expect(tournament.phase).toBe(TournamentStatusCode.STARTED)
    for (let folds = 0; folds < 2; folds++) await (await waitForTurn()).table!.send('FoldRequest')
    // Ben's client still shows the shares of the previous hand, so this consent doesn't count.
    expect((await sendConsent(ben)).dealAccepted).toBe(false)
    expect((await requestDeal(allIn)).dealAccepted).toBe(false)
    expect((await sendConsent(ben)).dealAccepted).toBe(true)
  })

  test('counts a consent for the shares that it names, not for newer ones', async () => {
    const { players, allIn, waitForTurn } = await openDeal()
    const [ben] = players.filter((player) => player !== allIn) as [Player]
    const { terms: before } = await requestDeal(ben)
    for (let folds = 0; folds < 2; folds++) await (await waitForTurn()).table!.send('FoldRequest')
    const { terms: now } = await requestDeal(ben)
    expect((await sendConsent(ben, true, before)).dealAccepted).toBe(false)
    expect((await sendConsent(ben, true, now)).dealAccepted).toBe(true)
  })
})
