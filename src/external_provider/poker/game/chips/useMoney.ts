import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useRedraw } from '#shared/useEvent'
import { moneyOf } from './amountText'

/** How the table writes its amounts now; the player may change it during a hand. */
export function useMoney(table: GameDataService) {
  useRedraw(table, PokerEventNames.BB_UPDATE)
  return moneyOf(table.boardModel)
}
