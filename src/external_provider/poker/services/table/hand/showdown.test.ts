import { ChipState, DealerRoundType } from '#poker/core/TableEnums'
import type { WinnerResponse } from '#poker/services/protocol/hand'
import { PAUSE } from '#server/tables/options'
import { createChipModel } from '../board/chipModel'
import { generatePlayerCards } from '../players'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { showdownRoutes } from './showdown'
import { WinningDurations } from './winnerTimes'

const FIRST_BOARD = 'club_2,club_3,club_4,club_5,club_6'
const SECOND_BOARD = 'club_2,club_3,club_4,heart_5,heart_6'

/** Handles a winner message. The signed-in player is at seat 4, first in `players`, and plays against seats 1 and 2. */
function playShowdown(message: Partial<WinnerResponse>) {
  const board = createTestBoard({ 4: OWN_PLAYER, 1: { userId: 5 }, 2: { userId: 6 } })
  board.players = [...board.players.slice(4), ...board.players.slice(0, 4)]
  board.players[0]!.playerCardModel = generatePlayerCards('spade_14,spade_13')
  board.players[0]!.showCardInfo = { userId: OWN_PLAYER.userId, enabledCardIndexes: [2] }
  board.splitPotData = [createChipModel(120)]
  board.boardInfo.playGroupId = 812
  board.handStrength = { show: true, handStrength: 'Flush' }
  const scene = createTestTable(board)
  const otherDetails = {
    0: { userId: '42', playersCards: 'back_card,back_card', tempBetBalance: '160' },
    // Simulate a server that sends the stack from before the payout.
    1: { userId: 5, playersCards: 'heart_2,heart_3', tempBetBalance: 0 },
  }
  const receive = () =>
    scene.handleMessage(showdownRoutes, {
      action: 'WinnerResponse',
      winType: 'Flush',
      runItTwice: false,
      potAmount: 160,
      dealerCards: FIRST_BOARD,
      userWinCards: 'spade_14|heart_2',
      otherDetails,
      handWinResults: '',
      ...message,
    })
  receive()
  const [ownPlayer, , , player5, player6] = board.players
  return { ...scene, receive, ownPlayer: ownPlayer!, player5: player5!, player6: player6! }
}

test('the main pot and the side pot go to their winners', () => {
  const { board, ownPlayer, player5, receive } = playShowdown({
    handWinResults: '120,0,4,42,160,Flush,0|40,1,1,5,40,Two pair,0',
    gameProfit: { 4: 60, 1: -20 },
  })
  // Repeat the message, which must not add the results twice.
  receive()
  expect(board.splitPotData).toMatchObject([
    { chipValue: 120, winningIndex: 0, delay: 250, chipState: ChipState.WINNING, dealerRound: DealerRoundType.RIVER },
    { chipValue: 40, winningIndex: 3, delay: 250 },
  ])
  expect(ownPlayer.winning).toMatchObject([{ seatIndex: 0, show: true, winningAmount: 160 }])
  expect(player5.winningHandStrenth).toMatchObject([{ handStrength: 'Two pair', show: true }])
  expect([ownPlayer, player5].map(({ netWinningModel }) => netWinningModel)).toMatchObject([
    [{ show: true, amount: 60 }],
    [{ show: false, amount: -20 }],
  ])
  expect([ownPlayer.tempBetBalance, player5.tempBetBalance, board.boardInfo.playGroupId]).toEqual([160, 40, 0])
  expect(board.handStrength.show).toBe(false)
})

test("at the showdown, the player's own cards stay the same and the other players' cards are revealed", () => {
  const { ownPlayer, player5, player6 } = playShowdown({ showCardDetails: { 6: 'heart_9,heart_8~1,0' } })
  const cards = [ownPlayer, player5, player6].map(({ playerCardModel }) =>
    playerCardModel.cards.map(({ card }) => card).join(),
  )
  expect(cards).toEqual(['spade_14,spade_13', 'heart_2,heart_3', 'heart_9,heart_8'])
  expect(ownPlayer.playerCardModel.winCards).toEqual(['spade_14', 'heart_2'])
  expect(player6.showCardInfo).toEqual({ userId: 6, enabledCardIndexes: ['1', '0'] })
})

test("the player's choice of cards to show is kept after the showdown", () => {
  const { ownPlayer } = playShowdown({ showCardDetails: { 42: 'spade_14,spade_13~0,1' } })
  expect(ownPlayer.showCardInfo.enabledCardIndexes).toEqual([2])
})

test('if a hand is run twice, the second board pays out after the first', () => {
  const { board, ownPlayer, player5 } = playShowdown({
    runItTwice: true,
    dealerCardsRit: SECOND_BOARD,
    showCardSize: 2,
    handWinResults: '80,0,4,42,160,Flush,0|80,0,1,5,40,Straight,1',
    gameProfit: { 4: 0 },
    gameProfitRit: { 1: 5 },
  })
  expect(board.splitPotData.map(({ delay, isRit }) => [delay, isRit])).toEqual([
    [250, false],
    [3000, true],
  ])
  expect(ownPlayer.playerCardModel.cards[0]).toMatchObject({ delayDisplay: 0, resetDisplay: 3000 })
  expect(player5.playerCardModel.cards[0]).toMatchObject({ delayDisplay: 3200, resetDisplay: 7000 })
  expect(player5.netWinningModel).toEqual([{ show: true, amount: 5, isRit: true, runItTwice: true }])
  expect(board.boardCardsInfo.boardCards).toHaveLength(10)
})

test('a pot share for an unknown seat is not credited to the signed-in player', () => {
  const { board, ownPlayer } = playShowdown({ handWinResults: '120,0,9,77,160,Flush,0' })
  expect(ownPlayer.winning).toEqual([])
  expect(board.splitPotData).toMatchObject([{ chipValue: 120, winningIndex: -1 }])
})

test("a repeated winner message doesn't change the stack of a player who has taken the winner's seat", () => {
  const { player5: seat, receive } = playShowdown({ handWinResults: '40,0,1,5,70,Two pair,0' })
  Object.assign(seat, { userId: 8, tempBetBalance: 40 })
  receive()
  expect(seat.tempBetBalance).toBe(40)
})

test("a bounty is shown only at its winner's seat", () => {
  const { ownPlayer, player5 } = playShowdown({ bountyWinnersDetails: { 5: '25' } })
  expect([ownPlayer.bountyAmount, player5.bountyAmount]).toEqual([0, 25])
})

test('the server clears the table only after all winners have been shown', () => {
  const { normalShowDelay, normalResetDelay, ritShowDelay, ritRITResetDelay } = WinningDurations
  expect(PAUSE.WINNER_TO_RESET).toBeGreaterThan(
    Math.max(normalShowDelay + normalResetDelay, ritShowDelay + ritRITResetDelay),
  )
})
