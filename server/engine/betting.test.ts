import { act, nextRound, nextToAct, openHand, optionsOf, type Action, type Hand } from './betting'

const stakes = { smallBlind: 100, bigBlind: 200, potLimit: false }
const handOf = (stacks: number[], potLimit = false) =>
  openHand(
    stacks.map((stack, seat) => ({ seat, stack, cards: [] })),
    { ...stakes, potLimit },
  )
/** Plays "1:raise 600 2:fold"; each action names the seat whose turn it has to be. */
function play(hand: Hand, line: string) {
  return line.split(', ').map((step) => {
    const [, seat, kind, to] = /^(\d):(\w+) ?(\d+)?$/.exec(step)!
    const player = nextToAct(hand)!
    expect({ step, turn: player?.seat }).toEqual({ step, turn: Number(seat) })
    return act(hand, player, { kind, to: Number(to) } as Action)
  })
}

test('the turn goes round until every bet is answered, and the big blind speaks last', () => {
  const hand = handOf([10000, 10000, 10000, 10000])
  expect(play(hand, '2:call, 3:raise 600, 0:fold, 1:call, 2:call')).toEqual(['Call', 'Raise', 'Fold', 'Call', 'Call'])
  expect(nextToAct(hand)).toBeUndefined()
  nextRound(hand)
  expect(play(hand, '1:check, 2:raise 400, 3:fold, 1:fold')).toEqual(['Check', 'Bet', 'Fold', 'Fold'])
  expect(nextToAct(hand)).toBeUndefined()

  const limped = handOf([10000, 10000, 10000])
  play(limped, '2:call, 0:call, 1:check')
  expect(nextToAct(limped)).toBeUndefined()
})

test('with two players the button posts the small blind, begins before the flop and ends after it', () => {
  const hand = handOf([10000, 10000])
  expect([hand.smallBlindSeat, hand.bigBlindSeat]).toEqual([1, 0])
  play(hand, '1:call, 0:check')
  nextRound(hand)
  play(hand, '0:check, 1:check')
})

test('a raise adds at least the last one, and an all-in for less opens no new raise', () => {
  const hand = handOf([10000, 900, 10000, 10000])
  play(hand, '2:raise 700')
  expect(optionsOf(hand, nextToAct(hand)!)).toMatchObject({ minRaiseTo: 1200, maxRaiseTo: 10000 })
  expect(act(hand, nextToAct(hand)!, { kind: 'raise', to: 1100 })).toBeUndefined()
  expect(play(hand, '3:call, 0:call, 1:raise 900')).toContain('AllIn')
  expect(optionsOf(hand, nextToAct(hand)!)).toMatchObject({ callAmount: 200, canRaise: false })
  play(hand, '2:call, 3:call, 0:call')
  expect(nextToAct(hand)).toBeUndefined()
})

test.each([
  ['do not let the first raiser raise again', 1100, { callAmount: 400, canRaise: false }],
  ['do so once they add up to a whole raise', 1300, { callAmount: 600, canRaise: true, minRaiseTo: 1800 }],
])('two all-ins for less %s', (_, second, options) => {
  const hand = handOf([900, second, 10000, 10000])
  play(hand, `2:raise 700, 3:call, 0:raise 900, 1:raise ${second}`)
  expect(optionsOf(hand, nextToAct(hand)!)).toMatchObject(options)
})

test('whoever posts a big blind owes nothing, and may raise in his turn', () => {
  const seats = [0, 1, 2, 3].map((seat) => ({ seat, stack: 10000, cards: [], posts: seat === 3 }))
  const hand = openHand(seats, stakes)
  play(hand, '2:call')
  expect(optionsOf(hand, nextToAct(hand)!)).toMatchObject({ callAmount: 0, canRaise: true })
  play(hand, '3:check, 0:call, 1:check')
  expect(nextToAct(hand)).toBeUndefined()
})

test('no raise goes beyond what the richest opponent still in can match', () => {
  const hand = handOf([1500, 3000, 10000])
  expect(optionsOf(hand, nextToAct(hand)!).maxRaiseTo).toBe(3000)
  play(hand, '2:raise 3000, 0:call')
  expect(optionsOf(hand, nextToAct(hand)!)).toMatchObject({ callAmount: 2800, canRaise: false })
})

test('a pot-limit raise is the call and then the pot', () => {
  const hand = handOf([10000, 10000, 10000], true)
  expect(optionsOf(hand, nextToAct(hand)!).maxRaiseTo).toBe(700)
  play(hand, '2:raise 700')
  expect(optionsOf(hand, nextToAct(hand)!).maxRaiseTo).toBe(2300)
})

test.each([
  ['the small blind is already covered by a shorter big blind', [5000, 80], undefined],
  ['a short big blind leaves the others the whole blind to call', [5000, 80, 5000], 200],
  ['both are all in with their blinds', [100, 60], undefined],
])('%s', (_, stacks, owes) => {
  const hand = handOf(stacks.length === 2 ? stacks.toReversed() : stacks)
  const player = nextToAct(hand)
  expect(player && optionsOf(hand, player).callAmount).toBe(owes)
})
