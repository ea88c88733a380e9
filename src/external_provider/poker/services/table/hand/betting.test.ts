import { ChipAction, ChipState, DealerRoundType } from '#poker/core/TableEnums'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import { boardWith, OWN, tableWith } from '../testing/scene'
import { bettingRoutes } from './betting'

function midHand() {
  const scene = tableWith(boardWith({ 0: OWN, 3: { userId: 5 } }))
  scene.board.players[3]!.chipModel.chipValue = 2
  scene.board.userActions.actionModel.show = true
  const act = (message: Partial<UserButtonActionResponse>) =>
    scene.take(bettingRoutes, { action: 'UserButtonActionResponse', userId: 5, tableIndex: 3, ...message })
  return { ...scene, act, player: scene.board.players[3]! }
}

test.each([
  ['Call', 6, ChipState.CALL, ChipAction.CALL],
  ['Check', 2, ChipState.CHECK, ChipAction.CHECK],
  ['Raise', 6, ChipState.RAISE, ChipAction.RAISE],
  ['Bet', 6, ChipState.RAISE, ChipAction.BET],
  ['AllIn', 6, ChipState.ALLIN, ChipAction.ALLIN],
  ['Fold', 2, ChipState.FOLD, ChipAction.FOLD],
] as const)('%s leaves %d in front', (actionPerformed, chipValue, chipState, chipAction) => {
  const { board, player, act } = midHand()
  const before = player.chipModel
  act({ actionPerformed, betAmount: '6', tempBetBalance: 94, potAmount: 9 })
  expect(player.chipModel).toMatchObject({ chipValue, chipState, chipAction })
  expect(player.chipModel).not.toBe(before)
  expect(player.seatModel.isFolded).toBe(actionPerformed === 'Fold')
  expect([player.tempBetBalance, board.potData.chipValue]).toEqual([94, 9])
})

test('his own action takes his buttons and boxes away, and a fold the name of his hand', () => {
  const { board, act } = midHand()
  const { actionModel, advanceModel } = board.userActions
  board.userActions = {
    actionModel,
    advanceModel: { ...advanceModel, show: true, callAny: true, advancedSelection: 6 },
  }
  board.handStrength = { show: true, handStrength: 'Pair' }
  act({ userId: '42', tableIndex: 0, actionPerformed: 'Call', betAmount: 2 })
  expect([board.userActions.actionModel.show, board.handStrength.show]).toEqual([false, true])
  expect(board.userActions.advanceModel).toMatchObject({ show: false, advancedSelection: 0 })
  act({ userId: '42', tableIndex: 0, actionPerformed: 'Fold' })
  expect(board.handStrength.show).toBe(false)
})

test('a raise for everything leaves no stack, whatever the message says; amounts left out change nothing', () => {
  const { board, player, act } = midHand()
  board.potData.chipValue = 12
  act({ actionPerformed: 'Check' })
  expect([player.tempBetBalance, board.potData.chipValue]).toEqual([100, 12])
  act({ actionPerformed: 'AllIn', actionName: 'raisedaction', betAmount: 102, tempBetBalance: 3 })
  expect(player.tempBetBalance).toBe(0)
})

test.each([{ tableIndex: 9, actionPerformed: 'Call' }, { actionPerformed: 'constructor' }])(
  'nobody acts with %p',
  (message) => {
    const { board, act } = midHand()
    const before = structuredClone(board)
    expect(act(message as never)).toBe(false)
    expect(board).toEqual(before)
  },
)

const round = { action: 'RoundResponse', dealerRoundName: 'FLOP', runItTwice: false, potAmount: 220 } as const

test('at the end of a round every bet goes to the pots, in their order', () => {
  const { board, player, take } = midHand()
  player.chipModel.chipAction = ChipAction.FOLD
  board.players[0]!.chipModel.chipAction = ChipAction.CALL
  const pots = { potBetOrder: { 1: '40', 0: 120 }, potBetOrderRit: { 0: 60 } }
  take(bettingRoutes, { ...round, ...pots, dealerCards: 'club_2,club_3,club_4' })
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

test('whoever checks on the next street has nothing in front', () => {
  const { player, act, take } = midHand()
  take(bettingRoutes, round)
  act({ actionPerformed: 'Check' })
  expect(player.chipModel.chipValue).toBe(0)
})

test('hands are turned up once, and the own hand is no longer named: more cards come without a turn', () => {
  const { board, player, take } = midHand()
  board.handStrength = { show: true, handStrength: 'High card' }
  const flip = (playersCards: string) =>
    take(bettingRoutes, { action: 'FlipCardResponse', flipPlayerCards: { 0: { userId: '5', playersCards } } })
  flip('club_2,club_3')
  expect(flip('heart_2,heart_3')).toBe(false)
  expect(player.playerCardModel.cards.map(({ card }) => card)).toEqual(['club_2', 'club_3'])
  expect(board.handStrength.show).toBe(false)
})
