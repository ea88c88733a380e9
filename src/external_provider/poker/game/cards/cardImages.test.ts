import { createDefaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { StaticKey } from '#poker/core/StaticKey'
import { getBackCard, getCardBasedOnTheme } from './cardImages'

const chooseDeck = (frontCardType: number, backCardType: number) =>
  Object.assign(StaticKey.THEME_ENGINE_OBJECT, { frontCardType, backCardType })
afterEach(() => void (StaticKey.THEME_ENGINE_OBJECT = createDefaultThemeEngineObject()))

const suits = ['club', 'diamond', 'heart', 'spade']
const deck = suits.flatMap((suit) => Array.from({ length: 13 }, (_, rank) => `${suit}_${rank + 1}`))
const getDeckFaces = () => deck.map(getCardBasedOnTheme)

test('each deck has 52 card faces that no other deck uses', () => {
  const decks = [0, 1, 2, 3].map((front) => {
    chooseDeck(front, 0)
    return getDeckFaces()
  })
  expect(new Set(decks.flat().map((face) => JSON.stringify(face))).size).toBe(4 * 52)
  chooseDeck(7, 0)
  expect(getDeckFaces()).toEqual(decks[0])
})

test('an ace looks the same whether its rank is 1 or 14', () => {
  for (const suit of suits) expect(getCardBasedOnTheme(`${suit}_14`)).toBe(getCardBasedOnTheme(`${suit}_1`))
})

test('a face-down card shows the chosen back, also after the player has changed it', () => {
  chooseDeck(2, 3)
  const chosenBack = getBackCard()
  expect([getCardBasedOnTheme('back_card'), getCardBasedOnTheme('card_back')]).toEqual([chosenBack, chosenBack])
  chooseDeck(2, 4)
  expect(getCardBasedOnTheme('card_back')).not.toEqual(chosenBack)
})

test.each(['', 'Heart_4', 'hearts_4', 'heart_04', 'heart_0', 'heart_15', 'constructor'])(
  'shows the default back for %p, which is not a card',
  (name) => {
    chooseDeck(0, 0)
    const defaultBack = getBackCard()
    chooseDeck(0, 3)
    expect(getCardBasedOnTheme(name)).toEqual(defaultBack)
  },
)
