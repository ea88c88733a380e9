import { valuesOf } from '#poker/core/maps'
import { num, type Num } from '#poker/core/num'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { ChipAction, ChipState, DealerRoundType } from '#poker/core/TableEnums'
import type { ButtonAction, RoundResponse, UserButtonActionResponse } from '#poker/services/protocol/hand'
import { isSet } from '#shared/text'
import { generateUpdatedBoardCards } from '../boardCards'
import { noActions, noAdvance } from '../board/actionModels'
import { freshChips, isCollected } from '../board/chipModel'
import type { PlayerModel } from '../board/playerModel'
import { isFilled, seatOf, type BoardModel } from '../boardModel'
import { generatePlayerCards } from '../players'
import type { TableRoutes } from '../routes'
import { isOwn } from '../self'
import { clearBlindMarks, endTurn } from './clearing'

/** What an action does to the chips. A fold or check leaves the amount in front as it is. */
const ACTIONS: Record<ButtonAction, { chipState: ChipState; chipAction: ChipAction; addsChips?: true }> = {
  Call: { chipState: ChipState.CALL, chipAction: ChipAction.CALL, addsChips: true },
  Check: { chipState: ChipState.CHECK, chipAction: ChipAction.CHECK },
  Raise: { chipState: ChipState.RAISE, chipAction: ChipAction.RAISE, addsChips: true },
  Bet: { chipState: ChipState.RAISE, chipAction: ChipAction.BET, addsChips: true },
  AllIn: { chipState: ChipState.ALLIN, chipAction: ChipAction.ALLIN, addsChips: true },
  Fold: { chipState: ChipState.FOLD, chipAction: ChipAction.FOLD },
}

/** From the first bet to the last card. */
export const bettingRoutes: TableRoutes = {
  UserButtonActionResponse({ boardModel: board, coreGameHandler }, message) {
    const { actionPerformed, potAmount } = message
    const player = seatOf(board, num(message.tableIndex, -1))
    if (!player || (actionPerformed && !Object.hasOwn(ACTIONS, actionPerformed))) return false
    // Whoever leaves may fold while another is asked.
    if (player.timerModel.totalTimerValue > 0) coreGameHandler.stopTimer()
    if (!actionPerformed) return
    act(board, player, actionPerformed, message)
    board.potData = freshChips(num(potAmount, board.potData.chipValue))
  },

  /** The bets go into the pots and the next street is dealt. */
  RoundResponse({ boardModel: board, coreGameHandler }, message) {
    if (!isFilled(board)) return false
    coreGameHandler.stopTimer()
    const { runItTwice } = message
    const dealerRound = streetOf(message.dealerRoundName)
    const pot = (amount: Num, isRit: boolean) =>
      Object.assign(freshChips(num(amount)), { chipState: ChipState.ROUND, dealerRound, isRit })

    for (const player of board.players) {
      const { chipModel } = player
      chipModel.chipState = ChipState.ROUND
      if (chipModel.chipAction !== ChipAction.FOLD) chipModel.chipAction = ChipAction.NONE
      chipModel.dealerRound = dealerRound
      chipModel.isRit = runItTwice
      clearBlindMarks(player)
      endTurn(player)
    }
    for (const { tableIndex, isFolded } of valuesOf(message.details)) {
      const player = seatOf(board, num(tableIndex, -1))
      if (player) player.seatModel.isFolded = isSet(isFolded)
    }
    const sidePots = [...valuesOf(message.potBetOrder), ...valuesOf(message.potBetOrderRit)]
    board.potData = pot(message.potAmount, runItTwice)
    board.splitPotData = sidePots.map((amount) => pot(amount, false))
    board.boardCardsInfo.boardCards = generateUpdatedBoardCards(runItTwice, message)
    board.boardCardsInfo.runItTwice = runItTwice
    board.isSelfTurnTimer = false
    board.userActions = { actionModel: noActions(), advanceModel: noAdvance() }
  },

  /** Nobody can bet any more; the hands are turned up once. */
  FlipCardResponse({ boardModel: board }, { flipPlayerCards }) {
    if (!isFilled(board) || board.isAllInRespReceived) return false
    for (const { userId, playersCards } of valuesOf(flipPlayerCards)) {
      const player = board.players.find((seat) => seat.userId === num(userId, -1))
      if (player) player.playerCardModel = generatePlayerCards(playersCards, PlayerCardState.INIT)
    }
    // The server names a hand with each turn, and none will come.
    board.handStrength = { show: false, handStrength: '' }
    board.isAllInRespReceived = true
  },
}

function act(board: BoardModel, player: PlayerModel, performed: ButtonAction, message: UserButtonActionResponse) {
  const { addsChips, ...chips } = ACTIONS[performed]
  const { chipModel } = player
  const isSelf = isOwn(message.userId)
  const inFront = isCollected(chipModel) ? 0 : chipModel.chipValue
  // Views know a new bet by its new record.
  player.chipModel = { ...chipModel, ...chips, chipValue: addsChips ? num(message.betAmount) : inFront }
  if (performed === 'Fold') player.seatModel.isFolded = true
  if (isSelf) endOwnTurn(board, performed)
  clearBlindMarks(player)
  endTurn(player)
  player.timerModel.reminingExtraTime = isSelf ? num(message.availableExtraTime) : 0

  const isAllIn = performed === 'AllIn' && message.actionName === 'raisedaction'
  player.tempBetBalance = isAllIn ? 0 : num(message.tempBetBalance, player.tempBetBalance)
}

function endOwnTurn(board: BoardModel, performed: ButtonAction) {
  board.userActions.actionModel.show = false
  // What he ticks now would count on the next street.
  board.userActions.advanceModel = noAdvance()
  if (performed === 'Fold') board.handStrength = { show: false, handStrength: '' }
}

function streetOf(round: RoundResponse['dealerRoundName']) {
  if (round === 'FLOP') return DealerRoundType.FLOP
  return round === 'TURN' ? DealerRoundType.TURN : DealerRoundType.RIVER
}
