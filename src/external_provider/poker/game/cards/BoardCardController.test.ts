import { BoardCardListenerType, BoardCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { generateUpdatedBoardCards } from '#poker/services/table/boardCards'
import type { BoardCardModel } from '#poker/services/table/board/cardModels'
import { BoardCardController } from './BoardCardController'
import { delayForBoardCards } from './boardCardTimes'

const FIRST = 'club_2,club_3,club_4,club_5,club_6'
const SECOND = 'spade_2,spade_3,spade_4,spade_5,spade_6'

/** The board after this street; `own` cards of the second board are not shared with the first. */
function boardAt(dealerRoundName: 'FLOP' | 'TURN' | 'RIVER', own = 0, isRit = own > 0) {
  const count = { FLOP: 3, TURN: 4, RIVER: 5 }[dealerRoundName]
  const dealerCards = FIRST.split(',').slice(0, count).join()
  const message = { dealerRoundName, dealerCards, dealerCardsRit: SECOND, showCardSize: own }
  return generateUpdatedBoardCards(isRit, message as never)
}
const cardAt = (cards: BoardCardModel[], slot: number) => cards[slot - 1]!

test.each([
  ['a flop', boardAt('FLOP'), { 1: 0, 2: 0, 3: 0 }],
  ['a river', boardAt('RIVER'), { 5: 0 }],
  ['all in before the flop', boardAt('RIVER', 5), { 5: 50, 6: 600, 7: 600, 8: 600, 9: 1950, 10: 2550 }],
  ['the turn after all in on the flop', boardAt('TURN', 2), { 4: 200 }],
  ['the river after all in on the flop', boardAt('RIVER', 2), { 5: 400, 9: 1000, 10: 1500 }],
  ['the river after all in on the turn', boardAt('RIVER', 1), { 5: 400, 10: 1000 }],
  ['a river of a hand run twice without a second board', boardAt('RIVER', 0, true), { 5: 200 }],
])('%s is dealt card by card', (_scene, cards, delays) => {
  const slots = Object.keys(delays).map(Number)
  expect(slots.map((slot) => delayForBoardCards(cardAt(cards, slot)))).toEqual(Object.values(delays))
})

const { BOARD_CARD_UPDATE, BOARD_CARD_THEME_UPDATE } = BoardCardListenerType

function slotWith(card: BoardCardModel) {
  const slot = new BoardCardController()
  const tell = (action: BoardCardState, boardCardModel?: BoardCardModel) =>
    slot.hear(BOARD_CARD_UPDATE, { action, boardCardModel })
  tell(BoardCardState.ROUND, card)
  return { slot, tell, shown: () => slot.view.current }
}

test('a card of the flop slides to its slot, a later one turns in its place, and both come to rest', () => {
  const flop = slotWith(cardAt(boardAt('FLOP'), 2))
  const turn = slotWith(cardAt(boardAt('TURN'), 4))
  expect([flop.shown().kind, turn.shown().kind, StaticKey.IS_ANIMATING]).toEqual(['flipAndMove', 'flip', true])
  flop.slot.dealt()
  expect([flop.shown().kind, StaticKey.IS_ANIMATING]).toEqual(['rest', false])
})

test('the end of the hand finds a card that still turns, and leaves nothing locked', () => {
  const card = cardAt(boardAt('TURN'), 4)
  const { tell, shown } = slotWith(card)
  card.disable = true
  tell(BoardCardState.WINNER, card)
  expect([shown(), StaticKey.IS_ANIMATING]).toEqual([{ kind: 'rest', card, isGrey: true }, false])
  card.disable = false
  tell(BoardCardState.WINNER, card)
  expect(shown()).toMatchObject({ isGrey: false })
  tell(BoardCardState.RESET)
  expect(shown()).toEqual({ kind: 'empty' })
})

test('a card that both boards share lies on the first one only', () => {
  expect(slotWith(cardAt(boardAt('RIVER', 2), 6)).shown()).toEqual({ kind: 'empty' })
})

test('another deck redraws a card and leaves it what it was doing', () => {
  const { slot, shown } = slotWith(cardAt(boardAt('TURN'), 4))
  const before = shown()
  slot.hear(BOARD_CARD_THEME_UPDATE, {} as never)
  expect(shown()).toEqual(before)
  expect(shown()).not.toBe(before)
})
