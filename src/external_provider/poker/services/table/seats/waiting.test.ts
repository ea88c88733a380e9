import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { waitingRoutes } from './waiting'

const createScene = () =>
  createTestTable(createTestBoard({ 0: { ...OWN_PLAYER, seatModel: { isSitOut: true } }, 2: { userId: 5 } }))

test.each([
  [[17, 42, 5], 2],
  [['17', '42'], 2],
  [[], 0],
])('in the waiting list %p, player 42 has position %d', (waitingListUserId, waitingListPosition) => {
  const { board, handleMessage } = createScene()
  const list = { waitingListButton: true, joinWaitListButton: false, waitingListUserId: waitingListUserId as number[] }
  handleMessage(waitingRoutes, { action: 'WaitingListResponse', ...list })
  expect(board.waitingTable).toEqual({ active: true, selected: true })
  expect(board.playerWaitList).toEqual({ totalWaitList: waitingListUserId.length, waitingListPosition })
})

test("players who wait for the big blind are marked, but only the signed-in player's choice ticks the checkbox", () => {
  const { board, handleMessage } = createScene()
  handleMessage(waitingRoutes, { action: 'WaitBBStateResponse', userId: 5, tableIndex: '2', status: 0 })
  expect(board.players[2]!.seatModel.isWaitingBB).toBe(true)
  expect(board.autobbButton).toEqual({ active: false, selected: false })
  handleMessage(waitingRoutes, { action: 'WaitBBStateResponse', userId: '42', tableIndex: 0, status: 1 })
  expect(board.autobbButton).toEqual({ active: true, selected: true })
  handleMessage(waitingRoutes, { action: 'WaitBBStateResponse', userId: 42, tableIndex: 0, status: 0 })
  expect(board.autobbButton).toEqual({ active: true, selected: false })
})

test('returning from sitting out clears the sit-out mark and hides the button to return', () => {
  const { board, handleMessage } = createScene()
  board.sitoutJoinButton = true
  handleMessage(waitingRoutes, { action: 'SitOutResponse', userId: 42, tableIndex: 0, sitOut: true })
  expect([board.sitoutStatus, board.sitoutJoinButton]).toEqual([true, true])
  handleMessage(waitingRoutes, { action: 'SitOutResponse', userId: 42, tableIndex: 0, sitOut: false })
  expect([board.sitoutStatus, board.sitoutJoinButton, board.players[0]!.seatModel.isSitOut]).toEqual([
    false,
    false,
    false,
  ])
})
