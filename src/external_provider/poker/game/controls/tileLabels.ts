import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { formatKLCValue, getDecimalValue, formatMoney } from '#poker/core/amounts'
import { toNumber } from '#poker/core/toNumber'
import { shouldShowStackInBB } from '#poker/services/table/bigBlinds'

/** Formats the pot for a table tile; returns an empty string if there is no pot. */
export function formatPot({ potAmount, bigBlind, lobbyId }: ActiveTableModel) {
  const pot = toNumber(potAmount)
  if (pot <= 0) return ''
  // If the table hasn't sent its blinds, assume a big blind of one chip.
  if (shouldShowStackInBB()) return `${getDecimalValue(pot / (toNumber(bigBlind) || 1))} BB`
  return formatMoney(formatKLCValue(getDecimalValue(pot)), lobbyId)
}

/** Formats the blinds for a table tile; returns "-/-" until the table has sent them. */
export const formatBlinds = ({ smallBlind, bigBlind }: ActiveTableModel) =>
  `${formatKLCValue(smallBlind)}/${formatKLCValue(bigBlind)}`

/** Formats the seconds left to act, buy in or rebuy; returns an empty string if the table isn't waiting. */
export const formatSecondsLeft = ({ timerActive, currentPlayerTimer }: ActiveTableModel) =>
  timerActive && currentPlayerTimer > 0 ? `${currentPlayerTimer}` : ''
