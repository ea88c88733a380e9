import { type ReactNode, useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { desk } from '#poker/desktop/desk'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent } from '#shared/useEvent'
import { Sight } from '#shared/views/sight'
import { useSettled } from '../useSettled'
import { Settled } from '../FrontCover'
import { NotYet, Waiting } from '../NotYet'

type TableSightProps = { table: GameDataService; record: ActiveTableModel; children: ReactNode }

/** Longer than a second tap takes, on a slow phone too. */
const SETTLING_MS = 600

/** Tells the widgets of a table whether it can be seen: what moves there rests meanwhile. */
export function TableSight({ table, record, children }: TableSightProps) {
  const [isInSight, look] = useState(record.active)
  const [isInFront, bring] = useState(record.active)
  useEvent(table, `${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${record.boardId}`, (active, inFront = active) => {
    look(active)
    bring(inFront)
  })
  // Behind another table a field is only out of sight, and a phone's keyboard would stay over that table's buttons.
  useEffect(() => (isInFront ? Keyboard.dismiss : undefined), [isInFront])
  // At a desk another window may have covered it until now.
  const [isAppInFront, bringApp] = useState(true)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.ON_APP_STATE_CHANGE, bringApp)
  const [visits, setVisits] = useState(0)
  useEffect(() => {
    if (StaticKey.IS_DESKTOP_BROWSER) return desk().onRaised(() => setVisits((before) => before + 1))
  }, [])
  const isUp = isInFront && isAppInFront
  const isSettled = useSettled(isUp, visits, SETTLING_MS)
  const [notYet] = useState(() => new NotYet())
  useEffect(() => (isUp ? notYet.lightUp(SETTLING_MS) : undefined), [notYet, isUp, visits])
  return (
    <Sight value={isInSight}>
      <Settled value={isSettled}>
        <Waiting value={notYet}>{children}</Waiting>
      </Settled>
    </Sight>
  )
}
