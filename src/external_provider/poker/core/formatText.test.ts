import { maskOpponentPlayerName, showRegistrationStartTime, validatePlayerName, validateTableName } from './formatText'

test('table and player names are shortened only if they are too long', () => {
  expect(validateTableName('Sixteen letters!')).toBe('Sixteen letters!')
  expect(validateTableName('Seventeen letters')).toBe('Seventeen letter...')
  expect(validatePlayerName('twelve_chars')).toBe('twelve_chars')
  expect(validatePlayerName('thirteen_char')).toBe('thirteen_cha...')
})

test.each([
  ['', ''],
  [undefined, undefined],
  ['a', '*'],
  ['ab', 'a*'],
  ['Bertram', 'B*****m'],
  ['🦊 Ada 🐼', '🦊*****🐼'],
])('the opponent name %p is masked as %p', (name, masked) => expect(maskOpponentPlayerName(name)).toBe(masked))

test.each([
  [21, '01 Mar, 09:07 PM'],
  [0, '01 Mar, 12:07 AM'],
  [12, '01 Mar, 12:07 PM'],
])('a registration start at hour %p is shown as %p', (hour, text) =>
  expect(showRegistrationStartTime(new Date(2026, 2, 1, hour, 7))).toBe(text),
)
