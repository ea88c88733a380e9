import { useState } from 'react'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'

/**
 * Returns whether a chip is selected. Only the stored selection counts, because `highlight` is inverted in the menu's
 * record.
 */
const isChipSelected = ({ id }: LobbyCategory) => {
  const chosen = StaticKey.LOBBY_SUB_CATEGORY
  return chosen?.id === id && chosen.highlight
}

const SELECTION_SOURCES = {
  MAIN: {
    event: PokerEventNames.MAIN_CATEGORRY_BTN_ACTIVE,
    key: 'dataKey',
    isLit: ({ highlight }: LobbyCategory) => highlight,
  },
  MIDDLE: {
    event: PokerEventNames.SUB_CATEGORRY_BTN_ACTIVE,
    key: 'id',
    isLit: ({ id }: LobbyCategory) => id === StaticKey.LOBBY_MIDDLE_CATEGORY?.id,
  },
  SUB: { event: PokerEventNames.SUB_TAB_BTN_ACTIVE, key: 'id', isLit: isChipSelected },
} as const

/** Returns whether a category's button is selected. A selected button ignores taps. */
export function useIsCategorySelected(category: LobbyCategory) {
  const { event, key, isLit } = SELECTION_SOURCES[category.type || 'MAIN']
  const [lit, setLit] = useState(() => isLit(category))
  useEvent(StaticKey.GLOBAL_EMITTER, `${event}_${category[key]}`, setLit)
  return lit
}
