import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { leavingRoutes } from './leaving'

const createStandMessage = (userId: number, tableIndex: number) =>
  ({
    action: 'UserStandActionResponse',
    userId,
    tableIndex,
    status: 0,
    playerInGame: false,
    eligibileToPlay: 1,
  }) as const

function createSeatedScene(lobbyId = 1) {
  const scene = createTestTable(createTestBoard({ 0: OWN_PLAYER, 2: { userId: 5 } }, { lobbyId }))
  Object.assign(scene.board, { sitoutStatus: true, sitoutJoinButton: true, waitingTable: { active: true } })
  scene.board.userActions.actionModel.show = true
  scene.board.boardInfo.playGroupId = 812
  scene.board.tableSettings = [{ id: 4, title: 'Straddle', active: true, status: true, enabled: true }]
  return scene
}

test("leaving a seat resets the player's options and offers the seat again", () => {
  const { board, handleMessage } = createSeatedScene()
  expect(handleMessage(leavingRoutes, createStandMessage(42, 0))).toEqual({
    extra: { userId: 42, tableIndex: 0, eligibileToPlay: 1 },
  })
  expect(board).toMatchObject({ sitoutStatus: false, sitoutJoinButton: false, waitingTable: { active: false } })
  expect(board.userActions.actionModel.show).toBe(false)
  // The option must not carry over to the player's next seat.
  expect(board.tableSettings).toMatchObject([{ title: 'Straddle', active: false }])
  expect(board.players[0]).toMatchObject({ userId: 0, seatModel: { isTakeSeat: true, isEmpty: false } })
  // The hand id stays, because the player keeps watching the hand.
  expect(board.boardInfo.playGroupId).toBe(812)
})

test("another player who leaves doesn't change the player's own state", () => {
  const { board, handleMessage } = createSeatedScene()
  handleMessage(leavingRoutes, createStandMessage(5, 2))
  expect(board).toMatchObject({ sitoutStatus: true, sitoutJoinButton: true })
  expect([board.players[0]!.userId, board.players[2]!.userId]).toEqual([42, 0])
})

test('a tournament seat is not offered after its player has left', () => {
  const { board, handleMessage } = createSeatedScene(2)
  handleMessage(leavingRoutes, createStandMessage(42, 0))
  expect(board.players[0]!.seatModel).toMatchObject({ isTakeSeat: false, isEmpty: true })
})

test('leaving an unknown seat number empties no seat', () => {
  const { board, handleMessage } = createSeatedScene()
  handleMessage(leavingRoutes, createStandMessage(42, 9))
  expect(board.players[0]!.userId).toBe(42)
  expect(board.sitoutStatus).toBe(false)
})
