/** The inclusive range of amounts that the player can bet or bring to the table. */
export type AmountRange = { min: number; max: number }

/** Converts an amount to a slider position from 0 to 1. Amounts outside the range are placed at the nearer end. */
export function toSliderPosition({ min, max }: AmountRange, amount: number) {
  if (amount <= min) return 0
  return amount > max ? 1 : (amount - min) / (max - min)
}

/**
 * Converts a slider position to an amount. Amounts between the limits are whole numbers, or have cents if the minimum
 * does.
 */
export function toSliderAmount({ min, max }: AmountRange, position: number) {
  if (position <= 0) return min
  const steps = Number.isInteger(min) ? 1 : 100
  return position < 1 ? Math.min(Math.round((min + (max - min) * position) * steps) / steps, max) : max
}

export const isInRange = ({ min, max }: AmountRange, amount: number) => amount >= min && amount <= max
