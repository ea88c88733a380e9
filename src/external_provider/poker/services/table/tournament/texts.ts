import { shortened } from '#shared/text'
import type { Num } from '#poker/core/num'

/** Amounts and names as the tournament popups write them; the lobby and the tables use other units. */

type Unit = readonly [from: number, symbol: string]

const BLIND_UNITS: Unit[] = [
  [10_000_000, 'C'],
  [100_000, 'L'],
  [1_000, 'K'],
]
const PRIZE_UNITS: Unit[] = [
  [10_000_000, 'c'],
  [1_000_000, 'm'],
  [100_000, 'L'],
  [1_000, 'k'],
]
const LONGEST_NAME = 18

const unitFor = (units: Unit[], amount: number) => units.find(([from]) => amount >= from)

/** Every digit of the text as one number: "Level 3 in 2 min" gives 32. */
export const numberIn = (text: string) => Number(text.replace(/\D/g, ''))

/** "250000" becomes "2.5L". */
function shortBlind(digits: string) {
  const [from, symbol] = unitFor(BLIND_UNITS, Number(digits)) ?? []
  return from ? `${Number((Number(digits) / from).toFixed(2))}${symbol}` : digits
}

/** "Blinds are up to 1000/2000 and ante 200." becomes "1K/2K, 200(ante) ". */
export function blindsUpText(message: string) {
  const [, small, big] = /\b(\d+)\/(\d+)\b/.exec(message) ?? []
  const blinds = small && big ? `${shortBlind(small)}/${shortBlind(big)}` : ''
  const [, ante] = /ante([^.]*)/.exec(message) ?? []
  const lastLevel = message.includes('Final Blind Level for Rebuys') ? '\n Final Blind Level for Rebuys.' : ''
  return `${blinds}${ante === undefined ? '' : `, ${ante.trim()}(ante) `}${lastLevel}`
}

/** 1250 becomes "1.3k", always with one decimal; less than a thousand stays as it is. */
export function shortPrize(amount: number): Num {
  const [from, symbol] = unitFor(PRIZE_UNITS, amount) ?? []
  return from ? `${(amount / from).toFixed(1)}${symbol}` : amount
}

/** Two letters more than the limit are kept before the dots. */
export const shortName = (name: string) => shortened(name, LONGEST_NAME, LONGEST_NAME + 2)
