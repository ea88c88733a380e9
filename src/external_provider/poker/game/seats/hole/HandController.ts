import { PlayerCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { SoundManager } from '#poker/services/table/SoundManager'

export type SeenCard = { card: string; isGrey: boolean }

/**
 * What the cards of a seat do: lie there; fly face down to their seat; the own ones then turn up; shrink away with a
 * fold; lie open above their seat at the showdown.
 */
export type HandView =
  | { kind: 'empty' }
  | { kind: 'rest' | 'deal' | 'turnUp' | 'muck' | 'reveal'; isOwn: boolean; isFolded: boolean; cards: SeenCard[] }

type Hand = Pick<PlayerModel, 'seatModel' | 'playerCardModel' | 'showCardInfo'>

const EMPTY: HandView = { kind: 'empty' }

/** The hole cards of one seat. They do everything together. */
export class HandController {
  readonly view: ViewState<HandView>
  private secondBoard?: ReturnType<typeof setTimeout>

  constructor(hand?: Hand) {
    this.view = new ViewState(atRest(hand))
  }

  /** Shows the cards as they lie. */
  redraw = (hand?: Hand) => {
    SoundManager.getInstance().stopAllSounds()
    this.show(atRest(hand))
  }

  hear = (hand: Hand, state: PlayerCardState) => {
    if (!hand.playerCardModel.cards.length) return this.show(EMPTY)
    switch (state) {
      case PlayerCardState.INIT:
        return this.redraw(hand)
      case PlayerCardState.SPECTATOR:
      case PlayerCardState.START_GAME:
        return this.deal(hand)
      case PlayerCardState.JOIN_TABLE:
      case PlayerCardState.ROUND:
        return this.show(atRest(hand))
      case PlayerCardState.USER_BUTTON_ACTION:
        return this.fold(hand)
      case PlayerCardState.WINNER:
        return this.showDown(hand)
      case PlayerCardState.RESET:
        return this.show(EMPTY)
      case PlayerCardState.PLAYER_CARD_THEME_UPDATE:
        // The same cards with other faces.
        return this.view.show({ ...this.view.current })
    }
  }

  /** A motion has run to its end; one that was cut short never gets here. */
  landed = () => {
    StaticKey.IS_ANIMATING = false
    const shown = this.view.current
    if (shown.kind === 'deal') this.view.show({ ...shown, kind: shown.isOwn ? 'turnUp' : 'rest' })
    else if (shown.kind === 'turnUp') this.view.show({ ...shown, kind: 'rest' })
    else if (shown.kind === 'muck') this.view.show(EMPTY)
  }

  dispose = () => this.show(EMPTY)

  private show(view: HandView) {
    clearTimeout(this.secondBoard)
    // Whatever moved here is cut short.
    if (isMoving(this.view.current)) StaticKey.IS_ANIMATING = false
    this.view.show(view)
  }

  private deal(hand: Hand) {
    this.show({ ...drawn(hand), kind: 'deal' })
    StaticKey.IS_ANIMATING = true
  }

  private fold(hand: Hand) {
    const lay = this.view.current.kind === 'rest'
    if (hand.seatModel.isLoggedInUser) this.show(atRest(hand))
    else this.show(lay ? { ...drawn(hand), kind: 'muck' } : EMPTY)
  }

  private showDown(hand: Hand) {
    const { playerCardModel, seatModel } = hand
    const { winCards, winCardsRit, cards } = playerCardModel
    const isHidden = areHidden(hand)
    const isLost = winCards.length
      ? ({ card }: { card: string }) => !isHidden && !winCards.includes(card)
      : () => seatModel.isFolded
    const view = { ...drawn(hand), cards: cards.map(({ card }) => ({ card, isGrey: isLost({ card }) })) }

    const kind = kindAtShowdown(hand)
    this.show(kind === 'empty' ? EMPTY : { ...view, kind })

    const { delayDisplay = 0, resetDisplay = 0 } = cards[0] ?? {}
    const delay = delayDisplay || resetDisplay
    if (delay) this.secondBoard = setTimeout(() => this.light(winCardsRit), delay)
  }

  /** From now on the cards count that have won on the second board. */
  private light(winCards: string[]) {
    const shown = this.view.current
    if (shown.kind === 'empty') return
    this.view.show({ ...shown, cards: shown.cards.map(({ card }) => ({ card, isGrey: !winCards.includes(card) })) })
  }
}

const isMoving = ({ kind }: HandView) => kind === 'deal' || kind === 'turnUp'

/** Hidden cards are all the same one. */
const areHidden = ({ playerCardModel: { cards } }: Hand) => cards.every(({ card }) => card === cards[0]?.card)

/** The own cards stay where they are. Of the others' those lie open that the server has shown; hidden ones wait, unless folded. */
function kindAtShowdown(hand: Hand) {
  const { isLoggedInUser, isFolded } = hand.seatModel
  if (isLoggedInUser) return 'rest'
  if (!areHidden(hand)) return 'reveal'
  if (!isFolded) return 'rest'
  return hand.showCardInfo.enabledCardIndexes.some((shown) => Number(shown) === 1) ? 'reveal' : 'empty'
}

const drawn = ({ seatModel, playerCardModel }: Hand) => ({
  isOwn: seatModel.isLoggedInUser,
  isFolded: seatModel.isFolded,
  cards: playerCardModel.cards.map(({ card }) => ({ card, isGrey: seatModel.isFolded })),
})

/** The own cards stay, grey, after a fold. Those of the others are only known once they lie open. */
function atRest(hand?: Hand): HandView {
  if (!hand?.playerCardModel.cards.length) return EMPTY
  const { isFolded, isLoggedInUser } = hand.seatModel
  if (isFolded && !isLoggedInUser) return EMPTY
  return { ...drawn(hand), kind: isLoggedInUser || areHidden(hand) ? 'rest' : 'reveal' }
}
