import { SplitType } from '#poker/core/PokerEnums'
import { freshChips } from '#poker/services/table/board/chipModel'
import { emptyBoard } from '#poker/services/table/boardModel'
import { generateDefaultPlayers } from '#poker/services/table/players'
import { SplitPotsController } from './SplitPotsController'

const pots = (...amounts: number[]) => amounts.map((amount) => freshChips(amount))
const shares = (...amounts: number[]) =>
  amounts.map((amount, place) => ({ ...freshChips(amount), winningIndex: place, delay: place ? 3000 : 250 }))

function scene(...shown: number[]) {
  const board = { ...emptyBoard(), players: generateDefaultPlayers(1, 2, 1), splitPotData: pots(...shown) }
  const row = new SplitPotsController(() => board)
  const seen: string[] = []
  const look = () => {
    const { kind, pots: drawn } = row.view.current
    seen.push([kind, ...drawn.map(({ chipValue }) => chipValue)].join(' '))
  }
  row.view.watch(look)
  return {
    board,
    row,
    seen,
    bet: (amount: number) => (board.players[0]!.chipModel.chipValue = amount),
    /** Lets every motion run to its end. */
    finish: () => {
      while (row.view.current.kind !== 'rest') row.ended()
    },
  }
}

test.each([
  ['the first pot unfolds in its place', [], [40], ['unfold 40', 'rest 40']],
  ['several come out of the middle', [], [40, 10], ['split 40 10', 'rest 40 10']],
  ['a side pot parts from the main pot', [40], [40, 10], ['split 40 10', 'rest 40 10']],
  ['more pots than before go into the middle first', [4, 1], [4, 1, 8], ['merge 4 1', 'split 4 1 8', 'rest 4 1 8']],
  ['as many as before stay where they are', [40, 10], [40, 30], ['swell 40 30', 'rest 40 30']],
])('%s', (_rule, before, after, expected) => {
  const { row, seen, finish } = scene(...before)
  row.updatePots(pots(...after), SplitType.ROUND)
  expect(seen).toEqual([])
  row.collect()
  finish()
  expect(seen).toEqual(expected)
})

test('only pots that have grown swell', () => {
  const { row } = scene(40, 10)
  row.updatePots(pots(40, 30), SplitType.ROUND)
  row.collect()
  expect(row.view.current).toMatchObject({ hasGrown: [false, true] })
})

test('the shares of a won hand wait for the last bets, come apart, fly and are gone', () => {
  const { row, seen, bet, finish } = scene(40)
  bet(10)
  row.updatePots(shares(30, 20), SplitType.WINNING)
  expect(seen).toEqual([])
  bet(0)
  row.collect()
  finish()
  expect(seen).toEqual(['split 30 20', 'payOut 30 20', 'rest'])
})

test('without bets on the table the winner is paid at once', () => {
  const { row, seen, finish } = scene(40)
  row.updatePots(shares(40), SplitType.WINNING)
  finish()
  expect(seen).toEqual(['unfold 40', 'payOut 40', 'rest'])
})

test('a hand that ends while pots come together pays the shares, not the pots', () => {
  const { row, seen, finish } = scene(4, 1)
  row.updatePots(pots(4, 1, 8), SplitType.ROUND)
  row.collect()
  row.updatePots(shares(13), SplitType.WINNING)
  finish()
  expect(seen).toEqual(['merge 4 1', 'unfold 13', 'payOut 13', 'rest'])
})

test.each([
  ['swell', [40], [70], [90], ['swell 70', 'rest 70', 'swell 90', 'rest 90']],
  [
    'come together',
    [4, 1],
    [4, 1, 8],
    [4, 1, 9],
    ['merge 4 1', 'split 4 1 8', 'rest 4 1 8', 'swell 4 1 9', 'rest 4 1 9'],
  ],
])('pots that still %s when the next street ends grow with its bets', (_what, before, street, next, expected) => {
  const { row, seen, finish } = scene(...before)
  row.updatePots(pots(...street), SplitType.ROUND)
  row.collect()
  row.updatePots(pots(...next), SplitType.ROUND)
  finish()
  row.collect()
  finish()
  expect(seen).toEqual(expected)
})

test('a reset and a table that comes to the front end whatever moves', () => {
  const { row, board, seen } = scene(40)
  row.updatePots(shares(40), SplitType.WINNING)
  row.updatePots([], SplitType.RESET)
  row.updatePots(pots(9), SplitType.ROUND)
  board.splitPotData = pots(7, 5)
  row.redraw()
  row.collect()
  row.ended()
  expect(seen).toEqual(['unfold 40', 'rest', 'rest 7 5'])
})
