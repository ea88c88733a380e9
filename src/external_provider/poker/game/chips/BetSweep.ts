import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { TableEventEmitter } from '#poker/services/table/TableEvents'

/** Tracks the bets that are moving to the pots. The pots change once all bets have arrived. */
export class BetSweep {
  private movingBets = new Set<object>()

  constructor(private table: TableEventEmitter) {}

  trackBet = (bet: object) => void this.movingBets.add(bet)

  /** Call this when a bet has reached the pots, or when the seat shows something else instead. */
  releaseBet = (bet: object) => {
    if (this.movingBets.delete(bet) && !this.movingBets.size)
      this.table.emit(PokerEventNames.START_WINNING_CHIP_ANIMATION, true)
  }
}
