import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SECOND_TAP_MS } from '../secondTap'

/**
 * Lies over everything below for a moment after a popup has gone: the second tap of a quick thumb was meant for the
 * popup, not for what it has covered. `popups` names all that are open and take touches.
 */
export function SecondTapCover({ popups }: { popups: readonly string[] }) {
  const [before, setBefore] = useState(popups)
  const [gone, setGone] = useState(0)
  if (popups.join() !== before.join()) {
    setBefore(popups)
    if (before.some((popup) => !popups.includes(popup))) setGone(gone + 1)
  }
  useEffect(() => {
    if (gone === 0) return
    const timer = setTimeout(() => setGone(0), SECOND_TAP_MS)
    return () => clearTimeout(timer)
  }, [gone])
  // Without a responder of its own the tables would take the touch, to slide to the next one.
  return gone > 0 && <View onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
}
