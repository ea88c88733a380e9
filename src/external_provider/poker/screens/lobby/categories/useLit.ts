import { useState } from 'react'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'

/** Only a chip in the store filters; the menu's own record of it says the opposite. */
const isChip = ({ id }: LobbyCategory) => {
  const chosen = StaticKey.LOBBY_SUB_CATEGORY
  return chosen?.id === id && chosen.highlight
}

const BUTTONS = {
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
  SUB: { event: PokerEventNames.SUB_TAB_BTN_ACTIVE, key: 'id', isLit: isChip },
} as const

/** Whether a category's button is chosen. While it is, it takes no taps. */
export function useLit(category: LobbyCategory) {
  const { event, key, isLit } = BUTTONS[category.type || 'MAIN']
  const [lit, setLit] = useState(() => isLit(category))
  useEvent(StaticKey.GLOBAL_EMITTER, `${event}_${category[key]}`, setLit)
  return lit
}
