import type { RaiseModel } from '#poker/services/table/board/actionModels'
import { emptyBoard } from '#poker/services/table/boardModel'
import { moduloCalculator, RaiseController } from './RaiseController'

function turnWith(raise: Partial<RaiseModel> & { step?: number } = {}) {
  const { step = 2, ...fields } = raise
  const board = emptyBoard()
  Object.assign(board.raiseModel, { scrollMinValue: 4, scrollMaxValue: 100, customBet: { bets: [], step }, ...fields })
  board.isSelfTurnTimer = true
  const table = { boardModel: board }
  const bar = new RaiseController(table)
  bar.follow()
  return { bar, board, shown: () => bar.view.current }
}

test('the bar opens at the minimum, and the steps stay within the range', () => {
  const { bar, shown } = turnWith()
  expect(shown()).toEqual({ amount: '4.00', position: 0, duration: 0, preset: '' })
  bar.onMinusBtnPress()
  expect(shown().amount).toBe('4.00')
  bar.onPlusBtnPress()
  expect(shown()).toMatchObject({ amount: '6.00', duration: 200 })
  bar.updateInputValue('99')
  bar.onPlusBtnPress()
  expect(shown()).toMatchObject({ amount: '100.00', position: 1 })
})

test.each([
  ['7.5', 2, '9.00', '6.00'],
  ['9', 2, '10.00', '8.00'],
  ['5', 0.25, '5.25', '4.75'],
  ['5.3', 0.1, '5.40', '5.20'],
])('from %s a step of %s leads up to %s and down to %s', (amount, step, up, down) => {
  for (const [press, expected] of [
    ['onPlusBtnPress', up],
    ['onMinusBtnPress', down],
  ] as const) {
    const { bar, shown } = turnWith({ step })
    bar.updateInputValue(amount)
    bar[press]()
    expect(shown().amount).toBe(expected)
  }
})

test('a little change beyond the last step does not count', () => {
  expect([moduloCalculator(6.04, 2), moduloCalculator(7.5, 2), moduloCalculator(0.75, 0.25)]).toEqual([0, 1.5, 0])
})

test('the slider chooses whole amounts, and its right end is all that he can bet', () => {
  const { bar, shown } = turnWith({ scrollMaxValue: 214.5 })
  bar.updateSliderValue(0.5, 0)
  expect(shown().amount).toBe('109.00')
  bar.updateSliderValue(1, 0)
  expect(shown().amount).toBe('214.50')
})

test('a typed amount moves the knob as far as it can; what is bet, and named, stays within the range', () => {
  const { bar, shown } = turnWith({ ante: 0.5, roundBetAmount: 1 })
  const typed = (amount: string) => {
    bar.updateInputValue(amount)
    return [shown().amount, shown().position, bar.bet, bar.chipsToAdd]
  }
  expect(typed('52')).toEqual(['52', 0.5, '52', 51.5])
  expect(typed('1000')).toEqual(['1000', 1, '100.00', 99.5])
  expect(typed('1')).toEqual(['1', 0, '4.00', 3.5])
  expect(typed('')).toEqual(['', 0, '4.00', 3.5])
})

test('without a range the minimum is bet', () => {
  const { bar } = turnWith({ scrollMinValue: 40, scrollMaxValue: 25, roundBetAmount: 10 })
  expect(bar.chipsToAdd).toBe(30)
})

test('a preset stays marked, and "max" stands at the right end', () => {
  const { bar, shown } = turnWith()
  bar.updatePotButtonsValue({ bet_key: 'Max', bet_value: 99, disable: false })
  expect(shown()).toMatchObject({ amount: '99.00', position: 1, preset: 'Max' })
  bar.updateSliderValue(0.5, 0)
  expect(shown()).toMatchObject({ amount: '52.00', preset: 'Max' })
})

test('once nobody can match his bet, the buttons name what can still be bet', () => {
  const { bar, board, shown } = turnWith()
  const redraw = jest.fn()
  bar.updateSliderValue(0.5, 0)
  bar.view.watch(redraw)
  board.raiseModel = { ...board.raiseModel, scrollMaxValue: 40 }
  bar.follow()
  expect(redraw).toHaveBeenCalledTimes(1)
  expect([bar.bet, shown().position]).toEqual(['40.00', 1])
  bar.onMinusBtnPress()
  expect(bar.bet).toBe('38.00')
})

test('news of others leave the chosen amount alone; the next turn begins anew', () => {
  const { bar, board, shown } = turnWith()
  bar.updateInputValue('75')
  board.raiseModel = { ...board.raiseModel }
  bar.follow()
  expect(shown().amount).toBe('75')
  board.isSelfTurnTimer = false
  bar.follow()
  board.turn = { ...board.turn }
  bar.follow()
  expect(shown().amount).toBe('4.00')
})
