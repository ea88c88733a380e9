import type { AdvancedCheckbox, CustomBetMessage, PresetBet, ShowList } from '#poker/services/protocol/hand'
import { inCents, inMoney, type Preferences } from '../accounts'
import { hasToAct, optionsOf, potOf, wholeChips, type Action, type Hand, type HandPlayer } from '../engine/betting'
import type { Player } from './Player'

/** The buttons and the raise bar of the player whose turn it is. */
export function showListOf(hand: Hand, player: HandPlayer): ShowList {
  const { callAmount, canRaise, minRaiseTo, maxRaiseTo } = optionsOf(hand, player)
  return {
    fold: true,
    check: callAmount === 0,
    call: callAmount > 0,
    raised: canRaise,
    scrollMinVal: canRaise ? inMoney(minRaiseTo) : 0,
    scrollMaxVal: canRaise ? inMoney(maxRaiseTo) : 0,
    // The client counts the ante as bet before the flop.
    roundBetAmount: inMoney(player.bet + (hand.round === 0 ? (hand.stakes.ante ?? 0) : 0)),
  }
}

/** "3x" before the flop is three big blinds, "50%" after it is the call and half of the pot then. */
function presetTo(hand: Hand, player: HandPlayer, label: string) {
  if (label.endsWith('x')) return Math.round(Number.parseFloat(label) * hand.stakes.bigBlind)
  const toCall = Math.max(0, hand.highestBet - player.bet)
  return hand.highestBet + Math.round((Number.parseFloat(label) / 100) * (potOf(hand) + toCall))
}

/** The player's own bet presets, worked out for this turn. "max" is always there, at the end. */
export function presetsOf(hand: Hand, player: HandPlayer, { customBet }: Preferences): CustomBetMessage {
  const { canRaise, minRaiseTo, maxRaiseTo } = optionsOf(hand, player)
  const chosen = Object.values((hand.round === 0 ? customBet.preFlop : customBet.postFlop) ?? {}).map(String)
  const bets: PresetBet[] = chosen
    .filter((label) => Number.parseFloat(label) > 0)
    .map((label) => {
      const to = wholeChips(presetTo(hand, player, label), hand.stakes)
      return { bet_key: label, bet_value: inMoney(to), disable: !canRaise || to < minRaiseTo || to > maxRaiseTo }
    })
  bets.push({ bet_key: 'max', bet_value: inMoney(canRaise ? maxRaiseTo : 0), disable: !canRaise })
  // The player's choice between the blinds is about the steps of plus and minus.
  return { step: customBet.blind === 0 ? 0 : 1, bets }
}

/** Keys of the boxes a player can tick ahead of his turn. */
const CHOICE = { FOLD: 1, FOLD_TO_ANY: 2, CHECK: 3, CHECK_OR_FOLD: 4, CALL: 5, CALL_ANY: 6 }
/** Boxes that mean the same light up together. */
const SELECTION: Record<number, number> = {
  [CHOICE.FOLD]: 4,
  [CHOICE.CHECK_OR_FOLD]: 4,
  [CHOICE.CHECK]: 3,
  [CHOICE.CALL]: 5,
  [CHOICE.CALL_ANY]: 6,
  [CHOICE.FOLD_TO_ANY]: 6,
}

/** The boxes for a player who still has to act but is not yet asked. */
export function boxesOf(hand: Hand, player: HandPlayer): AdvancedCheckbox | null {
  if (!hasToAct(hand, player)) return null
  const { callAmount } = optionsOf(hand, player)
  return {
    fold: callAmount > 0,
    checkOrFold: callAmount === 0,
    check: callAmount === 0,
    call: callAmount > 0,
    callAny: true,
    foldToAny: false,
    callAmount: inMoney(callAmount),
  }
}

/** What he has said before is no answer any more. */
export const askAnew = (player: Player) => void Object.assign(player, { chosen: null, askedAt: Date.now() })

export function choose(player: Player, key: unknown, amount: unknown) {
  const isKey = typeof key === 'number' && SELECTION[key] !== undefined
  player.chosen = isKey ? { key, amount: typeof amount === 'number' ? inCents(amount) : 0 } : null
}

/** A choice lapses when the price it was made for has changed. */
function dropStale(hand: Hand, place: HandPlayer, player: Player) {
  const { callAmount } = optionsOf(hand, place)
  const { chosen } = player
  if (chosen?.key === CHOICE.CHECK && callAmount > 0) player.chosen = null
  if (chosen?.key === CHOICE.CALL && callAmount !== chosen.amount) player.chosen = null
}

export function selectionOf(hand: Hand, place: HandPlayer, player: Player): number {
  dropStale(hand, place, player)
  return player.chosen ? (SELECTION[player.chosen.key] ?? 0) : 0
}

/** What he has chosen ahead, once his turn has come. */
export function chosenAction(hand: Hand, place: HandPlayer, player: Player): Action | null {
  dropStale(hand, place, player)
  if (!player.chosen) return null
  const isFree = optionsOf(hand, place).callAmount === 0
  switch (player.chosen.key) {
    case CHOICE.FOLD:
      return { kind: 'fold' }
    case CHOICE.CHECK_OR_FOLD:
    case CHOICE.FOLD_TO_ANY:
      return { kind: isFree ? 'check' : 'fold' }
    default:
      return { kind: isFree ? 'check' : 'call' }
  }
}
