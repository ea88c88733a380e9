import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { TableEventEmitter } from '#poker/services/table/TableEvents'

/** Tracks the bets that are moving to the pots. The pots change once all bets have arrived. */
export class BetSweep {
  private movingBets = new Set<object>()

  constructor(private table: TableEventEmitter) {}

  trackBet = (bet: object) => void this.movingBets.add(bet)

  /**
   * Stops tracking a bet that has reached the pots, or whose animation was interrupted. After the last one, emits the
   * event that updates the pots.
   */
  releaseBet = (bet: object) => {
    if (this.movingBets.delete(bet) && !this.movingBets.size)
      this.table.emit(PokerEventNames.START_WINNING_CHIP_ANIMATION, true)
  }
}
