import './caret'

const appendField = () => document.body.appendChild(document.createElement('input'))

test('a field that loses the focus loses its caret, but keeps it when the whole window loses the focus', () => {
  const name = appendField()
  name.focus()
  getSelection()!.collapse(document.body, 0)
  name.dispatchEvent(new FocusEvent('focusout', { bubbles: true }))
  expect(getSelection()!.rangeCount).toBe(1)
  appendField().focus()
  expect(getSelection()!.rangeCount).toBe(0)
})
