import { readBet } from './readBet'

test.each([
  ['2,', '2.'],
  ['2,5', '2.5'],
  ['2,50', '2.50'],
  ['1,234', '1234'],
  ['1,234.56', '1234.56'],
  ['1,234.567', '1234.56'],
  ['1.5,', '1.5'],
  ['a', ''],
])('"%s" bets "%s"', (typed, bet) => expect(readBet(typed)).toBe(bet))
