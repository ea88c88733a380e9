import type { AdvancedCheckbox, CustomBetMessage, PresetBet, ShowList } from '#poker/services/protocol/hand'
import { toCents, centsToMoney, type Preferences } from '../accounts'
import {
  hasToAct,
  getBettingOptions,
  getPotSize,
  roundDownToChips,
  type BettingAction,
  type Hand,
  type HandPlayer,
} from '../engine/betting'
import type { CashTable } from './CashTable'
import type { Player } from './Player'

/** Returns the action buttons and the range of the raise slider for the player whose turn it is. */
export function getActionButtons(hand: Hand, player: HandPlayer): ShowList {
  const { callAmount, canRaise, minRaiseTo, maxRaiseTo } = getBettingOptions(hand, player)
  return {
    fold: true,
    check: callAmount === 0,
    call: callAmount > 0,
    raised: canRaise,
    scrollMinVal: canRaise ? centsToMoney(minRaiseTo) : 0,
    scrollMaxVal: canRaise ? centsToMoney(maxRaiseTo) : 0,
    // Before the flop, include the ante, because the client then counts it as part of the bet.
    roundBetAmount: centsToMoney(player.bet + (hand.round === 0 ? (hand.stakes.ante ?? 0) : 0)),
  }
}

/** Returns the total bet for a preset: "3x" is 3 big blinds, "50%" is a call plus half of the pot after the call. */
function presetToBet(hand: Hand, player: HandPlayer, label: string) {
  if (label.endsWith('x')) return Math.round(Number.parseFloat(label) * hand.stakes.bigBlind)
  const amountToCall = Math.max(0, hand.highestBet - player.bet)
  return hand.highestBet + Math.round((Number.parseFloat(label) / 100) * (getPotSize(hand) + amountToCall))
}

/** Returns the player's bet presets with their amounts in this turn. "max" is always added at the end. */
export function getBetPresets(hand: Hand, player: HandPlayer, { customBet }: Preferences): CustomBetMessage {
  const { canRaise, minRaiseTo, maxRaiseTo } = getBettingOptions(hand, player)
  const presets = Object.values((hand.round === 0 ? customBet.preFlop : customBet.postFlop) ?? {}).map(String)
  const bets: PresetBet[] = presets
    .filter((label) => Number.parseFloat(label) > 0)
    .map((label) => {
      const to = roundDownToChips(presetToBet(hand, player, label), hand.stakes)
      return { bet_key: label, bet_value: centsToMoney(to), disable: !canRaise || to < minRaiseTo || to > maxRaiseTo }
    })
  bets.push({ bet_key: 'max', bet_value: centsToMoney(canRaise ? maxRaiseTo : 0), disable: !canRaise })
  // Whether the plus and minus buttons change the bet by small blinds (0) or big blinds (1).
  return { step: customBet.blind === 0 ? 0 : 1, bets }
}

/** Keys of the checkboxes for pre-actions, which players choose before their turn. */
const PRE_ACTION = { FOLD: 1, FOLD_TO_ANY: 2, CHECK: 3, CHECK_OR_FOLD: 4, CALL: 5, CALL_ANY: 6 }
/**
 * Codes that tell the client which checkbox is ticked, by key. Checkboxes that are never shown together share a code.
 */
const SELECTION_CODES: Record<number, number> = {
  [PRE_ACTION.FOLD]: 4,
  [PRE_ACTION.CHECK_OR_FOLD]: 4,
  [PRE_ACTION.CHECK]: 3,
  [PRE_ACTION.CALL]: 5,
  [PRE_ACTION.CALL_ANY]: 6,
  [PRE_ACTION.FOLD_TO_ANY]: 6,
}

/** Returns the pre-action checkboxes for a player who still has to act after the current turn, otherwise null. */
export function getPreActionCheckboxes(hand: Hand, player: HandPlayer): AdvancedCheckbox | null {
  if (!hasToAct(hand, player)) return null
  const { callAmount } = getBettingOptions(hand, player)
  return {
    fold: callAmount > 0,
    checkOrFold: callAmount === 0,
    check: callAmount === 0,
    call: callAmount > 0,
    callAny: true,
    foldToAny: false,
    callAmount: centsToMoney(callAmount),
  }
}

/** Discards the player's pre-action and sets `promptedAt`, because the player has something new to decide. */
export const resetForNewDecision = (table: CashTable, player: Player) =>
  void Object.assign(player, { preAction: null, promptedAt: table.pingPlayer(player) })

export function setPreAction(player: Player, key: unknown, callAmount: unknown) {
  const isKey = typeof key === 'number' && SELECTION_CODES[key] !== undefined
  player.preAction = isKey ? { key, amount: typeof callAmount === 'number' ? toCents(callAmount) : 0 } : null
}

/** Discards the pre-actions "Check" and "Call" if the amount to call has changed since they were chosen. */
function discardStalePreAction(hand: Hand, handPlayer: HandPlayer, player: Player) {
  const { callAmount } = getBettingOptions(hand, handPlayer)
  const { preAction } = player
  if (preAction?.key === PRE_ACTION.CHECK && callAmount > 0) player.preAction = null
  if (preAction?.key === PRE_ACTION.CALL && callAmount !== preAction.amount) player.preAction = null
}

/** Returns the code of the ticked checkbox, or 0. Discards the pre-action if it no longer applies. */
export function refreshPreActionSelection(hand: Hand, handPlayer: HandPlayer, player: Player): number {
  discardStalePreAction(hand, handPlayer, player)
  return player.preAction ? (SELECTION_CODES[player.preAction.key] ?? 0) : 0
}

/** Returns the action for the player's pre-action, or null if there is none. Discards it if it no longer applies. */
export function resolvePreAction(hand: Hand, handPlayer: HandPlayer, player: Player): BettingAction | null {
  discardStalePreAction(hand, handPlayer, player)
  if (!player.preAction) return null
  const isFree = getBettingOptions(hand, handPlayer).callAmount === 0
  switch (player.preAction.key) {
    case PRE_ACTION.FOLD:
      return { kind: 'fold' }
    case PRE_ACTION.CHECK_OR_FOLD:
    case PRE_ACTION.FOLD_TO_ANY:
      return { kind: isFree ? 'check' : 'fold' }
    default:
      return { kind: isFree ? 'check' : 'call' }
  }
}
