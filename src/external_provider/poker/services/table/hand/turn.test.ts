import { StaticKey } from '#poker/core/StaticKey'
import { toNumber } from '#poker/core/toNumber'
import type { ShowList, TimeRemainResponse } from '#poker/services/protocol/hand'
import { recordRoundTrip } from '#poker/services/transport/roundTrip'
import { getExactSecondsLeft } from '../board/playerModel'
import { generatePlayerCards } from '../players'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { hideActionControls } from './clearing'
import { turnRoutes } from './turn'

const showList: ShowList = {
  fold: true,
  check: false,
  call: true,
  raised: true,
  scrollMinVal: 40,
  scrollMaxVal: 200,
  roundBetAmount: 10,
}

function createScene(ownStack = 100) {
  const scene = createTestTable(createTestBoard({ 0: { ...OWN_PLAYER, tempBetBalance: ownStack }, 3: { userId: 5 } }))
  Object.assign(scene.board.buyInInfo, { smallBlind: 5, bigBlind: 10 })
  const startTurn = (message: Partial<TimeRemainResponse> = {}) =>
    scene.handleMessage(turnRoutes, {
      action: 'TimeRemainResponse',
      timerInitiator: 1,
      tableIndex: '0',
      userId: '42',
      loggedInUserId: 42,
      playing: true,
      playerInGame: true,
      turnRound: 0,
      timeCounter: 15,
      totalTimerValue: '20',
      callAmount: 10,
      advancedCheckbox: null,
      showList,
      ...message,
    })
  return { ...scene, startTurn }
}

test.each([
  [40, 200, { raiseAmount: 0 }, { showRaiseBar: true }],
  [40, 40, { raiseAmount: 40 }, { showRaiseBar: false }],
])(
  'if the player can raise from %d to %d, the raise bar is only shown if there is a choice',
  (scrollMinVal, scrollMaxVal, buttons, bar) => {
    const { board, startTurn } = createScene()
    startTurn({ showList: { ...showList, scrollMinVal, scrollMaxVal } })
    const shown = { show: true, call: true, check: false, raise: true, callAmount: 10 }
    expect(board.userActions.actionModel).toMatchObject({ ...shown, ...buttons })
    expect(board.raiseModel).toMatchObject({ ...bar, scrollMinValue: scrollMinVal, roundBetAmount: 10 })
    expect(board.isSelfTurnTimer).toBe(true)
  },
)

test.each<[string, number, Partial<TimeRemainResponse>]>([
  ['has no chips', 0, {}],
  ['is not in the game', 100, { playerInGame: false }],
  ['is not playing this hand', 100, { playing: false }],
])('a player who %s gets no action buttons', (_why, stack, message) => {
  const { board, startTurn } = createScene(stack)
  startTurn(message)
  expect(board.userActions.actionModel.show).toBe(false)
})

test('the pre-action checkboxes are shown while another player acts', () => {
  const { board, startTurn } = createScene()
  startTurn()
  const boxes = { fold: true, checkOrFold: true, check: false, call: false, callAny: true, foldToAny: false }
  const advancedCheckbox = { ...boxes, callAmount: 0 }
  startTurn({ tableIndex: 3, userId: 5, advancedCheckbox, advancedSelection: 4 })
  expect(board.userActions).toMatchObject({
    actionModel: { show: false, call: true },
    advanceModel: { show: true, ...boxes, callAmount: 0, advancedSelection: 4 },
  })
  expect([0, 3].map((seat) => board.players[seat]!.timerModel.totalTimerValue)).toEqual([0, 20])
  startTurn({ tableIndex: 3, userId: 5 })
  expect(board.userActions.advanceModel.show).toBe(false)
})

test.each([
  [undefined, 5],
  [{ step: 0 }, 5],
  [{ step: 1 }, 10],
  [{}, 10],
])('with the bet presets %p, the raise slider moves in steps of %d', (customBet, step) => {
  const { board, startTurn } = createScene()
  startTurn({ customBet })
  expect(board.raiseModel.customBet).toEqual({ bets: [], step })
})

test('the ante counts as a bet only before the flop', () => {
  const { board, startTurn } = createScene()
  board.raiseModel.ante = 2
  startTurn()
  expect(board.raiseModel.ante).toBe(2)
  startTurn({ turnRound: 1 })
  expect(board.raiseModel.ante).toBe(0)
})

test.each([
  [1, true],
  [0, false],
])("with the hand strength setting %d, the player's hand strength is shown: %s", (showHandStrength, show) => {
  const { board, startTurn } = createScene()
  StaticKey.THEME_ENGINE_OBJECT.showHandStrength = showHandStrength
  startTurn({ tableIndex: 3, userId: 5, handStrength: 'Two pair' })
  expect(board.handStrength).toEqual({ show, handStrength: 'Two pair' })
  startTurn({ handStrength: null })
  expect(board.handStrength).toEqual({ show: false, handStrength: '' })
})

test('a turn starts the countdown at its seat, and further messages are ignored until the time is up', () => {
  jest.useFakeTimers({ now: 100_000 })
  const { board, events, startTurn } = createScene()
  startTurn()
  expect(events).toEqual([['turn', { timeCounter: 15, tableIndex: 0 }]])
  expect(board.players[0]!.timerModel.timeCounterStarted).toBe(95_000)
  expect([startTurn({ timerInitiator: 0 }), startTurn({ tableIndex: 9 })]).toEqual([false, false])
  expect(startTurn({ timerInitiator: 0, timeCounter: 0 })).not.toBe(false)
  jest.useRealTimers()
})

test.each<[string, number, Partial<TimeRemainResponse>, number, number, number]>([
  ['own turn', 1000, {}, 19, 19, 18_900],
  ['own turn on a fast network', 30, {}, 20, 20, 19_967],
  ['own turn, before the time bank', 1000, { availableExtraTime: 30 }, 20, 20, 20_000],
  ['time bank', 1000, { extraTime: true, availableExtraTime: 20 }, 19, 19, 18_900],
  ['last second', 1000, { timeCounter: 1 }, 1, 20, 1000],
  ["opponent's turn", 1000, { tableIndex: 3, userId: 5 }, 20, 20, 20_000],
])('the countdown of the %s with a round trip of %d ms ends when it is too late to act', (...row) => {
  const [, roundTripMs, message, shownSeconds, shownTotal, msLeft] = row
  jest.useFakeTimers({ now: 100_000 })
  for (let count = 0; count < 5; count++) recordRoundTrip(roundTripMs)
  const { board, startTurn } = createScene()
  startTurn({ timeCounter: 20, ...message })
  const { timerModel } = board.players[toNumber(message.tableIndex)]!
  expect(timerModel).toMatchObject({ timeCounter: shownSeconds, totalTimerValue: shownTotal })
  expect(getExactSecondsLeft(timerModel)! * 1000).toBeCloseTo(msLeft)
  for (let count = 0; count < 5; count++) recordRoundTrip(0)
  jest.useRealTimers()
})

test('a table reset clears the hand and keeps the players and their stacks', () => {
  const { board, handleMessage, startTurn } = createScene()
  startTurn()
  const player = board.players[3]!
  player.playerCardModel = generatePlayerCards('club_2,club_3')
  Object.assign(player.chipModel, { chipValue: 30 })
  Object.assign(board, { isAllInRespReceived: true, autobbButton: { active: true, selected: true } })
  board.boardInfo.playGroupId = 812
  handleMessage(turnRoutes, { action: 'ResetResponse' })
  expect(player).toMatchObject({ userId: 5, tempBetBalance: 100, playerCardModel: { cards: [] } })
  expect(player.chipModel.chipValue).toBe(0)
  expect(board).toMatchObject({
    isAllInRespReceived: false,
    isSelfTurnTimer: false,
    boardInfo: { playGroupId: 0 },
    autobbButton: { active: true, selected: true },
    userActions: { actionModel: { show: false } },
  })
})

test.each([
  [42, 3, true],
  [42, 2, false],
  [5, 3, false],
])('when player %d has status %d, the signed-in player sits out: %s', (userId, status, sitsOut) => {
  const { board, handleMessage } = createScene()
  handleMessage(turnRoutes, { action: 'StateChangeResponse', userId, tableIndex: 0, status })
  expect([board.sitoutStatus, board.sitoutJoinButton]).toEqual([sitsOut, sitsOut])
  expect(board.players.find((player) => player.userId === userId)!.status).toBe(status)
})

test('a player who reconnects is still marked as waiting for the big blind', () => {
  const { board, handleMessage } = createScene()
  const isWaitingAfter = (status: number) => {
    handleMessage(turnRoutes, { action: 'StateChangeResponse', userId: 5, tableIndex: 0, status })
    return board.players.find(({ userId }) => userId === 5)!.seatModel.isWaitingBB
  }
  expect([0, 2, 1].map(isWaitingAfter)).toEqual([false, false, true])
})

test('a table reset before the first snapshot is ignored', () => {
  const scene = createTestTable(createTestBoard({}, { maxPlayers: 0 }))
  expect(scene.handleMessage(turnRoutes, { action: 'NextRoundResponse' })).toBe(false)
})

test('a turn stays the same object in the time bank, and the player can act again if the server restarts it', () => {
  const { board, startTurn } = createScene()
  startTurn()
  const first = board.turn
  first.hasActed = true
  startTurn({ extraTime: true })
  startTurn({ timeCounter: 0, extraTime: true })
  expect(board.turn).toBe(first)
  expect(first.hasActed).toBe(true)
  startTurn({ extraTime: true })
  expect(first.hasActed).toBe(false)
  hideActionControls(board)
  startTurn()
  expect(board.turn).not.toBe(first)
})
