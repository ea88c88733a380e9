import { cardCodes, readCards } from './cards'
import { HAND_NAMES } from '#poker/core/HAND_NAMES'
import { bestHand, handName, scoreFive, strengthName } from './handRank'

test('every five-card hand is counted under its name', () => {
  const counts = HAND_NAMES.map(() => 0)
  for (let a = 0; a < 52; a++)
    for (let b = a + 1; b < 52; b++)
      for (let c = b + 1; c < 52; c++)
        for (let d = c + 1; d < 52; d++) for (let e = d + 1; e < 52; e++) counts[scoreFive(a, b, c, d, e) >> 26]!++
  expect(Object.fromEntries(HAND_NAMES.map((name, place) => [name, counts[place]]))).toEqual({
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
  ['a better kicker', 'spade_14,heart_13', 'spade_12,diamond_14', 'club_14,heart_9,spade_7,club_4,diamond_2', 1],
  [
    'a kicker on the board for both',
    'spade_14,heart_3',
    'heart_14,club_2',
    'club_14,heart_13,spade_12,club_11,diamond_9',
    0,
  ],
  [
    'the wheel under a straight to six',
    'spade_14,heart_9',
    'spade_6,heart_9',
    'club_2,heart_3,spade_4,club_5,diamond_13',
    -1,
  ],
  [
    'the higher of two pairs first',
    'spade_14,heart_2',
    'spade_13,heart_12',
    'club_14,heart_2,spade_13,club_12,diamond_7',
    1,
  ],
  ['threes before their pair', 'spade_3,heart_3', 'spade_2,heart_2', 'club_3,heart_14,spade_14,club_2,diamond_7', 1],
])('%s decides', (_, first, second, board, winner) => {
  const worth = (hole: string) => bestHand(readCards(hole), readCards(board)).score
  expect(Math.sign(worth(first) - worth(second))).toBe(winner)
})

test('Omaha takes exactly two cards of the hand and three of the board', () => {
  const board = readCards('heart_2,heart_5,heart_9,heart_13,club_3')
  const oneHeart = bestHand(readCards('heart_14,spade_12,club_8,diamond_7'), board)
  expect(handName(oneHeart.score)).toBe('High card')
  const twoHearts = bestHand(readCards('heart_14,heart_4,club_8,diamond_7,spade_7,spade_12'), board)
  expect(handName(twoHearts.score)).toBe('Flush')
  expect(cardCodes(twoHearts.cards)).toBe('heart_14,heart_4,heart_5,heart_9,heart_13')
  const fourAces = bestHand(readCards('heart_14,spade_14,club_14,diamond_14'), board)
  expect(handName(fourAces.score)).toBe('One pair')
})

test('before the flop a hand is named after its pair', () => {
  expect(strengthName(readCards('heart_9,spade_9'), [])).toBe('One pair')
  expect(strengthName(readCards('heart_9,spade_8,club_2,club_3'), [])).toBe('High card')
})
