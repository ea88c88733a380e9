import { generateUpdatedBoardCards } from './boardCards'

const FIRST = 'club_2,club_3,club_4,club_5,club_6'
const SECOND = 'club_2,club_3,club_4,heart_5,heart_6'
const getMarkedSlots = (cards: ReturnType<typeof generateUpdatedBoardCards>, mark: 'showCard' | 'animateCard') =>
  cards.filter((card) => card[mark]).map(({ cardIndex }) => cardIndex)

test.each([
  [5, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]],
  [2, [1, 2, 3, 4, 5, 9, 10]],
  [1, [1, 2, 3, 4, 5, 10]],
  [0, [1, 2, 3, 4, 5]],
])('if the second board differs in %d cards, the board cards in slots %p are shown', (showCardSize, shown) => {
  const cards = generateUpdatedBoardCards(true, { dealerCards: FIRST, dealerCardsRit: SECOND, showCardSize })
  expect(getMarkedSlots(cards, 'showCard')).toEqual(shown)
})

test.each([
  ['FLOP', 'club_2,club_3,club_4', [1, 2, 3], ['Flop', 'Flop', 'Flop']],
  ['TURN', 'club_2,club_3,club_4,club_5', [4], ['Turn', 'Turn', 'Turn', 'Turn']],
  ['RIVER', FIRST, [5], ['River', 'River', 'River', 'River', 'River']],
  [undefined, 'club_2,club_3,club_4', [], ['River', 'River', 'River']],
])('only newly dealt board cards are animated on the street %s', (dealerRoundName, dealerCards, dealt, rounds) => {
  const cards = generateUpdatedBoardCards(false, { dealerCards, dealerCardsRit: null, dealerRoundName })
  expect(getMarkedSlots(cards, 'animateCard')).toEqual(dealt)
  expect(cards.map(({ dealerRound }) => dealerRound)).toEqual(rounds)
})

test('no board cards are returned if the first board has none', () => {
  expect(generateUpdatedBoardCards(true, { dealerCards: null, dealerCardsRit: SECOND, showCardSize: 5 })).toEqual([])
})
