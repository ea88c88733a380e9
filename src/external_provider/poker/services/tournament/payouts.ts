import { CURRENCY } from '#poker/core/currency'
import { getNonNullEntries } from '#poker/core/maps'
import type { Payouts } from '#poker/core/PokerEvents'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import type { DetailsRecord } from './detailsRecord'

export type PayoutBracket = {
  /** The range of entrants for which the bracket applies, such as "2-9". */
  rangeKey: string
  placesPaid: number
  rows: Payouts['rows']
}

/** Returns the prize for each place, by number of entrants. Satellites pay in tickets, so their amounts are 0. */
export function createPayouts({ prizeStructureData, parentTournamentDetails, details }: DetailsRecord) {
  const totalPrize = parentTournamentDetails ? 0 : toNumber(details.tournmentPrize)
  const brackets = getNonNullEntries(prizeStructureData)
    .map(([rangeKey, shares]) => createPayoutBracket(rangeKey, shares, totalPrize))
    .sort((a, b) => Number.parseInt(a.rangeKey, 10) - Number.parseInt(b.rangeKey, 10))
  return { brackets, totalPrize, currency: CURRENCY }
}

function createPayoutBracket(rangeKey: string, shares: Record<string, NumberLike>, totalPrize: number): PayoutBracket {
  const places = getNonNullEntries(shares)
  return {
    rangeKey,
    placesPaid: places.length,
    // Compute the rows only when the player opens the bracket, because large tournaments have tens of thousands of
    // rows.
    get rows() {
      return places
        .map(([place, percent]) => ({
          place: Number.parseInt(place, 10),
          percent,
          prize: Math.round(totalPrize * toNumber(percent)) / 100,
        }))
        .sort((a, b) => a.place - b.place)
    },
  }
}
