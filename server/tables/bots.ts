import { optionsOf, playersIn, potOf, type Action, type Hand, type HandPlayer } from '../engine/betting'
import { FULL_DECK, rankOf, suitOf, type Card } from '../engine/cards'
import { draw, type Chance } from '../engine/deck'
import { bestHand } from '../engine/handRank'

/** How one of the house's players likes to play; 0 to 1 each. */
export type BotCharacter = { daring: number; loose: number }

const NAMES =
  'Marlow Juniper Tobin Saffi Odell Petra_K Lennox Wrenna Caspian Dot Fennick Hollis Ines_V Jory Kestrel Lumi Nells Orla_B Piers Quill Rafferty Sunniva'.split(
    ' ',
  )
/** Tables next to each other have different guests. */
export const botName = (roomId: number, place: number) => NAMES[(roomId * 7 + place) % NAMES.length]!

/** Good enough for a bot's moods; cards come from the table's own source. */
export const cheapChance: Chance = (limit) => Math.floor(Math.random() * limit)

const toss = (chance: Chance) => chance(1000) / 1000
export const botCharacter = (chance: Chance): BotCharacter => ({ daring: toss(chance), loose: toss(chance) })

const TRIES = 40

/** How often the hand wins against one unknown hand, judged by playing it out a few times. */
function winningChance(hole: readonly Card[], board: readonly Card[], chance: Chance): number {
  const rest = FULL_DECK.filter((card) => !hole.includes(card) && !board.includes(card))
  const open = 5 - board.length
  let won = 0
  for (let run = 0; run < TRIES; run++) {
    const cards = draw(rest, chance, open + hole.length)
    const whole = [...board, ...cards.splice(0, open)]
    const mine = bestHand(hole, whole).score
    const theirs = bestHand(cards, whole).score
    won += mine > theirs ? 1 : mine === theirs ? 0.5 : 0
  }
  return won / TRIES
}

/** What a starting hand is worth; in Omaha every pair of hole cards plays, the best ones most. */
function startingWorth(hole: readonly Card[]): number {
  const pairs = hole.flatMap((card, place) => hole.slice(place + 1).map((other) => pairChance(card, other)))
  const [first = 0, second = first, third = first] = pairs.toSorted((a, b) => b - a)
  return (first + second + third) / 3 + pairs.reduce((sum, value) => sum + value, 0) / pairs.length
}

const SAMPLES = 1000
const samples = new Map<number, number[]>()

/** The part of all starting hands that are better: 0.1 for a hand of the best tenth. */
function betterHands(hole: readonly Card[]): number {
  const random = () => startingWorth(draw(FULL_DECK, cheapChance, hole.length))
  const known = samples.get(hole.length) ?? Array.from({ length: SAMPLES }, random)
  samples.set(hole.length, known)
  const worth = startingWorth(hole)
  return known.filter((other) => other > worth).length / SAMPLES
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
  const better = betterHands(player.cards) + (toss(chance) - 0.5) * 0.06
  // The more it costs, the fewer hands are worth it.
  const price = callAmount / bigBlind
  const plays = (0.34 + bot.loose * 0.16) / (1 + Math.max(0, price - 1) * 0.22)
  const raises = (0.1 + bot.daring * 0.08) / (1 + Math.max(0, hand.highestBet / bigBlind - 1) * 0.35)
  if (better < raises) {
    const limpers = playersIn(hand).filter(({ answered }) => answered === hand.highestBet).length
    return raise(hand, player, hand.highestBet * (2.4 + bot.daring * 0.6) + limpers * bigBlind * 0.5)
  }
  if (callAmount === 0) return { kind: 'check' }
  return better < plays ? { kind: 'call' } : { kind: 'fold' }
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
  const strength = winningChance(player.cards, board, chance) ** (1 + (others - 1) * 0.35)

  if (callAmount === 0) {
    const bluffs = others <= 2 && toss(chance) < 0.08 + bot.daring * 0.14
    const bets = strength > 0.66 && toss(chance) < 0.6 + bot.daring * 0.3
    return bets || bluffs ? raise(hand, player, pot * (0.35 + toss(chance) * 0.4)) : { kind: 'check' }
  }
  // Whoever bets holds something, so a fair chance against just any hand is not enough.
  const price = callAmount / (pot + callAmount)
  const share = callAmount / (callAmount + player.stack)
  const fair = player.cards.length > 2 ? 0.38 : 0.41
  const needed = fair + price * 0.55 + hand.round * 0.03 + share * 0.18 - bot.loose * 0.08
  if (strength > 0.88 && toss(chance) < 0.4 + bot.daring * 0.3) {
    return raise(hand, player, hand.highestBet * (2.2 + toss(chance)))
  }
  return strength + (toss(chance) - 0.5) * 0.08 >= needed ? { kind: 'call' } : { kind: 'fold' }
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
    const to = Math.round((Number(amount) || 0) * 100)
    return { kind: 'raise', to: Math.min(maxRaiseTo, Math.max(minRaiseTo, to)) }
  }
  return { kind: callAmount > 0 ? 'call' : 'check' }
}
