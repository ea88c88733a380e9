import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import type { BoardCardModel } from '../board/cardModels'
import { shownCardsRoutes } from './shownCards'

const createTableWithBoardCards = (count: number) => {
  const scene = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  scene.board.boardCardsInfo.boardCards = Array.from({ length: count }, () => ({}) as BoardCardModel)
  return scene
}

test("the player's choice of cards to show is stored and emitted for each card", () => {
  const { board, events, handleMessage } = createTableWithBoardCards(5)
  handleMessage(shownCardsRoutes, {
    action: 'ShowCardResponse',
    userId: 42,
    showCardNo1: 1,
    showCardNo2: 0,
    showCardNo3: 1,
  })
  expect(board.players[0]!.showCardInfo).toEqual({ userId: 42, enabledCardIndexes: [1, 3] })
  expect(events.filter(([, isShown]) => isShown).map(([name]) => name)).toEqual(['showCardEvent_1', 'showCardEvent_3'])
  expect(events).toHaveLength(6)
})

test.each([
  [0, [1, 2, 3, 4, 5]],
  [3, [4, 5]],
  [5, []],
])('with %d cards on the board, face-down rabbit cards fill the slots %p', (count, places) => {
  const { board, handleMessage } = createTableWithBoardCards(count)
  const players = [{ userId: 5, userName: 'Bo', tableIndex: 2 }]
  const offer = { action: 'RabbitAutoButtonResponse', rabbitAmount: 2, players, totalTimerValue: 9, timerCounter: 5 }
  expect(handleMessage(shownCardsRoutes, offer as never)).toMatchObject({
    extra: { timerCounter: 9, totalTimer: 5, players },
  })
  expect(board.boardCardsInfo.boardCards.slice(count).map(({ cardIndex }) => cardIndex)).toEqual(places)
})

test('revealed rabbit cards are added after the dealt cards', () => {
  const cards = { dealerCards: 'club_2,club_3,club_4', rabbitDealerCards: 'club_5,club_6' }
  const outcome = createTableWithBoardCards(3).handleMessage(shownCardsRoutes, {
    action: 'RabbitResponse',
    roomId: 7,
    playGroupId: 1,
    ...cards,
  })
  const { rabbitModel } = (outcome as { extra: { rabbitModel: { dealerCards: BoardCardModel[] } } }).extra
  expect(rabbitModel.dealerCards.map(({ boardCard, cardIndex }) => [boardCard, cardIndex]).at(3)).toEqual(['club_5', 4])
  expect(rabbitModel.dealerCards).toHaveLength(5)
})

test('an offer of rabbit cards without players is ignored', () => {
  expect(
    createTableWithBoardCards(3).handleMessage(shownCardsRoutes, {
      action: 'ResetRabbitAutoButtonResponse',
      roomId: 7,
    }),
  ).toBe(false)
})
