import { getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import { toText } from '#shared/text'
import type { PresetBet, ShowList, TimerFields } from '#poker/services/protocol/hand'
import { getRoundTripMs } from '#poker/services/transport/roundTrip'
import {
  createActionModel,
  createAdvanceModel,
  type ActionModel,
  type AdvanceModel,
  type RaiseModel,
} from '../board/actionModels'
import type { PlayerModel, TimerModel } from '../board/playerModel'
import { hasSnapshot, findSeatByNumber, findSeatOfPlayer, type BoardModel } from '../boardModel'
import { findOwnSeat, isWaitingForBigBlind } from '../players'
import type { TableRoutes } from '../routes'
import { isOwnUserId } from '../ownUser'
import { clearBlindMarks, clearTurnTimer, resetTheTable } from './clearing'

const SITTING_OUT_STATUS = 3

/** Handles turns, changes of a player's status, and the reset after a hand. */
export const turnRoutes = {
  TimeRemainResponse(table, message) {
    const { timerInitiator, timeCounter, tableIndex, userId } = message
    // The client counts down on its own, so ignore the messages between the start and the end of a turn.
    if (!toNumber(timerInitiator) && toNumber(timeCounter) > 0) return false
    if (!timerResponseUpdate(table.boardModel, message)) return false
    table.updateCurrentRunningTimer(
      { timeCounter: toNumber(timeCounter), tableIndex: toNumber(tableIndex) },
      { userId, tableIndex },
    )
  },

  StateChangeResponse({ boardModel: board }, { userId, status }) {
    if (!hasSnapshot(board)) return false
    board.stateChange = { status }
    if (status === SITTING_OUT_STATUS && isOwnUserId(userId)) {
      board.sitoutJoinButton = true
      board.sitoutStatus = true
    }
    const player = findSeatOfPlayer(board, userId)
    if (!player) return
    player.status = status
    // A player who has reconnected may still be waiting for the big blind, so mark the seat again.
    if (isWaitingForBigBlind(board, { status })) player.seatModel.isWaitingBB = true
  },

  ResetResponse: resetTheTable,
  NextRoundResponse: resetTheTable,
  RoundStopResponse: resetTheTable,
} satisfies TableRoutes

/**
 * Starts a player's turn and updates the signed-in player's buttons or checkboxes. Returns false if there is no such
 * seat.
 */
export function timerResponseUpdate(board: BoardModel, message: TimerFields) {
  const actingPlayer = findSeatByNumber(board, message.tableIndex)
  if (!actingPlayer) return false
  const isSelfTurn = toNumber(message.userId) === toNumber(message.loggedInUserId)

  actingPlayer.chipModel.chipAction = ChipAction.NONE
  if (isSelfTurn) {
    board.turn = updateOwnTurn(board, actingPlayer, message)
    board.userActions = { actionModel: parseActionButtons(actingPlayer, message), advanceModel: createAdvanceModel() }
  } else {
    board.userActions.actionModel.show = false
    board.userActions.advanceModel = parsePreActions(message)
  }
  board.handStrength = getHandStrength(board, message)
  board.raiseModel = createRaiseModel(board, message, isSelfTurn)
  board.isSelfTurnTimer = isSelfTurn

  clearBlindMarks(actingPlayer)
  board.players.forEach(clearTurnTimer)
  actingPlayer.timerModel = parseTimer(message, isSelfTurn)
  return true
}

/**
 * Continues the player's turn or starts a new one, and returns it. While the action buttons are shown, it is still the
 * same turn, even in the time bank.
 */
function updateOwnTurn(
  { turn, userActions, boardInfo }: BoardModel,
  { timerModel }: PlayerModel,
  message: TimerFields,
) {
  if (!userActions.actionModel.show) {
    const { turnRound, showList } = message
    // Together, these values identify the turn. A player only gets another turn in the same betting round after an
    // opponent has bet or raised.
    const key = [
      boardInfo.playGroupId,
      toNumber(turnRound),
      toNumber(showList?.roundBetAmount),
      !!showList?.check,
    ].join()
    return { key, hasActed: false }
  }
  const isTimeBankStarting = message.extraTime && !timerModel.extraTime
  // If the server starts the turn again, it hasn't accepted the player's action.
  if (!isTimeBankStarting && toNumber(message.timeCounter) > 0) turn.hasActed = false
  return turn
}

const parseRaiseRange = (showList: Partial<ShowList> | null | undefined) => ({
  min: toNumber(showList?.scrollMinVal),
  max: toNumber(showList?.scrollMaxVal),
})

function parseActionButtons({ tempBetBalance }: PlayerModel, message: TimerFields): ActionModel {
  const { showList, playing, playerInGame, callAmount } = message
  const offered: Partial<ShowList> = showList ?? {}
  const { min, max } = parseRaiseRange(offered)
  return {
    ...createActionModel(),
    show: tempBetBalance > 0 && isOwnUserId(message.userId) && playing === true && playerInGame === true,
    call: !!offered.call,
    fold: !!offered.fold,
    check: !!offered.check,
    raise: !!offered.raised,
    callAmount: toNumber(callAmount),
    raiseAmount: min >= max ? min : 0,
  }
}

function parsePreActions({ advancedCheckbox: offered, advancedSelection }: TimerFields): AdvanceModel {
  if (!offered) return createAdvanceModel()
  return {
    show: true,
    fold: !!offered.fold,
    checkOrFold: !!offered.checkOrFold,
    check: !!offered.check,
    call: !!offered.call,
    callAny: !!offered.callAny,
    foldToAny: !!offered.foldToAny,
    callAmount: toNumber(offered.callAmount),
    advancedSelection: toNumber(advancedSelection),
  }
}

function getHandStrength(board: BoardModel, { handStrength, loggedInUserId }: TimerFields): BoardModel['handStrength'] {
  const isAvailable = typeof handStrength === 'string' && isOwnUserId(loggedInUserId) && findOwnSeat(board)
  if (!isAvailable) return { show: false, handStrength: '' }
  return { show: StaticKey.THEME_ENGINE_OBJECT.showHandStrength === 1, handStrength }
}

function createRaiseModel(board: BoardModel, message: TimerFields, isSelfTurn: boolean): RaiseModel {
  const { showList, customBet, playing, playerInGame, turnRound } = message
  const { min, max } = parseRaiseRange(showList)
  const { smallBlind, bigBlind } = board.buyInInfo
  return {
    scrollMinValue: min,
    scrollMaxValue: max,
    roundBetAmount: toNumber(showList?.roundBetAmount),
    showRaiseBar: isSelfTurn && playing && playerInGame && min < max,
    // The ante counts as a bet only before the flop.
    ante: turnRound ? 0 : board.raiseModel.ante,
    customBet: {
      bets: getNonNullValues(customBet?.bets).map(toPresetBet),
      step: customBet && customBet.step !== 0 ? bigBlind : smallBlind,
    },
  }
}

const toPresetBet = ({ bet_key, bet_value, disable }: PresetBet): PresetBet => ({
  bet_key: toText(bet_key),
  bet_value: toNumber(bet_value),
  disable,
})

/**
 * Returns the seconds at the end of a turn in which the player's action would arrive too late. 0 for opponents, and if
 * the time bank follows, because the action still counts then.
 */
function getTravelSeconds({ extraTime, availableExtraTime, timeCounter }: TimerFields, isSelfTurn: boolean) {
  if (!isSelfTurn || (!extraTime && toNumber(availableExtraTime) > 0)) return 0
  // This message and the player's action take one round trip together. Add a tenth, because the delay varies.
  const seconds = (getRoundTripMs() / 1000) * 1.1
  // Show at least one second.
  return Math.max(0, Math.min(seconds, toNumber(timeCounter) - 1))
}

function parseTimer(message: TimerFields, isSelfTurn: boolean): TimerModel {
  const travelSeconds = getTravelSeconds(message, isSelfTurn)
  const secondsLeft = toNumber(message.timeCounter) - travelSeconds
  const timeCounter = Math.ceil(secondsLeft)
  const totalTimerValue = Math.ceil(toNumber(message.totalTimerValue) - travelSeconds)
  return {
    timeCounter,
    totalTimerValue,
    timeCounterStarted: Date.now() - (totalTimerValue - secondsLeft) * 1000,
    extraTime: !!message.extraTime,
    disconnectTimer: message.disconnectExtraTime,
    rebuyTimer: false,
    // While the time bank is in use, the countdown shows the time left in it.
    reminingExtraTime: message.extraTime ? timeCounter : toNumber(message.availableExtraTime),
  }
}
