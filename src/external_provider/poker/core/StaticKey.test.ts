import { ColorPalettesProvider } from './ColorPalettesProvider'
import { BoardUpdate, BountyState, PlayerCardState } from './PokerEnums'
import { PokerEventNames } from './PokerEventNames'
import { SocketActions } from './SocketActions'
import { StaticKey } from './StaticKey'

const words = () => StaticKey.LOCALE_DATA

test('an unknown language is English', async () => {
  for (const code of ['fr', 'constructor', undefined]) {
    await expect(StaticKey.languageChangeUpdate(code)).resolves.toEqual({})
    expect(words()).toBe(StaticKey.COMPLETE_LOCAL_DATA.en)
  }
})

test('a word that a language lacks is read in English, its own words stay', async () => {
  await StaticKey.languageChangeUpdate('myn')
  const { LOBBY_TXT, hamburgerMenu, GAME_TEXT } = words()
  expect(LOBBY_TXT.cashPracticeTableList[1]).toBe('NHLE')
  expect(LOBBY_TXT.cashPracticeTableList[2]).toBe('PLO')
  expect(LOBBY_TXT.filterMenu.filterCategory.buyin).toBe('Buy-In')
  expect(hamburgerMenu.changepassword).toBe('Change Password')
  expect(GAME_TEXT.deal_making).toBe('Deal Making')
  expect(Object.keys(words())).toHaveLength(10)
  expect(Object.keys(hamburgerMenu)).not.toContain('changepassword')
})

test('the theme is the ending that was asked for, the light one the empty text', async () => {
  expect(StaticKey.THEME_TYPE).toBe('_dt1')
  await StaticKey.themeChangeUpdate('')
  expect(StaticKey.THEME_TYPE).toBe('')
  await StaticKey.themeChangeUpdate()
  expect(StaticKey.THEME_TYPE).toBe('0')
})

test.each([
  [4, 0, 19.91624125],
  [5, 1, 10.310342993],
  [12, 0, 10.458120624],
  [13, 0, 8.093590468],
])('%d entries in row %d are written in %d', (count, row, size) =>
  expect(StaticKey.DYNAMIC_FONT_SIZE(count, row)).toBe(size),
)

test('each placeholder category is a record of its own', () => {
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
])('no two names stand for the same %s', (_what, names) => {
  const values = Object.values<string>(names)
  expect(new Set(values).size).toBe(values.length)
})

test('states are looked up by name and by number', () => {
  expect([PlayerCardState[7], BountyState[0], BoardUpdate[1]]).toEqual(['RESET', 'RESET', 'RESET'])
})

test('the fold button wears its brighter red', () => {
  expect(ColorPalettesProvider.game.board.footer_btn.fold).toBe('#C52E2E')
})
