/** What a player has put in; somebody who has folded leaves his chips but wins nothing. */
export type Stake = { seat: number; amount: number; folded: boolean }

export type Pot = {
  amount: number
  /** Seats that can win it. */
  seats: number[]
  /** The part of a bet that nobody has matched: it goes back and is not won. */
  uncalled: boolean
}

/** The main pot first, then a side pot for each all-in that the others went beyond, then what nobody has called. */
export function potsOf(stakes: readonly Stake[]): Pot[] {
  const [first, second] = stakes.toSorted((a, b) => b.amount - a.amount)
  if (!first) return []
  const uncalled = first.folded ? 0 : first.amount - (second?.amount ?? 0)
  const called = stakes.map((stake) => (stake === first ? { ...stake, amount: stake.amount - uncalled } : stake))

  const rest = called.filter((stake) => !stake.folded)
  const levels = [...new Set(rest.map((stake) => stake.amount))].toSorted((a, b) => a - b)
  const levelPots = levels.map((level, place) => {
    const below = levels[place - 1] ?? 0
    // Chips that a folded player put in beyond the others belong to the last pot.
    const top = place === levels.length - 1 ? Infinity : level
    const amount = called.reduce((sum, stake) => sum + Math.max(0, Math.min(stake.amount, top) - below), 0)
    return { amount, seats: rest.filter((stake) => stake.amount >= level).map((stake) => stake.seat), uncalled: false }
  })
  const pots = levelPots.filter(({ amount }) => amount > 0)
  return uncalled > 0 ? [...pots, { amount: uncalled, seats: [first.seat], uncalled: true }] : pots
}

/** Two boards play for half of each pot; an odd cent belongs to the first. An uncalled bet is not halved. */
export function halved(pots: readonly Pot[]): [first: Pot[], second: Pot[]] {
  const first = pots.map((pot) => (pot.uncalled ? pot : { ...pot, amount: Math.ceil(pot.amount / 2) }))
  const second = pots.filter((pot) => !pot.uncalled).map((pot) => ({ ...pot, amount: Math.floor(pot.amount / 2) }))
  return [first, second]
}
