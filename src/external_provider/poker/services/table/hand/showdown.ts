import { entriesOf, valuesOf } from '#poker/core/maps'
import { num, type Num } from '#poker/core/num'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { ChipAction, ChipState, DealerRoundType, WinningRoundType } from '#poker/core/TableEnums'
import { text } from '#shared/text'
import type { WinnerResponse } from '#poker/services/protocol/hand'
import { generateUpdatedBoardCards } from '../boardCards'
import { freshChips } from '../board/chipModel'
import { isFilled, seatOf, type BoardModel } from '../boardModel'
import { cardsOf, generatePlayerCards, ownSeat } from '../players'
import type { TableRoutes } from '../routes'
import { isOwn } from '../self'
import { clearBlindMarks, endTurn, hideActions } from './clearing'
import { HoleCardTimes, PotTimes } from './winnerTimes'

export const showdownRoutes: TableRoutes = {
  WinnerResponse({ boardModel: board, coreGameHandler }, message) {
    if (!isFilled(board)) return false
    coreGameHandler.stopTimer()
    const { runItTwice } = message
    const dealerRound = board.splitPotData.length ? DealerRoundType.RIVER : DealerRoundType.FLOP

    for (const player of board.players) {
      const { chipModel } = player
      chipModel.chipState = ChipState.WINNING
      if (chipModel.chipAction !== ChipAction.FOLD) chipModel.chipAction = ChipAction.NONE
      chipModel.isRit = runItTwice
      clearBlindMarks(player)
      endTurn(player)
      // A message that comes twice pays once.
      player.winning = []
      player.winningHandStrenth = []
      player.netWinningModel = []
    }
    turnUpHands(board, message)
    board.boardCardsInfo = {
      boardCards: generateUpdatedBoardCards(runItTwice, message),
      runItTwice,
      isWin: message.winType !== null,
    }
    board.potData = { ...freshChips(num(message.potAmount)), chipState: ChipState.WINNING, dealerRound }
    board.splitPotData = sharesOf(message).map((share) => payOut(board, share, runItTwice, dealerRound))
    addNetResults(board, message)
    // The winner's banner says it.
    if (ownSeat(board)?.winningHandStrenth.length) board.handStrength = { show: false, handStrength: '' }
    if (message.bountyWinnersDetails) payBounties(board, message.bountyWinnersDetails)

    hideActions(board)
    // The hand is over: from here on every message counts.
    board.boardInfo.playGroupId = 0
    board.isSelfTurnTimer = false
  },
}

const playerWith = (board: BoardModel, userId: Num) => board.players.find((player) => player.userId === num(userId, -1))

function turnUpHands(board: BoardModel, message: WinnerResponse) {
  const winCards = cardsOf(message.userWinCards)
  const winCardsRit = cardsOf(message.userWinCardsRit)
  const cardStatus = PlayerCardState.WINNER

  for (const { userId, playersCards, tempBetBalance } of valuesOf(message.otherDetails)) {
    const player = playerWith(board, userId)
    if (!player) continue
    // The own hand is known already; the message may hide it.
    player.playerCardModel = isOwn(userId)
      ? { ...player.playerCardModel, winCards, winCardsRit, cardStatus }
      : generatePlayerCards(playersCards, cardStatus, winCards, winCardsRit)
    player.tempBetBalance = num(tempBetBalance, player.tempBetBalance)
  }
  for (const [userId, shown] of entriesOf(message.showCardDetails)) {
    const player = playerWith(board, userId)
    if (!player) continue
    const [cards = '', marks = ''] = text(shown).split('~')
    player.playerCardModel = generatePlayerCards(cards, cardStatus, winCards, winCardsRit)
    // The own choice is kept as positions and may still change.
    if (!isOwn(userId)) player.showCardInfo = { userId: player.userId, enabledCardIndexes: marks.split(',') }
  }
}

type Share = { amount: number; tableIndex: number; userId: number; stack: number; handName: string; isRit: boolean }

/** One share for each pot and winner. */
function sharesOf({ handWinResults }: WinnerResponse): Share[] {
  if (typeof handWinResults !== 'string' || !handWinResults) return []
  return handWinResults.split('|').map((item) => {
    const [amount, , tableIndex, userId, stack, handName = '', board] = item.split(',')
    return {
      amount: num(amount),
      tableIndex: num(tableIndex, -1),
      userId: num(userId),
      stack: num(stack),
      handName,
      isRit: board === '1',
    }
  })
}

/** Credits a share to its winner and answers with the chips that move to him. */
function payOut(board: BoardModel, share: Share, runItTwice: boolean, dealerRound: DealerRoundType) {
  const { amount, isRit, handName, userId } = share
  const winner = seatOf(board, share.tableIndex)
  const winningIndex = winner ? board.players.indexOf(winner) : -1
  const isSecondBoard = runItTwice && isRit
  if (winner) {
    // Some servers tell the stacks as they were before the pots were paid.
    winner.tempBetBalance = Math.max(winner.tempBetBalance, share.stack)
    winner.winning.push({
      seatIndex: winningIndex,
      show: amount > 0,
      isRit,
      runItTwice,
      winningAmount: share.stack,
      roundType: WinningRoundType.WINNER,
      winningUserId: userId,
    })
    winner.winningHandStrenth.push({ show: handName !== '', handStrength: handName, isRit, runItTwice })
    for (const card of winner.playerCardModel.cards) {
      card.delayDisplay = isSecondBoard ? HoleCardTimes.secondBoardAt : 0
      card.resetDisplay = runItTwice && !isRit ? HoleCardTimes.firstBoardFor : HoleCardTimes.shownFor
    }
  }
  return {
    ...freshChips(amount),
    chipState: ChipState.WINNING,
    dealerRound,
    winningIndex,
    delay: isSecondBoard ? PotTimes.secondBoardAt : PotTimes.firstBoardAt,
    isRit,
  }
}

/** What each player has won or lost in the whole hand, board by board. */
function addNetResults(board: BoardModel, { gameProfit, gameProfitRit, runItTwice }: WinnerResponse) {
  const add = (profits: WinnerResponse['gameProfit'], isRit: boolean) => {
    for (const [tableIndex, profit] of entriesOf(profits)) {
      const amount = num(profit)
      const result = { show: amount > 0, amount, isRit, runItTwice: !!gameProfitRit && runItTwice }
      seatOf(board, num(tableIndex, -1))?.netWinningModel.push(result)
    }
  }
  add(gameProfit, false)
  if (gameProfitRit) add(gameProfitRit, true)
}

function payBounties(board: BoardModel, bounties: Record<string, Num>) {
  for (const player of board.players)
    player.bountyAmount = Object.hasOwn(bounties, player.userId) ? num(bounties[player.userId]) : 0
}
