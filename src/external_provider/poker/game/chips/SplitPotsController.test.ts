import { SplitType } from '#poker/core/PokerEnums'
import { createChipModel } from '#poker/services/table/board/chipModel'
import { createEmptyBoard } from '#poker/services/table/boardModel'
import { generateDefaultPlayers } from '#poker/services/table/players'
import { SplitPotsController } from './SplitPotsController'

const createPots = (...amounts: number[]) => amounts.map((amount) => createChipModel(amount))
const createShares = (...amounts: number[]) =>
  amounts.map((amount, index) => ({ ...createChipModel(amount), winningIndex: index, delay: index ? 3000 : 250 }))

function createPotRow(...shown: number[]) {
  const board = { ...createEmptyBoard(), players: generateDefaultPlayers(1, 2, 1), splitPotData: createPots(...shown) }
  const row = new SplitPotsController(() => board)
  const shownViews: string[] = []
  const recordView = () => {
    const { kind, pots: shownPots } = row.view.current
    shownViews.push([kind, ...shownPots.map(({ chipValue }) => chipValue)].join(' '))
  }
  row.view.watch(recordView)
  return {
    board,
    row,
    shownViews,
    setBet: (amount: number) => (board.players[0]!.chipModel.chipValue = amount),
    /** Ends all animations, one after another. */
    finish: () => {
      while (row.view.current.kind !== 'rest') row.onMotionEnd()
    },
  }
}

test.each([
  ['the first pot unfolds in place', [], [40], ['unfold 40', 'rest 40']],
  ['several new pots move out of the middle', [], [40, 10], ['split 40 10', 'rest 40 10']],
  ['a new side pot separates from the main pot', [40], [40, 10], ['split 40 10', 'rest 40 10']],
  ['pots merge in the middle before one is added', [4, 1], [4, 1, 8], ['merge 4 1', 'split 4 1 8', 'rest 4 1 8']],
  ['pots stay in place if their number does not change', [40, 10], [40, 30], ['swell 40 30', 'rest 40 30']],
])('%s', (_rule, before, after, expected) => {
  const { row, shownViews, finish } = createPotRow(...before)
  row.updatePots(createPots(...after), SplitType.ROUND)
  expect(shownViews).toEqual([])
  row.onBetsArrived()
  finish()
  expect(shownViews).toEqual(expected)
})

test('only pots whose amount has increased grow for a moment', () => {
  const { row } = createPotRow(40, 10)
  row.updatePots(createPots(40, 30), SplitType.ROUND)
  row.onBetsArrived()
  expect(row.view.current).toMatchObject({ hasGrown: [false, true] })
})

test('the shares of a won hand wait for the last bets, then split up and fly to the winners', () => {
  const { row, shownViews, setBet, finish } = createPotRow(40)
  setBet(10)
  row.updatePots(createShares(30, 20), SplitType.WINNING)
  expect(shownViews).toEqual([])
  setBet(0)
  row.onBetsArrived()
  finish()
  expect(shownViews).toEqual(['split 30 20', 'payOut 30 20', 'rest'])
})

test('the winner is paid at once if there are no bets on the table', () => {
  const { row, shownViews, finish } = createPotRow(40)
  row.updatePots(createShares(40), SplitType.WINNING)
  finish()
  expect(shownViews).toEqual(['unfold 40', 'payOut 40', 'rest'])
})

test('a hand that ends while pots are merging pays out the shares, not the pots', () => {
  const { row, shownViews, finish } = createPotRow(4, 1)
  row.updatePots(createPots(4, 1, 8), SplitType.ROUND)
  row.onBetsArrived()
  row.updatePots(createShares(13), SplitType.WINNING)
  finish()
  expect(shownViews).toEqual(['merge 4 1', 'unfold 13', 'payOut 13', 'rest'])
})

test.each([
  ['growing', [40], [70], [90], ['swell 70', 'rest 70', 'swell 90', 'rest 90']],
  [
    'being merged',
    [4, 1],
    [4, 1, 8],
    [4, 1, 9],
    ['merge 4 1', 'split 4 1 8', 'rest 4 1 8', 'swell 4 1 9', 'rest 4 1 9'],
  ],
])('pots that are still %s when the next street ends also get its bets', (_what, before, street, next, expected) => {
  const { row, shownViews, finish } = createPotRow(...before)
  row.updatePots(createPots(...street), SplitType.ROUND)
  row.onBetsArrived()
  row.updatePots(createPots(...next), SplitType.ROUND)
  finish()
  row.onBetsArrived()
  finish()
  expect(shownViews).toEqual(expected)
})

test('a reset or a return to the table ends all pot animations', () => {
  const { row, board, shownViews } = createPotRow(40)
  row.updatePots(createShares(40), SplitType.WINNING)
  row.updatePots([], SplitType.RESET)
  row.updatePots(createPots(9), SplitType.ROUND)
  board.splitPotData = createPots(7, 5)
  row.redraw()
  row.onBetsArrived()
  row.onMotionEnd()
  expect(shownViews).toEqual(['unfold 40', 'rest', 'rest 7 5'])
})
