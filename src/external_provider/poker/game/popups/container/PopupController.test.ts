import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { PopupController } from './PopupController'
import { findPopup, type PopupKind, openPopup } from './popupState'
import { createTournamentNotice, createPopupScene } from './testing/popupScene'

const Kind = StaticKey.GAME_POPUP_TYPE

beforeEach(() => void jest.useFakeTimers())

function sceneWithReservedSeat() {
  const table = createPopupScene()
  table.tapSeat()
  Object.assign(table.board.buyInInfo, { active: true, tableIndex: 4, balance: 900, minBuyIn: 40, maxBuyIn: 200 })
  table.tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  return table
}

test('a tap on a free seat opens the buy-in, which shows its form once the seat is reserved', () => {
  const { shown, tapSeat } = createPopupScene()
  tapSeat()
  expect(shown('buyIn')).toEqual({ kind: 'buyIn' })
  expect(sceneWithReservedSeat().shown('buyIn')?.info).toMatchObject({ maxBuyIn: 200 })
})

test.each([
  [900, 200],
  [125, 125],
  [30, 40],
])('with a balance of %d, the maximum buy-in is %d at a table with buy-ins from 40 to 200', (balance, maxBuyIn) => {
  const { shown, board, bringToFront } = createPopupScene({ active: false })
  Object.assign(board.buyInInfo, { active: true, balance, minBuyIn: 40, maxBuyIn: 200 })
  bringToFront()
  expect(shown('buyIn')?.info).toMatchObject({ maxBuyIn })
})

test('a seat reservation without a response does not block the controls', () => {
  const { open, tapSeat } = createPopupScene()
  MultiClickHandler.getInstance().enable('seat', () => {})
  tapSeat()
  jest.advanceTimersByTime(20_000)
  expect(open()).toEqual(['toast'])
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
  const { open, board, tapSeat, tell } = createPopupScene()
  board.seatAlreadyReserved = true
  tapSeat()
  tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header, message: 'Why' })
  expect(open()).toEqual([popup])
})

test("the end of an opponent's seat reservation does not open or close any popup", () => {
  const { open, tell } = sceneWithReservedSeat()
  tell('UserSeatActionResponse', { userId: 5, actionPerformed: 'reservedcancelaction', header: 0 })
  expect(open()).toEqual(['buyIn'])
})

test('a buy-in that the server rejects can be sent again', async () => {
  const { controller, board, refuse, shown } = sceneWithReservedSeat()
  const choice = { buyIn: 100, tableIndex: 4, autoTopup: false }
  expect(await controller.purchases.onBuyInPressed(choice)).toBe(true)
  expect(board.buyInInfo.active).toBe(false)
  refuse('Not now')
  expect(await controller.purchases.onBuyInPressed(choice)).toBe(false)
  expect(board.buyInInfo.active).toBe(true)
  expect([shown('buyIn') !== undefined, shown('toast')?.text]).toEqual([true, 'Not now'])
})

test.each([
  ['Too late', 'Too late'],
  ['', 'Communication problem with server.Please try again'],
])('a rejected buy-in closes its popup and shows the reason or a general error: "%s"', (errorMessage, text) => {
  const { open, shown, tell } = sceneWithReservedSeat()
  tell('JoinTableResponse', { errorCode: 3, errorMessage })
  expect([open(), shown('alert')?.text]).toEqual([['alert'], text])
})

test('after a reconnect, a message tells the player if the seat reservation has expired', () => {
  const { board, open, shown, tell } = sceneWithReservedSeat()
  board.buyInInfo.active = false
  tell('InitResponse', {})
  expect([open(), shown('toast')?.text]).toEqual([['toast'], expect.stringContaining('has expired')])
})

test('a player who taps two seats buys in at the second one and gets no message about the first', () => {
  const { open, tell } = sceneWithReservedSeat()
  for (const actionPerformed of ['reservedcancelaction', 'reservedaction'])
    tell('UserSeatActionResponse', { userId: 42, actionPerformed, header: 0 })
  expect(open()).toEqual(['buyIn'])
})

test('a player who gives up a reserved seat gets no message that the reservation has expired', () => {
  const { board, open, ask, tell } = sceneWithReservedSeat()
  ask(StaticKey.GAME_POPUP_TYPE.TAKE_SEAT_ACTION, false)
  board.buyInInfo.active = false
  tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedcancelaction' })
  expect(open()).toEqual([])
})

test('closing the buy-in releases the reserved seat', () => {
  const { controller, asked, open } = sceneWithReservedSeat()
  controller.closeBuyInPopUp()
  expect(asked).toEqual([['releaseReservedSeat', 4]])
  expect(open()).toEqual([])
})

test('a successful seat reservation unblocks the controls of all tables, even if another table is in front', () => {
  const { tapSeat, bringToFront, tell } = createPopupScene()
  MultiClickHandler.getInstance().enable('seat', tapSeat)
  bringToFront(false)
  tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  expect(MultiClickHandler.getInstance().isClicked).toBe(false)
})

test('a background table opens no popup, but offers the buy-in for a reserved seat when it comes to the front', () => {
  const { open, shown, board, tell, bringToFront } = createPopupScene({ active: false })
  tell('UserStandActionResponse', { userId: 42, eligibileToPlay: 1 })
  bringToFront()
  expect(open()).toEqual([])
  bringToFront(false)
  board.buyInInfo.active = true
  bringToFront()
  expect(shown('buyIn')?.info).toBeDefined()
})

test('the response to a seat request is shown when the player returns from another table', () => {
  const { open, shown, board, tapSeat, tell, bringToFront } = createPopupScene()
  const goAndComeBack = (meanwhile: () => void) => {
    tapSeat()
    bringToFront(false)
    meanwhile()
    jest.advanceTimersByTime(20_000)
    bringToFront()
  }
  goAndComeBack(() =>
    tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 102, message: '' }),
  )
  expect(open()).toEqual(['seatReserved'])
  goAndComeBack(() => {
    board.buyInInfo.active = true
    tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  })
  expect(open()).toEqual(['buyIn', 'seatReserved'])
  expect(shown('buyIn')?.info).toBeDefined()
  bringToFront(false)
  board.buyInInfo.active = false
  tell('JoinTableResponse', { errorCode: 3, errorMessage: 'Too late' })
  bringToFront()
  expect(shown('alert')?.text).toBe('Too late')
})

test('a seat from the waiting list is offered when the player opens the table from the lobby', () => {
  const { table, record, board, stop } = createPopupScene()
  stop()
  board.buyInInfo.active = true
  const entered = new PopupController(table, record)
  entered.start()
  expect(findPopup(entered.view.current, 'buyIn')?.info).toBeDefined()
})

/** Opens all kinds of popups, then checks which ones are left after an event. */
describe('with all popups open', () => {
  const timer = { seconds: 9, minutes: 0, messageId: 306, showPopup: true }
  const message = createTournamentNotice({ messageId: 316 })
  const offer = {} as never
  const LOOKED_AT: PopupKind[] = ['break', 'banner', 'statistics', 'fold', 'layouts']
  const STAY: PopupKind[] = [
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

  function everything() {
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
  type Scene = ReturnType<typeof everything>

  test.each<[string, (table: Scene) => unknown, gone: PopupKind[]]>([
    ['an action or a lost connection', ({ ask }) => ask(Kind.CLOSE_ALL_POPUPS), LOOKED_AT],
    ['a promotional message', ({ tell }) => tell('PromotionalMessageResponse', {}), LOOKED_AT],
    ["the player's turn", ({ tell }) => tell('TimeRemainResponse', { userId: 42 }), ['statistics']],
    ["an opponent's turn", ({ tell }) => tell('TimeRemainResponse', { userId: 5 }), []],
    [
      'an action before the seat is reserved',
      ({ controller, ask }) => {
        controller.change(openPopup({ kind: 'buyIn' }))
        ask(Kind.CLOSE_ALL_POPUPS)
      },
      [...LOOKED_AT, 'buyIn'],
    ],
    [
      'the end of the turn, the reservation, the rebuy offer and the add-on offer',
      ({ board, tell }) => {
        board.userActions.actionModel.show = false
        board.buyInInfo.active = false
        board.rebuyTimer = []
        board.addOnButton = false
        tell('InitResponse', {})
      },
      ['fold', 'buyIn', 'rebuy', 'addOn', 'result'],
    ],
  ])('%s closes only the popups that it affects', (_what, happen, gone) => {
    const table = everything()
    happen(table)
    expect(new Set(table.open())).toEqual(new Set([...LOOKED_AT, ...STAY].filter((kind) => !gone.includes(kind))))
  })

  test('the tournament result covers all popups except messages, and the fold confirmation covers the buy-in', () => {
    const open = everything().open()
    expect(open.indexOf('buyIn')).toBeGreaterThan(open.indexOf('statistics'))
    expect(open.slice(-3)).toEqual(['result', 'moved', 'toast'])
    expect(open.indexOf('fold')).toBeGreaterThan(open.indexOf('buyIn'))
  })
})

test('the maximum top-up is limited to the balance of the player', () => {
  const { shown, ask } = createPopupScene({ seated: true })
  ask(Kind.SHOW_TOPUP_POPUP, true, { balance: '500', maximumBuyIn: 1000 })
  expect(shown('topup')?.info.maximumBuyIn).toBe('500')
  ask(Kind.SHOW_TOPUP_POPUP, true, { balance: 2000, maximumBuyIn: 1000 })
  expect(shown('topup')?.info.maximumBuyIn).toBe(1000)
})

test('a table that comes to the front during the turn closes the popups that cover the action buttons', () => {
  const { board, ask, bringToFront, open } = createPopupScene({ seated: true })
  const goAndComeBack = () => {
    bringToFront(false)
    bringToFront()
    return open()
  }
  ask(Kind.SHOW_TOPUP_POPUP, true, {})
  expect(goAndComeBack()).toEqual(['topup'])
  board.userActions.actionModel.show = true
  expect(goAndComeBack()).toEqual([])
})

test('confirming a fold has no effect after the turn in which the player was asked', () => {
  const { controller, open, board, asked, ask } = createPopupScene({ seated: true })
  const okayInTurn = (turn: typeof board.turn) => {
    ask(Kind.SHOW_ISFOLD_ACTION_POPUP, true)
    board.turn = turn
    controller.onPressedFold()
    expect(open()).toEqual([])
  }
  okayInTurn({ ...board.turn })
  expect(asked).toEqual([])
  okayInTurn(board.turn)
  expect(asked).toEqual([['foldRequest', 7]])
})
