import { HOLE_CARD_POSITIONS } from '#poker/core/pokerVariants'
import type { NumberLike } from '#poker/core/toNumber'
import { toNumber } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { DealerRoundType } from '#poker/core/TableEnums'
import type { BoardCardModel } from '../board/cardModels'
import { hasSnapshot, type BoardModel } from '../boardModel'
import { parseCards, findOwnSeat } from '../players'
import type { TableRoutes } from '../routes'

const CARDS_PER_BOARD = 5

type RabbitOfferPlayer = { userId: NumberLike; userName: string; tableIndex: NumberLike }

/** Handles the player's choice of hole cards to show, and rabbit cards: the board cards that would have been dealt. */
export const shownCardsRoutes = {
  ShowCardResponse(table, message) {
    const enabledCardIndexes = HOLE_CARD_POSITIONS.filter((position) => message[`showCardNo${position}`] === 1)
    const ownPlayer = findOwnSeat(table.boardModel)
    if (ownPlayer) ownPlayer.showCardInfo = { userId: toNumber(message.userId), enabledCardIndexes }
    for (const position of HOLE_CARD_POSITIONS)
      table.emit(`${PokerEventNames.SHOW_CARD_EVENT}_${position}`, enabledCardIndexes.includes(position))
    return false
  },

  RabbitAutoButtonResponse({ boardModel }, { players, rabbitAmount, roomId, totalTimerValue, timerCounter }) {
    if (!players) return false
    if (hasSnapshot(boardModel)) boardModel.boardCardsInfo.boardCards.push(...generateRabbitBoardCards(boardModel))
    const offer = { rabbitAmount, roomId, players: toRabbitOfferPlayers(players) }
    // Despite their names, `timerCounter` is the total time and `totalTimer` the time left in this event.
    return { extra: { ...offer, timerCounter: totalTimerValue, totalTimer: timerCounter } }
  },

  /** Ends the offer of rabbit cards. The face-down cards stay until the board is cleared. */
  ResetRabbitAutoButtonResponse(_table, { players, roomId }) {
    if (!players) return false
    return {
      extra: { rabbitAmount: 0, roomId, players: toRabbitOfferPlayers(players), timerCounter: 0, totalTimer: 0 },
    }
  },

  RabbitResponse(_table, { roomId, playGroupId, dealerCards, rabbitDealerCards }) {
    const codes = [...parseCards(dealerCards), ...parseCards(rabbitDealerCards)]
    const cards = codes.map((card, index) => createRabbitCard(card, index + 1, true))
    return { extra: { rabbitModel: { roomId, playGroupId, dealerCards: cards } } }
  },
} satisfies TableRoutes

const toRabbitOfferPlayers = (players: RabbitOfferPlayer[]) =>
  players.map(({ userId, userName, tableIndex }) => ({ userId, userName, tableIndex }))

/** Returns a face-down card for each board slot that is still empty. */
export function generateRabbitBoardCards({ boardCardsInfo }: BoardModel) {
  const dealt = boardCardsInfo.boardCards.length
  return Array.from({ length: Math.max(CARDS_PER_BOARD - dealt, 0) }, (_, index) =>
    createRabbitCard('rabbit_card', dealt + index + 1, false),
  )
}

const createRabbitCard = (boardCard: string, cardIndex: number, showRabbitResult: boolean): BoardCardModel => ({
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
