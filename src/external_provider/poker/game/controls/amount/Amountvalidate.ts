import { num } from '#poker/core/num'

/** Digits, and a comma as the only one of its kind with no more than cents behind it; points before it part thousands. */
const DECIMAL_COMMA = /^(\d*|\d{1,3}(?:\.\d{3})+),(\d{0,2})$/

/**
 * The amount that a typed text means, down to the cent: "2,5" is 2.5 and "1,000" a thousand. Any comma but a decimal one
 * parts thousands. It needs the whole text: what "1,00" means changes with the next key.
 */
export function Amountvalidate(typed: string) {
  const [, whole, cents] = DECIMAL_COMMA.exec(typed) ?? []
  const text = whole === undefined ? typed.replaceAll(',', '') : `${whole.replaceAll('.', '')}.${cents}`
  return num(/^\d*\.?\d{0,2}/.exec(text)?.[0])
}
