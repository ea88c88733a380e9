import { StyleSheet } from 'react-native'

const styles = StyleSheet.create({ passThrough: { pointerEvents: 'box-none' } })

/** Touches beside the controls reach the table. In a browser only a registered style can say so. */
export const passThrough = styles.passThrough
