import { act, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { CustomInputText } from './CustomInputText'

function Field({ found }: { found: string }) {
  const [text, setText] = useState(found)
  return <CustomInputText value={text} updateTextInputValue={setText} />
}

test.each([
  ['behind', '5', '5'],
  ['behind', '55', '55'],
  ['over', '25', '25'],
  ['over', '22', '22'],
])('a phone tells of a key and its change at once: %s "2" he types %s', (place, keys, text) => {
  render(<Field found="2" />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  for (const [n, key] of keys.split('').entries()) {
    const value = place === 'over' && n === 0 ? key : field.value + key
    act(() => {
      fireEvent.keyDown(field, { key })
      fireEvent.change(field, { target: { value } })
    })
  }
  expect(field.value).toBe(text)
})

test('zeros stay where the digit before them is deleted, for the one that takes its place', () => {
  render(<Field found="100.00" />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  fireEvent.change(field, { target: { value: '00.00' } })
  expect(field.value).toBe('00.00')
})
