import { num } from '#poker/core/num'
import { DealerRoundType } from '#poker/core/TableEnums'
import type { BoardFields } from '#poker/services/protocol/hand'
import type { BoardCardModel } from './board/cardModels'
import { cardsOf } from './players'

/** The first slot of the second board that is its own, by the number of cards it does not share. */
const FIRST_OWN_SLOT: Record<number, number> = { 5: 6, 2: 9, 1: 10 }

/** The first slot that a street deals. */
const FIRST_NEW_SLOT: Record<string, number> = { FLOP: 1, TURN: 4 }

function streetOf(slot: number, round: string | undefined) {
  if (round === 'FLOP' || (slot >= 6 && slot <= 8)) return DealerRoundType.FLOP
  return round === 'TURN' || slot === 9 ? DealerRoundType.TURN : DealerRoundType.RIVER
}

/** The community cards of a message. It carries the whole board each time; only the new cards are dealt. */
export function generateUpdatedBoardCards(
  isRit: boolean,
  message: BoardFields & { dealerRoundName?: string },
): BoardCardModel[] {
  const { dealerRoundName } = message
  const showCardSize = num(message.showCardSize)
  const first = cardsOf(message.dealerCards)
  const second = showCardSize === 0 || first.length < 5 ? [] : cardsOf(message.dealerCardsRit)
  const winBoardsCards = cardsOf(message.dealerWinCards)
  const winBoardsCardsRit = cardsOf(message.dealerWinCardsRit)
  const firstNew = dealerRoundName ? (FIRST_NEW_SLOT[dealerRoundName] ?? 5) : Infinity
  const firstOwn = FIRST_OWN_SLOT[showCardSize] ?? Infinity

  return (first.length ? [...first, ...second] : []).map((boardCard, place) => {
    const cardIndex = place + 1
    return {
      boardCard,
      cardIndex,
      showCard: !isRit || cardIndex <= 5 || cardIndex >= firstOwn,
      animateCard: cardIndex >= firstNew,
      isRit,
      winBoardsCards,
      winBoardsCardsRit,
      dealerRound: streetOf(cardIndex, dealerRoundName),
      showCardSize,
      isRabbit: false,
      showRabbitResult: false,
      disable: false,
    }
  })
}
