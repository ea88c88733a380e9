import { CURRENCY } from '#poker/core/currency'
import { entriesOf } from '#poker/core/maps'
import { num, type Num } from '#poker/core/num'
import type { DetailsRecord } from './detailsRecord'

export type PayoutRow = { place: number; percent: Num; prize: number }
export type PayoutBracket = {
  /** So many entrants, "2-9". */
  rangeKey: string
  placesPaid: number
  rows: PayoutRow[]
}

/** What each place gets, by the number of entrants. A satellite pays in tickets. */
export function payoutsOf({ prizeStructureData, parentTournamentDetails, details }: DetailsRecord) {
  const totalPrize = parentTournamentDetails ? 0 : num(details.tournmentPrize)
  const brackets = entriesOf(prizeStructureData)
    .map(([rangeKey, shares]) => bracket(rangeKey, shares, totalPrize))
    .sort((one, other) => Number.parseInt(one.rangeKey, 10) - Number.parseInt(other.rangeKey, 10))
  return { brackets, totalPrize, currency: CURRENCY }
}

function bracket(rangeKey: string, shares: Record<string, Num>, totalPrize: number): PayoutBracket {
  const places = entriesOf(shares)
  return {
    rangeKey,
    placesPaid: places.length,
    // Reckoned when he opens them: a large tournament has tens of thousands.
    get rows() {
      return places
        .map(([place, percent]) => ({
          place: Number.parseInt(place, 10),
          percent,
          prize: Math.round(totalPrize * num(percent)) / 100,
        }))
        .sort((one, other) => one.place - other.place)
    },
  }
}
