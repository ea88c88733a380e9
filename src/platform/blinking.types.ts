import type { StyleProp, ViewStyle } from 'react-native'

export type BlinkingProps = {
  /** Milliseconds from one light to the next. */
  duration: number
  style?: StyleProp<ViewStyle>
}
