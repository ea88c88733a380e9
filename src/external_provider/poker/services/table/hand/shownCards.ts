import type { Num } from '#poker/core/num'
import { num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { DealerRoundType } from '#poker/core/TableEnums'
import type { BoardCardModel } from '../board/cardModels'
import { isFilled, type BoardModel } from '../boardModel'
import { cardsOf, ownSeat } from '../players'
import type { TableRoutes } from '../routes'

const POSITIONS = [1, 2, 3, 4, 5, 6] as const
const BOARD_SIZE = 5

type OfferedPlayer = { userId: Num; userName: string; tableIndex: Num }

/** Hole cards shown by choice, and the board cards that would have come. */
export const shownCardsRoutes: TableRoutes = {
  ShowCardResponse(table, message) {
    const enabledCardIndexes = POSITIONS.filter((position) => message[`showCardNo${position}`] === 1)
    const own = ownSeat(table.boardModel)
    if (own) own.showCardInfo = { userId: num(message.userId), enabledCardIndexes }
    for (const position of POSITIONS)
      table.emit(`${PokerEventNames.SHOW_CARD_EVENT}_${position}`, enabledCardIndexes.includes(position))
    return false
  },

  RabbitAutoButtonResponse({ boardModel }, { players, rabbitAmount, roomId, totalTimerValue, timerCounter }) {
    if (!players) return false
    if (isFilled(boardModel)) boardModel.boardCardsInfo.boardCards.push(...generateRabbitBoardCards(boardModel))
    const offer = { rabbitAmount, roomId, players: offeredTo(players) }
    // The views of the offer expect the two times the other way round.
    return { extra: { ...offer, timerCounter: totalTimerValue, totalTimer: timerCounter } }
  },

  /** The hidden cards stay until the board is cleared. */
  ResetRabbitAutoButtonResponse(_table, { players, roomId }) {
    if (!players) return false
    return { extra: { rabbitAmount: 0, roomId, players: offeredTo(players), timerCounter: 0, totalTimer: 0 } }
  },

  RabbitResponse(_table, { roomId, playGroupId, dealerCards, rabbitDealerCards }) {
    const codes = [...cardsOf(dealerCards), ...cardsOf(rabbitDealerCards)]
    const cards = codes.map((card, place) => rabbitCard(card, place + 1, true))
    return { extra: { rabbitModel: { roomId, playGroupId, dealerCards: cards } } }
  },
}

const offeredTo = (players: OfferedPlayer[]) =>
  players.map(({ userId, userName, tableIndex }) => ({ userId, userName, tableIndex }))

/** A hidden card for every place that the hand left empty. */
export function generateRabbitBoardCards({ boardCardsInfo }: BoardModel) {
  const dealt = boardCardsInfo.boardCards.length
  return Array.from({ length: Math.max(BOARD_SIZE - dealt, 0) }, (_, place) =>
    rabbitCard('rabbit_card', dealt + place + 1, false),
  )
}

const rabbitCard = (boardCard: string, cardIndex: number, showRabbitResult: boolean): BoardCardModel => ({
  boardCard,
  cardIndex,
  showRabbitResult,
  showCard: true,
  animateCard: false,
  isRit: false,
  winBoardsCards: [],
  winBoardsCardsRit: [],
  dealerRound: DealerRoundType.RABBIT,
  showCardSize: 0,
  isRabbit: true,
  disable: false,
})
