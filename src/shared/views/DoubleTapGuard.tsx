import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isKeyboardOpen } from '#platform/keyboard'
import { DOUBLE_TAP_MS } from '../doubleTap'

/** Time in ms until the keyboard has closed and the player has noticed. */
const STILL_TYPING_MS = 800

/**
 * Blocks taps on everything below for a moment after a popup has opened or closed. The second tap of a double tap was
 * meant for what was there before, not for the slider or the "Call" that is there now. The moment is longer if the
 * player was typing when their turn closed the popup. `popups` must contain the names of all open popups that take
 * touches.
 */
export function DoubleTapGuard({ popups }: { popups: readonly string[] }) {
  const [before, setBefore] = useState(popups)
  // Two counters that only grow, so that a change at the very end of the previous delay starts a new delay.
  const [changes, setChanges] = useState(0)
  const [over, setOver] = useState(0)
  if (popups.join() !== before.join()) {
    setBefore(popups)
    setChanges(changes + 1)
  }
  useEffect(() => {
    const timer = setTimeout(() => setOver(changes), isKeyboardOpen() ? STILL_TYPING_MS : DOUBLE_TAP_MS)
    return () => clearTimeout(timer)
  }, [changes])
  // Claim the touch. Otherwise the tables would use it for swiping to the next table.
  return changes > over && <View onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
}
