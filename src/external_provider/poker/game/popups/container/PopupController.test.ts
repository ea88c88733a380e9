import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer, TournamentMessageModel } from '#poker/services/table/boardModel'
import { boardWith, OWN, tableWith } from '#poker/services/table/testing/scene'
import { emptyTournamentMessageModel } from '#poker/services/table/tournament/notices'
import { PopupController } from './PopupController'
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
    popups: () => controller.view.current,
    loseConnection: () => (err = 'not connected'),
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
  const { popups, tapSeat } = scene()
  tapSeat()
  expect(popups()).toMatchObject({ openBuyIn: true, isBuyInCloseBtnEnabled: false })
  expect(reserved().popups()).toMatchObject({
    openBuyIn: true,
    isBuyInCloseBtnEnabled: true,
    storedBuyInInfo: { maxBuyIn: 200 },
  })
})

test.each([
  [900, 200],
  [125, 125],
  [30, 40],
])('with %d in his account a player is offered up to %d at a table from 40 to 200', (balance, maxBuyIn) => {
  const { popups, board, bringToFront } = scene({ active: false })
  Object.assign(board.buyInInfo, { active: true, balance, minBuyIn: 40, maxBuyIn: 200 })
  bringToFront()
  expect(popups().storedBuyInInfo).toMatchObject({ maxBuyIn })
})

test('a reservation that is never answered does not lock the table', () => {
  const { popups, tapSeat } = scene()
  MultiClickHandler.getInstance().enable('seat', () => {})
  tapSeat()
  jest.advanceTimersByTime(20_000)
  expect(popups()).toMatchObject({ openBuyIn: false, toastInfo: { show: true } })
  expect(MultiClickHandler.getInstance().isClicked).toBe(false)
})

test.each([
  [101, { showSufficentBalancePopup: true }],
  [125, { showSufficentBalancePopup: true }],
  [102, { showReservedPopup: true }],
  [104, { serverRestart: { show: true, message: 'Why' } }],
  [109, { showWarningAlert: true, tableAlertMessage: 'Why' }],
  [7, { toastInfo: { show: true, message: 'Why' } }],
])('a seat refused with %d says why, also after another refusal', (header, shown) => {
  const { popups, board, tapSeat, tell } = scene()
  board.seatAlreadyReserved = true
  tapSeat()
  tell('UserSeatActionResponse', { userId: 42, actionPerformed: 'reservedaction', header, message: 'Why' })
  expect(popups()).toMatchObject({ openBuyIn: false, ...shown })
})

test('the reservation of another player opens and closes nothing', () => {
  const { popups, tell } = reserved()
  tell('UserSeatActionResponse', { userId: 5, actionPerformed: 'reservedcancelaction', header: 0 })
  expect(popups().openBuyIn).toBe(true)
})

test('a join that has not reached the server can be tried again', async () => {
  const { controller, board, loseConnection, popups } = reserved()
  const choice = { buyIn: 100, tableIndex: 4, autoTopup: false }
  expect(await controller.onBuyInPressed(choice)).toBe(true)
  expect(board.buyInInfo.active).toBe(false)
  loseConnection()
  expect(await controller.onBuyInPressed(choice)).toBe(false)
  expect(board.buyInInfo.active).toBe(true)
  expect(popups()).toMatchObject({ openBuyIn: true, toastInfo: { show: true } })
})

test('the answer to the join closes the buy-in, and a refusal is read', () => {
  const { popups, tell } = reserved()
  tell('JoinTableResponse', { errorCode: 3, errorMessage: 'Too late' })
  expect(popups()).toMatchObject({ openBuyIn: false, showTableAlertMessage: true, tableAlertMessage: 'Too late' })
})

test('closing the buy-in gives the seat back', async () => {
  const { controller, asked, popups } = reserved()
  await controller.closeBuyInPopUp()
  expect(asked).toEqual([['reserveSeatRequest', false, 4]])
  expect(popups().openBuyIn).toBe(false)
})

test('behind another table nothing opens; a seat still held brings the buy-in back', () => {
  const { popups, board, tell, bringToFront } = scene({ active: false })
  tell('UserStandActionResponse', { userId: 42, eligibileToPlay: 1 })
  expect(popups().openBuyIn).toBe(false)
  bringToFront()
  expect(popups().openBuyIn).toBe(false)
  bringToFront(false)
  board.buyInInfo.active = true
  bringToFront()
  expect(popups()).toMatchObject({ openBuyIn: true, isBuyInCloseBtnEnabled: true })
})

test('the own turn puts statistics away and leaves the top-up open', () => {
  const { popups, tell, ask } = scene({ seated: true })
  ask(Kind.SHOW_TOPUP_POPUP, true, {})
  ask(Kind.SHOW_PLAYER_STATISTICS, true, OWN)
  tell('TimeRemainResponse', { userId: 5 })
  expect(popups().openStatistics).toBe(true)
  tell('TimeRemainResponse', { userId: 42 })
  expect(popups()).toMatchObject({ openStatistics: false, openTopupPopup: true })
})

test('nobody is offered a larger top-up than he can pay', () => {
  const { popups, ask } = scene({ seated: true })
  ask(Kind.SHOW_TOPUP_POPUP, true, { balance: '500', maximumBuyIn: 1000 })
  expect(popups().topupInfo.maximumBuyIn).toBe('500')
  ask(Kind.SHOW_TOPUP_POPUP, true, { balance: 2000, maximumBuyIn: 1000 })
  expect(popups().topupInfo.maximumBuyIn).toBe(1000)
})

test('the question whether to fold goes with the turn', () => {
  const { popups, board, ask, tell } = scene({ seated: true })
  board.userActions.actionModel.show = true
  ask(Kind.SHOW_ISFOLD_ACTION_POPUP, true)
  tell('TimeRemainResponse', { userId: 42 })
  expect(popups().foldActionPopUp).toBe(true)
  board.userActions.actionModel.show = false
  tell('WinnerResponse', { userId: 5 })
  expect(popups().foldActionPopUp).toBe(false)
})

test('"Okay" to folding counts for the turn in which it was asked', () => {
  const { popups, board, ask, asked, controller } = scene({ seated: true })
  board.userActions.actionModel.show = true
  for (const isNext of [false, true]) {
    ask(Kind.SHOW_ISFOLD_ACTION_POPUP, true)
    if (isNext) board.turn = { street: '2/0', isAnswered: false }
    controller.onPressedFold()
    expect(popups().foldActionPopUp).toBe(false)
  }
  expect(asked).toEqual([['foldRequest', 7]])
})

test('who has paid for a rebuy cannot leave the tournament by closing the popup', async () => {
  const { popups, controller, tell } = scene({ seated: true })
  const offer = { showPopup: true, timeCounter: 9 }
  tell('RebuyAutoButtonResponse', offer)
  expect(popups()).toMatchObject({ openReBuyPopUp: true, disableReBuyPopUpCloseBtn: false })
  await controller.sendRebuyRequest(0)
  tell('RebuyAutoButtonResponse', { ...offer, timeCounter: 8 })
  expect(popups().disableReBuyPopUpCloseBtn).toBe(true)
  tell('RebuyAutoButtonResponse', { showPopup: false, timeCounter: 7 })
  expect(popups().openReBuyPopUp).toBe(true)
  tell('RebuyAutoButtonResponse', { showPopup: true, timeCounter: 0 })
  expect(popups().openReBuyPopUp).toBe(false)
})

test.each(['behind another table', 'without a connection'])('a rebuy that ends %s locks nobody out', async (where) => {
  const { popups, controller, board, tell, bringToFront } = scene({ seated: true })
  const offer = { showPopup: true, timeCounter: 9 } as RebuyTimer
  board.rebuyTimer = offer
  tell('RebuyAutoButtonResponse', offer)
  await controller.sendRebuyRequest(0)
  bringToFront(false)
  bringToFront()
  expect(popups()).toMatchObject({ openReBuyPopUp: true, disableReBuyPopUpCloseBtn: true })

  const isBehind = where === 'behind another table'
  if (isBehind) bringToFront(false)
  board.rebuyTimer = isBehind ? [] : undefined
  if (isBehind) bringToFront()
  else tell('InitResponse', {})
  expect(popups().openReBuyPopUp).toBe(false)
})

describe('a tournament', () => {
  test.each([
    [20, 2000],
    [21, 4000],
    [41, 7000],
  ])('shows a text of %d characters for %d ms', (length, messageCloseDelay) => {
    const { popups, tell } = scene()
    tell('TournamentMessageResponse', notice({ messageId: 316, message: 'x'.repeat(length) }))
    expect(popups()).toMatchObject({ showTableMessage: true, messageCloseDelay })
  })

  test.each([
    [302, false, 1],
    [304, false, 1],
    [304, true, 0],
    [316, false, 0],
  ])('when its message %d is closed (result read: %s) the player leaves %d times', (messageId, hasResult, times) => {
    const { controller, asked, tell } = scene()
    if (hasResult) tell('TournamentMessageResponse', notice({ messageId: 308, showResult: true }))
    tell('TournamentMessageResponse', notice({ messageId }))
    controller.onBannerClosed()
    expect(asked).toHaveLength(times)
  })

  test.each([
    [308, { resultInfo: { messageId: 308 } }],
    [312, { showWarningAlert: true, tableAlertMessage: 'Hello' }],
    [305, { showTableMessage: true }],
    [316, { showTableMessage: false }],
  ])('tells its missed message %d when the table comes to the front', (messageId, shown) => {
    const { popups, board, tell, bringToFront } = scene({ active: false })
    const missed = notice({ messageId, message: 'Hello' })
    if (messageId === 305) board.message = missed
    tell('TournamentMessageResponse', missed)
    expect(popups()).toMatchObject({ showTableMessage: false, showWarningAlert: false })
    bringToFront()
    expect(popups()).toMatchObject({ ...shown, lastTournamentMessage: undefined, messageCloseDelay: 300 })
  })

  test('counts its break down in place of the banner', () => {
    const { popups, tell, ask } = scene()
    const tick = (minutes: number, seconds: number, messageId = 306) =>
      ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes, seconds, messageId, showPopup: true })
    tell('TournamentMessageResponse', notice({ messageId: 316 }))
    tick(1, 0)
    expect(popups()).toMatchObject({ showTourneyBreakTime: true, showTableMessage: false })
    tick(0, 1)
    expect(popups().showTourneyBreakTime).toBe(false)
  })

  test('tells the player at his new table that he was moved', () => {
    const old = scene()
    old.tell('TableShifting', {})
    old.stop()
    const next = new PopupController(old.table, old.record)
    next.start()
    expect(next.view.current.tableShiftNotice).toBe(true)
  })
})
