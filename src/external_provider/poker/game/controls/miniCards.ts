import type { ImageSourcePropType } from 'react-native'
import * as set0 from '#poker/customer_build_config/images/miniCards/set_0'
import * as set1 from '#poker/customer_build_config/images/miniCards/set_1'
import * as set2 from '#poker/customer_build_config/images/miniCards/set_2'
import * as set3 from '#poker/customer_build_config/images/miniCards/set_3'

const decks: Record<string, ImageSourcePropType>[] = [set0, set1, set2, set3]

/** Returns the image of a hole card on a table tile, for a name such as "heart_11" (an ace is 1 or 14). */
export function getMiniCardImage(card: string, cardThemeIndex: number) {
  const name = card.replace(/_14$/, '_1')
  const deck = decks[cardThemeIndex] ?? set0
  return Object.hasOwn(deck, name) ? (deck as Record<string, ImageSourcePropType>)[name] : undefined
}
