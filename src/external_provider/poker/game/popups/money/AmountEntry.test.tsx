import { fireEvent, render, screen } from '@testing-library/react'
import { AmountEntry } from './AmountEntry'

test('the amount slider tells screen readers its name, range and value', () => {
  render(<AmountEntry range={{ min: 40, max: 200 }} onAmount={() => {}} />)
  const slider = screen.getByRole('slider', { name: 'Amount' })
  const getSliderValues = () => ['min', 'now', 'text', 'max'].map((value) => slider.getAttribute(`aria-value${value}`))
  expect(getSliderValues()).toEqual(['40', '200', '200', '200'])
  const typeAmount = (value: string) =>
    fireEvent.change(screen.getByRole('textbox', { name: 'Chips to buy' }), { target: { value } })
  typeAmount('52.5')
  expect(getSliderValues()).toEqual(['40', '52.5', '52.5', '200'])
  typeAmount('5')
  expect(getSliderValues()).toEqual(['40', '40', '40', '200'])
})
