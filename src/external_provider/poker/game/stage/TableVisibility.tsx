import { type ReactNode, useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getWindowApi } from '#poker/desktop/windowApi'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent } from '#shared/useEvent'
import { useIsVisible, VisibilityContext } from '#shared/views/visibility'
import { useIsSettled } from '../useIsSettled'
import { SettledContext } from '../SettlingTapGuard'
import { SettlingFeedback, SettlingFeedbackContext } from '../SettlingFeedback'

type TableVisibilityProps = { table: GameDataService; record: ActiveTableModel; children: ReactNode }

/** How long a table ignores taps after coming to the front. Longer than a double tap takes, even on a slow phone. */
const SETTLING_MS = 600

/**
 * Tells the views of a table whether it is visible, so that hidden animations pause, and whether it accepts taps yet.
 */
export function TableVisibility({ table, record, children }: TableVisibilityProps) {
  const isGameVisible = useIsVisible()
  const [isVisible, setVisible] = useState(record.active)
  const [isInFront, setInFront] = useState(record.active)
  useEvent(table, `${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${record.boardId}`, (visible, inFront = visible) => {
    setVisible(visible)
    setInFront(inFront)
  })
  // Close the keyboard when another table comes to the front. This table's text field stays mounted, so the keyboard
  // would otherwise cover the other table's buttons.
  useEffect(() => (isInFront ? Keyboard.dismiss : undefined), [isInFront])
  // Another app or window may have covered this table, so ignore taps again for a moment.
  const [isAppInFront, setAppInFront] = useState(true)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.ON_APP_STATE_CHANGE, setAppInFront)
  const [visits, setVisits] = useState(0)
  useEffect(() => {
    if (StaticKey.IS_DESKTOP_BROWSER) return getWindowApi().onBroughtForward(() => setVisits((before) => before + 1))
  }, [])
  const isUsable = isGameVisible && isInFront && isAppInFront
  const isSettled = useIsSettled(isUsable, visits, SETTLING_MS)
  const [settlingFeedback] = useState(() => new SettlingFeedback())
  useEffect(
    () => (isUsable ? settlingFeedback.brightenButtons(SETTLING_MS) : undefined),
    [settlingFeedback, isUsable, visits],
  )
  return (
    <VisibilityContext value={isGameVisible && isVisible}>
      <SettledContext value={isSettled}>
        <SettlingFeedbackContext value={settlingFeedback}>{children}</SettlingFeedbackContext>
      </SettledContext>
    </VisibilityContext>
  )
}
