import { toNumber } from '#poker/core/toNumber'
import { toAsciiDigits } from '#shared/text'

/**
 * Matches text whose first comma is a decimal comma, such as "2,5" or "1.000,50". Captures the parts before and after
 * that comma.
 */
const DECIMAL_COMMA = /^(?=\d*,\d{0,2}(?:\.|$)|\d{1,3}(?:\.\d{3})+,)([\d.]*),(\d*)/
/**
 * Matches text in which two or more points separate thousands, such as "1.000.000". A single point is a decimal point.
 */
const THOUSANDS_BY_POINTS = /^\d{1,3}(?:\.\d{3}){2,}$/

/**
 * Parses a typed amount to the cent: "2,5" is 2.5, but "1,000" is a thousand. Always pass the whole text, because the
 * next key can change the meaning of a comma ("1,00" becomes "1,000").
 */
export function Amountvalidate(text: string) {
  const typed = toAsciiDigits(text)
  const [, whole, cents] = DECIMAL_COMMA.exec(typed) ?? []
  const separators = THOUSANDS_BY_POINTS.test(typed) ? '.' : ','
  const amount = whole === undefined ? typed.replaceAll(separators, '') : `${whole.replaceAll('.', '')}.${cents}`
  return toNumber(/^\d*\.?\d{0,2}/.exec(amount)?.[0])
}
