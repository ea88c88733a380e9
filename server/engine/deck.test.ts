import { parseCards } from './cards'
import { dealCards, secureRandomInt, type FixedCards, type RandomInt } from './deck'
import { createSeededRandom } from './seededRandom'

const SEATS = [0, 1, 2, 3, 4, 5, 6, 7, 8]
const dealAll = (random: RandomInt, fixedHand?: FixedCards) => {
  const { holeCards, board, secondBoard } = dealCards(SEATS, 4, random, fixedHand)
  return [...holeCards.flat(), ...board, ...secondBoard]
}

test('no card is dealt twice, even if some cards are predefined', () => {
  const fixedHand = { holeCards: { 3: parseCards('spade_14,heart_14') }, board: parseCards('club_2,club_3') }
  for (let hand = 0; hand < 100; hand++) {
    const cards = dealAll(secureRandomInt, fixedHand)
    expect(new Set(cards).size).toBe(46)
    expect(cards.every((card) => card >= 0 && card < 52)).toBe(true)
  }
})

test('each card is dealt equally often to each position', () => {
  const random = createSeededRandom(1)
  const counts = Array.from({ length: 46 }, () => Array<number>(52).fill(0))
  for (let hand = 0; hand < 5200; hand++)
    for (const [position, card] of dealAll(random).entries()) counts[position]![card]!++
  // 100 are expected. With a fair deal, a difference of 50 is five standard deviations.
  expect(Math.min(...counts.flat())).toBeGreaterThan(50)
  expect(Math.max(...counts.flat())).toBeLessThan(150)
})
