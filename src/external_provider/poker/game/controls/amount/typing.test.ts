import { enter, foundIn } from './typing'

/** Types into a field as it stands on screen, "<" for Backspace. A late one shows his keys behind the found amount. */
function type(found: string, keys: string, { isSelected = false, isLate = false } = {}) {
  let typing = foundIn(found)
  let field = found
  let digits = 0
  for (const [n, key] of keys.split('').entries()) {
    if (/\d/.test(key)) digits++
    const before = isSelected && n === 0 ? '' : field
    const after = key === '<' ? before.slice(0, -1) : before + key
    // Whoever replaces a digit by itself changes nothing.
    if (after === field) continue
    typing = enter(typing, after, digits)
    digits = 0
    field = isLate ? after : typing.text
  }
  return typing.text
}

test.each([
  ['4.00', '5.5', '5.5'],
  ['4.00', '5,5', '5,5'],
  ['0.10', '0.50', '0.50'],
  ['0.10', '.5', '.5'],
  ['2.5', '12', '12'],
  ['400', '55.5', '55.5'],
  ['40', '405', '405'],
  ['400', '0', '0'],
  ['2', '0.5', '0.5'],
  ['2', '5.5', '5.5'],
  ['1', '110', '110'],
])('behind "%s" the keys %s are an amount of their own', (found, keys, text) => {
  expect([type(found, keys), type(found, keys, { isLate: true })]).toEqual([text, text])
})

test.each([
  ['2', '.5', '2.5'],
  ['4.00', '.', '4.00.'],
  ['4.00', '<', '4.0'],
  ['4.00', '<5', '4.05'],
  ['400', '<<50', '450'],
])('"%s" is corrected by %s', (found, keys, text) => expect(type(found, keys)).toBe(text))

test.each([
  ['5', '55'],
  ['2', '25'],
  ['40', '405'],
  ['4.00', '4.005'],
])('over the selected "%s" he types %s', (found, keys) => {
  expect(type(found, keys, { isSelected: true })).toBe(keys)
})

test.each([
  ['in front of', '4.00', 0, '5,50', '5,50'],
  ['in front of', '200', 0, '150', '150'],
  ['in front of', '4.00', 0, '.5', '.5'],
  ['within', '12.00', 1, '40', '40'],
  ['behind the whole of', '4.00', 1, '7', '7'],
  ['between the cents of', '4.00', 2, '50', '4.5000'],
  ['between the cents of', '4.00', 2, '12.75', '12.75'],
  ['between the cents of', '4.00', 3, '12.75', '12.75'],
  ['between the cents of', '4.00', 3, '12,75', '12,75'],
])('%s "%s", with %d digits before his cursor, he types %s', (_place, found, cursor, keys, text) => {
  let typing = foundIn(found)
  for (const key of keys) {
    const { text: before } = typing
    typing = enter(typing, before.slice(0, cursor) + key + before.slice(cursor), Number(/\d/.test(key)))
    // A new text puts the cursor behind it.
    cursor = typing.text.length > before.length ? cursor + 1 : typing.text.length
  }
  expect(typing.text).toBe(text)
})
