import { StyleSheet } from 'react-native'

const styles = StyleSheet.create({ passThrough: { pointerEvents: 'box-none' } })

/**
 * Lets touches between the controls reach the table. In a browser, `box-none` works only in a style from
 * `StyleSheet.create`.
 */
export const passThrough = styles.passThrough
