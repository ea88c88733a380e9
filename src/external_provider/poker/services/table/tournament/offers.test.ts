import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyAutoButtonResponse, TournamentDetailsResponse } from '#poker/services/protocol/tournament'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { GameDomDataHandler } from '../view/GameDomDataHandler'
import { tournamentRoutes } from './offers'

const createScene = () =>
  createTestTable(
    createTestBoard({ 0: { ...OWN_PLAYER, seatModel: { isSitOut: true } }, 2: { userId: 5 } }, { lobbyId: 2 }),
  )

const createRebuyOffer = (userDetails: RebuyAutoButtonResponse['userDetails']) =>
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

test('a rebuy offer has a price and a countdown', () => {
  const { board, handleMessage } = createScene()
  const outcome = handleMessage(tournamentRoutes, createRebuyOffer({ 42: { buttonShow: true } }))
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

  handleMessage(tournamentRoutes, { action: 'ResetRebuyAutoButtonResponse', userDetails: { 42: {} } })
  expect(board.rebuyTimer).toEqual([])
  expect(board.players[0]!.timerModel).toMatchObject({ rebuyTimer: false, timeCounter: 0 })
})

test("a seat shows a rebuy offer's countdown, even if a turn is still running there", () => {
  const { table, board, events, handleMessage } = createScene()
  Object.assign(board.players[2]!.timerModel, { totalTimerValue: 15, timeCounter: 9, timeCounterStarted: Date.now() })
  handleMessage(tournamentRoutes, createRebuyOffer({ 5: { buttonShow: true } }))
  new GameDomDataHandler('7', table).updateInitData(board, 'RebuyAutoButtonResponse')
  expect(events).toContainEqual(['timerUpdate_2', { totalTime: 30, timeCounter: 20 }])
})

test("another player's rebuy offer opens no popup", () => {
  const { handleMessage } = createScene()
  const outcome = handleMessage(tournamentRoutes, createRebuyOffer({ 5: { buttonShow: true } }))
  expect(outcome).toMatchObject({ extra: { rebuyButton: false, showPopup: false } })
})

test.each([
  [{ 5: {} }, [true, false]],
  [{}, [false, false]],
])('after the rebuy offer of %p ends, the player and the opponent still have theirs: %p', (userDetails, haveOffers) => {
  const { board, handleMessage } = createScene()
  handleMessage(tournamentRoutes, createRebuyOffer({ 42: { buttonShow: true }, 5: { buttonShow: true } }))
  handleMessage(tournamentRoutes, { action: 'ResetRebuyAutoButtonResponse', userDetails })
  expect([0, 2].map((seat) => board.players[seat]!.timerModel.rebuyTimer)).toEqual(haveOffers)
  expect(Array.isArray(board.rebuyTimer)).toBe(!haveOffers[0])
})

test.each([
  [{}, 0, false],
  [{}, 9, true],
  [{ 5: { buttonShow: true } }, 0, true],
])(
  "a rebuy offer to %p with %d seconds left keeps the player's own offer: %p",
  (userDetails, timeCounter, hasOffer) => {
    const { board, handleMessage } = createScene()
    handleMessage(tournamentRoutes, createRebuyOffer({ 42: { buttonShow: true } }))
    handleMessage(tournamentRoutes, { ...createRebuyOffer(userDetails), timeCounter })
    expect(board.players[0]!.timerModel.rebuyTimer).toBe(hasOffer)
    expect(board.rebuyTimer).toEqual(hasOffer ? expect.objectContaining({ rebuyButton: true }) : [])
  },
)

test('an add-on updates the stack of the player who bought it', () => {
  const { board, handleMessage } = createScene()
  handleMessage(tournamentRoutes, { action: 'AddonResponse', userId: '5', tableIndex: '2', currentTableAmount: '900' })
  expect(board.players.map(({ tempBetBalance }) => tempBetBalance).slice(0, 3)).toEqual([100, 0, 900])
})

test.each([
  ['sits out gets no button to return while the add-on is offered', true, true, false],
  ['sits out gets the button back after the add-on', true, false, true],
  ['plays gets no such button', false, false, false],
])('a player who %s', (_what, sitoutStatus, addonButtonShow, sitoutJoinButton) => {
  const { board, handleMessage } = createScene()
  Object.assign(board, { sitoutStatus, sitoutJoinButton: sitoutStatus && addonButtonShow })
  handleMessage(tournamentRoutes, { action: 'AddonAutoButtonShowHideResponse', rebuyIn: false, addonButtonShow })
  expect(board).toMatchObject({
    addOnButton: addonButtonShow,
    sitoutJoinButton,
    rebuyAddonTourney: { addon: addonButtonShow },
  })
})

const createTournamentDetails = (detailFields: object = {}, otherFields: object = {}) =>
  ({
    action: 'TournamentDetailsResponse',
    details: { tournmentRegPlayerCount: 9, tournmentPrize: 5000, ...detailFields },
    tournamentPlayerList: [
      { rank: 1, userName: 'Bo', walletAmount: null, bountyCount: 2, earnedBountyAmount: 30 },
      { userName: OWN_PLAYER.username, walletAmount: 700 },
      { rank: 2, userName: 'Cy', walletAmount: 50, bountyCount: 1 },
    ],
    parentTournamentDetails: null,
    ...otherFields,
  }) as TournamentDetailsResponse

test('the tournament drawer lists the signed-in player first', () => {
  const { table: session } = createScene()
  const model = session.tournamentGameHandler.generateMiniDetailsData(createTournamentDetails())
  expect(model.players).toEqual([
    { rank: '-', userName: 'Ada', amount: 700, bountyCount: '-' },
    { rank: 1, userName: 'Bo', amount: '-', bountyCount: '2(30)' },
    { rank: 2, userName: 'Cy', amount: 50, bountyCount: '1(0)' },
  ])
  expect(model).toMatchObject({ rank: '-/9', prize: '$ 5.0k', lateReg: 'Late registraion not available' })
  const feeder = createTournamentDetails({}, { parentTournamentDetails: { id: 1 } })
  expect(session.tournamentGameHandler.generateMiniDetailsData(feeder).prize).toBe('Ticket')
})

test.each([
  [{}, 'Rebuys not allowed'],
  [{ rebuyAvailable: 1 }, 'Rebuys available until 6'],
  [{ rebuyAvailable: 1, rebuyCount: 9999 }, 'Unlimited Rebuys until Level 6'],
  [{ rebuyAvailable: 1, rebuyCount: 2, reEntryTournament: 1 }, '3 Reentries  until Level 6'],
])('the rebuy rules %p are shown as "%s"', (rules, text) => {
  const { table: session, events, handleMessage } = createScene()
  const tournamentStakeLevel = { 1: { level: 1, smallBlind: 5, bigBlind: 10, ante: 0, levelPeriod: 8 } }
  handleMessage(tournamentRoutes, {
    action: 'TournamentInfoResponse',
    tournamentStakeLevel,
    rebuyCount: 3,
    rebuyEndLevel: 6,
  })
  expect(events).toEqual([['updateTournamentInfo', [{ level: 1, blind: '5/10', ante: 0, minutes: 8 }]]])
  expect(session.tournamentGameHandler.generateMiniDetailsData(createTournamentDetails(rules)).rebuyAvailableText).toBe(
    text,
  )
})

test('before the blind levels are known, the tournament drawer only says that rebuys are available', () => {
  const { table: session } = createScene()
  const model = session.tournamentGameHandler.generateMiniDetailsData(
    createTournamentDetails({ rebuyAvailable: 1, rebuyCount: 2 }),
  )
  expect(model.rebuyAvailableText).toBe('Rebuys available')
})

test('a tournament table that the player wants to watch is opened only once', () => {
  StaticKey.ACTIVE_TABLES_DATA = []
  const { observeTableResponse } = createScene().table.tournamentGameHandler
  const observed = { action: 'x', lobbyId: 2, tournamentId: 55, tableId: 9, id: 1 } as never
  observeTableResponse(observed)
  expect(observeTableResponse(observed)).toMatchObject([{ boardId: '55T9', roomId: 9, active: true }])
  expect(StaticKey.ACTIVE_TABLES_DATA).toHaveLength(1)
})
