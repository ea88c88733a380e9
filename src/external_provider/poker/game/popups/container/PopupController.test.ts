import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import { boardWith, OWN, tableWith } from '#poker/services/table/testing/scene'
import { emptyTournamentMessageModel } from '#poker/services/table/tournament/notices'
import { PopupController } from './PopupController'
import { find, type PopupKind, put } from './popupState'
import type { Told } from './reactions'

const Kind = StaticKey.GAME_POPUP_TYPE

/** A table with its popups; requests are kept, and the server hears them. */
function scene({ active = true, seated = false } = {}) {
  const { table, board } = tableWith(boardWith(seated ? { 0: OWN } : { 3: { userId: 5 } }))
  const asked: [request: string, ...values: unknown[]][] = []
  let err: string | undefined
  for (const request of [
    'foldRequest',
    'reserveSeatRequest',
    'joinTableRequest',
    'sendExitTableRequest',
    'sendRebuyRequest',
    'manualRebuyRequest',
    'sendAddonRequest',
  ])
    Object.assign(table, {
      [request]: (...values: unknown[]) => {
        asked.push([request, ...values])
        return Promise.resolve({ err, data: {} })
      },
    })
  const record = { boardId: '7', roomId: 7, lobbyId: 1, active } as ActiveTableModel
  const controller = new PopupController(table, record)
  const stop = controller.start()
  return {
    board,
    asked,
    controller,
    record,
    table,
    stop,
    open: () => controller.view.current.open.map(({ kind }) => kind),
    shown: <Kind extends PopupKind>(kind: Kind) => find(controller.view.current, kind),
    refuse: (reason: string) => (err = reason),
    tell: <Action extends keyof Told>(action: Action, told: Partial<Told[Action]>) =>
      table.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, board, action, told),
    ask: (kind: number, ...values: unknown[]) => table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, ...values),
    bringToFront: (isInFront = true) => table.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_7`, isInFront),
    tapSeat: () => table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, 4),
  }
}

beforeEach(() => void jest.useFakeTimers())

function reserved() {
  const table = scene()
  table.tapSeat()
  Object.assign(table.board.buyInInfo, { active: true, tableIndex: 4, balance: 900, minBuyIn: 40, maxBuyIn: 200 })
  table.tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header: 0 })
  return table
}

const notice = (message: Partial<TournamentMessageModel>) => ({
  ...emptyTournamentMessageModel(),
  showPopUp: true,
  ...message,
})

test('a tapped seat opens the buy-in, which can be closed once the seat is held', () => {
  const { shown, tapSeat } = scene()
  tapSeat()
  expect(shown('buyIn')).toEqual({ kind: 'buyIn' })
  expect(reserved().shown('buyIn')?.info).toMatchObject({ maxBuyIn: 200 })
})

test.each([
  [900, 200],
  [125, 125],
  [30, 40],
])('with %d in his account a player is offered up to %d at a table from 40 to 200', (balance, maxBuyIn) => {
  const { shown, board, bringToFront } = scene({ active: false })
  Object.assign(board.buyInInfo, { active: true, balance, minBuyIn: 40, maxBuyIn: 200 })
  bringToFront()
  expect(shown('buyIn')?.info).toMatchObject({ maxBuyIn })
})

test('a reservation that is never answered does not lock the table', () => {
  const { open, tapSeat } = scene()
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
  const { open, board, tapSeat, tell } = scene()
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
  expect(await controller.onBuyInPressed(choice)).toBe(true)
  expect(board.buyInInfo.active).toBe(false)
  refuse('Not now')
  expect(await controller.onBuyInPressed(choice)).toBe(false)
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

test('closing the buy-in gives the seat back', async () => {
  const { controller, asked, open } = reserved()
  await controller.closeBuyInPopUp()
  expect(asked).toEqual([['reserveSeatRequest', false, 4]])
  expect(open()).toEqual([])
})

test('behind another table nothing opens; a seat still held brings the buy-in back', () => {
  const { open, shown, board, tell, bringToFront } = scene({ active: false })
  tell('UserStandActionResponse', { userId: 42, eligibileToPlay: 1 })
  bringToFront()
  expect(open()).toEqual([])
  bringToFront(false)
  board.buyInInfo.active = true
  bringToFront()
  expect(shown('buyIn')?.info).toBeDefined()
})

test('a seat that came from the waiting list while the player was in the lobby is offered as he enters', () => {
  const { table, record, board, stop } = scene()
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
  const LOOKED_AT: PopupKind[] = ['break', 'banner', 'statistics', 'topup', 'fold', 'layouts']
  const STAY: PopupKind[] = [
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
    const table = scene({ seated: true })
    const { board, controller } = table
    board.buyInInfo.active = true
    board.addOnButton = true
    board.userActions.actionModel.show = true
    board.rebuyTimer = { timeCounter: 9 } as RebuyTimer
    for (const popup of [
      { kind: 'break', timer },
      { kind: 'banner', message },
      { kind: 'buyIn' },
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
      'an action without a seat held',
      ({ board, ask }) => {
        board.buyInInfo.active = false
        ask(Kind.CLOSE_ALL_POPUPS)
      },
      [...LOOKED_AT, 'buyIn'],
    ],
    [
      'the end of the turn, of the rebuy and of the add-on sale',
      ({ board, tell }) => {
        board.userActions.actionModel.show = false
        board.rebuyTimer = []
        board.addOnButton = false
        tell('InitResponse', {})
      },
      ['fold', 'rebuy', 'addOn'],
    ],
  ])('%s closes what belongs to it', (_what, happen, gone) => {
    const table = everything()
    happen(table)
    expect(new Set(table.open())).toEqual(new Set([...LOOKED_AT, ...STAY].filter((kind) => !gone.includes(kind))))
  })

  test('the result lies above every other, and a question is above the buy-in', () => {
    const open = everything().open()
    expect(open.slice(-3)).toEqual(['result', 'moved', 'toast'])
    expect(open.indexOf('fold')).toBeGreaterThan(open.indexOf('buyIn'))
  })
})

test('nobody is offered a larger top-up than he can pay', () => {
  const { shown, ask } = scene({ seated: true })
  ask(Kind.SHOW_TOPUP_POPUP, true, { balance: '500', maximumBuyIn: 1000 })
  expect(shown('topup')?.info.maximumBuyIn).toBe('500')
  ask(Kind.SHOW_TOPUP_POPUP, true, { balance: 2000, maximumBuyIn: 1000 })
  expect(shown('topup')?.info.maximumBuyIn).toBe(1000)
})

test('"Okay" to folding counts for the turn in which it was asked', () => {
  const { controller, open, board, asked, ask } = scene({ seated: true })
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

describe('chips in a tournament', () => {
  const rebuy = { showPopup: true, timeCounter: 9 } as RebuyTimer

  test('are offered for as long as the server counts', () => {
    const { open, board, tell } = scene({ seated: true })
    const count = (timer: Partial<RebuyTimer>) => {
      board.rebuyTimer = { ...rebuy, ...timer }
      tell('RebuyAutoButtonResponse', board.rebuyTimer)
      return open()
    }
    expect(count({})).toEqual(['rebuy'])
    expect(count({ timeCounter: 7, showPopup: false })).toEqual(['rebuy'])
    expect(count({ timeCounter: 0 })).toEqual([])
  })

  test('can no longer be had when the offer has ended behind another table', () => {
    const { open, board, tell, bringToFront } = scene({ seated: true })
    board.rebuyTimer = rebuy
    board.addOnButton = true
    tell('RebuyAutoButtonResponse', rebuy)
    tell('AddonLoadResponse', { addonLoad: true })
    bringToFront(false)
    bringToFront()
    expect(open()).toEqual(['rebuy', 'addOn'])
    bringToFront(false)
    board.rebuyTimer = []
    board.addOnButton = false
    bringToFront()
    expect(open()).toEqual([])
  })

  test.each(['buyAgain', 'buyAddOn'] as const)('%s closes its popup once the server has taken it', async (buy) => {
    const { controller, shown, open, board, refuse, tell } = scene({ seated: true })
    board.addOnButton = true
    tell('RebuyLoadResponse', { showPopup: true })
    tell('AddonLoadResponse', { addonLoad: true })
    refuse('Your balance is too low.')
    expect(await controller[buy]()).toBe(false)
    expect(open()).toEqual(['manualRebuy', 'addOn', 'toast'])
    expect(shown('toast')?.text).toBe('Your balance is too low.')
    refuse('')
    expect(await controller[buy]()).toBe(true)
    expect(open()).toEqual([buy === 'buyAgain' ? 'addOn' : 'manualRebuy', 'toast'])
  })
})

describe('a tournament', () => {
  test.each([
    [20, 2000],
    [21, 4000],
    [41, 7000],
  ])('shows a text of %d characters for %d ms', (length, messageCloseDelay) => {
    const { controller, open, tell } = scene()
    tell('TournamentMessageResponse', notice({ messageId: 316, message: 'x'.repeat(length) }))
    expect(open()).toEqual(['banner'])
    expect(controller.view.current).toMatchObject({ messageCloseDelay })
  })

  test.each([
    [302, false, 1],
    [304, false, 1],
    [304, true, 0],
    [316, false, 0],
  ])('when its message %d is closed (result read: %s) the player leaves %d times', (messageId, hasResult, times) => {
    const { controller, asked, tell } = scene()
    if (hasResult) tell('TournamentMessageResponse', notice({ messageId: 308, showResult: true }))
    controller.close('result')
    tell('TournamentMessageResponse', notice({ messageId }))
    controller.onBannerClosed()
    expect(asked).toHaveLength(times)
  })

  test.each<[number, PopupKind[]]>([
    [308, ['result']],
    [312, ['warning']],
    [305, ['banner']],
    [316, []],
  ])('tells its missed message %d when the table comes to the front: %s', (messageId, popups) => {
    const { controller, open, board, tell, bringToFront } = scene({ active: false })
    const missed = notice({ messageId, message: 'Hello' })
    if (messageId === 305) board.message = missed
    tell('TournamentMessageResponse', missed)
    expect(open()).toEqual([])
    bringToFront()
    expect(open()).toEqual(popups)
    expect(controller.view.current).toMatchObject({ lastTournamentMessage: undefined, messageCloseDelay: 300 })
  })

  test('shows the own result alone, and the table can be left from it', () => {
    const { asked, controller, open, ask, tell } = scene({ seated: true })
    const tick = () => ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 1, seconds: 0, messageId: 306 })
    tick()
    const closed: unknown[] = []
    const hear = (...told: unknown[]) => void closed.push(told)
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear)
    tell('TournamentMessageResponse', notice({ messageId: 308 }))
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear)
    expect(closed).toEqual([[Kind.CLOSE_ALL_POPUPS, { boardId: '7' }]])
    tick()
    expect(open()).toEqual(['result'])
    controller.leaveTable()
    expect(asked).toEqual([['sendExitTableRequest', 7, '7']])
  })

  test('counts its break down in place of the banner', () => {
    const { open, tell, ask } = scene()
    const tick = (minutes: number, seconds: number, messageId = 306) =>
      ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes, seconds, messageId, showPopup: true })
    tell('TournamentMessageResponse', notice({ messageId: 316 }))
    tick(1, 0)
    expect(open()).toEqual(['break'])
    tick(0, 1)
    expect(open()).toEqual([])
  })

  test('tells the player at his new table that he was moved', () => {
    const old = scene()
    old.tell('TableShifting', {})
    old.stop()
    const next = new PopupController(old.table, old.record)
    next.start()
    expect(find(next.view.current, 'moved')).toBeDefined()
  })
})
