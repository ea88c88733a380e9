import { View } from 'react-native'
import type { WebViewProps } from './webView.types'

/** Shows a page of the operator inside the app. */
export const WebView = ({ url, style, onLoad, onError }: WebViewProps) => (
  <View style={style}>
    <iframe
      title="Page"
      src={url}
      referrerPolicy="no-referrer"
      // Without `allow-top-navigation`, the page can't replace the whole app.
      sandbox="allow-forms allow-scripts allow-same-origin"
      style={{ border: 0, width: '100%', height: '100%' }}
      onLoad={onLoad}
      onError={onError}
    />
  </View>
)
