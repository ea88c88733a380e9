import { BoardCardListenerType, BoardCardState } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { DealerRoundType } from '#poker/core/TableEnums'
import type { BoardCardModel } from '../board/cardModels'
import type { BoardModel } from '../boardModel'
import { BoardHighlightTimes } from '../hand/winnerTimes'
import { SoundType } from '../SoundManager'
import type { TableEventEmitter } from '../TableEvents'
import { createEventNameGetter } from './createEventNameGetter'
import { playTableSound } from './tableSound'

const getSlotEventName = createEventNameGetter(PokerEventNames.BOARD_CARD)
const BOARD_SLOT_COUNT = 10
const CARDS_PER_BOARD = 5

/** Emits the events for the community cards. Each slot has its own event; slots 6 to 10 are the second board. */
export class BoardCardEvents {
  private highlightAllTimer?: ReturnType<typeof setTimeout>
  private secondBoardTimer?: ReturnType<typeof setTimeout>

  constructor(private table: TableEventEmitter) {}

  dealCards({ boardCards, runItTwice }: BoardModel['boardCardsInfo']) {
    this.emitHasSecondBoardIfRunTwice(boardCards, runItTwice)
    playTableSound(SoundType.BOARD_CARD_DEAL)
    for (const card of getCardsToDeal(boardCards)) this.emitCard(card, BoardCardState.ROUND)
  }

  /**
   * Dims all cards that aren't part of the winning hand. If the hand is run twice, highlights the winning cards of the
   * first board and then those of the second.
   */
  showWinners({ boardCards, runItTwice }: BoardModel['boardCardsInfo']) {
    this.emitHasSecondBoardIfRunTwice(boardCards, runItTwice)
    this.dimCards(
      boardCards,
      (card) => card.cardIndex > CARDS_PER_BOARD || !card.winBoardsCards.includes(card.boardCard),
    )
    if (boardCards.length <= CARDS_PER_BOARD) return
    this.dispose()
    this.highlightAllTimer = setTimeout(() => {
      for (const card of boardCards) {
        card.disable = false
        this.emitCard(card, BoardCardState.WINNER)
      }
    }, BoardHighlightTimes.allCardsAt)
    this.secondBoardTimer = setTimeout(
      () => this.dimCards(boardCards, (card) => !card.winBoardsCardsRit.includes(card.boardCard)),
      BoardHighlightTimes.secondBoardAt,
    )
  }

  clearSlots() {
    this.table.emit(PokerEventNames.BOARD_CARD_RESET_UPDATE, '')
    for (let slot = 1; slot <= BOARD_SLOT_COUNT; slot++)
      this.table.emit(getSlotEventName(slot), BoardCardListenerType.BOARD_CARD_UPDATE, {
        action: BoardCardState.RESET,
      })
  }

  /**
   * If the hand is run twice, emits whether the table has to make room for a second board. Otherwise, emits nothing.
   */
  emitHasSecondBoardIfRunTwice(boardCards: BoardCardModel[], runItTwice: boolean) {
    if (boardCards.length && runItTwice)
      this.table.emit(PokerEventNames.BOARD_CARD, boardCards.length > CARDS_PER_BOARD)
  }

  dispose() {
    clearTimeout(this.highlightAllTimer)
    clearTimeout(this.secondBoardTimer)
  }

  private dimCards(boardCards: BoardCardModel[], isDimmed: (card: BoardCardModel) => boolean) {
    for (const card of boardCards) {
      card.disable = isDimmed(card)
      if (card.disable) this.emitCard(card, BoardCardState.WINNER)
    }
  }

  private emitCard(boardCardModel: BoardCardModel, action: BoardCardState) {
    this.table.emit(getSlotEventName(boardCardModel.cardIndex), BoardCardListenerType.BOARD_CARD_UPDATE, {
      boardCardModel,
      action,
    })
  }
}

/** Returns the cards to deal now. `boardCards` also contains the cards of earlier streets, which are already shown. */
function getCardsToDeal(boardCards: BoardCardModel[]) {
  const lastCard = boardCards.at(-1)
  if (!lastCard || lastCard.dealerRound === DealerRoundType.FLOP) return boardCards
  // The whole second board is dealt together with the river of the first.
  const isSecondBoardDealt = lastCard.dealerRound !== DealerRoundType.TURN && lastCard.isRit
  return isSecondBoardDealt ? boardCards.slice(CARDS_PER_BOARD - 1) : [lastCard]
}
