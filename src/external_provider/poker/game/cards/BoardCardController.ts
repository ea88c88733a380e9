import { BoardCardListenerType, BoardCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { DealerRoundType } from '#poker/core/TableEnums'
import { ViewState } from '#shared/ViewState'
import type { BoardCardModel } from '#poker/services/table/board/cardModels'
import type { BoardCardNews } from '#poker/services/table/TableEvents'
import type { Handler } from '#shared/EventEmitter'

export type BoardCardView =
  | { kind: 'empty' }
  /** Lies still; turns in its slot; turns and slides to its slot. */
  | { kind: 'rest' | 'flip' | 'flipAndMove'; card: BoardCardModel; isGrey: boolean }

const { INIT, ROUND, WINNER, RESET } = BoardCardState

const atRest = (card?: BoardCardModel): BoardCardView =>
  card?.showCard ? { kind: 'rest', card, isGrey: card.disable } : { kind: 'empty' }

/** One slot of the board. */
export class BoardCardController {
  readonly view: ViewState<BoardCardView>

  constructor(card?: BoardCardModel) {
    this.view = new ViewState(atRest(card))
  }

  /** Shows the slot as it stands. */
  redraw = (card?: BoardCardModel) => {
    const { kind } = this.view.current
    if (kind === 'flip' || kind === 'flipAndMove') StaticKey.IS_ANIMATING = false
    this.view.show(atRest(card))
  }

  hear: Handler<BoardCardNews> = (type, update) => {
    if (type === BoardCardListenerType.BOARD_CARD_THEME_UPDATE) return this.view.show({ ...this.view.current })
    const { boardCardModel: card, action } = update
    if (action === ROUND && card?.showCard) this.deal(card)
    else if (action === INIT || action === ROUND || action === WINNER) this.redraw(card)
    else if (action === RESET) this.redraw()
  }

  /** The card lies in its slot. */
  dealt = () => {
    const shown = this.view.current
    if (shown.kind !== 'empty') this.redraw(shown.card)
  }

  private deal(card: BoardCardModel) {
    StaticKey.IS_ANIMATING = true
    const kind = card.dealerRound === DealerRoundType.FLOP ? 'flipAndMove' : 'flip'
    this.view.show({ kind, card, isGrey: card.disable })
  }
}
