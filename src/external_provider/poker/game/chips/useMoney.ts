import { useReducer } from 'react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent } from '#shared/useEvent'
import { moneyOf } from './amountText'

/** How the table writes its amounts now; the player may change it during a hand. */
export function useMoney(table: GameDataService) {
  const [, redraw] = useReducer((times: number) => times + 1, 0)
  useEvent(table, PokerEventNames.BB_UPDATE, redraw)
  return moneyOf(table.boardModel)
}
