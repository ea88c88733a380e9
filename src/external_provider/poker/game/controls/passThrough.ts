import { StyleSheet } from 'react-native'

/** Touches beside the controls reach the table. In a browser only a registered style can say so. */
export const { passThrough } = StyleSheet.create({ passThrough: { pointerEvents: 'box-none' } })
