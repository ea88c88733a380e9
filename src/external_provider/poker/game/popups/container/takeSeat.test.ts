import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { BoardModel } from '#poker/services/table/boardModel'
import { findOwnSeat } from '#poker/services/table/players'
import { startServerWithTables, PLAYER, waitForTableUpdate } from '#poker/services/table/testing/liveTable'
import { PopupController } from './PopupController'
import { findPopup } from './popupState'

type Live = Awaited<ReturnType<typeof startServerWithTables>>
let live: Live
afterEach(() => live.close())

async function startTableWithPopups(options: Parameters<typeof startServerWithTables>[0] = [{}]) {
  live = await startServerWithTables(options)
  const table = live.open()
  await waitForTableUpdate(table, 'InitResponse')
  const record = { boardId: '7', roomId: 7, lobbyId: 1, active: true } as ActiveTableModel
  const controller = new PopupController(table, record)
  const stop = controller.start()
  /** Does the same as a tap on a free seat. */
  const tapSeat = async (seat: number) => {
    const response = waitForTableUpdate(table, 'UserSeatActionResponse', ({ extra }) => extra.userId === PLAYER.userId)
    table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, seat)
    await table.reserveSeatRequest(true, seat)
    await response
  }
  const freeSeat = () => table.boardModel.players.find(({ userId }) => userId === 0)!.tableIndex
  return { table, controller, tapSeat, freeSeat, stop, buyIn: () => findPopup(controller.view.current, 'buyIn') }
}

test('a player can take a seat by tapping it and buying in', async () => {
  const { table, controller, tapSeat, freeSeat, stop, buyIn } = await startTableWithPopups()
  const tableIndex = freeSeat()
  await tapSeat(tableIndex)
  expect(buyIn()?.info).toMatchObject({ tableIndex, minBuyIn: 40, maxBuyIn: 200, balance: 1000 })
  const joined = waitForTableUpdate(table, 'JoinTableResponse')
  expect(await controller.purchases.onBuyInPressed({ buyIn: 120, tableIndex, autoTopup: false })).toBe(true)
  await joined
  expect(buyIn()).toBeUndefined()
  expect(findOwnSeat(table.boardModel)).toMatchObject({ tableIndex, tempBetBalance: 120 })
  stop()
})

test('if a second seat is refused, the player can still buy in at the first one', async () => {
  const { table, controller, tapSeat, freeSeat, stop, buyIn } = await startTableWithPopups([{ bots: 1 }])
  const tableIndex = freeSeat()
  await tapSeat(tableIndex)
  await tapSeat(table.boardModel.players.find(({ userId }) => userId > 0 && userId !== PLAYER.userId)!.tableIndex)
  expect(controller.view.current.open.map(({ kind }) => kind)).toEqual(['buyIn', 'seatReserved'])
  const reservation = { tableIndex, minBuyIn: 40, maxBuyIn: 200, active: true }
  expect([buyIn()?.info, table.boardModel.buyInInfo]).toMatchObject([reservation, reservation])
  expect(await controller.purchases.onBuyInPressed({ buyIn: 120, tableIndex, autoTopup: false })).toBe(true)
  stop()
})

test('closing the buy-in releases the seat on the server', async () => {
  const { table, controller, tapSeat, freeSeat, stop } = await startTableWithPopups()
  await tapSeat(freeSeat())
  const released = waitForTableUpdate(
    table,
    'UserSeatActionResponse',
    ({ extra }) => extra.actionPerformed === 'reservedcancelaction',
  )
  controller.closeBuyInPopUp()
  await released
  expect(controller.view.current.open).toEqual([])
  expect(findOwnSeat(table.boardModel)).toBeUndefined()
  stop()
})

test('after a reconnect the buy-in stays open for the rest of the reservation', async () => {
  const { table, controller, tapSeat, freeSeat, stop, buyIn } = await startTableWithPopups([{ reservationSeconds: 3 }])
  const tableIndex = freeSeat()
  await tapSeat(tableIndex)
  await new Promise((resolve) => setTimeout(resolve, 1000))
  const countdownStarted = waitForTableUpdate(
    table,
    'UserSeatActionResponse',
    ({ extra }) => extra.actionPerformed === 'reservedtimeraction',
  )
  table.reconnect()
  expect(buyIn()).toBeDefined()
  await countdownStarted
  expect(buyIn()?.info).toMatchObject({ tableIndex, minBuyIn: 40, maxBuyIn: 200, timer: 2 })
  expect(await controller.purchases.onBuyInPressed({ buyIn: 120, tableIndex, autoTopup: false })).toBe(true)
  stop()
})

test('a buy-in closed just before a reconnect stays closed, and the seat is released', async () => {
  const { table, controller, tapSeat, freeSeat, stop } = await startTableWithPopups()
  await tapSeat(freeSeat())
  const { engine } = table.connectionManager.socketIOService.socket!.io
  engine.write = () => engine
  controller.closeBuyInPopUp()
  const snapshot = waitForTableUpdate(table, 'InitResponse')
  table.reconnect()
  await snapshot
  // Wait for the response to a later request. The server sends any messages about the seat before that response.
  await table.sendUserStatsRequest(PLAYER.userId)
  expect([controller.view.current.open, findOwnSeat(table.boardModel)]).toEqual([[], undefined])
  stop()
})

test('a message tells the player when the seat reservation expires', async () => {
  const { table, controller, tapSeat, freeSeat, stop } = await startTableWithPopups([{ reservationSeconds: 0.3 }])
  const released = waitForTableUpdate(
    table,
    'UserSeatActionResponse',
    ({ extra }) => extra.actionPerformed === 'reservedcancelaction',
  )
  await tapSeat(freeSeat())
  await released
  expect(controller.view.current.open).toEqual([{ kind: 'toast', text: expect.stringContaining('has expired') }])
  stop()
})

test('a player who has lost all chips is offered another buy-in', async () => {
  const holeCards = { 0: 'spade_14,heart_14', 1: 'spade_2,heart_7' }
  const board = 'club_14,heart_9,spade_5,diamond_3,club_10'
  const { table, controller, tapSeat, stop, buyIn } = await startTableWithPopups([
    { bots: 1, hands: [{ holeCards, board, actions: { 0: ['allin', 'call'] } }] },
  ])
  await tapSeat(1)
  await controller.purchases.onBuyInPressed({ buyIn: 40, tableIndex: 1, autoTopup: false })
  const reservedAgain = waitForTableUpdate(
    table,
    'UserSeatActionResponse',
    ({ extra }) => extra.actionPerformed === 'reservedaction',
  )
  table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, ({ userActions: { actionModel } }: BoardModel, action: string) => {
    if (action === 'TimeRemainResponse' && actionModel.show) void table.callRequest(7)
  })
  await reservedAgain
  expect(buyIn()?.info).toMatchObject({ tableIndex: 1, balance: 960 })
  stop()
})
