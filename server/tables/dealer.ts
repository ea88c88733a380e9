import {
  performAction,
  startNextRound,
  findNextToAct,
  getBettingOptions,
  getRemainingPlayers,
  canAnyoneRaise,
  roundDownToChips,
  type BettingAction,
  type HandPlayer,
} from '../engine/betting'
import { payOutPots } from '../engine/showdown'
import { prepareNextHand } from './prepareNextHand'
import { decideBotAction, parseScriptedAction } from './bots'
import type { CashTable } from './CashTable'
import { resetForNewDecision, setPreAction, resolvePreAction } from './actionOptions'
import { dealHand, getPlayersReadyToDeal } from './dealing'
import {
  createActionMessage,
  createDealMessage,
  createFlipMessage,
  createRoundMessage,
  secondsLeft,
  createTimerMessage,
  createWinnerMessage,
} from './handMessages'
import { recordHand } from './history'
import { PAUSE } from './options'
import {
  getBoard,
  findHandPlayer,
  getSecondBoard,
  copyStacksToSeats,
  type LoggedAction,
  type Play,
  type Turn,
} from './Play'
import type { Player } from './Player'
import { countMissedTurn, resetMissedTurns, standUp } from './seating'

const canDealNow = ({ tournament, viewers }: CashTable) => (tournament ? tournament.canDeal() : viewers.size > 0)

/** Schedules the next deal if at least two players are ready. Cash tables only deal while a player has them open. */
export function scheduleDeal(table: CashTable) {
  if (table.play || table.cancelNextDeal || !canDealNow(table) || getPlayersReadyToDeal(table).length < 2) return
  table.cancelNextDeal = table.runAfterPause(PAUSE.RESET_TO_DEAL, () => {
    table.cancelNextDeal = null
    if (canDealNow(table) && getPlayersReadyToDeal(table).length >= 2) dealNextHand(table)
  })
}

function dealNextHand(table: CashTable) {
  const play = dealHand(table)
  table.sendToEach((account) => createDealMessage({ table, play }, account))
  continueAfterPause(table, play, PAUSE.DEAL_TO_TURN)
}

function continueAfterPause(table: CashTable, play: Play, pause: number) {
  play.cancelNextStep = table.runAfterPause(pause, () => {
    play.cancelNextStep = null
    continueHand(table, play)
  })
}

/** Continues the hand with the next turn, the next street or the payout. */
function continueHand(table: CashTable, play: Play) {
  const { hand } = play
  if (getRemainingPlayers(hand).length < 2) return settleHand(table, play)
  const player = findNextToAct(hand)
  if (player) return startTurn(table, play, player.seat)
  if (hand.round === 3) return settleHand(table, play)

  if (!canAnyoneRaise(hand) && !play.isFlipped) {
    play.isFlipped = true
    if (table.options.runItTwice) play.sharedCards = getBoard(play).length
    table.broadcast(createFlipMessage(play))
    return continueAfterPause(table, play, PAUSE.ROUND)
  }
  startNextRound(hand)
  play.lastActions.clear()
  // Discard the pre-actions, because they only apply to the betting round in which they were chosen.
  for (const player of play.dealtPlayers.values()) resetForNewDecision(table, player)
  table.broadcast(createRoundMessage(play))
  const isSecondBoardOut = hand.round === 3 && play.sharedCards !== null
  continueAfterPause(table, play, isSecondBoardOut ? PAUSE.SECOND_BOARD_TO_WINNER : PAUSE.ROUND)
}

function startTurn(table: CashTable, play: Play, seat: number) {
  const player = play.dealtPlayers.get(seat)!
  const handPlayer = findHandPlayer(play, player)!
  const turn: Turn = {
    player: handPlayer,
    startedAt: performance.now(),
    seconds: table.turnSeconds,
    isExtraTime: false,
    preAction: null,
    cancelTimer: () => {},
  }
  play.turn = turn
  const isAway = player.isSitOut || player.hasLeft
  const automaticAction = isAway ? getCheckOrFold(play, handPlayer) : resolvePreAction(play.hand, handPlayer, player)
  resetForNewDecision(table, player)
  if (automaticAction) {
    if (!isAway) turn.preAction = automaticAction
    turn.cancelTimer = table.runAfterPause(
      PAUSE.PRE_ACTION,
      () => void performPlayerAction(table, player, turn.preAction ?? automaticAction),
    )
    return
  }
  broadcastTurn(table, play, turn)
  if (player.bot) {
    const thinkingMs = PAUSE.BOT_SHORTEST + table.botRandom(PAUSE.BOT_LONGEST - PAUSE.BOT_SHORTEST)
    turn.cancelTimer = table.runAfterPause(
      thinkingMs,
      () => void performPlayerAction(table, player, chooseBotAction(table, play, player)),
    )
    return
  }
  turn.cancelTimer = table.runAfter(turn.seconds * 1000, () => handleTurnTimeout(table, play, player))
}

/**
 * Changes a pre-action after the turn has begun, but before the action is performed. If the player removes it, their
 * turn begins normally.
 */
export function changePreActionDuringTurn(table: CashTable, player: Player, key: unknown, callAmount: unknown) {
  const { play } = table
  if (!play?.turn?.preAction) return
  const { turn } = play
  setPreAction(player, key, callAmount)
  turn.preAction = resolvePreAction(play.hand, turn.player, player)
  resetForNewDecision(table, player)
  if (turn.preAction) return
  turn.cancelTimer()
  startTurn(table, play, player.seat)
}

const broadcastTurn = (table: CashTable, play: Play, turn: Turn) =>
  table.sendToEach((account) => createTimerMessage({ table, play }, turn, account))

function chooseBotAction(table: CashTable, play: Play, player: Player): BettingAction {
  const handPlayer = findHandPlayer(play, player)!
  const script = play.script[player.seat]
  if (script) return parseScriptedAction(play.hand, handPlayer, script.shift())
  return decideBotAction(play.hand, handPlayer, getBoard(play), player.bot!, table.botRandom)
}

const getCheckOrFold = ({ hand }: Play, handPlayer: HandPlayer): BettingAction => ({
  kind: getBettingOptions(hand, handPlayer).callAmount === 0 ? 'check' : 'fold',
})

/**
 * Called when the player's time is up. Starts their time bank, once per turn, if they are connected and have time left
 * in it. Otherwise checks or folds for them, and counts the missed turn.
 */
function handleTurnTimeout(table: CashTable, play: Play, player: Player) {
  const { turn } = play
  if (!turn) return
  if (!turn.isExtraTime && player.timeBank > 0 && player.isConnected) {
    Object.assign(turn, { isExtraTime: true, seconds: player.timeBank, startedAt: performance.now() })
    turn.cancelTimer = table.runAfter(turn.seconds * 1000, () => handleTurnTimeout(table, play, player))
    return broadcastTurn(table, play, turn)
  }
  player.timedOutAt = table.pingPlayer(player)
  applyAction(table, play, player, getCheckOrFold(play, turn.player))
  if (!player.standsUpNext) countMissedTurn(table, player)
}

/** Performs a player's action. Returns false if it isn't their turn or the action isn't allowed. */
export function performPlayerAction(table: CashTable, player: Player, action: BettingAction): boolean {
  const { play } = table
  if (!play?.turn || findHandPlayer(play, player) !== play.turn.player) return false
  if (!applyAction(table, play, player, action)) return false
  resetMissedTurns(table, player)
  return true
}

function applyAction(table: CashTable, play: Play, player: Player, action: BettingAction): boolean {
  const { hand, turn } = play
  const handPlayer = turn!.player
  const totalBefore = handPlayer.total
  const actionName = performAction(hand, handPlayer, action)
  if (!actionName) return false

  turn!.cancelTimer()
  play.turn = null
  if (turn!.isExtraTime) player.timeBank = secondsLeft(turn!)
  copyStacksToSeats(play)
  play.lastActions.set(handPlayer.seat, actionName)
  const isRaise = action.kind === 'raise'
  play.log.push({
    round: hand.round,
    seat: handPlayer.seat,
    userId: player.account.userId,
    action: actionName === 'Bet' ? 'RAISE' : (actionName.toUpperCase() as LoggedAction['action']),
    isRaise,
    amount: handPlayer.total - totalBefore,
  })
  table.broadcast(createActionMessage({ table, play }, handPlayer.seat, actionName, isRaise))
  const isRoundOver = findNextToAct(hand) === undefined
  if (isRoundOver && getRemainingPlayers(hand).length > 1) continueAfterPause(table, play, PAUSE.LAST_BET_TO_ROUND)
  else continueHand(table, play)
  // The player wanted to leave the seat and only stayed for this hand.
  if (handPlayer.folded && player.standsUpNext) standUp(table, player)
  return true
}

/**
 * Bets or raises by `cents`, capped at the maximum. Calls instead if `cents` is exactly the amount to call, or if it is
 * more and the player isn't allowed to raise.
 */
export function raiseBy(table: CashTable, player: Player, cents: number): boolean {
  const { play } = table
  const handPlayer = findHandPlayer(play, player)
  if (!play || !handPlayer || cents <= 0) return false
  const { callAmount, canRaise, maxRaiseTo } = getBettingOptions(play.hand, handPlayer)
  if (callAmount > 0 && (cents === callAmount || (!canRaise && cents > callAmount))) {
    return performPlayerAction(table, player, { kind: 'call' })
  }
  const to = roundDownToChips(handPlayer.bet + cents, play.hand.stakes)
  return performPlayerAction(table, player, { kind: 'raise', to: Math.min(maxRaiseTo, to) })
}

/** Sends the current turn to one player again, for example after a refused action. */
export function resendTurn(table: CashTable, { account }: Player) {
  const { play } = table
  if (play?.turn) table.sendTo(account.userId, createTimerMessage({ table, play }, play.turn, account))
}

/** If it's the turn of a player who leaves, checks or folds for them, so that the others don't have to wait. */
export function checkOrFoldForLeavingPlayer(table: CashTable, player: Player) {
  const { play } = table
  const handPlayer = findHandPlayer(play, player)
  if (handPlayer && handPlayer === play?.turn?.player)
    applyAction(table, play, player, getCheckOrFold(play, handPlayer))
}

/** Cancels the running hand, and returns the bets to the players if the pots haven't been paid. */
export function cancelHand(table: CashTable) {
  const { play } = table
  if (!play) return
  play.turn?.cancelTimer()
  play.cancelNextStep?.()
  for (const player of table.players) player.stack += findHandPlayer(play, player)?.total ?? 0
  table.play = null
  table.broadcast({ action: 'ResetResponse' })
}

/** Pays the pots, shows the hands and, after a pause, clears the table. */
function settleHand(table: CashTable, play: Play) {
  const { hand } = play
  const secondBoard = getSecondBoard(play)
  const isContested = getRemainingPlayers(hand).length > 1
  // Only a contested hand has a second board, because no player can fold after the cards have been turned face up.
  const result = payOutPots(hand, secondBoard ? [getBoard(play), secondBoard] : [getBoard(play)])
  copyStacksToSeats(play)
  const winners = new Set(result.shares.map(({ seat }) => seat))
  const hidesCards = (seat: number) =>
    !play.isFlipped && play.dealtPlayers.get(seat)!.account.preferences.autoMuck === 1
  const playersWhoShow = isContested
    ? getRemainingPlayers(hand).filter(({ seat }) => winners.has(seat) || !hidesCards(seat))
    : []
  const shownSeats = new Set(playersWhoShow.map(({ seat }) => seat))
  table.sendToEach(({ userId }) => createWinnerMessage({ table, play }, result, shownSeats, userId))
  recordHand(table, play, result, shownSeats)
  play.isSettled = true
  table.tournament?.onHandSettled(play, result)
  play.cancelNextStep = table.runAfterPause(isContested ? PAUSE.WINNER_TO_RESET : PAUSE.FOLDED_TO_RESET, () => {
    table.play = null
    table.broadcast({ action: 'ResetResponse' })
    if (table.tournament) table.tournament.onTableCleared()
    else prepareNextHand(table)
    scheduleDeal(table)
  })
}
