import { useState } from 'react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'

const hasOpenTables = () => StaticKey.ACTIVE_TABLES_DATA.length > 0

export function useHasOpenTables() {
  const [hasTables, setHasTables] = useState(hasOpenTables)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, () => setHasTables(hasOpenTables()))
  return hasTables
}
