import { defaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { StaticKey } from '#poker/core/StaticKey'
import { getBackCard, getCardBasedOnTheme } from './cardImages'

const choose = (frontCardType: number, backCardType: number) =>
  Object.assign(StaticKey.THEME_ENGINE_OBJECT, { frontCardType, backCardType })
afterEach(() => void (StaticKey.THEME_ENGINE_OBJECT = defaultThemeEngineObject()))

const suits = ['club', 'diamond', 'heart', 'spade']
const deck = suits.flatMap((suit) => Array.from({ length: 13 }, (_, rank) => `${suit}_${rank + 1}`))
const faces = () => deck.map(getCardBasedOnTheme)

test('each deck has 52 faces of its own', () => {
  const decks = [0, 1, 2, 3].map((front) => {
    choose(front, 0)
    return faces()
  })
  expect(new Set(decks.flat().map((face) => JSON.stringify(face))).size).toBe(4 * 52)
  choose(7, 0)
  expect(faces()).toEqual(decks[0])
})

test('an ace is the same card high and low', () => {
  for (const suit of suits) expect(getCardBasedOnTheme(`${suit}_14`)).toBe(getCardBasedOnTheme(`${suit}_1`))
})

test('a card that lies face down shows the chosen back, and so does the next one after another choice', () => {
  choose(2, 3)
  const third = getBackCard()
  expect([getCardBasedOnTheme('back_card'), getCardBasedOnTheme('card_back')]).toEqual([third, third])
  choose(2, 4)
  expect(getCardBasedOnTheme('card_back')).not.toEqual(third)
})

test.each(['', 'Heart_4', 'hearts_4', 'heart_04', 'heart_0', 'heart_15', 'constructor'])(
  '%p is no card and shows the first back',
  (name) => {
    choose(0, 0)
    const first = getBackCard()
    choose(0, 3)
    expect(getCardBasedOnTheme(name)).toEqual(first)
  },
)
