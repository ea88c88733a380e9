import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import type { TableBus } from '#poker/services/table/TableEvents'
import { moveTo } from '../../moveTo'
import { type HandResult, WinnerDisplay } from './WinnerDisplay'

/** Milliseconds in which amount and hand name rise and sink. */
const MOTION = 100

/** What the seat shows of the results that it hears, and how far it has risen, from 0 to 1. */
export function useWinnerDisplay<Result extends HandResult>(table: TableBus) {
  const [display] = useState(() => new WinnerDisplay<Result>(MOTION))
  const [height] = useState(() => new Animated.Value(0))
  useEvent(table, PokerEventNames.BOARD_UPDATE, display.reset)
  useEffect(() => display.reset, [display])
  const view = useViewState(display.view)
  useEffect(() => {
    if (view.kind === 'hidden') return height.setValue(0)
    const motion = moveTo(height, view.kind === 'shown' ? 1 : 0, MOTION)
    motion.start()
    return () => motion.stop()
  }, [height, view])
  return { hear: display.hear, result: view.kind === 'hidden' ? undefined : view.result, height }
}
