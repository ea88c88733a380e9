import type { StyleProp, ViewStyle } from 'react-native'

export type BlinkingProps = {
  /** Time in ms to fade in and out once. */
  duration: number
  style?: StyleProp<ViewStyle>
}
