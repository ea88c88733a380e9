import {
  getBettingOptions,
  getRemainingPlayers,
  getPotSize,
  type BettingAction,
  type Hand,
  type HandPlayer,
} from '../engine/betting'
import { FULL_DECK, getRank, getSuit, type Card } from '../engine/cards'
import { drawRandomCards, type RandomInt } from '../engine/deck'
import { findBestHand } from '../engine/handRank'
import { createSeededRandom } from '../engine/seededRandom'

/** A bot's playing style, from 0 to 1. `daring` bots raise and bluff more often, `loose` bots play more hands. */
export type BotCharacter = { daring: number; loose: number }

const BOT_NAMES =
  'Marlow Juniper Tobin Saffi Odell Petra_K Lennox Wrenna Caspian Dot Fennick Hollis Ines_V Jory Kestrel Lumi Nells Orla_B Piers Quill Rafferty Sunniva'.split(
    ' ',
  )
/**
 * Returns a bot's name. At two tables with consecutive room ids, all bots have different names if there are at most
 * seven at each.
 */
export const getBotName = (roomId: number, botIndex: number) => BOT_NAMES[(roomId * 7 + botIndex) % BOT_NAMES.length]!

/** Fast random source for the decisions of bots. It isn't secure, so don't deal cards with it. */
export const fastRandomInt: RandomInt = (limit) => Math.floor(Math.random() * limit)

const getRandomFraction = (random: RandomInt) => random(1000) / 1000
export const createBotCharacter = (random: RandomInt): BotCharacter => ({
  daring: getRandomFraction(random),
  loose: getRandomFraction(random),
})

const SIMULATION_RUNS = 40

/** Estimates the equity of a hand against one random hand, by simulating the rest of the deal. */
function estimateEquity(hole: readonly Card[], board: readonly Card[], random: RandomInt): number {
  const remainingCards = FULL_DECK.filter((card) => !hole.includes(card) && !board.includes(card))
  const missingCount = 5 - board.length
  let won = 0
  for (let run = 0; run < SIMULATION_RUNS; run++) {
    const cards = drawRandomCards(remainingCards, random, missingCount + hole.length)
    const fullBoard = [...board, ...cards.splice(0, missingCount)]
    const ownScore = findBestHand(hole, fullBoard).score
    const opponentScore = findBestHand(cards, fullBoard).score
    won += ownScore > opponentScore ? 1 : ownScore === opponentScore ? 0.5 : 0
  }
  return won / SIMULATION_RUNS
}

/** Rates a starting hand. In Omaha, all pairs of hole cards count, and the best three count more. */
function rateStartingHand(hole: readonly Card[]): number {
  const pairs = hole.flatMap((card, index) => hole.slice(index + 1).map((other) => rateTwoCards(card, other)))
  const [first = 0, second = first, third = first] = pairs.toSorted((a, b) => b - a)
  return (first + second + third) / 3 + pairs.reduce((sum, value) => sum + value, 0) / pairs.length
}

const SAMPLE_COUNT = 1000
const sampledRatings = new Map<number, number[]>()

/** Estimates the share of starting hands that are better than this one, from 0 to 1. */
function estimateBetterHandShare(hole: readonly Card[]): number {
  // Use the same samples in every run. Otherwise, games with a seeded random source wouldn't be repeatable.
  const random = createSeededRandom(hole.length)
  const rateRandomHand = () => rateStartingHand(drawRandomCards(FULL_DECK, random, hole.length))
  const ratings = sampledRatings.get(hole.length) ?? Array.from({ length: SAMPLE_COUNT }, rateRandomHand)
  sampledRatings.set(hole.length, ratings)
  const rating = rateStartingHand(hole)
  return ratings.filter((other) => other > rating).length / SAMPLE_COUNT
}

function rateTwoCards(card: Card, other: Card) {
  const high = Math.max(getRank(card), getRank(other))
  const low = Math.min(getRank(card), getRank(other))
  if (high === low) return 0.5 + high * 0.029
  const gap = high - low
  const suited = getSuit(card) === getSuit(other) ? 0.035 : 0
  const connected = gap <= 4 ? 0.03 - gap * 0.006 : 0
  return 0.29 + high * 0.0175 + low * 0.011 + suited + connected
}

/**
 * Chooses a bot's action. Bots play like casual players: they fold bad hands, call with fair hands to see the flop, bet
 * part of the pot with good hands, bluff now and then, and rarely risk the whole stack without a strong hand.
 */
export function decideBotAction(
  hand: Hand,
  player: HandPlayer,
  board: readonly Card[],
  bot: BotCharacter,
  random: RandomInt,
) {
  return hand.round === 0
    ? decidePreflopAction(hand, player, bot, random)
    : decidePostflopAction(hand, player, board, bot, random)
}

function decidePreflopAction(hand: Hand, player: HandPlayer, bot: BotCharacter, random: RandomInt): BettingAction {
  const { callAmount } = getBettingOptions(hand, player)
  const { bigBlind } = hand.stakes
  const betterShare = estimateBetterHandShare(player.cards) + (getRandomFraction(random) - 0.5) * 0.06
  // The higher the price, the fewer hands are worth playing.
  const price = callAmount / bigBlind
  const playShare = (0.34 + bot.loose * 0.16) / (1 + Math.max(0, price - 1) * 0.22)
  const raiseShare = (0.1 + bot.daring * 0.08) / (1 + Math.max(0, hand.highestBet / bigBlind - 1) * 0.35)
  if (betterShare < raiseShare) {
    const limpers = getRemainingPlayers(hand).filter(({ answeredBet }) => answeredBet === hand.highestBet).length
    return createRaiseOrCall(hand, player, hand.highestBet * (2.4 + bot.daring * 0.6) + limpers * bigBlind * 0.5)
  }
  if (callAmount === 0) return { kind: 'check' }
  return betterShare < playShare ? { kind: 'call' } : { kind: 'fold' }
}

function decidePostflopAction(
  hand: Hand,
  player: HandPlayer,
  board: readonly Card[],
  bot: BotCharacter,
  random: RandomInt,
): BettingAction {
  const { callAmount } = getBettingOptions(hand, player)
  const pot = getPotSize(hand)
  const opponents = getRemainingPlayers(hand).length - 1
  const strength = estimateEquity(player.cards, board, random) ** (1 + (opponents - 1) * 0.35)

  if (callAmount === 0) {
    const bluffs = opponents <= 2 && getRandomFraction(random) < 0.08 + bot.daring * 0.14
    const betsForValue = strength > 0.66 && getRandomFraction(random) < 0.6 + bot.daring * 0.3
    return betsForValue || bluffs
      ? createRaiseOrCall(hand, player, pot * (0.35 + getRandomFraction(random) * 0.4))
      : { kind: 'check' }
  }
  // Opponents who bet usually have a good hand, so call less often than the odds against a random hand would justify.
  const price = callAmount / (pot + callAmount)
  const share = callAmount / (callAmount + player.stack)
  const fair = player.cards.length > 2 ? 0.38 : 0.41
  const needed = fair + price * 0.55 + hand.round * 0.03 + share * 0.18 - bot.loose * 0.08
  if (strength > 0.88 && getRandomFraction(random) < 0.4 + bot.daring * 0.3) {
    return createRaiseOrCall(hand, player, hand.highestBet * (2.2 + getRandomFraction(random)))
  }
  return strength + (getRandomFraction(random) - 0.5) * 0.08 >= needed ? { kind: 'call' } : { kind: 'fold' }
}

/**
 * Returns a raise to about `targetBet`, rounded to small blinds. If that would cost most of the stack, returns the
 * maximum raise. If no raise is possible, returns a call or a check.
 */
function createRaiseOrCall(hand: Hand, player: HandPlayer, targetBet: number): BettingAction {
  const { callAmount, canRaise, minRaiseTo, maxRaiseTo } = getBettingOptions(hand, player)
  if (!canRaise) return { kind: callAmount > 0 ? 'call' : 'check' }
  const step = hand.stakes.smallBlind
  const rounded = Math.round(targetBet / step) * step
  const commits = rounded > 0.7 * (player.bet + player.stack)
  return { kind: 'raise', to: commits ? maxRaiseTo : Math.min(maxRaiseTo, Math.max(minRaiseTo, rounded)) }
}

/** Parses a predefined action, such as "raise 6". Returns a check or a call if the action isn't possible. */
export function parseScriptedAction(hand: Hand, player: HandPlayer, text = ''): BettingAction {
  const { callAmount, canRaise, minRaiseTo, maxRaiseTo } = getBettingOptions(hand, player)
  const [kind, amount] = text.split(' ')
  if (kind === 'fold') return { kind: 'fold' }
  if (kind === 'allin' && canRaise) return { kind: 'raise', to: maxRaiseTo }
  if (kind === 'raise' && canRaise) {
    const to = Math.round((Number(amount) || 0) * 100)
    return { kind: 'raise', to: Math.min(maxRaiseTo, Math.max(minRaiseTo, to)) }
  }
  return { kind: callAmount > 0 ? 'call' : 'check' }
}
