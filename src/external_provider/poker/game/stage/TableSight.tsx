import { type ReactNode, useState } from 'react'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent } from '#shared/useEvent'
import { Sight } from '#shared/views/sight'

type TableSightProps = { table: GameDataService; record: ActiveTableModel; children: ReactNode }

/** Tells the widgets of a table whether it can be seen: what moves there rests meanwhile. */
export function TableSight({ table, record, children }: TableSightProps) {
  const [isInSight, look] = useState(record.active)
  useEvent(table, `${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${record.boardId}`, look)
  return <Sight value={isInSight}>{children}</Sight>
}
