import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isKeyboardUp } from '#platform/keyboard'
import { SECOND_TAP_MS } from '../secondTap'

/** As long as a keyboard takes to go, and its player to see that it has gone. */
const TYPED_ON_MS = 800

/**
 * Lies over everything below for a moment after a popup has come or gone: the second tap of a quick thumb was meant for
 * what lay there before, not for the slider or the "Call" that lies there now. Whoever is typing as his turn closes the
 * popup still means a key. `popups` names all that are open and take touches.
 */
export function SecondTapCover({ popups }: { popups: readonly string[] }) {
  const [before, setBefore] = useState(popups)
  // Both only grow: a change in the very moment in which the last one is over must count anew.
  const [changes, setChanges] = useState(0)
  const [over, setOver] = useState(0)
  if (popups.join() !== before.join()) {
    setBefore(popups)
    setChanges(changes + 1)
  }
  useEffect(() => {
    const timer = setTimeout(() => setOver(changes), isKeyboardUp() ? TYPED_ON_MS : SECOND_TAP_MS)
    return () => clearTimeout(timer)
  }, [changes])
  // Without a responder of its own the tables would take the touch, to slide to the next one.
  return changes > over && <View onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
}
