import { prefetchImage } from '#platform/prefetchImage'
import { StaticKey } from '#poker/core/StaticKey'
import { getBackCard, getCardBasedOnTheme, prefetchDeck } from './cardImages'

test('a browser draws the chosen deck with vector images, once they have loaded, and then loads the back', async () => {
  const getUrl = (card: string) => (getCardBasedOnTheme(card) as { uri?: string }).uri
  StaticKey.THEME_ENGINE_OBJECT.frontCardType = 2
  expect(getUrl('heart_11')).toBeUndefined()
  await prefetchDeck()
  expect(prefetchImage).toHaveBeenCalledWith(getBackCard())
  expect(getUrl('heart_11')).toMatch(/^data:image\/svg\+xml,%3Csvg/)
  expect(getUrl('heart_14')).toBe(getUrl('heart_1'))
  expect(getUrl('heart_14')).not.toBe(getUrl('spade_14'))
  StaticKey.THEME_ENGINE_OBJECT.frontCardType = 0
  expect(getUrl('heart_11')).toBeUndefined()
})
