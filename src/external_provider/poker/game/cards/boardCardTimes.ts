import { DealerRoundType } from '#poker/core/TableEnums'
import type { BoardCardModel } from '#poker/services/table/board/cardModels'

/** Durations of the community card animations, in ms. */
export const BoardCardDurations = {
  flipDuration: 260,
  /** Pause after a flop card's flip, before the card slides to its slot. */
  moveDelay: 260,
  boardCardDuration: 260,
  ritBoardCardDuration: 450,
}

/**
 * How long a card waits before it flips, in ms, on the first and on the second board. The outer key is the street, the
 * inner key is the number of cards that only the second board has.
 */
const BoardCardDelay: Record<string, Record<number, [first: number, second: number]>> = {
  [DealerRoundType.TURN]: { 5: [50, 1950], 2: [200, 1000], 1: [200, 1000] },
  [DealerRoundType.RIVER]: { 5: [50, 2550], 2: [400, 1500], 1: [400, 1000] },
}
const SECOND_FLOP_DELAY_MS = 600
const SHARED_RIVER_DELAY_MS = 200

export const isOnSecondBoard = (cardIndex: number) => cardIndex > 5

/**
 * Returns the delay before a card flips, in ms. The second board is dealt later, so that players can follow each card.
 */
export function delayForBoardCards({ dealerRound, cardIndex, showCardSize, isRit }: BoardCardModel) {
  const board = isOnSecondBoard(cardIndex) ? 1 : 0
  if (dealerRound === DealerRoundType.FLOP) return board * SECOND_FLOP_DELAY_MS
  const delays = BoardCardDelay[dealerRound]?.[showCardSize]
  if (delays) return delays[board]
  return dealerRound === DealerRoundType.RIVER && isRit ? SHARED_RIVER_DELAY_MS : 0
}
