import { fireEvent, render, screen } from '@testing-library/react'
import { boardWith, OWN, tableWith } from '#poker/services/table/testing/scene'
import { RaiseController } from './RaiseController'
import { RaiseSliderComponent } from './RaiseSliderComponent'

test.each([
  ['chips', false, '1.50', 1.5],
  ['chips', false, '2,5', 2.5],
  ['chips', false, '1,000', 1000],
  ['big blinds', true, '2.5', 1.25],
])('a bet typed in %s is what stands there (%s, "%s")', (_unit, isBB, text, chips) => {
  const { table, board } = tableWith(boardWith({ 0: OWN }))
  Object.assign(board.raiseModel, { scrollMinValue: 1, scrollMaxValue: 5000, roundBetAmount: 0, ante: 0 })
  const raise = new RaiseController(table)
  render(
    <RaiseSliderComponent
      table={table}
      raise={raise}
      money={{ isBB, bigBlind: 0.5, showCurrency: true }}
      onRaise={() => {}}
    />,
  )
  const field = screen.getByLabelText<HTMLInputElement>('Amount to bet')
  fireEvent.change(field, { target: { value: '' } })
  for (const key of text) fireEvent.change(field, { target: { value: field.value + key } })
  expect(field.value).toBe(text)
  expect(raise.chipsToAdd).toBe(chips)
})
