import { DealerRoundType } from '#poker/core/TableEnums'
import type { BoardCardModel } from '#poker/services/table/board/cardModels'

/** Milliseconds of what a board card does. */
export const BoardCardDurations = {
  flipDuration: 260,
  /** A card of the flop lies open before it slides to its slot. */
  moveDelay: 260,
  boardCardDuration: 260,
  ritBoardCardDuration: 450,
}

/** Before a card turns: on the first board and on the second, by how many cards the second has of its own. */
const BoardCardDelay: Record<string, Record<number, [first: number, second: number]>> = {
  [DealerRoundType.TURN]: { 5: [50, 1950], 2: [200, 1000], 1: [200, 1000] },
  [DealerRoundType.RIVER]: { 5: [50, 2550], 2: [400, 1500], 1: [400, 1000] },
}
const SECOND_FLOP_DELAY = 600
const LAST_CARD_OF_BOTH_DELAY = 200

export const isOnSecondBoard = (cardIndex: number) => cardIndex > 5

/** The second board is dealt after the first, so that each card can be seen. */
export function delayForBoardCards({ dealerRound, cardIndex, showCardSize, isRit }: BoardCardModel) {
  const board = isOnSecondBoard(cardIndex) ? 1 : 0
  if (dealerRound === DealerRoundType.FLOP) return board * SECOND_FLOP_DELAY
  const delays = BoardCardDelay[dealerRound]?.[showCardSize]
  if (delays) return delays[board]
  return dealerRound === DealerRoundType.RIVER && isRit ? LAST_CARD_OF_BOTH_DELAY : 0
}
