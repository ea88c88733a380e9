import {
  performAction,
  startNextRound,
  findNextToAct,
  startHand,
  getBettingOptions,
  type BettingAction,
  type Hand,
} from './betting'

const stakes = { smallBlind: 100, bigBlind: 200, potLimit: false }
const createHand = (stacks: number[], potLimit = false) =>
  startHand(
    stacks.map((stack, seat) => ({ seat, stack, cards: [] })),
    { ...stakes, potLimit },
  )
/**
 * Plays actions such as "1:raise 600, 2:fold". The number before the colon is the seat of the player whose turn it is.
 */
function play(hand: Hand, actions: string) {
  return actions.split(', ').map((step) => {
    const [, seat, kind, to] = /^(\d):(\w+) ?(\d+)?$/.exec(step)!
    const player = findNextToAct(hand)!
    expect({ step, turn: player?.seat }).toEqual({ step, turn: Number(seat) })
    return performAction(hand, player, { kind, to: Number(to) } as BettingAction)
  })
}

test('a betting round ends when all players have called or folded; before the flop the big blind acts last', () => {
  const hand = createHand([10000, 10000, 10000, 10000])
  expect(play(hand, '2:call, 3:raise 600, 0:fold, 1:call, 2:call')).toEqual(['Call', 'Raise', 'Fold', 'Call', 'Call'])
  expect(findNextToAct(hand)).toBeUndefined()
  startNextRound(hand)
  // The smallest bet is a big blind again, even after a larger raise in the previous round.
  expect(play(hand, '1:check, 2:raise 200, 3:fold, 1:fold')).toEqual(['Check', 'Bet', 'Fold', 'Fold'])
  expect(findNextToAct(hand)).toBeUndefined()

  const limped = createHand([10000, 10000, 10000])
  play(limped, '2:call, 0:call, 1:check')
  expect(findNextToAct(limped)).toBeUndefined()
})

test('with two players the button posts the small blind, acts first before the flop and last after it', () => {
  const hand = createHand([10000, 10000])
  expect([hand.smallBlindSeat, hand.bigBlindSeat]).toEqual([1, 0])
  play(hand, '1:call, 0:check')
  startNextRound(hand)
  play(hand, '0:check, 1:check')
})

test('a raise must be at least as large as the last one, and a smaller all-in does not reopen the betting', () => {
  const hand = createHand([10000, 900, 10000, 10000])
  play(hand, '2:raise 700')
  expect(getBettingOptions(hand, findNextToAct(hand)!)).toMatchObject({ minRaiseTo: 1200, maxRaiseTo: 10000 })
  expect(performAction(hand, findNextToAct(hand)!, { kind: 'raise', to: 1100 })).toBeUndefined()
  expect(play(hand, '3:call, 0:call, 1:raise 900')).toContain('AllIn')
  expect(getBettingOptions(hand, findNextToAct(hand)!)).toMatchObject({ callAmount: 200, canRaise: false })
  play(hand, '2:call, 3:call, 0:call')
  expect(findNextToAct(hand)).toBeUndefined()
})

test.each([
  ['do not reopen the betting', 1100, { callAmount: 400, canRaise: false }],
  ['reopen the betting if they add up to a full raise', 1200, { callAmount: 500, canRaise: true, minRaiseTo: 1700 }],
])('two all-ins below the minimum raise %s', (_, second, options) => {
  const hand = createHand([900, second, 10000, 10000])
  play(hand, `2:raise 700, 3:call, 0:raise 900, 1:raise ${second}`)
  expect(getBettingOptions(hand, findNextToAct(hand)!)).toMatchObject(options)
})

test('an action that is not allowed is refused and changes nothing', () => {
  const hand = createHand([10000, 10000, 10000])
  const expectRefusal = (action: BettingAction) => {
    const before = structuredClone(hand)
    expect(performAction(hand, findNextToAct(hand)!, action)).toBeUndefined()
    expect(hand).toEqual(before)
  }
  expectRefusal({ kind: 'check' })
  expectRefusal({ kind: 'raise', to: 10001 })
  play(hand, '2:call, 0:call')
  expectRefusal({ kind: 'call' })
})

test('antes go from the stacks into the pot, and do not count as bets', () => {
  const seats = [1000, 1000, 30].map((stack, seat) => ({ seat, stack, cards: [] }))
  const hand = startHand(seats, { ...stakes, ante: 50 })
  expect(hand.players.map(({ stack, bet, total }) => [stack, bet, total])).toEqual([
    [850, 100, 150],
    [750, 200, 250],
    [0, 0, 30],
  ])
})

test('a player who posts a big blind has nothing to call, and may raise', () => {
  const seats = [0, 1, 2, 3].map((seat) => ({ seat, stack: 10000, cards: [], postsBigBlind: seat === 3 }))
  const hand = startHand(seats, stakes)
  play(hand, '2:call')
  expect(getBettingOptions(hand, findNextToAct(hand)!)).toMatchObject({ callAmount: 0, canRaise: true })
  play(hand, '3:check, 0:call, 1:check')
  expect(findNextToAct(hand)).toBeUndefined()
})

test('no raise can exceed what the richest remaining opponent can match', () => {
  const hand = createHand([1500, 3000, 10000])
  expect(getBettingOptions(hand, findNextToAct(hand)!).maxRaiseTo).toBe(3000)
  play(hand, '2:raise 3000, 0:call')
  expect(getBettingOptions(hand, findNextToAct(hand)!)).toMatchObject({ callAmount: 2800, canRaise: false })
})

test('the maximum pot-limit raise is the size of the pot after the call', () => {
  const hand = createHand([10000, 10000, 10000], true)
  expect(getBettingOptions(hand, findNextToAct(hand)!).maxRaiseTo).toBe(700)
  play(hand, '2:raise 700')
  expect(getBettingOptions(hand, findNextToAct(hand)!).maxRaiseTo).toBe(2300)
})

test.each([
  ['no player has to act if the big blind is all in for less than the small blind', [5000, 80], undefined],
  ['the other players have to call a full big blind even if the big blind is all in for less', [5000, 80, 5000], 200],
  ['no player has to act if both players are all in after posting their blinds', [100, 60], undefined],
])('%s', (_, stacks, callAmount) => {
  const hand = createHand(stacks.length === 2 ? stacks.toReversed() : stacks)
  const player = findNextToAct(hand)
  expect(player && getBettingOptions(hand, player).callAmount).toBe(callAmount)
})
