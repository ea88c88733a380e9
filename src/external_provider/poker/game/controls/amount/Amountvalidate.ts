import { num } from '#poker/core/num'
import { withPlainDigits } from '#shared/text'

/** The first comma is a decimal one with no more than cents behind it, up to the end or a point, or with thousands before it. */
const DECIMAL_COMMA = /^(?=\d*,\d{0,2}(?:\.|$)|\d{1,3}(?:\.\d{3})+,)([\d.]*),(\d*)/
/** One point has cents behind it, also where a digit too many is typed; several part thousands, once all groups are whole. */
const THOUSANDS_BY_POINTS = /^\d{1,3}(?:\.\d{3}){2,}$/

/**
 * The amount that a typed text means, down to the cent: "2,5" is 2.5 and "1,000" a thousand. Any comma but a decimal one
 * parts thousands. It needs the whole text: what "1,00" means changes with the next key.
 */
export function Amountvalidate(text: string) {
  const typed = withPlainDigits(text)
  const [, whole, cents] = DECIMAL_COMMA.exec(typed) ?? []
  const separators = THOUSANDS_BY_POINTS.test(typed) ? '.' : ','
  const amount = whole === undefined ? typed.replaceAll(separators, '') : `${whole.replaceAll('.', '')}.${cents}`
  return num(/^\d*\.?\d{0,2}/.exec(amount)?.[0])
}
