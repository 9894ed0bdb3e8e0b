import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

export interface WebPageProps {
  uri: string
  /** Sent with the first request; a browser can't. */
  headers?: Record<string, string>
  /** The page may read files of the phone. */
  withFiles?: boolean
  onStart?(): void
  onEnd?(): void
  /** A text that the page sent, with the address of that page. */
  onMessage?(text: string, from: string): void
}

/** A web address inside the app. */
export const WebPage = ({ uri, headers, withFiles = false, onStart, onEnd, onMessage }: WebPageProps) => (
  <WebView
    source={{ uri, headers }}
    style={styles.page}
    javaScriptEnabled
    domStorageEnabled
    allowFileAccess={withFiles}
    onLoadStart={onStart}
    onLoadEnd={onEnd}
    onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
  />
)

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#fff' } })
