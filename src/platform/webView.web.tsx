import { View } from 'react-native'
import type { WebViewProps } from './webView.types'

/** A page of the operator inside the app. */
export const WebView = ({ url, style, onLoad, onError }: WebViewProps) => (
  <View style={style}>
    <iframe
      title="Page"
      src={url}
      referrerPolicy="no-referrer"
      // It may not move the whole window.
      sandbox="allow-forms allow-scripts allow-same-origin"
      style={{ border: 0, width: '100%', height: '100%' }}
      onLoad={onLoad}
      onError={onError}
    />
  </View>
)
