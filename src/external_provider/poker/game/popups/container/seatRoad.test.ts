import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { BoardModel } from '#poker/services/table/boardModel'
import { ownSeat } from '#poker/services/table/players'
import { liveTables, PLAYER, told } from '#poker/services/table/testing/liveTable'
import { PopupController } from './PopupController'
import { find } from './popupState'

type Live = Awaited<ReturnType<typeof liveTables>>
let live: Live
afterEach(() => live.close())

async function atTable(options: Parameters<typeof liveTables>[0] = [{}]) {
  live = await liveTables(options)
  const table = live.open()
  await told(table, 'InitResponse')
  const record = { boardId: '7', roomId: 7, lobbyId: 1, active: true } as ActiveTableModel
  const controller = new PopupController(table, record)
  const stop = controller.start()
  /** What a tap on a free seat does. */
  const tapSeat = async (seat: number) => {
    const answered = told(table, 'UserSeatActionResponse', ({ extra }) => extra.userId === PLAYER.userId)
    table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, seat)
    await table.reserveSeatRequest(true, seat)
    await answered
  }
  const freeSeat = () => table.boardModel.players.find(({ userId }) => userId === 0)!.tableIndex
  return { table, controller, tapSeat, freeSeat, stop, buyIn: () => find(controller.view.current, 'buyIn') }
}

test('a player taps a seat, buys in and sits there', async () => {
  const { table, controller, tapSeat, freeSeat, stop, buyIn } = await atTable()
  const tableIndex = freeSeat()
  await tapSeat(tableIndex)
  expect(buyIn()?.info).toMatchObject({ tableIndex, minBuyIn: 40, maxBuyIn: 200, balance: 1000 })
  const joined = told(table, 'JoinTableResponse')
  expect(await controller.money.onBuyInPressed({ buyIn: 120, tableIndex, autoTopup: false })).toBe(true)
  await joined
  expect(buyIn()).toBeUndefined()
  expect(ownSeat(table.boardModel)).toMatchObject({ tableIndex, tempBetBalance: 120 })
  stop()
})

test('who closes the buy-in leaves the seat to others', async () => {
  const { table, controller, tapSeat, freeSeat, stop } = await atTable()
  await tapSeat(freeSeat())
  const freed = told(table, 'UserSeatActionResponse', ({ extra }) => extra.actionPerformed === 'reservedcancelaction')
  controller.closeBuyInPopUp()
  await freed
  expect(controller.view.current.open).toEqual([])
  expect(ownSeat(table.boardModel)).toBeUndefined()
  stop()
})

test('whoever loses his line while he buys in goes on with that, for the seconds that are left', async () => {
  const { table, controller, tapSeat, freeSeat, stop, buyIn } = await atTable([{ reservationSeconds: 3 }])
  const tableIndex = freeSeat()
  await tapSeat(tableIndex)
  await new Promise((passed) => setTimeout(passed, 1000))
  const asked = told(table, 'UserSeatActionResponse', ({ extra }) => extra.actionPerformed === 'reservedtimeraction')
  table.reconnect()
  expect(buyIn()).toBeDefined()
  await asked
  expect(buyIn()?.info).toMatchObject({ tableIndex, minBuyIn: 40, maxBuyIn: 200, timer: 2 })
  expect(await controller.money.onBuyInPressed({ buyIn: 120, tableIndex, autoTopup: false })).toBe(true)
  stop()
})

test('a buy-in that he has closed on a dying line stays closed, and the seat goes to others', async () => {
  const { table, controller, tapSeat, freeSeat, stop } = await atTable()
  await tapSeat(freeSeat())
  const { engine } = table.connectionManager.socketIOService.socket!.io
  engine.write = () => engine
  controller.closeBuyInPopUp()
  const back = told(table, 'InitResponse')
  table.reconnect()
  await back
  // Whatever the server says about his seat comes before this answer.
  await table.sendUserStatsRequest(PLAYER.userId)
  expect([controller.view.current.open, ownSeat(table.boardModel)]).toEqual([[], undefined])
  stop()
})

test('a reservation that runs out says so', async () => {
  const { table, controller, tapSeat, freeSeat, stop } = await atTable([{ reservationSeconds: 0.3 }])
  const freed = told(table, 'UserSeatActionResponse', ({ extra }) => extra.actionPerformed === 'reservedcancelaction')
  await tapSeat(freeSeat())
  await freed
  expect(controller.view.current.open).toEqual([{ kind: 'toast', text: expect.stringContaining('has run out') }])
  stop()
})

test('who has lost all his chips is asked to buy in again at once', async () => {
  const holeCards = { 0: 'spade_14,heart_14', 1: 'spade_2,heart_7' }
  const board = 'club_14,heart_9,spade_5,diamond_3,club_10'
  const { table, controller, tapSeat, stop, buyIn } = await atTable([
    { bots: 1, hands: [{ holeCards, board, actions: { 0: ['allin', 'call'] } }] },
  ])
  await tapSeat(1)
  await controller.money.onBuyInPressed({ buyIn: 40, tableIndex: 1, autoTopup: false })
  const heldAgain = told(table, 'UserSeatActionResponse', ({ extra }) => extra.actionPerformed === 'reservedaction')
  table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, ({ userActions: { actionModel } }: BoardModel, action: string) => {
    if (action === 'TimeRemainResponse' && actionModel.show) void table.callRequest(7)
  })
  await heldAgain
  expect(buyIn()?.info).toMatchObject({ tableIndex: 1, balance: 960 })
  stop()
})
