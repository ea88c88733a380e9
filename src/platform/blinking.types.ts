import type { StyleProp, ViewStyle } from 'react-native'

export type BlinkingProps = {
  /** Duration in ms of fading in and out once. */
  duration: number
  style?: StyleProp<ViewStyle>
}
