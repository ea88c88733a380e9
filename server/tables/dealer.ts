import { readCards } from '../engine/cards'
import {
  act,
  nextRound,
  nextToAct,
  openHand,
  optionsOf,
  playersIn,
  STRADDLER,
  wholeChips,
  type Action,
  type HandPlayer,
} from '../engine/betting'
import { deal, type FixedCards } from '../engine/deck'
import { payOut } from '../engine/showdown'
import { botAction, scriptedAction } from './bots'
import type { CashTable } from './CashTable'
import { chosenAction } from './choices'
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
import { PAUSE, type FixedHand } from './options'
import { boardOf, handOf, secondBoardOf, type LoggedAction, type Play, type Turn } from './Play'
import type { Player } from './Player'
import { betweenHands, missTurn } from './seating'

const isOpen = ({ tournament, viewers }: CashTable) => (tournament ? tournament.mayDeal() : viewers.size > 0)

/** Deals as soon as two players are ready and somebody looks on. */
export function wake(table: CashTable) {
  if (table.play || table.nextDeal || !isOpen(table) || ready(table).length < 2) return
  table.nextDeal = table.paced(PAUSE.RESET_TO_DEAL, () => {
    table.nextDeal = null
    if (isOpen(table) && ready(table).length >= 2) openPlay(table)
  })
}

/** Whoever sits out of a tournament pays his blinds all the same. */
const ready = ({ players, tournament }: CashTable) =>
  players.filter(({ reservation, isSitOut, stack }) => !reservation && (!isSitOut || tournament) && stack > 0)

/** The players of the next hand, from the left of the button round to the button itself. */
function line(table: CashTable): Player[] {
  const inOrder = ready(table)
  const after = inOrder.filter(({ seat }) => seat > table.button)
  const [button, ...others] = [...after, ...inOrder.filter(({ seat }) => seat <= table.button)]
  const all = [...others, button!]
  // Somebody waiting for the big blind comes in when it reaches him, or when nobody else is there to play.
  const bigBlind = all.length === 2 ? 0 : 1
  const playing = all.filter((player, place) => !player.waitsForBigBlind || place === bigBlind)
  return playing.length >= 2 ? playing : all
}

function fixedCards({ holeCards = {}, board = '', secondBoard = '' }: FixedHand): FixedCards {
  const hands = Object.entries(holeCards).map(([seat, codes]) => [seat, readCards(codes)] as const)
  return { holeCards: Object.fromEntries(hands), board: readCards(board), secondBoard: readCards(secondBoard) }
}

function openPlay(table: CashTable) {
  const players = line(table)
  const laidOut = table.options.hands?.[table.handsPlayed] ?? {}
  const seats = players.map(({ seat }) => seat)
  const cards = deal(seats, table.variant.holeCards, table.chance, fixedCards(laidOut))
  const isStraddled = hasStraddle(table, players)
  const hand = openHand(
    players.map(({ seat, stack }, place) => ({ seat, stack, cards: cards.holeCards[place]! })),
    table.stakes,
    isStraddled,
  )
  table.handsPlayed += 1
  table.button = seats.at(-1)!
  const play: Play = {
    id: table.roomId * 1_000_000 + table.handsPlayed,
    button: table.button,
    hand,
    deal: cards,
    dealt: new Map(players.map((player) => [player.seat, player])),
    line: players.map((player) => ({ seat: player.seat, player, opening: player.stack })),
    lastActions: new Map(),
    log: [],
    script: Object.fromEntries(Object.entries(laidOut.actions ?? {}).map(([seat, actions]) => [seat, [...actions]])),
    turn: null,
    next: null,
    isFlipped: false,
    sharedCards: null,
    isSettled: false,
  }
  table.play = play
  for (const player of players) {
    player.waitsForBigBlind = false
    player.chosen = null
    player.shownCards = []
    player.timeBank = Math.min(table.timeBankSeconds, player.timeBank + 1)
  }
  logBlind(play, hand.smallBlindSeat, 'SB')
  logBlind(play, hand.bigBlindSeat, 'BB')
  if (isStraddled) logBlind(play, seats[STRADDLER]!, 'STRADDLE')
  takeStacks(play)
  table.tellEach((account) => dealMessage({ table, play }, account))
  goOn(table, play, PAUSE.DEAL_TO_TURN)
}

function hasStraddle({ options, stakes }: CashTable, players: readonly Player[]) {
  const player = players[STRADDLER]
  return options.straddle === true && !!player?.straddles && player.stack > stakes.bigBlind * 2
}

function logBlind(play: Play, seat: number, action: 'SB' | 'BB' | 'STRADDLE') {
  const { userId } = play.dealt.get(seat)!.account
  const amount = play.hand.players.find((player) => player.seat === seat)!.total
  play.log.push({ round: 0, seat, userId, action, isRaise: false, amount })
}

/** The stacks on the seats follow those of the hand. */
function takeStacks({ dealt, hand }: Play) {
  for (const { seat, stack } of hand.players) {
    const player = dealt.get(seat)
    if (player) player.stack = stack
  }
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
  for (const player of play.dealt.values()) player.chosen = null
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
    stop: () => {},
  }
  play.turn = turn
  const chosen = player.isSitOut ? passing(play, place) : chosenAction(play.hand, place, player)
  player.chosen = null
  if (chosen) {
    // Somebody who leaves meanwhile can change the price; then the player is asked after all.
    turn.stop = table.paced(PAUSE.CHOSEN_AHEAD, () => {
      if (!takeAction(table, player, chosen)) ask(table, play, seat)
    })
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
  missTurn(table, player)
}

/** Does what a player has decided; gives false when it is not his turn or not allowed. */
export function takeAction(table: CashTable, player: Player, action: Action): boolean {
  const { play } = table
  if (!play?.turn || handOf(play, player) !== play.turn.player) return false
  if (!carryOut(table, play, player, action)) return false
  player.turnsMissed = 0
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

/** Takes a player who leaves the table out of the running hand; his chips in the pot stay there. */
export function foldOut(table: CashTable, player: Player) {
  const { play } = table
  const place = handOf(play, player)
  if (!play || !place) return
  place.folded = true
  place.stack = 0
  play.dealt.delete(player.seat)
  const { turn, hand } = play
  if (playersIn(hand).length === 1) {
    // Whoever is left is paid at once: he may leave too.
    turn?.stop()
    play.next?.()
    Object.assign(play, { turn: null, next: null })
    return settle(table, play)
  }
  if (!turn) return
  if (nextToAct(hand) === turn.player) return announce(table, play, turn)
  turn.stop()
  play.turn = null
  step(table, play)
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
