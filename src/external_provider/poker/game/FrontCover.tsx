import { createContext, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { Waiting } from './NotYet'

/** False behind another table, and for a moment after a table has come to the front. */
export const Settled = createContext(true)

/**
 * Lies over all that can act in a hand until its table has settled: the finger may have meant the table before, or the
 * lobby. The strip of open tables stays free, and a swipe goes through. The cover itself stays: a swipe that has begun on
 * it would end with it.
 */
export function FrontCover() {
  const isSettled = useContext(Settled)
  const notYet = useContext(Waiting)
  const refuse = () => {
    notYet.refuse()
    return false
  }
  return <View style={isSettled ? styles.passed : StyleSheet.absoluteFill} onStartShouldSetResponder={refuse} />
}

const styles = StyleSheet.create({ passed: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
