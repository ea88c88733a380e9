import { PlayerCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { SoundManager } from '#poker/services/table/SoundManager'

export type HoleCardView = { card: string; isGrey: boolean }

/**
 * How a player's hole cards are shown. `rest`: in place. `deal`: flying face down to the seat. `turnUp`: the signed-in
 * player's cards turning face up. `muck`: disappearing after a fold. `reveal`: an opponent's cards, face up above the
 * seat.
 */
export type HandView =
  | { kind: 'empty' }
  | { kind: 'rest' | 'deal' | 'turnUp' | 'muck' | 'reveal'; isOwn: boolean; isFolded: boolean; cards: HoleCardView[] }

type Hand = Pick<PlayerModel, 'seatModel' | 'playerCardModel' | 'showCardInfo'>

const EMPTY: HandView = { kind: 'empty' }

/** Controls how the hole cards at a seat are shown. One animation moves all cards of a hand. */
export class HandController {
  readonly view: ViewState<HandView>
  private greyOutTimer?: ReturnType<typeof setTimeout>

  constructor(hand?: Hand) {
    this.view = new ViewState(createRestingHandView(hand))
  }

  /** Shows the cards in their current state, and stops all sounds. */
  redraw = (hand?: Hand) => {
    SoundManager.getInstance().stopAllSounds()
    this.show(createRestingHandView(hand))
  }

  onCardsUpdate = (hand: Hand, state: PlayerCardState) => {
    if (!hand.playerCardModel.cards.length) return this.show(EMPTY)
    switch (state) {
      case PlayerCardState.INIT:
        return this.redraw(hand)
      case PlayerCardState.SPECTATOR:
      case PlayerCardState.START_GAME:
        return this.dealCards(hand)
      case PlayerCardState.JOIN_TABLE:
      case PlayerCardState.ROUND:
        return this.show(createRestingHandView(hand))
      case PlayerCardState.USER_BUTTON_ACTION:
        return this.foldCards(hand)
      case PlayerCardState.WINNER:
        return this.revealAtShowdown(hand)
      case PlayerCardState.RESET:
        return this.show(EMPTY)
      case PlayerCardState.PLAYER_CARD_THEME_UPDATE:
        // Show the same view again, so that the cards are drawn with the new images.
        return this.view.show({ ...this.view.current })
    }
  }

  /** Call this when an animation has finished, but not if it was interrupted. */
  onMotionEnd = () => {
    StaticKey.IS_ANIMATING = false
    const shown = this.view.current
    if (shown.kind === 'deal') this.view.show({ ...shown, kind: shown.isOwn ? 'turnUp' : 'rest' })
    else if (shown.kind === 'turnUp') this.view.show({ ...shown, kind: 'rest' })
    else if (shown.kind === 'muck') this.view.show(EMPTY)
  }

  dispose = () => this.show(EMPTY)

  private show(view: HandView) {
    clearTimeout(this.greyOutTimer)
    // The new view interrupts a running animation, which then doesn't report its end, so reset the flag here.
    if (isAnimated(this.view.current)) StaticKey.IS_ANIMATING = false
    this.view.show(view)
  }

  private dealCards(hand: Hand) {
    this.show({ ...toHandViewFields(hand), kind: 'deal' })
    StaticKey.IS_ANIMATING = true
  }

  private foldCards(hand: Hand) {
    const isAtRest = this.view.current.kind === 'rest'
    if (hand.seatModel.isLoggedInUser) this.show(createRestingHandView(hand))
    else this.show(isAtRest ? { ...toHandViewFields(hand), kind: 'muck' } : EMPTY)
  }

  private revealAtShowdown(hand: Hand) {
    const { playerCardModel, seatModel } = hand
    const { winCards, winCardsRit, cards } = playerCardModel
    const isHidden = areFaceDown(hand)
    const isDimmed = winCards.length
      ? ({ card }: { card: string }) => !isHidden && !winCards.includes(card)
      : () => seatModel.isFolded
    const view = { ...toHandViewFields(hand), cards: cards.map(({ card }) => ({ card, isGrey: isDimmed({ card }) })) }

    const kind = getShowdownKind(hand)
    this.show(kind === 'empty' ? EMPTY : { ...view, kind })

    const { delayDisplay = 0, resetDisplay = 0 } = cards[0] ?? {}
    const delay = delayDisplay || resetDisplay
    if (delay) this.greyOutTimer = setTimeout(() => this.greyOutUnusedCards(winCardsRit), delay)
  }

  /**
   * Greys out the cards that aren't part of the winning hand on the second board. If the hand isn't run twice,
   * `winCards` is empty, so all cards are greyed out.
   */
  private greyOutUnusedCards(winCards: string[]) {
    const shown = this.view.current
    if (shown.kind === 'empty') return
    this.view.show({ ...shown, cards: shown.cards.map(({ card }) => ({ card, isGrey: !winCards.includes(card) })) })
  }
}

const isAnimated = ({ kind }: HandView) => kind === 'deal' || kind === 'turnUp'

/** Returns whether the hand is face down. Face-down cards all have the same code. */
const areFaceDown = ({ playerCardModel: { cards } }: Hand) => cards.every(({ card }) => card === cards[0]?.card)

/**
 * Returns how a hand is shown at the showdown. The signed-in player's cards stay in place. Opponents' cards are
 * revealed if they are known. Otherwise they stay face down, or disappear if the opponent has folded and shows none.
 */
function getShowdownKind(hand: Hand) {
  const { isLoggedInUser, isFolded } = hand.seatModel
  if (isLoggedInUser) return 'rest'
  if (!areFaceDown(hand)) return 'reveal'
  if (!isFolded) return 'rest'
  return hand.showCardInfo.enabledCardIndexes.some((shown) => Number(shown) === 1) ? 'reveal' : 'empty'
}

const toHandViewFields = ({ seatModel, playerCardModel }: Hand) => ({
  isOwn: seatModel.isLoggedInUser,
  isFolded: seatModel.isFolded,
  cards: playerCardModel.cards.map(({ card }) => ({ card, isGrey: seatModel.isFolded })),
})

/** Returns how a hand is shown after the deal. Opponents' known cards are revealed, and their folded cards removed. */
function createRestingHandView(hand?: Hand): HandView {
  if (!hand?.playerCardModel.cards.length) return EMPTY
  const { isFolded, isLoggedInUser } = hand.seatModel
  if (isFolded && !isLoggedInUser) return EMPTY
  return { ...toHandViewFields(hand), kind: isLoggedInUser || areFaceDown(hand) ? 'rest' : 'reveal' }
}
