import type { StyleProp, ViewStyle } from 'react-native'

export type WebViewProps = {
  url: string
  style?: StyleProp<ViewStyle>
  onLoad?: () => void
  onError?: () => void
}
