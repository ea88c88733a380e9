import { CURRENCY, currencyObj } from './currency'
import { toNumber, type NumberLike } from './toNumber'
import { StaticKey } from './StaticKey'

/** Shortens 1234 to "1.23K". Amounts below a thousand are returned as numbers. */
export function commonConvert(amount: number): NumberLike {
  const unit = [currencyObj.crore, currencyObj.lakh, currencyObj.thousand].find(({ value }) => amount >= value)
  return unit ? `${Number((amount / unit.divide).toFixed(2))}${unit.symbol}` : amount
}

/** Shortens an amount and keeps the currency sign before or after it. Returns text without a number unchanged. */
export function formatKLCValue<Value extends NumberLike | null | undefined>(
  value: Value,
  currency = CURRENCY,
): Value | NumberLike {
  const text = String(value)
  const signIndex = text.indexOf(currency)
  const amount = Number.parseFloat(text.replace(currency, ''))
  if (Number.isNaN(amount)) return value
  const shortened = commonConvert(amount)
  if (signIndex < 0) return shortened
  return signIndex === 0 ? `${currency} ${shortened}` : `${shortened} ${currency}`
}

/** Shortens "500/1000" to "500/1K". */
export function formatKLCValueWithSlash(pair: unknown): string {
  const [first, second] = String(pair).split('/')
  if (first === undefined || second === undefined) return ''
  return `${commonConvert(Number.parseFloat(first))}/${commonConvert(Number.parseFloat(second))}`
}

/**
 * Rounds an amount to two decimals: "10.50 BB" becomes "10.5 BB". Returns "0" for negative amounts, and for text with a
 * currency sign or another unit.
 */
export function getDecimalValue(value: NumberLike | null | undefined) {
  const [, digits, unit] = /^([\d.]+)(\s*BB)?$/.exec(String(value ?? '').trim()) ?? []
  const amount = Number.parseFloat(digits ?? '')
  if (Number.isNaN(amount)) return '0'
  return `${Math.round(amount * 100) / 100}${unit ? ' BB' : ''}`
}

/** Returns whether a lobby's tables are for real money. */
export const isRealMoneyLobby = (lobbyId?: number) => lobbyId !== StaticKey.LOBBY_PRACTICE_ID

/**
 * Formats an amount as "$ 12.5", or as "12.5" for play money. Don't change the format of numbers: `formatKLCValue`
 * parses the result again.
 */
export const formatMoney = (amount: NumberLike, lobbyId?: number) =>
  isRealMoneyLobby(lobbyId) ? `${CURRENCY} ${amount}` : `${amount}`

/** Adds amounts and rounds the result to cents, because 0.1 + 0.2 isn't exactly 0.3 in floating point. */
export const sumAmounts = (...amounts: unknown[]) =>
  Math.round(amounts.reduce((total: number, amount) => total + toNumber(amount), 0) * 100) / 100
