import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { formatKLCValue } from '#poker/core/amounts'
import { CURRENCY } from '#poker/core/currency'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { shouldShowStackInBB } from '#poker/services/table/bigBlinds'
import { getDecimalValue } from '#poker/core/shortTexts'

/** What the tile's pill says; nothing while there is no pot. */
export function potText({ potAmount, bigBlind, lobbyId }: ActiveTableModel) {
  const pot = num(potAmount)
  if (pot <= 0) return ''
  // A table that has not told its blinds counts in chips of one.
  if (shouldShowStackInBB()) return `${getDecimalValue(pot / (num(bigBlind) || 1))} BB`
  const amount = formatKLCValue(getDecimalValue(pot))
  return lobbyId === StaticKey.LOBBY_PRACTICE_ID ? `${amount}` : `${CURRENCY} ${amount}`
}

/** "-/-" until the table has told them. */
export const blindsText = ({ smallBlind, bigBlind }: ActiveTableModel) =>
  `${formatKLCValue(smallBlind)}/${formatKLCValue(bigBlind)}`

/** Seconds left of the own turn. */
export const badgeText = ({ timerActive, currentPlayerTimer }: ActiveTableModel) =>
  timerActive && currentPlayerTimer > 0 ? `${currentPlayerTimer}` : ''
