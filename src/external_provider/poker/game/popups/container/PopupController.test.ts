import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { PopupController } from './PopupController'
import { findPopup, type PopupKind, openPopup } from './popupState'
import { createTournamentNotice, createPopupScene } from './testing/popupScene'

const Kind = StaticKey.GAME_POPUP_TYPE

beforeEach(() => void jest.useFakeTimers())

function createSceneWithReservedSeat() {
  const table = createPopupScene()
  table.tapSeat()
  Object.assign(table.board.buyInInfo, { active: true, tableIndex: 4, balance: 900, minBuyIn: 40, maxBuyIn: 200 })
  table.receive('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  return table
}

test('a tap on a free seat opens the buy-in, which shows its form once the seat is reserved', () => {
  const { getPopup, tapSeat } = createPopupScene()
  tapSeat()
  expect(getPopup('buyIn')).toEqual({ kind: 'buyIn' })
  expect(createSceneWithReservedSeat().getPopup('buyIn')?.info).toMatchObject({ maxBuyIn: 200 })
})

test.each([
  [900, 200],
  [125, 125],
  [30, 40],
])('with a balance of %d, the maximum buy-in is %d at a table with buy-ins from 40 to 200', (balance, maxBuyIn) => {
  const { getPopup, board, setVisible } = createPopupScene({ active: false })
  Object.assign(board.buyInInfo, { active: true, balance, minBuyIn: 40, maxBuyIn: 200 })
  setVisible()
  expect(getPopup('buyIn')?.info).toMatchObject({ maxBuyIn })
})

test('a seat reservation without a response does not block the controls', () => {
  const { getOpenPopups, tapSeat } = createPopupScene()
  MultiClickHandler.getInstance().enable('seat', () => {})
  tapSeat()
  jest.advanceTimersByTime(20_000)
  expect(getOpenPopups()).toEqual(['toast'])
  expect(MultiClickHandler.getInstance().isClicked).toBe(false)
})

test.each<[number, PopupKind]>([
  [101, 'addCash'],
  [125, 'addCash'],
  [102, 'seatReserved'],
  [104, 'serverRestart'],
  [109, 'warning'],
  [7, 'toast'],
])('a seat request rejected with code %d opens the popup "%s", even after an earlier rejection', (header, popup) => {
  const { getOpenPopups, board, tapSeat, receive } = createPopupScene()
  board.seatAlreadyReserved = true
  tapSeat()
  receive('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header, message: 'Why' })
  expect(getOpenPopups()).toEqual([popup])
})

test("the end of an opponent's seat reservation does not open or close any popup", () => {
  const { getOpenPopups, receive } = createSceneWithReservedSeat()
  receive('UserSeatActionResponse', { userId: 5, actionPerformed: 'reservedcancelaction', header: 0 })
  expect(getOpenPopups()).toEqual(['buyIn'])
})

test('a buy-in that the server rejects can be sent again', async () => {
  const { controller, board, refuseRequests, getPopup } = createSceneWithReservedSeat()
  const choice = { buyIn: 100, tableIndex: 4, autoTopup: false }
  const seat = Object.assign(board.players[4]!, { userId: 42 })
  seat.seatModel.isReserved = true
  expect(await controller.purchases.onBuyInPressed(choice)).toBe(true)
  expect(board.buyInInfo.active).toBe(false)
  refuseRequests('Not now')
  expect(await controller.purchases.onBuyInPressed(choice)).toBe(false)
  expect(board.buyInInfo.active).toBe(true)
  expect([getPopup('buyIn') !== undefined, getPopup('toast')?.text]).toEqual([true, 'Not now'])
  // Simulate a reservation that ends before the server responds.
  const response = controller.purchases.onBuyInPressed(choice)
  seat.userId = 0
  await response
  expect(board.buyInInfo.active).toBe(false)
})

test.each([
  ['Too late', 'Too late'],
  ['', 'Communication problem with server.Please try again'],
])('a rejected buy-in closes its popup and shows the reason or a general error: "%s"', (errorMessage, text) => {
  const { getOpenPopups, getPopup, receive } = createSceneWithReservedSeat()
  receive('JoinTableResponse', { errorCode: 3, errorMessage })
  expect([getOpenPopups(), getPopup('alert')?.text]).toEqual([['alert'], text])
})

test('after a reconnect, a message tells the player if the seat reservation has expired', () => {
  const { board, getOpenPopups, getPopup, receive } = createSceneWithReservedSeat()
  board.buyInInfo.active = false
  receive('InitResponse', {})
  expect([getOpenPopups(), getPopup('toast')?.text]).toEqual([['toast'], expect.stringContaining('has expired')])
})

test('a player who taps two seats buys in at the second one and gets no message about the first', () => {
  const { getOpenPopups, receive } = createSceneWithReservedSeat()
  for (const actionPerformed of ['reservedcancelaction', 'reservedaction'])
    receive('UserSeatActionResponse', { userId: 42, actionPerformed, header: 0 })
  expect(getOpenPopups()).toEqual(['buyIn'])
})

test('a player who gives up a reserved seat gets no message that the reservation has expired', () => {
  const { board, getOpenPopups, requestPopup, receive } = createSceneWithReservedSeat()
  requestPopup(StaticKey.GAME_POPUP_TYPE.TAKE_SEAT_ACTION, false)
  board.buyInInfo.active = false
  receive('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedcancelaction' })
  expect(getOpenPopups()).toEqual([])
})

test('closing the buy-in releases the reserved seat', () => {
  const { controller, requests, getOpenPopups } = createSceneWithReservedSeat()
  controller.closeBuyInPopUp()
  expect(requests).toEqual([['releaseReservedSeat', 4]])
  expect(getOpenPopups()).toEqual([])
})

test('a successful seat reservation unblocks the controls of all tables, even if its own table is hidden', () => {
  const { tapSeat, setVisible, receive } = createPopupScene()
  MultiClickHandler.getInstance().enable('seat', tapSeat)
  setVisible(false)
  receive('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  expect(MultiClickHandler.getInstance().isClicked).toBe(false)
})

test('a hidden table opens no popup, but offers the buy-in for a reserved seat when it becomes visible', () => {
  const { getOpenPopups, getPopup, board, receive, setVisible } = createPopupScene({ active: false })
  receive('UserStandActionResponse', { userId: 42, eligibileToPlay: 1 })
  setVisible()
  expect(getOpenPopups()).toEqual([])
  setVisible(false)
  board.buyInInfo.active = true
  setVisible()
  expect(getPopup('buyIn')?.info).toBeDefined()
})

test('the response to a seat request is shown when the player returns from another table', () => {
  const { getOpenPopups, getPopup, board, tapSeat, receive, setVisible } = createPopupScene()
  const leaveAndReturn = (whileAway: () => void) => {
    tapSeat()
    setVisible(false)
    whileAway()
    jest.advanceTimersByTime(20_000)
    setVisible()
  }
  leaveAndReturn(() =>
    receive('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 102, message: '' }),
  )
  expect(getOpenPopups()).toEqual(['seatReserved'])
  leaveAndReturn(() => {
    board.buyInInfo.active = true
    receive('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  })
  expect(getOpenPopups()).toEqual(['buyIn', 'seatReserved'])
  expect(getPopup('buyIn')?.info).toBeDefined()
  setVisible(false)
  board.buyInInfo.active = false
  receive('JoinTableResponse', { errorCode: 3, errorMessage: 'Too late' })
  setVisible()
  expect(getPopup('alert')?.text).toBe('Too late')
})

test('a seat from the waiting list is offered when the player opens the table from the lobby', () => {
  const { table, record, board, stop } = createPopupScene()
  stop()
  board.buyInInfo.active = true
  const newController = new PopupController(table, record)
  newController.start()
  expect(findPopup(newController.view.current, 'buyIn')?.info).toBeDefined()
})

/** Opens all kinds of popups, then checks which ones are left after an event. */
describe('with all popups open', () => {
  const timer = { seconds: 9, minutes: 0, messageId: 306, showPopup: true }
  const message = createTournamentNotice({ messageId: 316 })
  const offer = {} as never
  const CLOSED_BY_ACTION: PopupKind[] = ['break', 'banner', 'statistics', 'fold', 'layouts']
  const KEPT_OPEN: PopupKind[] = [
    'topup',
    'buyIn',
    'rebuy',
    'manualRebuy',
    'addOn',
    'addCash',
    'warning',
    'serverRestart',
    'seatReserved',
    'alert',
    'location',
    'result',
    'moved',
    'toast',
  ]

  function createSceneWithAllPopups() {
    const table = createPopupScene({ seated: true })
    const { board, controller } = table
    board.buyInInfo.active = true
    board.addOnButton = true
    board.userActions.actionModel.show = true
    board.rebuyTimer = { timeCounter: 9 } as RebuyTimer
    for (const popup of [
      { kind: 'break', timer },
      { kind: 'banner', message },
      { kind: 'buyIn', info: board.buyInInfo },
      { kind: 'statistics', player: offer, initialTab: 0, selfEmojiOnly: false },
      { kind: 'topup', info: {} },
      { kind: 'fold', turn: board.turn },
      { kind: 'layouts' },
      { kind: 'rebuy', offer },
      { kind: 'manualRebuy', offer },
      { kind: 'addOn', offer },
      { kind: 'addCash' },
      { kind: 'warning', text: 'Closed' },
      { kind: 'serverRestart', text: 'Soon' },
      { kind: 'seatReserved' },
      { kind: 'alert', text: 'Why' },
      { kind: 'location' },
      { kind: 'result', result: message },
      { kind: 'moved' },
      { kind: 'toast', text: 'Hello' },
    ] as const)
      controller.change(openPopup(popup))
    return table
  }
  type Scene = ReturnType<typeof createSceneWithAllPopups>

  test.each<[string, (table: Scene) => unknown, closed: PopupKind[]]>([
    ['an action or a lost connection', ({ requestPopup }) => requestPopup(Kind.CLOSE_ALL_POPUPS), CLOSED_BY_ACTION],
    ['a promotional message', ({ receive }) => receive('PromotionalMessageResponse', {}), CLOSED_BY_ACTION],
    ["the player's turn", ({ receive }) => receive('TimeRemainResponse', { userId: 42 }), ['statistics']],
    ["an opponent's turn", ({ receive }) => receive('TimeRemainResponse', { userId: 5 }), []],
    [
      'an action before the seat is reserved',
      ({ controller, requestPopup }) => {
        controller.change(openPopup({ kind: 'buyIn' }))
        requestPopup(Kind.CLOSE_ALL_POPUPS)
      },
      [...CLOSED_BY_ACTION, 'buyIn'],
    ],
    [
      'the end of the turn, the reservation, the rebuy offer and the add-on offer',
      ({ board, receive }) => {
        board.userActions.actionModel.show = false
        board.buyInInfo.active = false
        board.rebuyTimer = []
        board.addOnButton = false
        receive('InitResponse', {})
      },
      ['fold', 'buyIn', 'rebuy', 'addOn', 'result'],
    ],
  ])('%s closes only the popups that it affects', (_what, trigger, closed) => {
    const table = createSceneWithAllPopups()
    trigger(table)
    expect(new Set(table.getOpenPopups())).toEqual(
      new Set([...CLOSED_BY_ACTION, ...KEPT_OPEN].filter((kind) => !closed.includes(kind))),
    )
  })

  test('the tournament result covers all popups except messages, and the fold confirmation covers the buy-in', () => {
    const open = createSceneWithAllPopups().getOpenPopups()
    expect(open.indexOf('buyIn')).toBeGreaterThan(open.indexOf('statistics'))
    expect(open.slice(-3)).toEqual(['result', 'moved', 'toast'])
    expect(open.indexOf('fold')).toBeGreaterThan(open.indexOf('buyIn'))
  })
})

test('the maximum top-up is limited to the balance of the player', () => {
  const { getPopup, requestPopup } = createPopupScene({ seated: true })
  requestPopup(Kind.SHOW_TOPUP_POPUP, true, { balance: '500', maximumBuyIn: 1000 })
  expect(getPopup('topup')?.info.maximumBuyIn).toBe('500')
  requestPopup(Kind.SHOW_TOPUP_POPUP, true, { balance: 2000, maximumBuyIn: 1000 })
  expect(getPopup('topup')?.info.maximumBuyIn).toBe(1000)
})

test('a table that becomes visible during the turn closes the popups that cover the action buttons', () => {
  const { board, requestPopup, setVisible, getOpenPopups } = createPopupScene({ seated: true })
  const leaveAndReturn = () => {
    setVisible(false)
    setVisible()
    return getOpenPopups()
  }
  requestPopup(Kind.SHOW_TOPUP_POPUP, true, {})
  expect(leaveAndReturn()).toEqual(['topup'])
  board.userActions.actionModel.show = true
  expect(leaveAndReturn()).toEqual([])
})

test('the status bar is no longer tinted when the fold confirmation closes with the turn', () => {
  const { board, requestPopup, receive } = createPopupScene({ seated: true })
  board.userActions.actionModel.show = true
  requestPopup(Kind.SHOW_ISFOLD_ACTION_POPUP, true)
  const messages: string[] = []
  const recordMessage = ({ navigationType }: OperatorMessage) => messages.push(navigationType)
  processValues.isInGameScreen = true
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', recordMessage)
  board.userActions.actionModel.show = false
  receive('TimeRemainResponse', { userId: 5 })
  ModuleCommunicator.MODULE_EMITTER.off('sendUrlInfo', recordMessage)
  expect(messages).toEqual(['updateGameBg'])
})

test('confirming a fold has no effect after the turn in which the player was asked', () => {
  const { controller, getOpenPopups, board, requests, requestPopup } = createPopupScene({ seated: true })
  const confirmFoldInTurn = (turn: typeof board.turn) => {
    requestPopup(Kind.SHOW_ISFOLD_ACTION_POPUP, true)
    board.turn = turn
    controller.onPressedFold()
    expect(getOpenPopups()).toEqual([])
  }
  confirmFoldInTurn({ ...board.turn })
  expect(requests).toEqual([])
  confirmFoldInTurn(board.turn)
  expect(requests).toEqual([['foldRequest', 7]])
})
