import { toNumber } from '#poker/core/toNumber'
import { DealerRoundType } from '#poker/core/TableEnums'
import type { BoardFields } from '#poker/services/protocol/hand'
import type { BoardCardModel } from './board/cardModels'
import { parseCards } from './players'

/** The slot of the first card that only the second board has, by the number of such cards. */
const FIRST_UNSHARED_SLOT: Record<number, number> = { 5: 6, 2: 9, 1: 10 }

/** The slot of the first new card on the flop and on the turn. On the river, it is 5. */
const FIRST_NEW_SLOT: Record<string, number> = { FLOP: 1, TURN: 4 }

function getSlotStreet(slot: number, round: string | undefined) {
  if (round === 'FLOP' || (slot >= 6 && slot <= 8)) return DealerRoundType.FLOP
  return round === 'TURN' || slot === 9 ? DealerRoundType.TURN : DealerRoundType.RIVER
}

/** Returns the community cards of a message. Each message contains the whole board, but only new cards are animated. */
export function generateUpdatedBoardCards(
  isRit: boolean,
  message: BoardFields & { dealerRoundName?: string },
): BoardCardModel[] {
  const { dealerRoundName } = message
  const showCardSize = toNumber(message.showCardSize)
  const firstBoard = parseCards(message.dealerCards)
  const secondBoard = showCardSize === 0 || firstBoard.length < 5 ? [] : parseCards(message.dealerCardsRit)
  const winBoardsCards = parseCards(message.dealerWinCards)
  const winBoardsCardsRit = parseCards(message.dealerWinCardsRit)
  const firstNewSlot = dealerRoundName ? (FIRST_NEW_SLOT[dealerRoundName] ?? 5) : Infinity
  const firstUnsharedSlot = FIRST_UNSHARED_SLOT[showCardSize] ?? Infinity

  return (firstBoard.length ? [...firstBoard, ...secondBoard] : []).map((boardCard, index) => {
    const cardIndex = index + 1
    return {
      boardCard,
      cardIndex,
      showCard: !isRit || cardIndex <= 5 || cardIndex >= firstUnsharedSlot,
      animateCard: cardIndex >= firstNewSlot,
      isRit,
      winBoardsCards,
      winBoardsCardsRit,
      dealerRound: getSlotStreet(cardIndex, dealerRoundName),
      showCardSize,
      isRabbit: false,
      showRabbitResult: false,
      disable: false,
    }
  })
}
