import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import type { TableEventEmitter } from '#poker/services/table/TableEvents'
import { createAnimation } from '../../createAnimation'
import { type HandResult, WinnerDisplay } from './WinnerDisplay'

/** Duration of the animation of amounts and hand names, in milliseconds. */
const MOTION_MS = 100

/**
 * Returns the result that a seat currently shows, the animation's progress (0 to 1), and the handler for new results.
 */
export function useWinnerDisplay<Result extends HandResult>(table: TableEventEmitter) {
  const [display] = useState(() => new WinnerDisplay<Result>(MOTION_MS))
  const [progress] = useState(() => new Animated.Value(0))
  useEvent(table, PokerEventNames.BOARD_UPDATE, display.reset)
  useEffect(() => display.reset, [display])
  const view = useViewState(display.view)
  useEffect(() => {
    if (view.kind === 'hidden') return progress.setValue(0)
    const motion = createAnimation(progress, view.kind === 'shown' ? 1 : 0, MOTION_MS)
    motion.start()
    return () => motion.stop()
  }, [progress, view])
  return { handleResults: display.setResults, result: view.kind === 'hidden' ? undefined : view.result, progress }
}
