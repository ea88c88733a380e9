/** What the player may bring to the table, both ends included. */
export type AmountRange = { min: number; max: number }

/** Where an amount stands between the ends, 0 to 1; one beyond them stands at the nearer end. */
export function positionOf({ min, max }: AmountRange, amount: number) {
  if (amount <= min) return 0
  return amount > max ? 1 : (amount - min) / (max - min)
}

export const amountAt = ({ min, max }: AmountRange, position: number) => Math.round((max - min) * position + min)

export const isAllowed = ({ min, max }: AmountRange, amount: number) => amount >= min && amount <= max
