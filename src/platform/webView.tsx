import { WebView as NativeWebView } from 'react-native-webview'
import type { WebViewProps } from './webView.types'

/** Shows a page of the operator inside the app. */
export const WebView = ({ url, style, onLoad, onError }: WebViewProps) => (
  <NativeWebView source={{ uri: url }} style={style} onLoad={onLoad} onError={onError} />
)
