import type { PlayerCardState } from '#poker/core/PokerEnums'
import type { DealerRoundType } from '#poker/core/TableEnums'

/**
 * A hole card, with the delays in ms until a winner's highlighted cards change. After `delayDisplay`, the cards that
 * win on the second board are highlighted. If `delayDisplay` is 0, the player hasn't won on the second board, and the
 * highlight ends after `resetDisplay`.
 */
export type HoleCard = { card: string; delayDisplay: number; resetDisplay: number }

export type PlayerCardModel = {
  cards: HoleCard[]
  winCards: string[]
  winCardsRit: string[]
  cardStatus: PlayerCardState
}

/**
 * The hole cards that a player chooses to show. For the signed-in player, `enabledCardIndexes` contains the numbers of
 * these cards, starting at 1. For other players after a showdown, it contains "1" or "0" for each card.
 */
export type ShowCardInfo = { userId: number; enabledCardIndexes: (number | string)[] }

export type BoardCardModel = {
  boardCard: string
  /** The slot: 1 to 5 on the first board, 6 to 10 on the second. */
  cardIndex: number
  showCard: boolean
  /** Whether the card is new on this street, so that its deal is animated. */
  animateCard: boolean
  isRit: boolean
  winBoardsCards: string[]
  winBoardsCardsRit: string[]
  dealerRound: DealerRoundType
  showCardSize: number
  isRabbit: boolean
  showRabbitResult: boolean
  disable: boolean
}
