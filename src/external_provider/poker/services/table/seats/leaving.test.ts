import { boardWith, OWN, tableWith } from '../testing/scene'
import { leavingRoutes } from './leaving'

const stand = (userId: number, tableIndex: number) =>
  ({
    action: 'UserStandActionResponse',
    userId,
    tableIndex,
    status: 0,
    playerInGame: false,
    eligibileToPlay: 1,
  }) as const

function seated(lobbyId = 1) {
  const scene = tableWith(boardWith({ 0: OWN, 2: { userId: 5 } }, { lobbyId }))
  Object.assign(scene.board, { sitoutStatus: true, sitoutJoinButton: true, waitingTable: { active: true } })
  scene.board.userActions.actionModel.show = true
  scene.board.boardInfo.playGroupId = 812
  scene.board.tableSettings = [{ id: 4, title: 'Straddle', active: true, status: true, enabled: true }]
  return scene
}

test('who stands up is asked nothing any more, and his seat is offered again', () => {
  const { board, take } = seated()
  expect(take(leavingRoutes, stand(42, 0))).toEqual({ extra: { userId: 42, tableIndex: 0, eligibileToPlay: 1 } })
  expect(board).toMatchObject({ sitoutStatus: false, sitoutJoinButton: false, waitingTable: { active: false } })
  expect(board.userActions.actionModel.show).toBe(false)
  // The next seat begins without.
  expect(board.tableSettings).toMatchObject([{ title: 'Straddle', active: false }])
  expect(board.players[0]).toMatchObject({ userId: 0, seatModel: { isTakeSeat: true, isEmpty: false } })
  // He looks on.
  expect(board.boardInfo.playGroupId).toBe(812)
})

test("another player's leaving changes nothing of the own state", () => {
  const { board, take } = seated()
  take(leavingRoutes, stand(5, 2))
  expect(board).toMatchObject({ sitoutStatus: true, sitoutJoinButton: true })
  expect([board.players[0]!.userId, board.players[2]!.userId]).toEqual([42, 0])
})

test('a seat of a tournament is never offered', () => {
  const { board, take } = seated(2)
  take(leavingRoutes, stand(42, 0))
  expect(board.players[0]!.seatModel).toMatchObject({ isTakeSeat: false, isEmpty: true })
})

test('an unknown seat number empties no seat', () => {
  const { board, take } = seated()
  take(leavingRoutes, stand(42, 9))
  expect(board.players[0]!.userId).toBe(42)
  expect(board.sitoutStatus).toBe(false)
})
