import { getNonNullValues } from '#poker/core/maps'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { ChipAction, ChipState, DealerRoundType } from '#poker/core/TableEnums'
import type { ButtonAction, RoundResponse, UserButtonActionResponse } from '#poker/services/protocol/hand'
import { parseFlag } from '#shared/text'
import { generateUpdatedBoardCards } from '../boardCards'
import { createActionModel, createAdvanceModel } from '../board/actionModels'
import { createChipModel, isBetCollected } from '../board/chipModel'
import type { PlayerModel } from '../board/playerModel'
import { hasSnapshot, findSeatByNumber, findSeatOfPlayer, type BoardModel } from '../boardModel'
import { generatePlayerCards } from '../players'
import type { TableRoutes } from '../routes'
import { isOwnUserId } from '../ownUser'
import { clearBlindMarks, clearTurnTimer } from './clearing'

/** How each action changes the chips in front of a seat. Fold and check don't change the amount. */
const CHIPS_AFTER_ACTION: Record<ButtonAction, { chipState: ChipState; chipAction: ChipAction; addsChips?: true }> = {
  Call: { chipState: ChipState.CALL, chipAction: ChipAction.CALL, addsChips: true },
  Check: { chipState: ChipState.CHECK, chipAction: ChipAction.CHECK },
  Raise: { chipState: ChipState.RAISE, chipAction: ChipAction.RAISE, addsChips: true },
  Bet: { chipState: ChipState.RAISE, chipAction: ChipAction.BET, addsChips: true },
  AllIn: { chipState: ChipState.ALLIN, chipAction: ChipAction.ALLIN, addsChips: true },
  Fold: { chipState: ChipState.FOLD, chipAction: ChipAction.FOLD },
}

/** Handles players' actions, new streets and the cards revealed after an all-in. */
export const bettingRoutes = {
  UserButtonActionResponse({ boardModel: board, coreGameHandler }, message) {
    const { actionPerformed, potAmount } = message
    const player = findSeatByNumber(board, message.tableIndex)
    if (!player || (actionPerformed && !Object.hasOwn(CHIPS_AFTER_ACTION, actionPerformed))) return false
    // Only stop the countdown if it belongs to this player. A player who leaves the table may fold during another
    // player's turn.
    if (player.timerModel.totalTimerValue > 0) coreGameHandler.stopTimer()
    if (!actionPerformed) return
    applyBettingAction(board, player, actionPerformed, message)
    board.potData = createChipModel(toNumber(potAmount, board.potData.chipValue))
  },

  /** Moves the bets into the pots and deals the next street. */
  RoundResponse({ boardModel: board, coreGameHandler }, message) {
    if (!hasSnapshot(board)) return false
    coreGameHandler.stopTimer()
    const { runItTwice } = message
    const dealerRound = parseDealerRound(message.dealerRoundName)
    const createPot = (amount: NumberLike, isRit: boolean) =>
      Object.assign(createChipModel(toNumber(amount)), { chipState: ChipState.ROUND, dealerRound, isRit })

    for (const player of board.players) {
      const { chipModel } = player
      chipModel.chipState = ChipState.ROUND
      if (chipModel.chipAction !== ChipAction.FOLD) chipModel.chipAction = ChipAction.NONE
      chipModel.dealerRound = dealerRound
      chipModel.isRit = runItTwice
      clearBlindMarks(player)
      clearTurnTimer(player)
    }
    for (const { tableIndex, isFolded } of getNonNullValues(message.details)) {
      const player = findSeatByNumber(board, tableIndex)
      if (player) player.seatModel.isFolded = parseFlag(isFolded)
    }
    const sidePots = [...getNonNullValues(message.potBetOrder), ...getNonNullValues(message.potBetOrderRit)]
    board.potData = createPot(message.potAmount, runItTwice)
    board.splitPotData = sidePots.map((amount) => createPot(amount, false))
    board.boardCardsInfo.boardCards = generateUpdatedBoardCards(runItTwice, message)
    board.boardCardsInfo.runItTwice = runItTwice
    board.isSelfTurnTimer = false
    board.userActions = { actionModel: createActionModel(), advanceModel: createAdvanceModel() }
  },

  /** Reveals the players' cards when no more betting is possible. Repeated messages in the same hand are ignored. */
  FlipCardResponse({ boardModel: board }, { flipPlayerCards }) {
    if (!hasSnapshot(board) || board.isAllInRespReceived) return false
    for (const { userId, playersCards } of getNonNullValues(flipPlayerCards)) {
      const player = findSeatOfPlayer(board, userId)
      if (player) player.playerCardModel = generatePlayerCards(playersCards, PlayerCardState.INIT)
    }
    // Hide the hand strength, because it is only updated on a turn, and there are no more turns in this hand.
    board.handStrength = { show: false, handStrength: '' }
    board.isAllInRespReceived = true
  },
} satisfies TableRoutes

function applyBettingAction(
  board: BoardModel,
  player: PlayerModel,
  action: ButtonAction,
  message: UserButtonActionResponse,
) {
  const { addsChips, ...chips } = CHIPS_AFTER_ACTION[action]
  const { chipModel } = player
  const isSelf = isOwnUserId(message.userId)
  const chipsInFront = isBetCollected(chipModel) ? 0 : chipModel.chipValue
  // Create a new object, because views compare objects to detect a new bet.
  player.chipModel = { ...chipModel, ...chips, chipValue: addsChips ? toNumber(message.betAmount) : chipsInFront }
  if (action === 'Fold') player.seatModel.isFolded = true
  if (isSelf) hideOwnActionControls(board, action)
  clearBlindMarks(player)
  clearTurnTimer(player)
  player.timerModel.reminingExtraTime = isSelf ? toNumber(message.availableExtraTime) : 0

  const isAllIn = action === 'AllIn' && message.actionName === 'raisedaction'
  player.tempBetBalance = isAllIn ? 0 : toNumber(message.tempBetBalance, player.tempBetBalance)
}

function hideOwnActionControls(board: BoardModel, performedAction: ButtonAction) {
  board.userActions.actionModel.show = false
  // Hide the checkboxes too, because a choice made now would apply to the next street.
  board.userActions.advanceModel = createAdvanceModel()
  if (performedAction === 'Fold') board.handStrength = { show: false, handStrength: '' }
}

function parseDealerRound(round: RoundResponse['dealerRoundName']) {
  if (round === 'FLOP') return DealerRoundType.FLOP
  return round === 'TURN' ? DealerRoundType.TURN : DealerRoundType.RIVER
}
