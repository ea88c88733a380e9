import { shortenText } from '#shared/text'
import type { NumberLike } from '#poker/core/toNumber'

/**
 * Formats amounts and names for tournament notices and the tournament drawer. The lobby and the tables abbreviate
 * amounts differently.
 */

type AmountUnit = readonly [size: number, symbol: string]

const BLIND_UNITS: AmountUnit[] = [
  [10_000_000, 'C'],
  [100_000, 'L'],
  [1_000, 'K'],
]
const PRIZE_UNITS: AmountUnit[] = [
  [10_000_000, 'c'],
  [1_000_000, 'm'],
  [100_000, 'L'],
  [1_000, 'k'],
]
const MAX_NAME_LENGTH = 18

const findAmountUnit = (units: AmountUnit[], amount: number) => units.find(([size]) => amount >= size)

/** Parses all digits of a text as one number: "Level 3 in 2 min" becomes 32. */
export const parseAllDigits = (text: string) => Number(text.replace(/\D/g, ''))

/** "250000" becomes "2.5L". */
function abbreviateBlind(digits: string) {
  const [size, symbol] = findAmountUnit(BLIND_UNITS, Number(digits)) ?? []
  return size ? `${Number((Number(digits) / size).toFixed(2))}${symbol}` : digits
}

/** "Blinds are up to 1000/2000 and ante 200." becomes "1K/2K, 200(ante) ". */
export function formatBlindsNotice(message: string) {
  const [, small, big] = /\b(\d+)\/(\d+)\b/.exec(message) ?? []
  const blinds = small && big ? `${abbreviateBlind(small)}/${abbreviateBlind(big)}` : ''
  const [, ante] = /ante([^.]*)/.exec(message) ?? []
  const lastLevel = message.includes('Final Blind Level for Rebuys') ? '\n Final Blind Level for Rebuys.' : ''
  return `${blinds}${ante === undefined ? '' : `, ${ante.trim()}(ante) `}${lastLevel}`
}

/** 1250 becomes "1.3k". Amounts under 1000 stay unchanged. */
export function abbreviatePrize(amount: number): NumberLike {
  const [size, symbol] = findAmountUnit(PRIZE_UNITS, amount) ?? []
  return size ? `${(amount / size).toFixed(1)}${symbol}` : amount
}

/** Adds "..." to names of more than 18 characters, and removes everything after the 20th character. */
export const truncateName = (name: string) => shortenText(name, MAX_NAME_LENGTH, MAX_NAME_LENGTH + 2)
