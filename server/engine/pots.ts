/** The chips that a player has put in. A folded player's chips stay in the pot, but only the others can win it. */
export type PotContribution = { seat: number; amount: number; folded: boolean }

export type Pot = {
  amount: number
  /** Seats that can win this pot. */
  seats: number[]
  /** Whether this is the part of a bet that no opponent has called, which is returned to the player. */
  uncalled: boolean
}

/** Returns the main pot, then the side pots, and last the uncalled part of a bet. */
export function splitIntoPots(contributions: readonly PotContribution[]): Pot[] {
  const [first, second] = contributions.toSorted((a, b) => b.amount - a.amount)
  if (!first) return []
  const uncalled = first.folded ? 0 : first.amount - (second?.amount ?? 0)
  const called = contributions.map((contribution) =>
    contribution === first ? { ...contribution, amount: contribution.amount - uncalled } : contribution,
  )

  const remaining = called.filter((contribution) => !contribution.folded)
  const levels = [...new Set(remaining.map((contribution) => contribution.amount))].toSorted((a, b) => a - b)
  const levelPots = levels.map((level, index) => {
    const below = levels[index - 1] ?? 0
    // If a folded player has put in more than all remaining players, the excess goes to the last pot.
    const top = index === levels.length - 1 ? Infinity : level
    const amount = called.reduce(
      (sum, contribution) => sum + Math.max(0, Math.min(contribution.amount, top) - below),
      0,
    )
    return {
      amount,
      seats: remaining.filter((contribution) => contribution.amount >= level).map((contribution) => contribution.seat),
      uncalled: false,
    }
  })
  const pots = levelPots.filter(({ amount }) => amount > 0)
  return uncalled > 0 ? [...pots, { amount: uncalled, seats: [first.seat], uncalled: true }] : pots
}

/** Splits each pot between two boards. The first board gets any odd cent, and any uncalled bet in full. */
export function splitBetweenBoards(pots: readonly Pot[]): [first: Pot[], second: Pot[]] {
  const first = pots.map((pot) => (pot.uncalled ? pot : { ...pot, amount: Math.ceil(pot.amount / 2) }))
  const second = pots.filter((pot) => !pot.uncalled).map((pot) => ({ ...pot, amount: Math.floor(pot.amount / 2) }))
  return [first, second]
}
