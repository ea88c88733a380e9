import { boardWith, OWN, tableWith } from '../testing/scene'
import { waitingRoutes } from './waiting'

const table = () => tableWith(boardWith({ 0: { ...OWN, seatModel: { isSitOut: true } }, 2: { userId: 5 } }))

test.each([
  [[17, 42, 5], 2],
  [['17', '42'], 2],
  [[], 0],
])('in the waiting list %p the own place is %d', (waitingListUserId, waitingListPosition) => {
  const { board, take } = table()
  const list = { waitingListButton: true, joinWaitListButton: false, waitingListUserId: waitingListUserId as number[] }
  take(waitingRoutes, { action: 'WaitingListResponse', ...list })
  expect(board.waitingTable).toEqual({ active: true, selected: true })
  expect(board.playerWaitList).toEqual({ totalWaitList: waitingListUserId.length, waitingListPosition })
})

test('who waits for the big blind is marked; only the own choice ticks the own box', () => {
  const { board, take } = table()
  take(waitingRoutes, { action: 'WaitBBStateResponse', userId: 5, tableIndex: '2', status: 0 })
  expect(board.players[2]!.seatModel.isWaitingBB).toBe(true)
  expect(board.autobbButton).toEqual({ active: false, selected: false })
  take(waitingRoutes, { action: 'WaitBBStateResponse', userId: '42', tableIndex: 0, status: 1 })
  expect(board.autobbButton).toEqual({ active: true, selected: true })
})

test('coming back clears the seat and the offer to return, sitting out leaves them alone', () => {
  const { board, take } = table()
  board.sitoutJoinButton = true
  take(waitingRoutes, { action: 'SitOutResponse', userId: 42, tableIndex: 0, sitOut: true })
  expect([board.sitoutStatus, board.sitoutJoinButton]).toEqual([true, true])
  take(waitingRoutes, { action: 'SitOutResponse', userId: 42, tableIndex: 0, sitOut: false })
  expect([board.sitoutStatus, board.sitoutJoinButton, board.players[0]!.seatModel.isSitOut]).toEqual([
    false,
    false,
    false,
  ])
})
