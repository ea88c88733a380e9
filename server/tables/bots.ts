import { optionsOf, playersIn, potOf, type Action, type Hand, type HandPlayer } from '../engine/betting'
import { FULL_DECK, rankOf, suitOf, type Card } from '../engine/cards'
import { shuffled, type Chance } from '../engine/deck'
import { bestHand } from '../engine/handRank'

/** How one of the house's players likes to play; 0 to 1 each. */
export type BotCharacter = { daring: number; loose: number }

const NAMES =
  'Marlow Juniper Tobin Saffi Odell Petra_K Lennox Wrenna Caspian Dot Fennick Hollis Ines_V Jory Kestrel Lumi Nells Orla_B Piers Quill Rafferty Sunniva'.split(
    ' ',
  )
/** Tables next to each other have different guests. */
export const botName = (roomId: number, place: number) => NAMES[(roomId * 7 + place) % NAMES.length]!

const toss = (chance: Chance) => chance(1000) / 1000
export const botCharacter = (chance: Chance): BotCharacter => ({ daring: toss(chance), loose: toss(chance) })

const TRIES = 40

/** How often the hand wins against one unknown hand, judged by playing it out a few times. */
export function winningChance(hole: readonly Card[], board: readonly Card[], chance: Chance): number {
  const rest = FULL_DECK.filter((card) => !hole.includes(card) && !board.includes(card))
  let won = 0
  for (let run = 0; run < TRIES; run++) {
    const cards = shuffled(rest, chance)
    const whole = [...board, ...cards.splice(0, 5 - board.length)]
    const mine = bestHand(hole, whole).score
    const theirs = bestHand(cards.slice(0, hole.length), whole).score
    won += mine > theirs ? 1 : mine === theirs ? 0.5 : 0
  }
  return won / TRIES
}

/** A starting hand on the same scale; in Omaha every pair of hole cards plays, so the average of them counts. */
export function startingChance(hole: readonly Card[]): number {
  const pairs = hole.flatMap((card, place) => hole.slice(place + 1).map((other) => pairChance(card, other)))
  if (pairs.length === 1) return pairs[0]!
  const sorted = pairs.toSorted((a, b) => b - a)
  // The best combinations decide, a hand that holds together all over is worth more.
  const best = (sorted[0]! + sorted[1]! + sorted[2]!) / 3
  return 0.75 * best + 0.25 * (pairs.reduce((sum, value) => sum + value, 0) / pairs.length)
}

function pairChance(card: Card, other: Card) {
  const high = Math.max(rankOf(card), rankOf(other))
  const low = Math.min(rankOf(card), rankOf(other))
  if (high === low) return 0.5 + high * 0.029
  const gap = high - low
  const suited = suitOf(card) === suitOf(other) ? 0.035 : 0
  const connected = gap <= 4 ? 0.03 - gap * 0.006 : 0
  return 0.29 + high * 0.0175 + low * 0.011 + suited + connected
}

/**
 * What a relaxed player would do: throw bad cards away, pay to see a flop with fair ones, bet good ones for a part
 * of the pot, bluff now and then, and risk the whole stack only with a strong hand.
 */
export function botAction(hand: Hand, player: HandPlayer, board: readonly Card[], bot: BotCharacter, chance: Chance) {
  return hand.round === 0 ? beforeTheFlop(hand, player, bot, chance) : afterTheFlop(hand, player, board, bot, chance)
}

function beforeTheFlop(hand: Hand, player: HandPlayer, bot: BotCharacter, chance: Chance): Action {
  const { callAmount } = optionsOf(hand, player)
  const { bigBlind } = hand.stakes
  const strength = startingChance(player.cards) + (toss(chance) - 0.5) * 0.04 + bot.loose * 0.03
  // The price in big blinds, and how much of the stack it takes.
  const price = callAmount / bigBlind
  const share = callAmount / (callAmount + player.stack)
  const needed = price <= 1 ? 0.45 : 0.49 + Math.min(0.1, price * 0.008) + share * 0.16

  const raises = strength > 0.59 + (hand.highestBet > bigBlind ? 0.08 : 0) && toss(chance) < 0.55 + bot.daring * 0.35
  if (raises && hand.highestBet < 12 * bigBlind) {
    const callers = playersIn(hand).filter(({ bet }) => bet === hand.highestBet).length
    return raise(hand, player, hand.highestBet * (2.3 + bot.daring * 0.7) + callers * bigBlind * 0.5)
  }
  if (callAmount === 0) return { kind: 'check' }
  return strength >= needed ? { kind: 'call' } : { kind: 'fold' }
}

function afterTheFlop(
  hand: Hand,
  player: HandPlayer,
  board: readonly Card[],
  bot: BotCharacter,
  chance: Chance,
): Action {
  const { callAmount } = optionsOf(hand, player)
  const pot = potOf(hand)
  const others = playersIn(hand).length - 1
  const againstOne = winningChance(player.cards, board, chance)
  const strength = againstOne ** (1 + (others - 1) * 0.6)
  const share = callAmount / (callAmount + player.stack)

  if (callAmount === 0) {
    const bluffs = others <= 2 && toss(chance) < 0.06 + bot.daring * 0.12
    const bets = strength > 0.62 && toss(chance) < 0.6 + bot.daring * 0.3
    return bets || bluffs ? raise(hand, player, pot * (0.35 + toss(chance) * 0.4)) : { kind: 'check' }
  }
  // Who bets holds something: a random hand's chance has to be well above the price.
  const price = callAmount / (pot + callAmount)
  const needed = price + 0.16 - bot.loose * 0.06 + share * 0.25
  if (strength > 0.86 && toss(chance) < 0.5 + bot.daring * 0.3) {
    return raise(hand, player, hand.highestBet * (2.2 + toss(chance)))
  }
  return strength >= needed ? { kind: 'call' } : { kind: 'fold' }
}

/** Raises to about that much, in whole small blinds; when most of the stack would be in, all of it goes in. */
function raise(hand: Hand, player: HandPlayer, to: number): Action {
  const { callAmount, canRaise, minRaiseTo, maxRaiseTo } = optionsOf(hand, player)
  if (!canRaise) return { kind: callAmount > 0 ? 'call' : 'check' }
  const step = hand.stakes.smallBlind
  const rounded = Math.round(to / step) * step
  const commits = rounded > 0.7 * (player.bet + player.stack)
  return { kind: 'raise', to: commits ? maxRaiseTo : Math.min(maxRaiseTo, Math.max(minRaiseTo, rounded)) }
}

/** Reads an action laid out beforehand; one that cannot be done becomes a check or a call. */
export function scriptedAction(hand: Hand, player: HandPlayer, text = ''): Action {
  const { callAmount, canRaise, minRaiseTo, maxRaiseTo } = optionsOf(hand, player)
  const [kind, amount] = text.split(' ')
  if (kind === 'fold') return { kind: 'fold' }
  if (kind === 'allin' && canRaise) return { kind: 'raise', to: maxRaiseTo }
  if (kind === 'raise' && canRaise) {
    const to = Math.round(Number(amount) * 100)
    return { kind: 'raise', to: Math.min(maxRaiseTo, Math.max(minRaiseTo, to)) }
  }
  return { kind: callAmount > 0 ? 'call' : 'check' }
}
