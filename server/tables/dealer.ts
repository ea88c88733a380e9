import {
  act,
  nextRound,
  nextToAct,
  optionsOf,
  playersIn,
  wholeChips,
  type Action,
  type HandPlayer,
} from '../engine/betting'
import { payOut } from '../engine/showdown'
import { betweenHands } from './betweenHands'
import { botAction, scriptedAction } from './bots'
import type { CashTable } from './CashTable'
import { askAnew, choose, chosenAction } from './choices'
import { dealHand, ready } from './dealing'
import {
  actionMessage,
  dealMessage,
  flipMessage,
  roundMessage,
  secondsLeft,
  timerMessage,
  winnerMessage,
} from './handMessages'
import { keepHand } from './history'
import { PAUSE } from './options'
import { boardOf, handOf, secondBoardOf, takeStacks, type LoggedAction, type Play, type Turn } from './Play'
import type { Player } from './Player'
import { missTurn, playAgain, standUp } from './seating'

const isOpen = ({ tournament, viewers }: CashTable) => (tournament ? tournament.mayDeal() : viewers.size > 0)

/** Deals as soon as two players are ready and somebody looks on. */
export function wake(table: CashTable) {
  if (table.play || table.nextDeal || !isOpen(table) || ready(table).length < 2) return
  table.nextDeal = table.paced(PAUSE.RESET_TO_DEAL, () => {
    table.nextDeal = null
    if (isOpen(table) && ready(table).length >= 2) openPlay(table)
  })
}

function openPlay(table: CashTable) {
  const play = dealHand(table)
  table.tellEach((account) => dealMessage({ table, play }, account))
  goOn(table, play, PAUSE.DEAL_TO_TURN)
}

function goOn(table: CashTable, play: Play, pause: number) {
  play.next = table.paced(pause, () => {
    play.next = null
    step(table, play)
  })
}

/** Whatever comes next: somebody's turn, the next street or the end. */
function step(table: CashTable, play: Play) {
  const { hand } = play
  if (playersIn(hand).length < 2) return settle(table, play)
  const player = nextToAct(hand)
  if (player) return ask(table, play, player.seat)
  if (hand.round === 3) return settle(table, play)

  const isBettingOver = playersIn(hand).filter(({ stack }) => stack > 0).length < 2
  if (isBettingOver && !play.isFlipped) {
    play.isFlipped = true
    if (table.options.runItTwice) play.sharedCards = boardOf(play).length
    table.push(flipMessage(play))
    return goOn(table, play, PAUSE.ROUND)
  }
  nextRound(hand)
  play.lastActions.clear()
  // A choice made ahead counts for its own round.
  for (const player of play.dealt.values()) askAnew(player)
  table.push(roundMessage(play))
  const isSecondBoardOut = hand.round === 3 && play.sharedCards !== null
  goOn(table, play, isSecondBoardOut ? PAUSE.SECOND_BOARD_TO_WINNER : PAUSE.ROUND)
}

function ask(table: CashTable, play: Play, seat: number) {
  const player = play.dealt.get(seat)!
  const place = handOf(play, player)!
  const turn: Turn = {
    player: place,
    startedAt: Date.now(),
    seconds: table.turnSeconds,
    isExtraTime: false,
    chosen: null,
    stop: () => {},
  }
  play.turn = turn
  const isAway = player.isSitOut || player.hasLeft
  const chosen = isAway ? passing(play, place) : chosenAction(play.hand, place, player)
  askAnew(player)
  if (chosen) {
    if (!isAway) turn.chosen = chosen
    turn.stop = table.paced(PAUSE.CHOSEN_AHEAD, () => void takeAction(table, player, turn.chosen ?? chosen))
    return
  }
  announce(table, play, turn)
  if (player.bot) {
    const thinking = PAUSE.BOT_SHORTEST + table.mood(PAUSE.BOT_LONGEST - PAUSE.BOT_SHORTEST)
    turn.stop = table.paced(thinking, () => void takeAction(table, player, botsChoice(table, play, player)))
    return
  }
  turn.stop = table.after(turn.seconds * 1000, () => timeOut(table, play, player))
}

/** He has changed his mind just as his turn came: what he says now counts, and without a choice he is asked. */
export function chooseAgain(table: CashTable, player: Player, key: unknown, amount: unknown) {
  const { play } = table
  if (!play?.turn?.chosen) return
  const { turn } = play
  choose(player, key, amount)
  turn.chosen = chosenAction(play.hand, turn.player, player)
  askAnew(player)
  if (turn.chosen) return
  turn.stop()
  ask(table, play, player.seat)
}

const announce = (table: CashTable, play: Play, turn: Turn) =>
  table.tellEach((account) => timerMessage({ table, play }, turn, account))

function botsChoice(table: CashTable, play: Play, player: Player): Action {
  const place = handOf(play, player)!
  const script = play.script[player.seat]
  if (script) return scriptedAction(play.hand, place, script.shift())
  return botAction(play.hand, place, boardOf(play), player.bot!, table.mood)
}

const passing = ({ hand }: Play, place: HandPlayer): Action => ({
  kind: optionsOf(hand, place).callAmount === 0 ? 'check' : 'fold',
})

/** The time is up: the time bank opens once, then the hand is checked or folded for him. */
function timeOut(table: CashTable, play: Play, player: Player) {
  const { turn } = play
  if (!turn) return
  if (!turn.isExtraTime && player.timeBank > 0 && player.isConnected) {
    Object.assign(turn, { isExtraTime: true, seconds: player.timeBank, startedAt: Date.now() })
    turn.stop = table.after(turn.seconds * 1000, () => timeOut(table, play, player))
    return announce(table, play, turn)
  }
  carryOut(table, play, player, passing(play, turn.player))
  if (!player.standsUpNext) missTurn(table, player)
}

/** Does what a player has decided; gives false when it is not his turn or not allowed. */
export function takeAction(table: CashTable, player: Player, action: Action): boolean {
  const { play } = table
  if (!play?.turn || handOf(play, player) !== play.turn.player) return false
  if (!carryOut(table, play, player, action)) return false
  playAgain(table, player)
  return true
}

function carryOut(table: CashTable, play: Play, player: Player, action: Action): boolean {
  const { hand, turn } = play
  const place = turn!.player
  const before = place.total
  const performed = act(hand, place, action)
  if (!performed) return false

  turn!.stop()
  play.turn = null
  if (turn!.isExtraTime) player.timeBank = secondsLeft(turn!)
  takeStacks(play)
  play.lastActions.set(place.seat, performed)
  const raised = action.kind === 'raise'
  play.log.push({
    round: hand.round,
    seat: place.seat,
    userId: player.account.userId,
    action: performed === 'Bet' ? 'RAISE' : (performed.toUpperCase() as LoggedAction['action']),
    isRaise: raised,
    amount: place.total - before,
  })
  table.push(actionMessage({ table, play }, place.seat, performed, raised))
  const isRoundOver = nextToAct(hand) === undefined
  if (isRoundOver && playersIn(hand).length > 1) goOn(table, play, PAUSE.LAST_BET_TO_ROUND)
  else step(table, play)
  // Only his hand has kept him on his seat.
  if (place.folded && player.standsUpNext) standUp(table, player)
  return true
}

/** "RaiseRequest" names the chips added now. More than allowed is the most allowed; a raise nobody can answer is a call. */
export function raiseBy(table: CashTable, player: Player, cents: number): boolean {
  const { play } = table
  const place = handOf(play, player)
  if (!play || !place || cents <= 0) return false
  const { callAmount, canRaise, maxRaiseTo } = optionsOf(play.hand, place)
  if (callAmount > 0 && (cents === callAmount || (!canRaise && cents > callAmount))) {
    return takeAction(table, player, { kind: 'call' })
  }
  const to = wholeChips(place.bet + cents, play.hand.stakes)
  return takeAction(table, player, { kind: 'raise', to: Math.min(maxRaiseTo, to) })
}

/** Repeats the running turn to one player, whose last word was not allowed. */
export function remind(table: CashTable, { account }: Player) {
  const { play } = table
  if (play?.turn) table.tell(account.userId, timerMessage({ table, play }, play.turn, account))
}

/** Nobody waits for a player who goes away in his turn: he checks where that is free, and folds where he would have to pay. */
export function passTurn(table: CashTable, player: Player) {
  const { play } = table
  const place = handOf(play, player)
  if (place && place === play?.turn?.player) carryOut(table, play, player, passing(play, place))
}

/** The running hand no longer counts: everybody has back what he has put into it. */
export function callOff(table: CashTable) {
  const { play } = table
  if (!play) return
  play.turn?.stop()
  play.next?.()
  for (const player of table.players) player.stack += handOf(play, player)?.total ?? 0
  table.play = null
  table.push({ action: 'ResetResponse' })
}

/** Pays the pots, shows the hands and, after a look at them, clears the table. */
function settle(table: CashTable, play: Play) {
  const { hand } = play
  const second = secondBoardOf(play)
  const isContested = playersIn(hand).length > 1
  const result = payOut(hand, isContested && second ? [boardOf(play), second] : [boardOf(play)])
  if (!isContested) play.sharedCards = null
  takeStacks(play)
  const winners = new Set(result.shares.map(({ seat }) => seat))
  const mucks = (seat: number) => !play.isFlipped && play.dealt.get(seat)!.account.preferences.autoMuck === 1
  const showing = isContested ? playersIn(hand).filter(({ seat }) => winners.has(seat) || !mucks(seat)) : []
  const shown = new Set(showing.map(({ seat }) => seat))
  table.tellEach(({ userId }) => winnerMessage({ table, play }, result, shown, userId))
  keepHand(table, play, result, shown)
  play.isSettled = true
  table.tournament?.handSettled(play, result)
  play.next = table.paced(isContested ? PAUSE.WINNER_TO_RESET : PAUSE.FOLDED_TO_RESET, () => {
    table.play = null
    table.push({ action: 'ResetResponse' })
    if (table.tournament) table.tournament.betweenHands()
    else betweenHands(table)
    wake(table)
  })
}
