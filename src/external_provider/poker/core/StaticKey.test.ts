/*
 * Checks the texts, theme, font sizes and placeholders in `StaticKey`, and a few constant tables
 * of the poker layer. The language and theme tests write static fields and don't restore them, so
 * the theme test relies on nothing having changed the initial "_dt1" before it.
 */
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { BoardUpdate, BountyState, PlayerCardState } from './PokerEnums'
import { PokerEventNames } from './PokerEventNames'
import { SocketActions } from './SocketActions'
import { StaticKey } from './StaticKey'

/**
 * Reads the field on each call, because `languageChangeUpdate` assigns another table.
 */
const getTexts = () => StaticKey.LOCALE_DATA

test('an unknown language falls back to English', async () => {
  // Plain objects inherit "constructor", so a lookup without `Object.hasOwn` would find a function
  // instead of falling back. `undefined` selects the default parameter "en".
  for (const code of ['fr', 'constructor', undefined]) {
    await expect(StaticKey.languageChangeUpdate(code)).resolves.toEqual({})
    expect(getTexts()).toBe(StaticKey.COMPLETE_LOCAL_DATA.en)
  }
})

test('texts that are missing in a language fall back to English', async () => {
  await StaticKey.languageChangeUpdate('myn')
  const { LOBBY_TXT, hamburgerMenu, GAME_TEXT } = getTexts()
  expect(LOBBY_TXT.cashPracticeTableList[1]).toBe('NHLE')
  expect(LOBBY_TXT.cashPracticeTableList[2]).toBe('PLO')
  expect(LOBBY_TXT.filterMenu.filterCategory.buyin).toBe('Buy-In')
  expect(hamburgerMenu.changepassword).toBe('Change Password')
  expect(GAME_TEXT.deal_making).toBe('Deal Making')
  expect(Object.keys(getTexts())).toHaveLength(10)
  // The fallback text can be read, but it isn't listed among the menu's keys.
  expect(Object.keys(hamburgerMenu)).not.toContain('changepassword')
})

test('changing the theme stores its style suffix, which is empty for the light theme', async () => {
  expect(StaticKey.THEME_TYPE).toBe('_dt1')
  // The empty string is kept, since a default parameter replaces only `undefined`.
  await StaticKey.themeChangeUpdate('')
  expect(StaticKey.THEME_TYPE).toBe('')
  await StaticKey.themeChangeUpdate()
  expect(StaticKey.THEME_TYPE).toBe('0')
})

// The column is ceil(count / 2) - 2, kept within 0 to 5: 5 entries give column 1, and 13 give
// column 5.
test.each([
  [4, 0, 19.91624125],
  [5, 1, 10.310342993],
  [12, 0, 10.458120624],
  [13, 0, 8.093590468],
])('for a list with %d entries, row %d of the font size table returns %d', (count, row, size) =>
  expect(StaticKey.DYNAMIC_FONT_SIZE(count, row)).toBe(size),
)

test('each placeholder category of the lobby is a separate object', () => {
  const [first, second] = StaticKey.MAIN_CATEGORY_DATA()
  expect(first).toEqual(second)
  expect(first).not.toBe(second)
  expect([StaticKey.SUB_CATEGORY_DATA(), StaticKey.SUB_TAB_CATEGORY_DATA()].map((list) => list.length)).toEqual([
    10, 10,
  ])
})

test.each([
  ['event', PokerEventNames],
  ['message', SocketActions],
])('no two %s names have the same value', (_what, names) => {
  const values = Object.values<string>(names)
  expect(new Set(values).size).toBe(values.length)
})

// Numeric enums have this reverse lookup, but `as const` objects don't.
test('enums can be looked up by number', () => {
  expect([PlayerCardState[7], BountyState[0], BoardUpdate[1]]).toEqual(['RESET', 'RESET', 'RESET'])
})

test('the fold button uses its hover colour, the brighter red', () => {
  expect(ColorPalettesProvider.game.board.footer_btn.fold).toBe('#C52E2E')
})
