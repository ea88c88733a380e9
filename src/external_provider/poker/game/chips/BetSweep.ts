import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { TableBus } from '#poker/services/table/TableEvents'

/** The bets on their way to the pot. The pots change once none is left. */
export class BetSweep {
  private moving = new Set<object>()

  constructor(private table: TableBus) {}

  begin = (bet: object) => void this.moving.add(bet)

  /** A bet has arrived, or something else happens at its seat. */
  end = (bet: object) => {
    if (this.moving.delete(bet) && !this.moving.size)
      this.table.emit(PokerEventNames.START_WINNING_CHIP_ANIMATION, true)
  }
}
