import { valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import { text } from '#shared/text'
import type { PresetBet, ShowList, TimerFields } from '#poker/services/protocol/hand'
import { noActions, noAdvance, type ActionModel, type AdvanceModel, type RaiseModel } from '../board/actionModels'
import type { PlayerModel, TimerModel } from '../board/playerModel'
import { isFilled, seatOf, type BoardModel } from '../boardModel'
import { ownSeat, waitsForBigBlind } from '../players'
import type { TableRoutes } from '../routes'
import { isOwn } from '../self'
import { clearBlindMarks, endTurn, resetTheTable } from './clearing'

const SAT_OUT = 3

/** Whose turn it is, and the clean table after a hand. */
export const turnRoutes: TableRoutes = {
  TimeRemainResponse(table, message) {
    const { timerInitiator, timeCounter, tableIndex, userId } = message
    // In between the client counts by itself.
    if (!num(timerInitiator) && num(timeCounter) > 0) return false
    if (!timerResponseUpdate(table.boardModel, message)) return false
    table.updateCurrentRunningTimer(
      { timeCounter: num(timeCounter), tableIndex: num(tableIndex) },
      { userId, tableIndex },
    )
  },

  StateChangeResponse({ boardModel: board }, { userId, status }) {
    if (!isFilled(board)) return false
    board.stateChange = { status }
    if (status === SAT_OUT && isOwn(userId)) {
      board.sitoutJoinButton = true
      board.sitoutStatus = true
    }
    const player = board.players.find((seat) => seat.userId === num(userId, -1))
    if (!player) return
    player.status = status
    // Whoever comes back may still wait for it.
    if (waitsForBigBlind(board, { status })) player.seatModel.isWaitingBB = true
  },

  ResetResponse: resetTheTable,
  NextRoundResponse: resetTheTable,
  RoundStopResponse: resetTheTable,
}

/** Gives the turn to a player and the own player what he may do now or ahead; false when nobody has that seat. */
export function timerResponseUpdate(board: BoardModel, message: TimerFields) {
  const onTurn = seatOf(board, num(message.tableIndex, -1))
  if (!onTurn) return false
  const isSelfTurn = num(message.userId) === num(message.loggedInUserId)

  onTurn.chipModel.chipAction = ChipAction.NONE
  if (isSelfTurn) {
    board.turn = ownTurnOf(board, onTurn, message)
    board.userActions = { actionModel: buttonsOf(onTurn, message), advanceModel: noAdvance() }
  } else {
    board.userActions.actionModel.show = false
    board.userActions.advanceModel = boxesOf(message)
  }
  board.handStrength = handStrengthOf(board, message)
  board.raiseModel = raiseBarOf(board, message, isSelfTurn)
  board.isSelfTurnTimer = isSelfTurn

  clearBlindMarks(onTurn)
  board.players.forEach(endTurn)
  onTurn.timerModel = timerOf(message)
  return true
}

/** While the buttons stand nobody has acted: it is the same turn, in its time bank too. */
function ownTurnOf({ turn, userActions, boardInfo }: BoardModel, { timerModel }: PlayerModel, message: TimerFields) {
  if (!userActions.actionModel.show) {
    const { turnRound, showList } = message
    // In one betting round he is asked again only after a bet, his own or another's.
    const name = [boardInfo.playGroupId, num(turnRound), num(showList?.roundBetAmount), !!showList?.check].join()
    return { name, isAnswered: false }
  }
  const bankBegins = message.extraTime && !timerModel.extraTime
  // A server that starts the turn again has not taken the answer.
  if (!bankBegins && num(message.timeCounter) > 0) turn.isAnswered = false
  return turn
}

const rangeOf = (showList: Partial<ShowList> | null | undefined) => ({
  min: num(showList?.scrollMinVal),
  max: num(showList?.scrollMaxVal),
})

function buttonsOf({ tempBetBalance }: PlayerModel, message: TimerFields): ActionModel {
  const { showList, playing, playerInGame, callAmount } = message
  const offered: Partial<ShowList> = showList ?? {}
  const { min, max } = rangeOf(offered)
  return {
    ...noActions(),
    show: tempBetBalance > 0 && isOwn(message.userId) && playing === true && playerInGame === true,
    call: !!offered.call,
    fold: !!offered.fold,
    check: !!offered.check,
    raise: !!offered.raised,
    callAmount: num(callAmount),
    raiseAmount: min >= max ? min : 0,
  }
}

function boxesOf({ advancedCheckbox: offered, advancedSelection }: TimerFields): AdvanceModel {
  if (!offered) return noAdvance()
  return {
    show: true,
    fold: !!offered.fold,
    checkOrFold: !!offered.checkOrFold,
    check: !!offered.check,
    call: !!offered.call,
    callAny: !!offered.callAny,
    foldToAny: !!offered.foldToAny,
    callAmount: num(offered.callAmount),
    advancedSelection: num(advancedSelection),
  }
}

function handStrengthOf(board: BoardModel, { handStrength, loggedInUserId }: TimerFields): BoardModel['handStrength'] {
  const isKnown = typeof handStrength === 'string' && isOwn(loggedInUserId) && ownSeat(board)
  if (!isKnown) return { show: false, handStrength: '' }
  return { show: StaticKey.THEME_ENGINE_OBJECT.showHandStrength === 1, handStrength }
}

function raiseBarOf(board: BoardModel, message: TimerFields, isSelfTurn: boolean): RaiseModel {
  const { showList, customBet, playing, playerInGame, turnRound } = message
  const { min, max } = rangeOf(showList)
  const { smallBlind, bigBlind } = board.buyInInfo
  return {
    scrollMinValue: min,
    scrollMaxValue: max,
    roundBetAmount: num(showList?.roundBetAmount),
    showRaiseBar: isSelfTurn && playing && playerInGame && min < max,
    // The ante counts as bet before the flop only.
    ante: turnRound ? 0 : board.raiseModel.ante,
    customBet: {
      bets: valuesOf(customBet?.bets).map(presetOf),
      step: customBet && customBet.step !== 0 ? bigBlind : smallBlind,
    },
  }
}

const presetOf = ({ bet_key, bet_value, disable }: PresetBet): PresetBet => ({
  bet_key: text(bet_key),
  bet_value: num(bet_value),
  disable,
})

function timerOf(message: TimerFields): TimerModel {
  const timeCounter = num(message.timeCounter)
  const totalTimerValue = num(message.totalTimerValue)
  return {
    timeCounter,
    totalTimerValue,
    timeCounterStarted: Date.now() - (totalTimerValue - timeCounter) * 1000,
    extraTime: !!message.extraTime,
    disconnectTimer: message.disconnectExtraTime,
    rebuyTimer: false,
    // While the time bank runs, the clock says what is left of it.
    reminingExtraTime: message.extraTime ? timeCounter : num(message.availableExtraTime),
  }
}
