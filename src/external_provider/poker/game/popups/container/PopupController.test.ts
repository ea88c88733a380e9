import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { PopupController } from './PopupController'
import { find, type PopupKind, put } from './popupState'
import { notice, popupScene } from './testing/popupScene'

const Kind = StaticKey.GAME_POPUP_TYPE

beforeEach(() => void jest.useFakeTimers())

function reserved() {
  const table = popupScene()
  table.tapSeat()
  Object.assign(table.board.buyInInfo, { active: true, tableIndex: 4, balance: 900, minBuyIn: 40, maxBuyIn: 200 })
  table.tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  return table
}

test('a tapped seat opens the buy-in, which can be closed once the seat is held', () => {
  const { shown, tapSeat } = popupScene()
  tapSeat()
  expect(shown('buyIn')).toEqual({ kind: 'buyIn' })
  expect(reserved().shown('buyIn')?.info).toMatchObject({ maxBuyIn: 200 })
})

test.each([
  [900, 200],
  [125, 125],
  [30, 40],
])('with %d in his account a player is offered up to %d at a table from 40 to 200', (balance, maxBuyIn) => {
  const { shown, board, bringToFront } = popupScene({ active: false })
  Object.assign(board.buyInInfo, { active: true, balance, minBuyIn: 40, maxBuyIn: 200 })
  bringToFront()
  expect(shown('buyIn')?.info).toMatchObject({ maxBuyIn })
})

test('a reservation that is never answered does not lock the table', () => {
  const { open, tapSeat } = popupScene()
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
])('a seat refused with %d says why, also after another refusal: %s', (header, popup) => {
  const { open, board, tapSeat, tell } = popupScene()
  board.seatAlreadyReserved = true
  tapSeat()
  tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header, message: 'Why' })
  expect(open()).toEqual([popup])
})

test('the reservation of another player opens and closes nothing', () => {
  const { open, tell } = reserved()
  tell('UserSeatActionResponse', { userId: 5, actionPerformed: 'reservedcancelaction', header: 0 })
  expect(open()).toEqual(['buyIn'])
})

test('a join that the server has not taken can be tried again', async () => {
  const { controller, board, refuse, shown } = reserved()
  const choice = { buyIn: 100, tableIndex: 4, autoTopup: false }
  expect(await controller.money.onBuyInPressed(choice)).toBe(true)
  expect(board.buyInInfo.active).toBe(false)
  refuse('Not now')
  expect(await controller.money.onBuyInPressed(choice)).toBe(false)
  expect(board.buyInInfo.active).toBe(true)
  expect([shown('buyIn') !== undefined, shown('toast')?.text]).toEqual([true, 'Not now'])
})

test.each([
  ['Too late', 'Too late'],
  ['', 'Communication problem with server.Please try again'],
])('the answer to the join closes the buy-in, and a refusal is read: "%s"', (errorMessage, text) => {
  const { open, shown, tell } = reserved()
  tell('JoinTableResponse', { errorCode: 3, errorMessage })
  expect([open(), shown('alert')?.text]).toEqual([['alert'], text])
})

test('a seat that is gone when the line is back says so', () => {
  const { board, open, shown, tell } = reserved()
  board.buyInInfo.active = false
  tell('InitResponse', {})
  expect([open(), shown('toast')?.text]).toEqual([['toast'], expect.stringContaining('has run out')])
})

test('a player who has tapped two seats buys in at the second one, and reads nothing of the first', () => {
  const { open, tell } = reserved()
  for (const actionPerformed of ['reservedcancelaction', 'reservedaction'])
    tell('UserSeatActionResponse', { userId: 42, actionPerformed, header: 0 })
  expect(open()).toEqual(['buyIn'])
})

test('whoever has left the seat that was held for him is not told that his time has run out', () => {
  const { board, open, ask, tell } = reserved()
  ask(StaticKey.GAME_POPUP_TYPE.TAKE_SEAT_ACTION, false)
  board.buyInInfo.active = false
  tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedcancelaction' })
  expect(open()).toEqual([])
})

test('closing the buy-in gives the seat back', () => {
  const { controller, asked, open } = reserved()
  controller.closeBuyInPopUp()
  expect(asked).toEqual([['giveSeatBack', 4]])
  expect(open()).toEqual([])
})

test('a seat that is held frees the controls of all tables, also when he has turned to another one', () => {
  const { tapSeat, bringToFront, tell } = popupScene()
  MultiClickHandler.getInstance().enable('seat', tapSeat)
  bringToFront(false)
  tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  expect(MultiClickHandler.getInstance().isClicked).toBe(false)
})

test('behind another table nothing opens; a seat still held brings the buy-in back', () => {
  const { open, shown, board, tell, bringToFront } = popupScene({ active: false })
  tell('UserStandActionResponse', { userId: 42, eligibileToPlay: 1 })
  bringToFront()
  expect(open()).toEqual([])
  bringToFront(false)
  board.buyInInfo.active = true
  bringToFront()
  expect(shown('buyIn')?.info).toBeDefined()
})

test('whoever goes on to another table before the answer comes reads it when he is back', () => {
  const { open, shown, board, tapSeat, tell, bringToFront } = popupScene()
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

test('a seat that came from the waiting list while the player was in the lobby is offered as he enters', () => {
  const { table, record, board, stop } = popupScene()
  stop()
  board.buyInInfo.active = true
  const entered = new PopupController(table, record)
  entered.start()
  expect(find(entered.view.current, 'buyIn')?.info).toBeDefined()
})

/** Everything that can be open, and what is left after something has happened. */
describe('of all popups', () => {
  const timer = { seconds: 9, minutes: 0, messageId: 306, showPopup: true }
  const message = notice({ messageId: 316 })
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
    const table = popupScene({ seated: true })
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
      controller.change(put(popup))
    return table
  }
  type Scene = ReturnType<typeof everything>

  test.each<[string, (table: Scene) => unknown, gone: PopupKind[]]>([
    ['an action or a lost connection', ({ ask }) => ask(Kind.CLOSE_ALL_POPUPS), LOOKED_AT],
    ['a promotional message', ({ tell }) => tell('PromotionalMessageResponse', {}), LOOKED_AT],
    ['the own turn', ({ tell }) => tell('TimeRemainResponse', { userId: 42 }), ['statistics']],
    ['the turn of another', ({ tell }) => tell('TimeRemainResponse', { userId: 5 }), []],
    [
      'an action before a seat is held',
      ({ controller, ask }) => {
        controller.change(put({ kind: 'buyIn' }))
        ask(Kind.CLOSE_ALL_POPUPS)
      },
      [...LOOKED_AT, 'buyIn'],
    ],
    [
      'the end of the turn, of the buy-in, of the rebuy and of the add-on sale',
      ({ board, tell }) => {
        board.userActions.actionModel.show = false
        board.buyInInfo.active = false
        board.rebuyTimer = []
        board.addOnButton = false
        tell('InitResponse', {})
      },
      ['fold', 'buyIn', 'rebuy', 'addOn', 'result'],
    ],
  ])('%s closes what belongs to it', (_what, happen, gone) => {
    const table = everything()
    happen(table)
    expect(new Set(table.open())).toEqual(new Set([...LOOKED_AT, ...STAY].filter((kind) => !gone.includes(kind))))
  })

  test('the result lies above every other, and a question is above the buy-in, whose seconds run', () => {
    const open = everything().open()
    expect(open.indexOf('buyIn')).toBeGreaterThan(open.indexOf('statistics'))
    expect(open.slice(-3)).toEqual(['result', 'moved', 'toast'])
    expect(open.indexOf('fold')).toBeGreaterThan(open.indexOf('buyIn'))
  })
})

test('nobody is offered a larger top-up than he can pay', () => {
  const { shown, ask } = popupScene({ seated: true })
  ask(Kind.SHOW_TOPUP_POPUP, true, { balance: '500', maximumBuyIn: 1000 })
  expect(shown('topup')?.info.maximumBuyIn).toBe('500')
  ask(Kind.SHOW_TOPUP_POPUP, true, { balance: 2000, maximumBuyIn: 1000 })
  expect(shown('topup')?.info.maximumBuyIn).toBe(1000)
})

test('whoever comes to a table that asks him finds its buttons, and no sheet that he has left over them', () => {
  const { board, ask, bringToFront, open } = popupScene({ seated: true })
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

test('"Okay" to folding counts for the turn in which it was asked', () => {
  const { controller, open, board, asked, ask } = popupScene({ seated: true })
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
