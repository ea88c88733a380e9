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

test('the first key begins an amount of his own, however soon it comes', () => {
  render(<Field />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  const add = (key: string) => fireEvent.change(field, { target: { value: field.value + key } })
  /** An amount that he finds there in brackets. */
  const shown = () => field.value || `(${field.placeholder})`

  fireEvent.focus(field)
  fireEvent.blur(field)
  expect(shown()).toBe('(4.00)')
  // On a busy phone the field hears of it before it hears that he has come.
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
  // The slider comes back to the same amount.
  fireEvent.click(screen.getByText('3x'))
  fireEvent.click(screen.getByText('Back to 3'))
  expect(shown()).toBe('(3)')
  add('5')
  expect(shown()).toBe('5')
  fireEvent.change(field, { target: { value: '' } })
  expect(shown()).toBe('(0.00)')
})

test('digits of another keyboard stay as they are typed', () => {
  render(<Field />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  fireEvent.change(field, { target: { value: '$ ۱۲٫۵' } })
  expect(field.value).toBe('۱۲٫۵')
})
