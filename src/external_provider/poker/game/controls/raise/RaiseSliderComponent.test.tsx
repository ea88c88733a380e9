import { fireEvent, render, screen } from '@testing-library/react'
import { boardWith, OWN, tableWith } from '#poker/services/table/testing/scene'
import { RaiseController } from './RaiseController'
import { RaiseSliderComponent } from './RaiseSliderComponent'

test.each([
  ['chips', false, '1.50', 1.5],
  ['big blinds', true, '2.5', 1.25],
])('a bet typed in %s keeps its cents: nobody bets 15 for 1.5', (_unit, isBB, text, chips) => {
  const { table, board } = tableWith(boardWith({ 0: OWN }))
  Object.assign(board.raiseModel, { scrollMinValue: 1, scrollMaxValue: 50, roundBetAmount: 0, ante: 0 })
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
