/** What the player may bring to the table or bet, both ends included. */
export type AmountRange = { min: number; max: number }

/** Where an amount stands between the ends, 0 to 1; one beyond them stands at the nearer end. */
export function positionOf({ min, max }: AmountRange, amount: number) {
  if (amount <= min) return 0
  return amount > max ? 1 : (amount - min) / (max - min)
}

/** The ends are the limits as they stand. Between them a whole minimum has whole steps, one with cents has cents. */
export function amountAt({ min, max }: AmountRange, position: number) {
  if (position <= 0) return min
  const steps = Number.isInteger(min) ? 1 : 100
  return position < 1 ? Math.min(Math.round((min + (max - min) * position) * steps) / steps, max) : max
}

export const isAllowed = ({ min, max }: AmountRange, amount: number) => amount >= min && amount <= max
