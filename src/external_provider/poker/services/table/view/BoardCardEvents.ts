import { BoardCardListenerType, BoardCardState } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { DealerRoundType } from '#poker/core/TableEnums'
import type { BoardCardModel } from '../board/cardModels'
import type { BoardModel } from '../boardModel'
import { BoardLightTimes } from '../hand/winnerTimes'
import { SoundType } from '../SoundManager'
import type { TableBus } from '../TableEvents'
import { numbered } from './numbered'
import { playAtTable } from './tableSound'

const slotEvent = numbered(PokerEventNames.BOARD_CARD)
const SLOTS = 10
const FIRST_BOARD = 5

/** What the slots of the community cards are told; slots 6 to 10 hold the second board. */
export class BoardCardEvents {
  private allLit?: ReturnType<typeof setTimeout>
  private secondBoard?: ReturnType<typeof setTimeout>

  constructor(private table: TableBus) {}

  deal({ boardCards, runItTwice }: BoardModel['boardCardsInfo']) {
    this.tellSize(boardCards, runItTwice)
    playAtTable(SoundType.BOARD_CARD_DEAL)
    for (const card of newCards(boardCards)) this.tell(card, BoardCardState.ROUND)
  }

  /** Dims every card that wins nothing. */
  showWinners({ boardCards, runItTwice }: BoardModel['boardCardsInfo']) {
    this.tellSize(boardCards, runItTwice)
    this.dim(boardCards, (card) => card.cardIndex > FIRST_BOARD || !card.winBoardsCards.includes(card.boardCard))
    if (boardCards.length <= FIRST_BOARD) return
    this.dispose()
    this.allLit = setTimeout(() => {
      for (const card of boardCards) {
        card.disable = false
        this.tell(card, BoardCardState.WINNER)
      }
    }, BoardLightTimes.allLitAt)
    this.secondBoard = setTimeout(
      () => this.dim(boardCards, (card) => !card.winBoardsCardsRit.includes(card.boardCard)),
      BoardLightTimes.secondBoardAt,
    )
  }

  clear() {
    this.table.emit(PokerEventNames.BOARD_CARD_RESET_UPDATE, '')
    for (let slot = 1; slot <= SLOTS; slot++)
      this.table.emit(slotEvent(slot), BoardCardListenerType.BOARD_CARD_UPDATE, {
        action: BoardCardState.RESET,
      })
  }

  /** The board makes room for a second one. */
  tellSize(boardCards: BoardCardModel[], runItTwice: boolean) {
    if (boardCards.length && runItTwice) this.table.emit(PokerEventNames.BOARD_CARD, boardCards.length > FIRST_BOARD)
  }

  dispose() {
    clearTimeout(this.allLit)
    clearTimeout(this.secondBoard)
  }

  private dim(boardCards: BoardCardModel[], isDimmed: (card: BoardCardModel) => boolean) {
    for (const card of boardCards) {
      card.disable = isDimmed(card)
      if (card.disable) this.tell(card, BoardCardState.WINNER)
    }
  }

  private tell(boardCardModel: BoardCardModel, action: BoardCardState) {
    this.table.emit(slotEvent(boardCardModel.cardIndex), BoardCardListenerType.BOARD_CARD_UPDATE, {
      boardCardModel,
      action,
    })
  }
}

/** The message brings the whole board each time; the cards of earlier streets lie there already. */
function newCards(boardCards: BoardCardModel[]) {
  const last = boardCards.at(-1)
  if (!last || last.dealerRound === DealerRoundType.FLOP) return boardCards
  // The second board comes as a whole, with the river of the first.
  const comesTwice = last.dealerRound !== DealerRoundType.TURN && last.isRit
  return comesTwice ? boardCards.slice(FIRST_BOARD - 1) : [last]
}
