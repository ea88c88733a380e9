import { commonConvert, money } from '#poker/core/amounts'
import type { ChipWidths } from '#poker/core/BoardGeometry'

/** How a chip's amount is written. */
export type AmountStyle = { isBB?: boolean; showCurrency?: boolean; inlineBBSuffix?: boolean }

/** The longest label for which chips have a width. */
export const LONGEST_LABEL = 18

/** "12.50 and more" reads as 12.5; what holds no amount as nothing. */
function amountOf(value: unknown) {
  const amount = typeof value === 'string' ? Number.parseFloat(value) : value
  return typeof amount === 'number' && Number.isFinite(amount) && amount >= 0 ? amount : undefined
}

/** An amount as the felt writes it, with at most two decimals: 12.5, 3.46, 2. Popups use that of `core/amounts.ts`. */
export function getDecimalValue(value: unknown) {
  return String(Number((amountOf(value) ?? 0).toFixed(2)))
}

/** From here on the plates of two neighbours would touch. */
const LONG = 100_000

/** An amount as a chip's plate has room for it: 2500.25, 12346, 250K. */
export function getChipAmount(value: unknown) {
  const amount = amountOf(value) ?? 0
  if (amount >= LONG) return String(commonConvert(amount))
  return getDecimalValue(amount < LONG / 10 ? amount : Math.round(amount))
}

/** The digits of an amount as it is written, without its point. */
export function getDigitLength(value: unknown) {
  return amountOf(value) === undefined ? 0 : getDecimalValue(value).replace('.', '').length
}

/** The digits and what stands beside them. */
export function getChipDigitLength(value: unknown, { isBB, showCurrency, inlineBBSuffix }: AmountStyle = {}) {
  const beside = isBB ? (inlineBBSuffix ? ' BB' : '') : showCurrency ? money('') : ''
  const digits = amountOf(value) === undefined ? 0 : getChipAmount(value).replace('.', '').length
  return Math.min(digits + beside.length, LONGEST_LABEL)
}

/** How wide the label of a chip is. */
export function getChipWidthForDisplay(value: unknown, widths: Record<number, ChipWidths>, style: AmountStyle = {}) {
  const row = widths[getChipDigitLength(value, style)]
  if (!row) return 0
  const hasPoint = getChipAmount(value).includes('.')
  if (style.isBB) return hasPoint ? row.bbDotWidth : row.bbWidth
  return hasPoint ? row.dotWidth : row.width
}
