import { commonConvert, formatMoney } from '#poker/core/amounts'
import type { ChipWidths } from '#poker/core/BoardGeometry'

/** How the amount on a chip is displayed. */
export type AmountStyle = { isBB?: boolean; showCurrency?: boolean; inlineBBSuffix?: boolean }

/** Maximum length of a chip's label, in characters. Longer labels get the width of this length. */
export const MAX_LABEL_LENGTH = 18

/** Parses an amount, such as 12.5 from "12.50 chips". Returns undefined for anything but a positive number or 0. */
function parseAmount(value: unknown) {
  const amount = typeof value === 'string' ? Number.parseFloat(value) : value
  return typeof amount === 'number' && Number.isFinite(amount) && amount >= 0 ? amount : undefined
}

/** Formats an amount for the felt, with at most two decimals: 12.5, 3.46, 2. For popups, see `core/amounts.ts`. */
export function getDecimalValue(value: unknown) {
  return String(Number((parseAmount(value) ?? 0).toFixed(2)))
}

/** Minimum amount that is abbreviated, because its full label could touch those of neighbouring bets. */
const MIN_ABBREVIATED_AMOUNT = 100_000

/** Formats an amount to fit on the label of a chip: 2500.25, 12346, 250K. */
export function getChipAmount(value: unknown) {
  const amount = parseAmount(value) ?? 0
  if (amount >= MIN_ABBREVIATED_AMOUNT) return String(commonConvert(amount))
  return getDecimalValue(amount < MIN_ABBREVIATED_AMOUNT / 10 ? amount : Math.round(amount))
}

/** Returns the number of digits in a formatted amount, without the decimal point. */
export function getDigitLength(value: unknown) {
  return parseAmount(value) === undefined ? 0 : getDecimalValue(value).replace('.', '').length
}

/**
 * Returns the length of a chip's label in characters, without the decimal point. The unit " BB" only counts with
 * `inlineBBSuffix`.
 */
export function getChipDigitLength(value: unknown, { isBB, showCurrency, inlineBBSuffix }: AmountStyle = {}) {
  const unit = isBB ? (inlineBBSuffix ? ' BB' : '') : showCurrency ? formatMoney('') : ''
  const digits = parseAmount(value) === undefined ? 0 : getChipAmount(value).replace('.', '').length
  return Math.min(digits + unit.length, MAX_LABEL_LENGTH)
}

/** Returns the width of a chip's label, in points. */
export function getChipWidthForDisplay(value: unknown, widths: Record<number, ChipWidths>, style: AmountStyle = {}) {
  const row = widths[getChipDigitLength(value, style)]
  if (!row) return 0
  const hasPoint = getChipAmount(value).includes('.')
  if (style.isBB) return hasPoint ? row.bbDotWidth : row.bbWidth
  return hasPoint ? row.dotWidth : row.width
}
