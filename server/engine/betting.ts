import type { Card } from './cards'

/** Every amount of the engine is in whole cents. */
export type Stakes = {
  smallBlind: number
  bigBlind: number
  potLimit: boolean
  /** Everybody pays it before the blinds. */
  ante?: number
  /** The smallest chip: every bet and every share is made of whole ones. A cent, unless told otherwise. */
  chip?: number
}

export const wholeChips = (amount: number, { chip = 1 }: Stakes) => Math.floor(amount / chip) * chip

export type HandPlayer = {
  seat: number
  stack: number
  /** Chips in front, put in during this betting round. */
  bet: number
  /** Everything put in during this hand. */
  total: number
  cards: readonly Card[]
  folded: boolean
  /** The highest bet when he last acted in this round; none before he has. */
  answered: number | null
}

export type Hand = {
  stakes: Stakes
  /** In the order of the cards: left of the button first, the button last. */
  players: HandPlayer[]
  smallBlindSeat: number
  bigBlindSeat: number
  /** 0 before the flop, then flop, turn and river. */
  round: number
  highestBet: number
  /** What the next raise has to add at least. */
  raiseStep: number
  /** Place in `players` of whoever acted last; the turn goes on from there. */
  lastToAct: number
}

/** What the player whose turn it is can do. Raises are named by the bet they lead to. */
export type Options = { callAmount: number; canRaise: boolean; minRaiseTo: number; maxRaiseTo: number }
export type Action = { kind: 'fold' } | { kind: 'check' } | { kind: 'call' } | { kind: 'raise'; to: number }
export type ActionName = 'Fold' | 'Check' | 'Call' | 'Bet' | 'Raise' | 'AllIn'

export const playersIn = (hand: Hand) => hand.players.filter((player) => !player.folded)
export const playerAt = (hand: Hand, seat: number) => hand.players.find((player) => player.seat === seat)!
export const potOf = (hand: Hand) => hand.players.reduce((sum, player) => sum + player.total, 0)

function putIn(player: HandPlayer, chips: number) {
  const paid = Math.min(chips, player.stack)
  player.stack -= paid
  player.bet += paid
  player.total += paid
}

/** An ante belongs to the pot at once; it is no part of the bet in front. */
function payAnte(player: HandPlayer, ante: number) {
  const paid = Math.min(ante, player.stack)
  player.stack -= paid
  player.total += paid
}

/** The place after the big blind. */
export const STRADDLER = 2

/**
 * Opens a hand: antes and blinds are in, nobody has acted yet. `seats` begin left of the button and end with it. Whoever
 * `posts` puts in a big blind out of turn.
 */
export function openHand(
  seats: readonly { seat: number; stack: number; cards: readonly Card[]; posts?: boolean }[],
  stakes: Stakes,
  hasStraddle = false,
): Hand {
  const players = seats.map(({ seat, stack, cards }) => ({
    seat,
    stack,
    cards,
    bet: 0,
    total: 0,
    folded: false,
    answered: null,
  }))
  for (const player of players) payAnte(player, stakes.ante ?? 0)
  // With two players the button posts the small blind.
  const small = players.length === 2 ? 1 : 0
  const big = players.length === 2 ? 0 : 1
  putIn(players[small]!, stakes.smallBlind)
  putIn(players[big]!, stakes.bigBlind)
  for (const [place, { posts }] of seats.entries()) if (posts) putIn(players[place]!, stakes.bigBlind)
  const straddler = hasStraddle ? players[STRADDLER] : undefined
  if (straddler) putIn(straddler, stakes.bigBlind * 2)
  const opening = straddler ? straddler.bet : stakes.bigBlind
  return {
    stakes,
    players,
    smallBlindSeat: players[small]!.seat,
    bigBlindSeat: players[big]!.seat,
    round: 0,
    highestBet: opening,
    raiseStep: opening,
    lastToAct: straddler ? STRADDLER : big,
  }
}

/** The largest bet that somebody else still in could match. */
const matchable = (hand: Hand, player: HandPlayer) =>
  Math.max(0, ...playersIn(hand).map((other) => (other === player ? 0 : other.bet + other.stack)))

const owed = (hand: Hand, player: HandPlayer) =>
  Math.min(player.stack, Math.max(0, Math.min(hand.highestBet, matchable(hand, player)) - player.bet))

export function hasToAct(hand: Hand, player: HandPlayer) {
  if (player.folded || player.stack === 0) return false
  if (owed(hand, player) > 0) return true
  return player.answered !== hand.highestBet && playersIn(hand).some((other) => other !== player && other.stack > 0)
}

/** Whose turn it is; none when the betting round is over. */
export function nextToAct(hand: Hand): HandPlayer | undefined {
  if (playersIn(hand).length < 2) return undefined
  const { players, lastToAct } = hand
  const inTurn = [...players.slice(lastToAct + 1), ...players.slice(0, lastToAct + 1)]
  return inTurn.find((player) => hasToAct(hand, player))
}

/** All-ins for less than a whole raise do not let those raise again who have acted, unless they add up to one. */
const mayRaise = ({ highestBet, raiseStep }: Hand, { answered }: HandPlayer) =>
  answered === null || highestBet - answered >= raiseStep

export function optionsOf(hand: Hand, player: HandPlayer): Options {
  const callAmount = owed(hand, player)
  const potLimit = hand.highestBet + potOf(hand) + Math.max(0, hand.highestBet - player.bet)
  const maxRaiseTo = Math.min(
    player.bet + player.stack,
    matchable(hand, player),
    hand.stakes.potLimit ? potLimit : Infinity,
  )
  const canRaise = mayRaise(hand, player) && maxRaiseTo > hand.highestBet
  const minRaiseTo = Math.min(hand.highestBet + hand.raiseStep, maxRaiseTo)
  return { callAmount, canRaise, minRaiseTo, maxRaiseTo }
}

/** Carries an action out and gives the name it is announced by; one that is not allowed gives none and changes nothing. */
export function act(hand: Hand, player: HandPlayer, action: Action): ActionName | undefined {
  const { callAmount, canRaise, minRaiseTo, maxRaiseTo } = optionsOf(hand, player)
  const { highestBet } = hand
  if (action.kind === 'check' && callAmount > 0) return undefined
  if (action.kind === 'call' && callAmount === 0) return undefined
  if (action.kind === 'raise' && !(canRaise && action.to >= minRaiseTo && action.to <= maxRaiseTo)) return undefined

  if (action.kind === 'fold') player.folded = true
  if (action.kind === 'call') putIn(player, callAmount)
  if (action.kind === 'raise') raiseTo(hand, player, action.to)
  player.answered = hand.highestBet
  hand.lastToAct = hand.players.indexOf(player)

  if (action.kind === 'fold') return 'Fold'
  if (action.kind === 'check') return 'Check'
  if (player.stack === 0) return 'AllIn'
  if (action.kind === 'call') return 'Call'
  return highestBet === 0 ? 'Bet' : 'Raise'
}

function raiseTo(hand: Hand, player: HandPlayer, to: number) {
  hand.raiseStep = Math.max(hand.raiseStep, to - hand.highestBet)
  putIn(player, to - player.bet)
  hand.highestBet = to
}

/** Sweeps the bets and opens the next round, left of the button. */
export function nextRound(hand: Hand) {
  hand.round += 1
  hand.highestBet = 0
  hand.raiseStep = hand.stakes.bigBlind
  hand.lastToAct = hand.players.length - 1
  for (const player of hand.players) Object.assign(player, { bet: 0, answered: null })
}
