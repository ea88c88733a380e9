import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyAutoButtonResponse, TournamentDetailsResponse } from '#poker/services/protocol/tournament'
import { boardWith, OWN, tableWith } from '../testing/scene'
import { tournamentRoutes } from './offers'

const table = () =>
  tableWith(boardWith({ 0: { ...OWN, seatModel: { isSitOut: true } }, 2: { userId: 5 } }, { lobbyId: 2 }))

const offer = (userDetails: RebuyAutoButtonResponse['userDetails']) =>
  ({
    action: 'RebuyAutoButtonResponse',
    userDetails,
    tableIndex: 0,
    totalTimerValue: 30,
    timeCounter: 20,
    rebuyBuyInAmount: 500,
    rebuyEntryAmount: 50,
    chipsToBeAdded: 10_000,
    bountyTournament: 1,
  }) as const

test('a rebuy is offered with its price and its time', () => {
  const { board, take } = table()
  const outcome = take(tournamentRoutes, offer({ 42: { buttonShow: true } }))
  expect(outcome).toEqual({ extra: board.rebuyTimer })
  expect(board.rebuyTimer).toMatchObject({
    rebuyBuyInAmount: '500 + 50(10K)',
    rebuyButton: true,
    doubleRebuyButton: false,
    bountyTournament: true,
  })
  expect(board.players[0]).toMatchObject({
    timerModel: { rebuyTimer: true, timeCounter: 20, timerInitiator: 20 },
    seatModel: { isSitOut: false },
  })
  expect(board.players[2]!.timerModel.rebuyTimer).toBe(false)

  take(tournamentRoutes, { action: 'ResetRebuyAutoButtonResponse', userDetails: { 42: {} } })
  expect(board.rebuyTimer).toEqual([])
  expect(board.players[0]!.timerModel).toMatchObject({ rebuyTimer: false, timeCounter: 0 })
})

test("somebody else's rebuy opens no popup", () => {
  const { take } = table()
  const outcome = take(tournamentRoutes, offer({ 5: { buttonShow: true } }))
  expect(outcome).toMatchObject({ extra: { rebuyButton: false, showPopup: false } })
})

test.each([
  [{ 5: {} }, [true, false]],
  [{}, [false, false]],
])('the end of the question for %p leaves it at the own seat and the other: %p', (userDetails, stillAsked) => {
  const { board, take } = table()
  take(tournamentRoutes, offer({ 42: { buttonShow: true }, 5: { buttonShow: true } }))
  take(tournamentRoutes, { action: 'ResetRebuyAutoButtonResponse', userDetails })
  expect([0, 2].map((seat) => board.players[seat]!.timerModel.rebuyTimer)).toEqual(stillAsked)
  expect(Array.isArray(board.rebuyTimer)).toBe(!stillAsked[0])
})

test.each([
  [{}, 0, false],
  [{}, 9, true],
  [{ 5: { buttonShow: true } }, 0, true],
])('an offer to %p with %d seconds left leaves him his question: %p', (userDetails, timeCounter, isAsked) => {
  const { board, take } = table()
  take(tournamentRoutes, offer({ 42: { buttonShow: true } }))
  take(tournamentRoutes, { ...offer(userDetails), timeCounter })
  expect(board.players[0]!.timerModel.rebuyTimer).toBe(isAsked)
  expect(board.rebuyTimer).toEqual(isAsked ? expect.objectContaining({ rebuyButton: true }) : [])
})

test('bought chips lie on the stack of their seat', () => {
  const { board, take } = table()
  take(tournamentRoutes, { action: 'AddonResponse', userId: '5', tableIndex: '2', currentTableAmount: '900' })
  expect(board.players.map(({ tempBetBalance }) => tempBetBalance).slice(0, 3)).toEqual([100, 0, 900])
})

test('while the add-on is offered, a player who sits out is not asked back', () => {
  const { board, take } = table()
  board.sitoutStatus = true
  take(tournamentRoutes, { action: 'AddonAutoButtonShowHideResponse', rebuyIn: false, addonButtonShow: true })
  expect(board).toMatchObject({ addOnButton: true, sitoutJoinButton: false, rebuyAddonTourney: { addon: true } })
})

const details = (more: object = {}, top: object = {}) =>
  ({
    action: 'TournamentDetailsResponse',
    details: { tournmentRegPlayerCount: 9, tournmentPrize: 5000, ...more },
    tournamentPlayerList: [
      { rank: 1, userName: 'Bo', walletAmount: null, bountyCount: 2, earnedBountyAmount: 30 },
      { userName: OWN.username, walletAmount: 700 },
    ],
    parentTournamentDetails: null,
    ...top,
  }) as TournamentDetailsResponse

test('the drawer begins with the own row', () => {
  const { table: session } = table()
  const model = session.tournamentGameHandler.generateMiniDetailsData(details())
  expect(model.players).toEqual([
    { rank: '-', userName: 'Ada', amount: 700, bountyCount: '-' },
    { rank: 1, userName: 'Bo', amount: '-', bountyCount: '2(30)' },
  ])
  expect(model).toMatchObject({ rank: '-/9', prize: '$ 5.0k', lateReg: 'Late registraion not available' })
  const feeder = details({}, { parentTournamentDetails: { id: 1 } })
  expect(session.tournamentGameHandler.generateMiniDetailsData(feeder).prize).toBe('Ticket')
})

test.each([
  [{}, 'Rebuys not allowed'],
  [{ rebuyAvailable: 1 }, 'Rebuys available until 6'],
  [{ rebuyAvailable: 1, rebuyCount: 9999 }, 'Unlimited Rebuys until Level 6'],
  [{ rebuyAvailable: 1, rebuyCount: 2, reEntryTournament: 1 }, '3 Reentries  until Level 6'],
])('the rules %p read "%s"', (rules, text) => {
  const { table: session, heard, take } = table()
  const tournamentStakeLevel = { 1: { level: 1, smallBlind: 5, bigBlind: 10, ante: 0, levelPeriod: 8 } }
  take(tournamentRoutes, { action: 'TournamentInfoResponse', tournamentStakeLevel, rebuyCount: 3, rebuyEndLevel: 6 })
  expect(heard).toEqual([['updateTournamentInfo', [{ level: 1, blind: '5/10', ante: 0, minutes: 8 }]]])
  expect(session.tournamentGameHandler.generateMiniDetailsData(details(rules)).rebuyAvailableText).toBe(text)
})

test('before the levels are known, rebuys are only said to be there', () => {
  const { table: session } = table()
  const model = session.tournamentGameHandler.generateMiniDetailsData(details({ rebuyAvailable: 1, rebuyCount: 2 }))
  expect(model.rebuyAvailableText).toBe('Rebuys available')
})

test('a watched table is opened once', () => {
  StaticKey.ACTIVE_TABLES_DATA = []
  const { observeTableResponse } = table().table.tournamentGameHandler
  const answer = { action: 'x', lobbyId: 2, tournamentId: 55, tableId: 9, id: 1 } as never
  observeTableResponse(answer)
  expect(observeTableResponse(answer)).toMatchObject([{ boardId: '55T9', roomId: 9, active: true }])
  expect(StaticKey.ACTIVE_TABLES_DATA).toHaveLength(1)
})
