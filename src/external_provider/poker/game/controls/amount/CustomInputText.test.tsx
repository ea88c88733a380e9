import { act, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { CustomInputText } from './CustomInputText'

function Field({ editable }: { editable?: boolean }) {
  const [text, setText] = useState('4.00')
  return (
    <>
      <CustomInputText value={text} updateTextInputValue={setText} editable={editable} />
      <button onClick={() => setText('12.00')}>3x</button>
    </>
  )
}

test('an amount that he finds in the field makes way for his own, and stays if he types none', () => {
  render(<Field />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  const looks = () => [field.value, field.placeholder]
  act(() => field.focus())
  expect(looks()).toEqual(['', '4.00'])
  act(() => field.blur())
  expect(field.value).toBe('4.00')

  act(() => field.focus())
  fireEvent.change(field, { target: { value: '5' } })
  expect(field.value).toBe('5')
  // While he is still in the field.
  fireEvent.click(screen.getByText('3x'))
  expect(looks()).toEqual(['', '12.00'])
  fireEvent.keyDown(field, { key: 'Backspace' })
  expect(looks()).toEqual(['', ''])
})

test('an amount that is fixed stays, whatever he presses', () => {
  render(<Field editable={false} />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  act(() => field.focus())
  fireEvent.keyDown(field, { key: 'Backspace' })
  expect(field.value).toBe('4.00')
})
