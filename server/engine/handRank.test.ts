import { toCardCodes, parseCards } from './cards'
import { HAND_NAMES } from '#poker/core/HAND_NAMES'
import { findBestHand, getHandName, scoreFiveCards, getCurrentHandName } from './handRank'

test('each hand rank has the correct number of five-card hands', () => {
  const counts = HAND_NAMES.map(() => 0)
  for (let a = 0; a < 52; a++)
    for (let b = a + 1; b < 52; b++)
      for (let c = b + 1; c < 52; c++)
        for (let d = c + 1; d < 52; d++) for (let e = d + 1; e < 52; e++) counts[scoreFiveCards(a, b, c, d, e) >> 26]!++
  expect(Object.fromEntries(HAND_NAMES.map((name, index) => [name, counts[index]]))).toEqual({
    'Royal Flush': 4,
    'Straight flush': 36,
    'Four of a kind': 624,
    'Full house': 3_744,
    Flush: 5_108,
    Straight: 10_200,
    'Three of a kind': 54_912,
    'Two pair': 123_552,
    'One pair': 1_098_240,
    'High card': 1_302_540,
  })
})

test.each([
  ['the better kicker wins', 'spade_14,heart_13', 'spade_12,diamond_14', 'club_14,heart_9,spade_7,club_4,diamond_2', 1],
  [
    'a kicker on the board counts for both players',
    'spade_14,heart_3',
    'heart_14,club_2',
    'club_14,heart_13,spade_12,club_11,diamond_9',
    0,
  ],
  [
    'a five-high straight loses to a six-high straight',
    'spade_14,heart_9',
    'spade_6,heart_9',
    'club_2,heart_3,spade_4,club_5,diamond_13',
    -1,
  ],
  [
    'of two pairs, the higher one counts first',
    'spade_14,heart_2',
    'spade_13,heart_12',
    'club_14,heart_2,spade_13,club_12,diamond_7',
    1,
  ],
  [
    'in a full house, the three of a kind counts first',
    'spade_3,heart_3',
    'spade_2,heart_2',
    'club_3,heart_14,spade_14,club_2,diamond_7',
    1,
  ],
  [
    'of two full houses with the same three of a kind, the better pair wins',
    'spade_8,heart_8',
    'spade_6,heart_6',
    'club_9,heart_9,spade_9,club_7,diamond_3',
    1,
  ],
  [
    'with the same three of a kind, the better kicker wins',
    'spade_9,heart_14',
    'diamond_9,heart_13',
    'club_9,heart_9,spade_7,club_5,diamond_3',
    1,
  ],
  [
    'with four of a kind on the board, the better kicker wins',
    'spade_14,heart_3',
    'spade_13,heart_12',
    'club_9,heart_9,spade_9,diamond_9,club_2',
    1,
  ],
])('%s', (_, first, second, board, winner) => {
  const worth = (hole: string) => findBestHand(parseCards(hole), parseCards(board)).score
  expect(Math.sign(worth(first) - worth(second))).toBe(winner)
})

test('an Omaha hand consists of exactly two hole cards and three board cards', () => {
  const board = parseCards('heart_2,heart_5,heart_9,heart_13,club_3')
  const oneHeart = findBestHand(parseCards('heart_14,spade_12,club_8,diamond_7'), board)
  expect(getHandName(oneHeart.score)).toBe('High card')
  const twoHearts = findBestHand(parseCards('heart_14,heart_4,club_8,diamond_7,spade_7,spade_12'), board)
  expect(getHandName(twoHearts.score)).toBe('Flush')
  expect(toCardCodes(twoHearts.cards)).toBe('heart_14,heart_4,heart_5,heart_9,heart_13')
  const fourAces = findBestHand(parseCards('heart_14,spade_14,club_14,diamond_14'), board)
  expect(getHandName(fourAces.score)).toBe('One pair')
})

test('before the flop a hand is called "One pair" or "High card"', () => {
  expect(getCurrentHandName(parseCards('heart_9,spade_9'), [])).toBe('One pair')
  expect(getCurrentHandName(parseCards('heart_9,spade_8,club_2,club_3'), [])).toBe('High card')
})
