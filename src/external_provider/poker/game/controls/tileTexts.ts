import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { formatKLCValue, getDecimalValue, money } from '#poker/core/amounts'
import { num } from '#poker/core/num'
import { shouldShowStackInBB } from '#poker/services/table/bigBlinds'

/** What the tile's pill says; nothing while there is no pot. */
export function potText({ potAmount, bigBlind, lobbyId }: ActiveTableModel) {
  const pot = num(potAmount)
  if (pot <= 0) return ''
  // A table that has not told its blinds counts in chips of one.
  if (shouldShowStackInBB()) return `${getDecimalValue(pot / (num(bigBlind) || 1))} BB`
  return money(formatKLCValue(getDecimalValue(pot)), lobbyId)
}

/** "-/-" until the table has told them. */
export const blindsText = ({ smallBlind, bigBlind }: ActiveTableModel) =>
  `${formatKLCValue(smallBlind)}/${formatKLCValue(bigBlind)}`

/** Seconds left of the own turn. */
export const badgeText = ({ timerActive, currentPlayerTimer }: ActiveTableModel) =>
  timerActive && currentPlayerTimer > 0 ? `${currentPlayerTimer}` : ''
