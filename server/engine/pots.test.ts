import { nextRound, openHand } from './betting'
import { readCards } from './cards'
import { potsOf } from './pots'
import { payOut } from './showdown'

/** "500 300f 300": what each seat has put in, "f" for folded. */
const stakesOf = (line: string) =>
  line.split(' ').map((text, seat) => ({ seat, amount: parseInt(text, 10), folded: text.endsWith('f') }))

test.each([
  ['everybody even', '200 200 200', ['600 for 0,1,2']],
  ['one all in for less', '500 200 500', ['600 for 0,1,2', '600 for 0,2']],
  ['three all-ins', '100 300 500 500', ['400 for 0,1,2,3', '600 for 1,2,3', '400 for 2,3']],
  ['folded chips stay in', '500 250f 100 500', ['400 for 0,2,3', '950 for 0,3']],
  ['an uncalled bet', '500 200 50f', ['450 for 0,1', '300 back to 0']],
  ['a raise everybody folds to', '600 200f 100f', ['500 for 0', '400 back to 0']],
  ['a side pot only one is left in', '300 300f 100', ['300 for 0,2', '400 for 0']],
  ['a raiser who left the table', '900f 200 200', ['1300 for 1,2']],
  ['whoever paid has left before the last one had to', '100f 200f 0', ['300 for 2']],
  ['nothing yet', '0 0', []],
])('%s', (_, line, pots) => {
  const shown = potsOf(stakesOf(line)).map(
    ({ amount, seats, uncalled }) => `${amount} ${uncalled ? 'back to' : 'for'} ${seats.join()}`,
  )
  expect(shown).toEqual(pots)
})

/** A hand in which each seat has put its whole stake in. */
function allIn(stakes: number[], cards: string[]) {
  const hand = openHand(
    stakes.map((stack, seat) => ({ seat, stack, cards: readCards(cards[seat]!) })),
    { smallBlind: 1, bigBlind: 2, potLimit: false },
  )
  for (const player of hand.players) Object.assign(player, { total: player.total + player.stack, stack: 0 })
  nextRound(hand)
  return hand
}
const board = readCards('club_2,heart_7,spade_9,diamond_11,club_12')

test('each pot goes to its best hand, and the stacks add up in the order of the shares', () => {
  const hand = allIn([100, 300, 500], ['spade_14,heart_14', 'spade_13,heart_13', 'club_3,club_4'])
  const { shares, boards } = payOut(hand, [board])
  expect(shares).toEqual([
    { amount: 300, pot: 0, seat: 0, stack: 300, hand: 'One pair', secondBoard: false },
    { amount: 400, pot: 1, seat: 1, stack: 400, hand: 'One pair', secondBoard: false },
  ])
  expect(hand.players.map((player) => player.stack)).toEqual([300, 400, 200])
  expect([...boards[0]!.profit.values()]).toEqual([200, 100, -300])
})

test.each([
  [100, [134, 133, 133]],
  [101, [135, 135, 134]],
])('odd cents go to the winners left of the button, one each: four times %i', (stake, shares) => {
  const hand = allIn(Array(4).fill(stake), ['spade_14,heart_3', 'club_14,spade_5', 'heart_14,heart_5', 'club_3,club_4'])
  expect(payOut(hand, [board]).shares.map(({ amount }) => amount)).toEqual(shares)
})

test('a hand run twice pays half of each pot on each board and returns an uncalled bet whole', () => {
  const hand = allIn([101, 151], ['spade_14,heart_14', 'spade_13,heart_13'])
  const { shares, boards } = payOut(hand, [board, readCards('club_2,heart_7,spade_9,diamond_11,club_13')])
  expect(shares.map(({ seat, amount, stack, secondBoard }) => [seat, amount, stack, secondBoard])).toEqual([
    [0, 101, 101, false],
    [1, 101, 151, true],
  ])
  expect(boards.map(({ profit }) => [...profit.values()])).toEqual([
    [50, -51],
    [-50, 51],
  ])
})
