import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useRenderOnEvent } from '#shared/useEvent'
import { getMoneyFormat } from './formatAmount'

/** Returns the table's format for amounts, which the player can change during a hand. */
export function useMoneyFormat(table: GameDataService) {
  useRenderOnEvent(table, PokerEventNames.BB_UPDATE)
  return getMoneyFormat(table.boardModel)
}
