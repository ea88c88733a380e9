import { getNonNullEntries, getNonNullValues } from '#poker/core/maps'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { ChipAction, ChipState, DealerRoundType, WinningRoundType } from '#poker/core/TableEnums'
import { toText } from '#shared/text'
import type { WinnerResponse } from '#poker/services/protocol/hand'
import { generateUpdatedBoardCards } from '../boardCards'
import { createChipModel } from '../board/chipModel'
import { hasSnapshot, findSeatByNumber, findSeatOfPlayer, type BoardModel } from '../boardModel'
import { parseCards, generatePlayerCards, findOwnSeat } from '../players'
import type { TableRoutes } from '../routes'
import { isOwnUserId } from '../ownUser'
import { clearBlindMarks, clearTurnTimer, hideActionControls } from './clearing'
import { HoleCardTimes, PotTimes } from './winnerTimes'

export const showdownRoutes = {
  WinnerResponse({ boardModel: board, coreGameHandler }, message) {
    if (!hasSnapshot(board)) return false
    coreGameHandler.stopTimer()
    const { runItTwice } = message
    const dealerRound = board.splitPotData.length ? DealerRoundType.RIVER : DealerRoundType.FLOP

    for (const player of board.players) {
      const { chipModel } = player
      chipModel.chipState = ChipState.WINNING
      if (chipModel.chipAction !== ChipAction.FOLD) chipModel.chipAction = ChipAction.NONE
      chipModel.isRit = runItTwice
      clearBlindMarks(player)
      clearTurnTimer(player)
      // Clear the results first, so that a repeated message doesn't add them twice.
      player.winning = []
      player.winningHandStrenth = []
      player.netWinningModel = []
    }
    revealHandsAndUpdateStacks(board, message)
    board.boardCardsInfo = {
      boardCards: generateUpdatedBoardCards(runItTwice, message),
      runItTwice,
      isWin: message.winType !== null,
    }
    board.potData = { ...createChipModel(toNumber(message.potAmount)), chipState: ChipState.WINNING, dealerRound }
    board.splitPotData = parsePotShares(message).map((share) => payPotShare(board, share, runItTwice, dealerRound))
    addNetResults(board, message)
    // If the player has won, hide the hand strength, because the winner's banner already shows their hand.
    if (findOwnSeat(board)?.winningHandStrenth.length) board.handStrength = { show: false, handStrength: '' }
    if (message.bountyWinnersDetails) storeBountyAmounts(board, message.bountyWinnersDetails)

    hideActionControls(board)
    // 0 means that the hand is over, so messages about the next hand are accepted.
    board.boardInfo.playGroupId = 0
    board.isSelfTurnTimer = false
  },
} satisfies TableRoutes

function revealHandsAndUpdateStacks(board: BoardModel, message: WinnerResponse) {
  const winCards = parseCards(message.userWinCards)
  const winCardsRit = parseCards(message.userWinCardsRit)
  const cardStatus = PlayerCardState.WINNER

  for (const { userId, playersCards, tempBetBalance } of getNonNullValues(message.otherDetails)) {
    const player = findSeatOfPlayer(board, userId)
    if (!player) continue
    // Keep the signed-in player's cards, because the message may contain card backs instead.
    player.playerCardModel = isOwnUserId(userId)
      ? { ...player.playerCardModel, winCards, winCardsRit, cardStatus }
      : generatePlayerCards(playersCards, cardStatus, winCards, winCardsRit)
    player.tempBetBalance = toNumber(tempBetBalance, player.tempBetBalance)
  }
  for (const [userId, shown] of getNonNullEntries(message.showCardDetails)) {
    const player = findSeatOfPlayer(board, userId)
    if (!player) continue
    const [cards = '', flags = ''] = toText(shown).split('~')
    player.playerCardModel = generatePlayerCards(cards, cardStatus, winCards, winCardsRit)
    // Don't overwrite which cards the signed-in player has chosen to show. This choice has a different format and may
    // still change.
    if (!isOwnUserId(userId)) player.showCardInfo = { userId: player.userId, enabledCardIndexes: flags.split(',') }
  }
}

type PotShare = { amount: number; tableIndex: number; userId: number; stack: number; handName: string; isRit: boolean }

/** Returns one share for each winner of each pot. */
function parsePotShares({ handWinResults }: WinnerResponse): PotShare[] {
  if (typeof handWinResults !== 'string' || !handWinResults) return []
  return handWinResults.split('|').map((item) => {
    const [amount, , tableIndex, userId, stack, handName = '', board] = item.split(',')
    return {
      amount: toNumber(amount),
      tableIndex: toNumber(tableIndex, -1),
      userId: toNumber(userId),
      stack: toNumber(stack),
      handName,
      isRit: board === '1',
    }
  })
}

/** Adds a share to its winner's results. Returns the chips that move to the winner's seat. */
function payPotShare(board: BoardModel, share: PotShare, runItTwice: boolean, dealerRound: DealerRoundType) {
  const { amount, isRit, handName, userId } = share
  const winner = findSeatByNumber(board, share.tableIndex)
  const winningIndex = winner ? board.players.indexOf(winner) : -1
  const isSecondBoard = runItTwice && isRit
  if (winner) {
    // Use the higher value, because some servers send the stack from before the payout. Check the user id, because the
    // seat may have a new player by the time a message is repeated.
    if (winner.userId === userId) winner.tempBetBalance = Math.max(winner.tempBetBalance, share.stack)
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
    ...createChipModel(amount),
    chipState: ChipState.WINNING,
    dealerRound,
    winningIndex,
    delay: isSecondBoard ? PotTimes.secondBoardAt : PotTimes.firstBoardAt,
    isRit,
  }
}

/** Adds each player's total profit or loss in the hand, separately for each board. */
function addNetResults(board: BoardModel, { gameProfit, gameProfitRit, runItTwice }: WinnerResponse) {
  const addResults = (profits: WinnerResponse['gameProfit'], isRit: boolean) => {
    for (const [tableIndex, profit] of getNonNullEntries(profits)) {
      const amount = toNumber(profit)
      const result = { show: amount > 0, amount, isRit, runItTwice: !!gameProfitRit && runItTwice }
      findSeatByNumber(board, tableIndex)?.netWinningModel.push(result)
    }
  }
  addResults(gameProfit, false)
  if (gameProfitRit) addResults(gameProfitRit, true)
}

function storeBountyAmounts(board: BoardModel, bounties: Record<string, NumberLike>) {
  for (const player of board.players)
    player.bountyAmount = Object.hasOwn(bounties, player.userId) ? toNumber(bounties[player.userId]) : 0
}
