import type { FixedHand } from '../server/tables/options'

const everyHand = (first: string[]): FixedHand[] =>
  Array.from({ length: 200 }, () => ({
    actions: Object.fromEntries(Array.from({ length: 9 }, (_, seat) => [seat, first])),
  }))

/** The house's players check and call, whatever they hold: it is soon the player's turn, and he never plays for everything. */
export const calling = everyHand([])

/** They raise before the flop: folding is never asked about there. */
export const raising = everyHand(['raise 5'])
