import './caret'

const field = () => document.body.appendChild(document.createElement('input'))

test('a field that is left takes its caret with it; one whose window is left keeps it', () => {
  const name = field()
  name.focus()
  getSelection()!.collapse(document.body, 0)
  name.dispatchEvent(new FocusEvent('focusout', { bubbles: true }))
  expect(getSelection()!.rangeCount).toBe(1)
  field().focus()
  expect(getSelection()!.rangeCount).toBe(0)
})
