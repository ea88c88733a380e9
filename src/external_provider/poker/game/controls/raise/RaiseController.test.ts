import type { RaiseModel } from '#poker/services/table/board/actionModels'
import { createEmptyBoard } from '#poker/services/table/boardModel'
import { moduloCalculator, RaiseController } from './RaiseController'

function createTurn(raise: Partial<RaiseModel> & { step?: number } = {}) {
  const { step = 2, ...fields } = raise
  const board = createEmptyBoard()
  Object.assign(board.raiseModel, { scrollMinValue: 4, scrollMaxValue: 100, customBet: { bets: [], step }, ...fields })
  board.isSelfTurnTimer = true
  const table = { boardModel: board }
  const bar = new RaiseController(table)
  bar.syncWithTurn()
  return { bar, board, getView: () => bar.view.current }
}

test('the raise bar opens at the minimum, and its steps stay within the range', () => {
  const { bar, getView } = createTurn()
  expect(getView()).toEqual({ amount: '4.00', position: 0, duration: 0, preset: '' })
  bar.onMinusBtnPress()
  expect(getView().amount).toBe('4.00')
  bar.onPlusBtnPress()
  expect(getView()).toMatchObject({ amount: '6.00', duration: 200 })
  bar.updateInputValue('99')
  bar.onPlusBtnPress()
  expect(getView()).toMatchObject({ amount: '100.00', position: 1 })
})

test.each([
  ['7.5', 2, '9.00', '6.00'],
  ['9', 2, '10.00', '8.00'],
  ['5', 0.25, '5.25', '4.75'],
  ['5.3', 0.1, '5.40', '5.20'],
])('from %s, a step of %s leads up to %s and down to %s', (amount, step, up, down) => {
  for (const [press, expected] of [
    ['onPlusBtnPress', up],
    ['onMinusBtnPress', down],
  ] as const) {
    const { bar, getView } = createTurn({ step })
    bar.updateInputValue(amount)
    bar[press]()
    expect(getView().amount).toBe(expected)
  }
})

test('rounding to a step ignores a remainder of a few cents', () => {
  expect([moduloCalculator(6.04, 2), moduloCalculator(7.5, 2), moduloCalculator(0.75, 0.25)]).toEqual([0, 1.5, 0])
})

test('the slider selects whole amounts, and its right end is the maximum bet', () => {
  const { bar, getView } = createTurn({ scrollMaxValue: 214.5 })
  bar.updateSliderValue(0.5, 0)
  expect(getView().amount).toBe('109.00')
  bar.updateSliderValue(1, 0)
  expect(getView().amount).toBe('214.50')
})

test('a typed amount moves the slider, and the bet on the buttons stays within the range', () => {
  const { bar, getView } = createTurn({ ante: 0.5, roundBetAmount: 1 })
  const typed = (amount: string) => {
    bar.updateInputValue(amount)
    return [getView().amount, getView().position, bar.bet, bar.chipsToAdd]
  }
  expect(typed('52')).toEqual(['52', 0.5, '52', 51.5])
  expect(typed('1000')).toEqual(['1000', 1, '100.00', 99.5])
  expect(typed('1')).toEqual(['1', 0, '4.00', 3.5])
  expect(typed('')).toEqual(['', 0, '4.00', 3.5])
})

test('the raise bar bets the minimum if the maximum is lower', () => {
  const { bar } = createTurn({ scrollMinValue: 40, scrollMaxValue: 25, roundBetAmount: 10 })
  expect(bar.chipsToAdd).toBe(30)
})

test('a chosen preset stays marked, and "Max" moves the slider to its right end', () => {
  const { bar, getView } = createTurn()
  bar.updatePotButtonsValue({ bet_key: 'Max', bet_value: 99, disable: false })
  expect(getView()).toMatchObject({ amount: '99.00', position: 1, preset: 'Max' })
  bar.updateSliderValue(0.5, 0)
  expect(getView()).toMatchObject({ amount: '52.00', preset: 'Max' })
})

test('if the maximum drops below the chosen bet, the buttons show the new maximum', () => {
  const { bar, board, getView } = createTurn()
  const redraw = jest.fn()
  bar.updateSliderValue(0.5, 0)
  bar.view.watch(redraw)
  board.raiseModel = { ...board.raiseModel, scrollMaxValue: 40 }
  bar.syncWithTurn()
  expect(redraw).toHaveBeenCalledTimes(1)
  expect([bar.bet, getView().position]).toEqual(['40.00', 1])
  bar.onMinusBtnPress()
  expect(bar.bet).toBe('38.00')
})

test("the chosen amount survives other players' messages, and the next turn starts at the minimum", () => {
  const { bar, board, getView } = createTurn()
  bar.updateInputValue('75')
  board.raiseModel = { ...board.raiseModel }
  bar.syncWithTurn()
  expect(getView().amount).toBe('75')
  board.isSelfTurnTimer = false
  bar.syncWithTurn()
  board.turn = { ...board.turn }
  bar.syncWithTurn()
  expect(getView().amount).toBe('4.00')
})
