import {
  icon_list,
  maskOpponentPlayerName,
  showRegistrationStartTime,
  validatePlayerName,
  validateTableName,
} from './shortTexts'

test('names are cut only when they are too long for their place', () => {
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
])('an opponent called %p shows as %p', (name, shown) => expect(maskOpponentPlayerName(name)).toBe(shown))

test.each([
  [21, '01 Mar, 09:07 PM'],
  [0, '01 Mar, 12:07 AM'],
  [12, '01 Mar, 12:07 PM'],
])('registration at hour %p is written %p', (hour, text) =>
  expect(showRegistrationStartTime(new Date(2026, 2, 1, hour, 7))).toBe(text),
)

test('an unknown kind of tournament gets the cash icon', () => {
  expect([icon_list(13), icon_list(9)]).toEqual(['tourney_icon_headsup', 'tourney_icon_cash'])
})
