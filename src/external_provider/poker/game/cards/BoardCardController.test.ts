import { BoardCardListenerType, BoardCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { generateUpdatedBoardCards } from '#poker/services/table/boardCards'
import type { BoardCardModel } from '#poker/services/table/board/cardModels'
import { BoardCardController } from './BoardCardController'
import { delayForBoardCards } from './boardCardTimes'

const FIRST = 'club_2,club_3,club_4,club_5,club_6'
const SECOND = 'spade_2,spade_3,spade_4,spade_5,spade_6'

/**
 * Returns the board cards after a street has been dealt. `unsharedCount` is the number of cards that only the second
 * board has.
 */
function createBoardCards(dealerRoundName: 'FLOP' | 'TURN' | 'RIVER', unsharedCount = 0, isRit = unsharedCount > 0) {
  const count = { FLOP: 3, TURN: 4, RIVER: 5 }[dealerRoundName]
  const dealerCards = FIRST.split(',').slice(0, count).join()
  const message = { dealerRoundName, dealerCards, dealerCardsRit: SECOND, showCardSize: unsharedCount }
  return generateUpdatedBoardCards(isRit, message as never)
}
const getCard = (cards: BoardCardModel[], slot: number) => cards[slot - 1]!

test.each([
  ['a flop', createBoardCards('FLOP'), { 1: 0, 2: 0, 3: 0 }],
  ['a river', createBoardCards('RIVER'), { 5: 0 }],
  [
    'the river after an all-in before the flop',
    createBoardCards('RIVER', 5),
    { 5: 50, 6: 600, 7: 600, 8: 600, 9: 1950, 10: 2550 },
  ],
  ['the turn after an all-in on the flop', createBoardCards('TURN', 2), { 4: 200 }],
  ['the river after an all-in on the flop', createBoardCards('RIVER', 2), { 5: 400, 9: 1000, 10: 1500 }],
  ['the river after an all-in on the turn', createBoardCards('RIVER', 1), { 5: 400, 10: 1000 }],
  ['the river of a hand run twice without a second board', createBoardCards('RIVER', 0, true), { 5: 200 }],
])('each community card flips after its own delay: %s', (_scene, cards, delays) => {
  const slots = Object.keys(delays).map(Number)
  expect(slots.map((slot) => delayForBoardCards(getCard(cards, slot)))).toEqual(Object.values(delays))
})

const { BOARD_CARD_UPDATE, BOARD_CARD_THEME_UPDATE } = BoardCardListenerType

function createSlot(card: BoardCardModel) {
  const slot = new BoardCardController()
  const updateSlot = (action: BoardCardState, boardCardModel?: BoardCardModel) =>
    slot.onUpdate(BOARD_CARD_UPDATE, { action, boardCardModel })
  updateSlot(BoardCardState.ROUND, card)
  return { slot, updateSlot, shown: () => slot.view.current }
}

test('flop cards flip and slide to their slots, later cards only flip', () => {
  const flop = createSlot(getCard(createBoardCards('FLOP'), 2))
  const turn = createSlot(getCard(createBoardCards('TURN'), 4))
  expect([flop.shown().kind, turn.shown().kind, StaticKey.IS_ANIMATING]).toEqual(['flipAndMove', 'flip', true])
  flop.slot.onDealEnd()
  expect([flop.shown().kind, StaticKey.IS_ANIMATING]).toEqual(['rest', false])
})

test('the end of the hand stops a card that is still flipping and releases the animation lock', () => {
  const card = getCard(createBoardCards('TURN'), 4)
  const { updateSlot, shown } = createSlot(card)
  card.disable = true
  updateSlot(BoardCardState.WINNER, card)
  expect([shown(), StaticKey.IS_ANIMATING]).toEqual([{ kind: 'rest', card, isGrey: true }, false])
  card.disable = false
  updateSlot(BoardCardState.WINNER, card)
  expect(shown()).toMatchObject({ isGrey: false })
  updateSlot(BoardCardState.RESET)
  expect(shown()).toEqual({ kind: 'empty' })
})

test('a card that both boards share is shown only on the first board', () => {
  expect(createSlot(getCard(createBoardCards('RIVER', 2), 6)).shown()).toEqual({ kind: 'empty' })
})

test('choosing another deck redraws a card without interrupting its animation', () => {
  const { slot, shown } = createSlot(getCard(createBoardCards('TURN'), 4))
  const before = shown()
  slot.onUpdate(BOARD_CARD_THEME_UPDATE, {} as never)
  expect(shown()).toEqual(before)
  expect(shown()).not.toBe(before)
})
