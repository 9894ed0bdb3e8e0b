import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'
import { os } from '../system/os'
import { useWebProcess } from './webProcess'

export interface SealedPageProps {
  /** The whole HTML document. Its Content-Security-Policy says which scripts may run. */
  page: string
  scrolls: boolean
  onMessage(text: string): void
}

/** A web view that can't navigate elsewhere, store anything or read the phone's files. */
export function SealedPage({ page, scrolls, onMessage }: SealedPageProps) {
  const { key, loadAnew } = useWebProcess()
  return (
    <WebView
      key={key}
      source={{ html: page }}
      style={styles.page}
      // With "*" every address reaches the next prop, which refuses all but the document itself.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
      setSupportMultipleWindows={false}
      domStorageEnabled={false}
      allowFileAccess={false}
      // On Android `incognito` would clear the cookies and the web cache of the whole app.
      incognito={os() === 'ios'}
      thirdPartyCookiesEnabled={false}
      cacheEnabled={false}
      scrollEnabled={scrolls}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onContentProcessDidTerminate={loadAnew}
      onRenderProcessGone={loadAnew}
    />
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } })
