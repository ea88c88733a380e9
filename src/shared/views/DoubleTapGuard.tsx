import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isKeyboardOpen } from '#platform/keyboard'
import { DOUBLE_TAP_MS } from '../doubleTap'

/**
 * Time in ms for which taps are blocked if the keyboard is open. In that time, the keyboard closes and the player
 * notices the change.
 */
const STILL_TYPING_MS = 800

/**
 * Blocks taps on everything below for a moment after a popup has opened or closed. The second tap of a double tap was
 * meant for what was there before, not for the slider or the "Call" that is there now. The moment is longer if the
 * keyboard is open, because the player may still be typing. `popups` must contain the names of all open popups that
 * react to touches.
 */
export function DoubleTapGuard({ popups }: { popups: readonly string[] }) {
  const [previousPopups, setPreviousPopups] = useState(popups)
  // Taps are blocked while these counters differ. With a flag instead, the timer of an earlier change could end the
  // delay of a newer one.
  const [changeCount, setChangeCount] = useState(0)
  const [expiredCount, setExpiredCount] = useState(0)
  if (popups.join() !== previousPopups.join()) {
    setPreviousPopups(popups)
    setChangeCount(changeCount + 1)
  }
  useEffect(() => {
    const timer = setTimeout(() => setExpiredCount(changeCount), isKeyboardOpen() ? STILL_TYPING_MS : DOUBLE_TAP_MS)
    return () => clearTimeout(timer)
  }, [changeCount])
  // Claim the touch. Otherwise the tables would use it for swiping to the next table.
  return changeCount > expiredCount && <View onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
}
