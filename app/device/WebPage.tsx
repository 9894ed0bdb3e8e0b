import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

export interface WebPageProps {
  uri: string
  onStart(): void
  onEnd(): void
  /** A text that the page sent, with the address of that page. */
  onMessage(text: string, from: string): void
}

/** A web address inside the app. */
export const WebPage = ({ uri, onStart, onEnd, onMessage }: WebPageProps) => (
  <WebView
    source={{ uri }}
    style={styles.page}
    javaScriptEnabled
    domStorageEnabled
    allowFileAccess
    onLoadStart={onStart}
    onLoadEnd={onEnd}
    onMessage={({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url)}
  />
)

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#fff' } })
