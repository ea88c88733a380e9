import { CURRENCY, currencyObj } from './currency'
import { num, type Num } from './num'
import { StaticKey } from './StaticKey'

/** 1234 becomes "1.23K"; what lies below a thousand stays the number it is. */
export function commonConvert(amount: number): Num {
  const step = [currencyObj.crore, currencyObj.lakh, currencyObj.thousand].find(({ value }) => amount >= value)
  return step ? `${Number((amount / step.divide).toFixed(2))}${step.symbol}` : amount
}

/** Shortens an amount and keeps its currency sign on its side. What holds no number comes back as it was. */
export function formatKLCValue<Value extends Num | null | undefined>(value: Value, currency = CURRENCY): Value | Num {
  const text = String(value)
  const place = text.indexOf(currency)
  const amount = Number.parseFloat(text.replace(currency, ''))
  if (Number.isNaN(amount)) return value
  const short = commonConvert(amount)
  if (place < 0) return short
  return place === 0 ? `${currency} ${short}` : `${short} ${currency}`
}

/** "500/1000" becomes "500/1K". */
export function formatKLCValueWithSlash(pair: unknown): string {
  const [first, second] = String(pair).split('/')
  if (first === undefined || second === undefined) return ''
  return `${commonConvert(Number.parseFloat(first))}/${commonConvert(Number.parseFloat(second))}`
}

/** An amount in popups and tiles. Reads "10.50 BB" as "10.5 BB"; currency signs, units and negative amounts read as "0". */
export function getDecimalValue(value: Num | null | undefined) {
  const [, digits, unit] = /^([\d.]+)(\s*BB)?$/.exec(String(value ?? '').trim()) ?? []
  const amount = Number.parseFloat(digits ?? '')
  if (Number.isNaN(amount)) return '0'
  return `${Math.round(amount * 100) / 100}${unit ? ' BB' : ''}`
}

/** Nobody pays for the chips of the practice tables. */
export const hasCurrency = (lobbyId?: number) => lobbyId !== StaticKey.LOBBY_PRACTICE_ID

/** "$ 12.5", and "12.5" in a lobby without money. */
export const money = (amount: Num, lobbyId?: number) => (hasCurrency(lobbyId) ? `${CURRENCY} ${amount}` : `${amount}`)

/** Fees are given in cents now and then, and 0.1 + 0.2 must stay 0.3. */
export const sum = (...amounts: unknown[]) =>
  Math.round(amounts.reduce((total: number, amount) => total + num(amount), 0) * 100) / 100
