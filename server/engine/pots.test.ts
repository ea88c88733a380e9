import { startNextRound, startHand } from './betting'
import { parseCards } from './cards'
import { splitIntoPots } from './pots'
import { payOutPots } from './showdown'

/** Parses the chips that each seat has put in, such as "500 300f 300". "f" means folded. */
const parseContributions = (text: string) =>
  text.split(' ').map((part, seat) => ({ seat, amount: parseInt(part, 10), folded: part.endsWith('f') }))

test.each([
  ['equal bets', '200 200 200', ['600 for 0,1,2']],
  ['a player who is all in for less', '500 200 500', ['600 for 0,1,2', '600 for 0,2']],
  ['three all-ins', '100 300 500 500', ['400 for 0,1,2,3', '600 for 1,2,3', '400 for 2,3']],
  ['chips of a folded player', '500 250f 100 500', ['400 for 0,2,3', '950 for 0,3']],
  ['an uncalled bet', '500 200 50f', ['450 for 0,1', '300 back to 0']],
  ['a raise to which all others fold', '600 200f 100f', ['500 for 0', '400 back to 0']],
  ['a side pot with only one player left', '300 300f 100', ['300 for 0,2', '400 for 0']],
  ['a raiser who has folded', '900f 200 200', ['1300 for 1,2']],
  ['the only player left has not bet yet', '100f 200f 0', ['300 for 2']],
  ['no bets yet', '0 0', []],
])('splits the bets into pots: %s', (_, contributions, pots) => {
  const shown = splitIntoPots(parseContributions(contributions)).map(
    ({ amount, seats, uncalled }) => `${amount} ${uncalled ? 'back to' : 'for'} ${seats.join()}`,
  )
  expect(shown).toEqual(pots)
})

/** Creates a hand in which every player is all in. */
function createAllInHand(stacks: number[], cards: string[]) {
  const hand = startHand(
    stacks.map((stack, seat) => ({ seat, stack, cards: parseCards(cards[seat]!) })),
    { smallBlind: 1, bigBlind: 2, potLimit: false },
  )
  for (const player of hand.players) Object.assign(player, { total: player.total + player.stack, stack: 0 })
  startNextRound(hand)
  return hand
}
const board = parseCards('club_2,heart_7,spade_9,diamond_11,club_12')

test('each pot goes to the best hand that can win it, and each share contains the new stack', () => {
  const hand = createAllInHand([100, 300, 500], ['spade_14,heart_14', 'spade_13,heart_13', 'club_3,club_4'])
  const { shares, boards } = payOutPots(hand, [board])
  expect(shares).toEqual([
    { amount: 300, pot: 0, seat: 0, stack: 300, hand: 'One pair', isSecondBoard: false },
    { amount: 400, pot: 1, seat: 1, stack: 400, hand: 'One pair', isSecondBoard: false },
  ])
  expect(hand.players.map((player) => player.stack)).toEqual([300, 400, 200])
  expect([...boards[0]!.profit.values()]).toEqual([200, 100, -300])
})

test.each([
  [100, 1, [134, 133, 133]],
  [101, 1, [135, 135, 134]],
  [100, 100, [200, 100, 100]],
])('odd chips go to the first winners left of the button, one each: bets of %i, chips of %i', (stake, chip, shares) => {
  const hand = createAllInHand(Array(4).fill(stake), [
    'spade_14,heart_3',
    'club_14,spade_5',
    'heart_14,heart_5',
    'club_3,club_4',
  ])
  hand.stakes.chip = chip
  expect(payOutPots(hand, [board]).shares.map(({ amount }) => amount)).toEqual(shares)
})

test('running a hand twice pays half of each pot per board, and returns an uncalled bet in full', () => {
  const hand = createAllInHand([101, 151, 101], ['spade_14,heart_14', 'spade_13,heart_13', 'club_3,club_4'])
  const { shares, boards } = payOutPots(hand, [board, parseCards('club_2,heart_7,spade_9,diamond_11,club_13')])
  expect(shares.map(({ seat, amount, stack, isSecondBoard }) => [seat, amount, stack, isSecondBoard])).toEqual([
    [0, 152, 152, false],
    [1, 151, 201, true],
  ])
  expect(boards.map(({ profit }) => [...profit.values()])).toEqual([
    [101, -51, -51],
    [-50, 101, -50],
  ])
})
