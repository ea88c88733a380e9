import type { PlayerCardState } from '#poker/core/PokerEnums'
import type { DealerRoundType } from '#poker/core/TableEnums'

export type HoleCard = { card: string; delayDisplay: number; resetDisplay: number }

export type PlayerCardModel = {
  cards: HoleCard[]
  winCards: string[]
  winCardsRit: string[]
  cardStatus: PlayerCardState
}

/** On the own seat the positions he chose to show; after a showdown "1" for each shown card of the others. */
export type ShowCardInfo = { userId: number; enabledCardIndexes: (number | string)[] }

export type BoardCardModel = {
  boardCard: string
  /** 1 to 5 the first board, 6 to 10 the second. */
  cardIndex: number
  showCard: boolean
  /** New on this street, so it is dealt. */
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
