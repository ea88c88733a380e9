import { useState } from 'react'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'

/**
 * Returns whether a filter chip is selected. Reads the stored selection, because `highlight` can have the opposite
 * value in the list of categories.
 */
const isFilterChipSelected = ({ id }: LobbyCategory) => {
  const selectedChip = StaticKey.LOBBY_SUB_CATEGORY
  return selectedChip?.id === id && selectedChip.highlight
}

const SELECTION_SOURCES = {
  MAIN: {
    event: PokerEventNames.MAIN_CATEGORRY_BTN_ACTIVE,
    key: 'dataKey',
    isInitiallySelected: ({ highlight }: LobbyCategory) => highlight,
  },
  MIDDLE: {
    event: PokerEventNames.SUB_CATEGORRY_BTN_ACTIVE,
    key: 'id',
    isInitiallySelected: ({ id }: LobbyCategory) => id === StaticKey.LOBBY_MIDDLE_CATEGORY?.id,
  },
  SUB: { event: PokerEventNames.SUB_TAB_BTN_ACTIVE, key: 'id', isInitiallySelected: isFilterChipSelected },
} as const

/** Returns whether a category's button is selected. A selected button ignores taps. */
export function useIsCategorySelected(category: LobbyCategory) {
  const { event, key, isInitiallySelected } = SELECTION_SOURCES[category.type || 'MAIN']
  const [isSelected, setSelected] = useState(() => isInitiallySelected(category))
  useEvent(StaticKey.GLOBAL_EMITTER, `${event}_${category[key]}`, setSelected)
  return isSelected
}
