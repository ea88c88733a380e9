import { BoardCardListenerType, BoardCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { DealerRoundType } from '#poker/core/TableEnums'
import { ViewState } from '#shared/ViewState'
import type { BoardCardModel } from '#poker/services/table/board/cardModels'
import type { BoardCardEventArgs } from '#poker/services/table/TableEvents'
import type { Handler } from '#shared/EventEmitter'

export type BoardCardView =
  | { kind: 'empty' }
  /** `rest`: no animation. `flip`: flips in its slot. `flipAndMove`: flips, then slides to its slot. */
  | { kind: 'rest' | 'flip' | 'flipAndMove'; card: BoardCardModel; isGrey: boolean }

const { INIT, ROUND, WINNER, RESET } = BoardCardState

const toRestingCardView = (card?: BoardCardModel): BoardCardView =>
  card?.showCard ? { kind: 'rest', card, isGrey: card.disable } : { kind: 'empty' }

/** Controls what one community card slot shows. */
export class BoardCardController {
  readonly view: ViewState<BoardCardView>

  constructor(card?: BoardCardModel) {
    this.view = new ViewState(toRestingCardView(card))
  }

  /** Shows the card without animation, or an empty slot if there is no card to show. */
  redraw = (card?: BoardCardModel) => {
    const { kind } = this.view.current
    if (kind === 'flip' || kind === 'flipAndMove') StaticKey.IS_ANIMATING = false
    this.view.show(toRestingCardView(card))
  }

  onUpdate: Handler<BoardCardEventArgs> = (type, update) => {
    if (type === BoardCardListenerType.BOARD_CARD_THEME_UPDATE) return this.view.show({ ...this.view.current })
    const { boardCardModel: card, action } = update
    if (action === ROUND && card?.showCard) this.dealCard(card)
    else if (action === INIT || action === ROUND || action === WINNER) this.redraw(card)
    else if (action === RESET) this.redraw()
  }

  /** Called when the animation of a dealt card has ended. */
  onDealEnd = () => {
    const shown = this.view.current
    if (shown.kind !== 'empty') this.redraw(shown.card)
  }

  private dealCard(card: BoardCardModel) {
    StaticKey.IS_ANIMATING = true
    const kind = card.dealerRound === DealerRoundType.FLOP ? 'flipAndMove' : 'flip'
    this.view.show({ kind, card, isGrey: card.disable })
  }
}
