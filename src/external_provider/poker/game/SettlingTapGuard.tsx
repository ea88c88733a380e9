import { createContext, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { SettlingFeedbackContext } from './SettlingFeedback'

/**
 * Whether the table accepts taps: false while another table or app is in front, and for a moment after this table has
 * come to the front.
 */
export const SettledContext = createContext(true)

/**
 * Blocks taps on a table that has just come to the front, because the player may have meant the previous table or the
 * lobby. Swipes and the buttons in the header still work. The view stays mounted afterwards, because removing it would
 * end a swipe that started on it.
 */
export function SettlingTapGuard() {
  const isSettled = useContext(SettledContext)
  const settlingFeedback = useContext(SettlingFeedbackContext)
  const refuseTap = () => {
    settlingFeedback.shakeButtons()
    return false
  }
  return <View style={isSettled ? styles.passed : StyleSheet.absoluteFill} onStartShouldSetResponder={refuseTap} />
}

const styles = StyleSheet.create({ passed: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
