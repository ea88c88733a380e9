import { act, fireEvent, render, screen } from '@testing-library/react'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import type { MoneyFormat } from '../../chips/formatAmount'
import { RaiseController } from './RaiseController'
import { RaiseSliderComponent } from './RaiseSliderComponent'

/** Renders the raise bar for a player who can check or raise. */
function renderRaiseBar(money: Pick<MoneyFormat, 'isBB'>) {
  const { table, board } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  Object.assign(board.raiseModel, { scrollMinValue: 1, scrollMaxValue: 5000, roundBetAmount: 0, ante: 0 })
  board.userActions.actionModel.check = true
  const raise = new RaiseController(table)
  raise.syncWithTurn()
  const barIn = (isBB: boolean) => (
    <RaiseSliderComponent
      table={table}
      raise={raise}
      money={{ isBB, bigBlind: 0.5, showCurrency: true }}
      onRaise={() => {}}
    />
  )
  const { rerender } = render(barIn(money.isBB))
  const field = screen.getByLabelText<HTMLInputElement>('Amount to bet')
  const type = (text: string) => {
    for (const key of text) fireEvent.change(field, { target: { value: field.value + key } })
  }
  return { raise, field, type, countIn: (isBB: boolean) => rerender(barIn(isBB)) }
}

test.each([
  ['chips', false, '1.50', 1.5],
  ['chips', false, '2,5', 2.5],
  ['chips', false, '1,000', 1000],
  ['big blinds', true, '2.5', 1.25],
])('a bet typed in %s is sent as shown (%s, "%s")', (_unit, isBB, text, chips) => {
  const { raise, field, type } = renderRaiseBar({ isBB })
  type(text)
  expect(field.value).toBe(text)
  expect(raise.chipsToAdd).toBe(chips)
})

test('typing replaces the displayed bet, even after a step button was pressed', () => {
  const { raise, field, type } = renderRaiseBar({ isBB: false })
  const button = screen.getByLabelText('Confirm amount')
  const slider = screen.getByRole('slider', { name: 'Amount' })
  const shown = () => [
    field.value || field.placeholder,
    button.textContent,
    slider.getAttribute('aria-valuetext'),
    raise.chipsToAdd,
  ]
  expect(shown()).toEqual(['1.00', 'Raise1.00', '1', 1])
  type('5.5')
  expect(shown()).toEqual(['5.5', 'Raise5.5', '5.5', 5.5])
  act(raise.onPlusBtnPress)
  type('12')
  expect(shown()).toEqual(['12', 'Raise12', '12', 12])
})

test('a typed bet is converted when the table switches to big blinds', () => {
  const { type, countIn } = renderRaiseBar({ isBB: false })
  type('25')
  countIn(true)
  expect(screen.getByLabelText('Amount to bet')).toHaveProperty('placeholder', '50')
})
