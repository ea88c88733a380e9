import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { CustomInputText } from './CustomInputText'

function Field() {
  const [text, setText] = useState('4.00')
  return (
    <>
      <CustomInputText value={text} placeholder="0.00" updateTextInputValue={setText} />
      <button onClick={() => setText('12.00')}>3x</button>
      <button onClick={() => setText('3')}>Back to 3</button>
    </>
  )
}

test('the first key starts a new amount, even if the key arrives before the focus event', () => {
  render(<Field />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  const add = (key: string) => fireEvent.change(field, { target: { value: field.value + key } })
  /** Returns the typed text, or the placeholder in parentheses. */
  const shown = () => field.value || `(${field.placeholder})`

  fireEvent.focus(field)
  fireEvent.blur(field)
  expect(shown()).toBe('(4.00)')
  // Simulate a slow phone, where the first key can arrive before the focus event.
  add('2')
  add('5')
  expect(shown()).toBe('25')
  fireEvent.click(screen.getByText('3x'))
  expect(shown()).toBe('(12.00)')
  add('7')
  expect(shown()).toBe('7')
  fireEvent.blur(field)
  expect(shown()).toBe('(7)')
  fireEvent.focus(field)
  add('3')
  expect(shown()).toBe('3')
  // Change the amount with a preset, then use the slider to return to the 3 that was typed.
  fireEvent.click(screen.getByText('3x'))
  fireEvent.click(screen.getByText('Back to 3'))
  expect(shown()).toBe('(3)')
  add('5')
  expect(shown()).toBe('5')
  fireEvent.change(field, { target: { value: '' } })
  expect(shown()).toBe('(0.00)')
})

test('an amount field keeps non-Latin digits as typed', () => {
  render(<Field />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  fireEvent.change(field, { target: { value: '$ ۱۲٫۵' } })
  expect(field.value).toBe('۱۲٫۵')
})
