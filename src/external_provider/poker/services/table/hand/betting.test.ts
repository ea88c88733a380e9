import { ChipAction, ChipState, DealerRoundType } from '#poker/core/TableEnums'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { bettingRoutes } from './betting'

function createTableInHand() {
  const scene = createTestTable(createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5 } }))
  scene.board.players[3]!.chipModel.chipValue = 2
  scene.board.userActions.actionModel.show = true
  const performAction = (message: Partial<UserButtonActionResponse>) =>
    scene.handleMessage(bettingRoutes, { action: 'UserButtonActionResponse', userId: 5, tableIndex: 3, ...message })
  return { ...scene, performAction, player: scene.board.players[3]! }
}

test.each([
  ['Call', 6, ChipState.CALL, ChipAction.CALL],
  ['Check', 2, ChipState.CHECK, ChipAction.CHECK],
  ['Raise', 6, ChipState.RAISE, ChipAction.RAISE],
  ['Bet', 6, ChipState.RAISE, ChipAction.BET],
  ['AllIn', 6, ChipState.ALLIN, ChipAction.ALLIN],
  ['Fold', 2, ChipState.FOLD, ChipAction.FOLD],
] as const)(
  'after the action %s, %d chips are in front of the seat',
  (actionPerformed, chipValue, chipState, chipAction) => {
    const { board, player, performAction } = createTableInHand()
    const before = player.chipModel
    performAction({ actionPerformed, betAmount: '6', tempBetBalance: 94, potAmount: 9 })
    expect(player.chipModel).toMatchObject({ chipValue, chipState, chipAction })
    expect(player.chipModel).not.toBe(before)
    expect(player.seatModel.isFolded).toBe(actionPerformed === 'Fold')
    expect([player.tempBetBalance, board.potData.chipValue]).toEqual([94, 9])
  },
)

test("the player's action hides the buttons and checkboxes, and a fold also hides the hand strength", () => {
  const { board, performAction } = createTableInHand()
  const { actionModel, advanceModel } = board.userActions
  board.userActions = {
    actionModel,
    advanceModel: { ...advanceModel, show: true, callAny: true, advancedSelection: 6 },
  }
  board.handStrength = { show: true, handStrength: 'Pair' }
  performAction({ userId: '42', tableIndex: 0, actionPerformed: 'Call', betAmount: 2 })
  expect([board.userActions.actionModel.show, board.handStrength.show]).toEqual([false, true])
  expect(board.userActions.advanceModel).toMatchObject({ show: false, advancedSelection: 0 })
  performAction({ userId: '42', tableIndex: 0, actionPerformed: 'Fold' })
  expect(board.handStrength.show).toBe(false)
})

test('an all-in raise leaves a stack of 0 whatever the message says, and missing amounts change nothing', () => {
  const { board, player, performAction } = createTableInHand()
  board.potData.chipValue = 12
  performAction({ actionPerformed: 'Check' })
  expect([player.tempBetBalance, board.potData.chipValue]).toEqual([100, 12])
  performAction({ actionPerformed: 'AllIn', actionName: 'raisedaction', betAmount: 102, tempBetBalance: 3 })
  expect(player.tempBetBalance).toBe(0)
})

test.each([{ tableIndex: 9, actionPerformed: 'Call' }, { actionPerformed: 'constructor' }])(
  'the invalid betting action %p changes nothing',
  (message) => {
    const { board, performAction } = createTableInHand()
    const before = structuredClone(board)
    expect(performAction(message as never)).toBe(false)
    expect(board).toEqual(before)
  },
)

const round = { action: 'RoundResponse', dealerRoundName: 'FLOP', runItTwice: false, potAmount: 220 } as const

test('at the end of a betting round, all bets move to the pots in the right order', () => {
  const { board, player, handleMessage } = createTableInHand()
  player.chipModel.chipAction = ChipAction.FOLD
  board.players[0]!.chipModel.chipAction = ChipAction.CALL
  const pots = { potBetOrder: { 1: '40', 0: 120 }, potBetOrderRit: { 0: 60 } }
  handleMessage(bettingRoutes, { ...round, ...pots, dealerCards: 'club_2,club_3,club_4' })
  expect(board.splitPotData.map(({ chipValue, isRit }) => [chipValue, isRit])).toEqual([
    [120, false],
    [40, false],
    [60, false],
  ])
  expect(player.chipModel).toMatchObject({ chipValue: 2, chipState: ChipState.ROUND, chipAction: ChipAction.FOLD })
  expect(board.players[0]!.chipModel.chipAction).toBe(ChipAction.NONE)
  expect(board.potData).toMatchObject({ chipValue: 220, dealerRound: DealerRoundType.FLOP })
  expect(board.boardCardsInfo.boardCards).toHaveLength(3)
})

test('a player who checks on the next street has no chips in front of the seat', () => {
  const { player, performAction, handleMessage } = createTableInHand()
  handleMessage(bettingRoutes, round)
  performAction({ actionPerformed: 'Check' })
  expect(player.chipModel.chipValue).toBe(0)
})

test('after an all-in, the cards are revealed only once and the hand strength is hidden', () => {
  const { board, player, handleMessage } = createTableInHand()
  board.handStrength = { show: true, handStrength: 'High card' }
  const flip = (playersCards: string) =>
    handleMessage(bettingRoutes, { action: 'FlipCardResponse', flipPlayerCards: { 0: { userId: '5', playersCards } } })
  flip('club_2,club_3')
  expect(flip('heart_2,heart_3')).toBe(false)
  expect(player.playerCardModel.cards.map(({ card }) => card)).toEqual(['club_2', 'club_3'])
  expect(board.handStrength.show).toBe(false)
})
