import type { Card } from './cards'

/** Blinds and betting rules. All amounts in the engine are whole cents. */
export type Stakes = {
  smallBlind: number
  bigBlind: number
  potLimit: boolean
  /** Paid by every player before the blinds are posted. */
  ante?: number
  /** Value of the smallest chip. All bets and shares of a pot are multiples of it. Defaults to one cent. */
  chip?: number
}

export const roundDownToChips = (amount: number, { chip = 1 }: Stakes) => Math.floor(amount / chip) * chip

export type HandPlayer = {
  seat: number
  stack: number
  /** Chips put in during this betting round, without the ante. */
  bet: number
  /** Chips put in during the whole hand. */
  total: number
  cards: readonly Card[]
  folded: boolean
  /** The highest bet at the table when the player last acted in this round; null if they haven't acted yet. */
  answeredBet: number | null
}

export type Hand = {
  stakes: Stakes
  /** In dealing order, starting left of the button and ending with the button. */
  players: HandPlayer[]
  smallBlindSeat: number
  bigBlindSeat: number
  /** 0 before the flop, 1 flop, 2 turn, 3 river. */
  round: number
  highestBet: number
  /** Minimum amount by which a full raise exceeds the highest bet. An all-in can be smaller. */
  raiseStep: number
  /**
   * Index in `players` of the player who acted last. At the start of a round: the big blind, the straddler or the
   * button. The next player in the list who still has to act gets the turn.
   */
  lastActorIndex: number
}

/** What a player can do in their turn. `minRaiseTo` and `maxRaiseTo` are total bets, not the chips added. */
export type BettingOptions = { callAmount: number; canRaise: boolean; minRaiseTo: number; maxRaiseTo: number }
export type BettingAction = { kind: 'fold' } | { kind: 'check' } | { kind: 'call' } | { kind: 'raise'; to: number }
export type ActionName = 'Fold' | 'Check' | 'Call' | 'Bet' | 'Raise' | 'AllIn'

export const getRemainingPlayers = (hand: Hand) => hand.players.filter((player) => !player.folded)
/** Returns whether at least two remaining players still have chips. Otherwise, no more raises are possible. */
export const canAnyoneRaise = (hand: Hand) => getRemainingPlayers(hand).filter(({ stack }) => stack > 0).length >= 2
export const getPlayerAtSeat = (hand: Hand, seat: number) => hand.players.find((player) => player.seat === seat)!
export const getPotSize = (hand: Hand) => hand.players.reduce((sum, player) => sum + player.total, 0)

function payBet(player: HandPlayer, chips: number) {
  const paid = Math.min(chips, player.stack)
  player.stack -= paid
  player.bet += paid
  player.total += paid
}

/** Pays the ante into the pot. It doesn't count as part of the player's bet. */
function payAnte(player: HandPlayer, ante: number) {
  const paid = Math.min(ante, player.stack)
  player.stack -= paid
  player.total += paid
}

/** Index in `players` of the player after the big blind, who can straddle. */
export const STRADDLER_INDEX = 2

/**
 * Starts a hand: collects the antes, the blinds and the straddle. `seats` start left of the button and end with the
 * button. Players with `postsBigBlind` may have missed the blinds, so they post a big blind in any position.
 */
export function startHand(
  seats: readonly { seat: number; stack: number; cards: readonly Card[]; postsBigBlind?: boolean }[],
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
    answeredBet: null,
  }))
  for (const player of players) payAnte(player, stakes.ante ?? 0)
  // With two players the button posts the small blind.
  const smallIndex = players.length === 2 ? 1 : 0
  const bigIndex = players.length === 2 ? 0 : 1
  payBet(players[smallIndex]!, stakes.smallBlind)
  payBet(players[bigIndex]!, stakes.bigBlind)
  for (const [index, { postsBigBlind }] of seats.entries()) if (postsBigBlind) payBet(players[index]!, stakes.bigBlind)
  const straddler = hasStraddle ? players[STRADDLER_INDEX] : undefined
  if (straddler) payBet(straddler, stakes.bigBlind * 2)
  const openingBet = straddler ? straddler.bet : stakes.bigBlind
  return {
    stakes,
    players,
    smallBlindSeat: players[smallIndex]!.seat,
    bigBlindSeat: players[bigIndex]!.seat,
    round: 0,
    highestBet: openingBet,
    raiseStep: openingBet,
    lastActorIndex: straddler ? STRADDLER_INDEX : bigIndex,
  }
}

/** Returns the largest bet that at least one remaining opponent can match. */
const getMaxMatchableBet = (hand: Hand, player: HandPlayer) =>
  Math.max(0, ...getRemainingPlayers(hand).map((other) => (other === player ? 0 : other.bet + other.stack)))

const getAmountToCall = (hand: Hand, player: HandPlayer) =>
  Math.min(player.stack, Math.max(0, Math.min(hand.highestBet, getMaxMatchableBet(hand, player)) - player.bet))

export function hasToAct(hand: Hand, player: HandPlayer) {
  if (player.folded || player.stack === 0) return false
  if (getAmountToCall(hand, player) > 0) return true
  return (
    player.answeredBet !== hand.highestBet &&
    getRemainingPlayers(hand).some((other) => other !== player && other.stack > 0)
  )
}

/** Returns the player whose turn it is, or undefined if the betting round is over. */
export function findNextToAct(hand: Hand): HandPlayer | undefined {
  const { players, lastActorIndex } = hand
  const inTurn = [...players.slice(lastActorIndex + 1), ...players.slice(0, lastActorIndex + 1)]
  return inTurn.find((player) => hasToAct(hand, player))
}

/**
 * Returns whether a player may raise. A player who has already acted may only raise again if the bet has grown by at
 * least a full raise since then, in one or several steps.
 */
const isRaiseAllowed = ({ highestBet, raiseStep }: Hand, { answeredBet }: HandPlayer) =>
  answeredBet === null || highestBet - answeredBet >= raiseStep

export function getBettingOptions(hand: Hand, player: HandPlayer): BettingOptions {
  const callAmount = getAmountToCall(hand, player)
  const potLimit = hand.highestBet + getPotSize(hand) + Math.max(0, hand.highestBet - player.bet)
  const maxRaiseTo = Math.min(
    player.bet + player.stack,
    getMaxMatchableBet(hand, player),
    hand.stakes.potLimit ? potLimit : Infinity,
  )
  const canRaise = isRaiseAllowed(hand, player) && maxRaiseTo > hand.highestBet
  const minRaiseTo = Math.min(hand.highestBet + hand.raiseStep, maxRaiseTo)
  return { callAmount, canRaise, minRaiseTo, maxRaiseTo }
}

/** Performs an action and returns its name. Returns undefined and changes nothing if the action isn't allowed. */
export function performAction(hand: Hand, player: HandPlayer, action: BettingAction): ActionName | undefined {
  const { callAmount, canRaise, minRaiseTo, maxRaiseTo } = getBettingOptions(hand, player)
  const { highestBet } = hand
  if (action.kind === 'check' && callAmount > 0) return undefined
  if (action.kind === 'call' && callAmount === 0) return undefined
  if (action.kind === 'raise' && !(canRaise && action.to >= minRaiseTo && action.to <= maxRaiseTo)) return undefined

  if (action.kind === 'fold') player.folded = true
  if (action.kind === 'call') payBet(player, callAmount)
  if (action.kind === 'raise') raiseTo(hand, player, action.to)
  player.answeredBet = hand.highestBet
  hand.lastActorIndex = hand.players.indexOf(player)

  if (action.kind === 'fold') return 'Fold'
  if (action.kind === 'check') return 'Check'
  if (player.stack === 0) return 'AllIn'
  if (action.kind === 'call') return 'Call'
  return highestBet === 0 ? 'Bet' : 'Raise'
}

function raiseTo(hand: Hand, player: HandPlayer, totalBet: number) {
  hand.raiseStep = Math.max(hand.raiseStep, totalBet - hand.highestBet)
  payBet(player, totalBet - player.bet)
  hand.highestBet = totalBet
}

/** Collects the bets and starts the next betting round, left of the button. */
export function startNextRound(hand: Hand) {
  hand.round += 1
  hand.highestBet = 0
  hand.raiseStep = hand.stakes.bigBlind
  hand.lastActorIndex = hand.players.length - 1
  for (const player of hand.players) Object.assign(player, { bet: 0, answeredBet: null })
}
