import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'
import { os } from './os'

export interface SealedPageProps {
  /** The whole page. Its own rules say which script may run. */
  page: string
  scrolls: boolean
  onMessage(text: string): void
}

/** A page that can't leave its place, keeps nothing and reads no file of the phone. */
export const SealedPage = ({ page, scrolls, onMessage }: SealedPageProps) => (
  <WebView
    source={{ html: page }}
    style={styles.page}
    // All addresses are asked about, and all but the page itself refused.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
    setSupportMultipleWindows={false}
    domStorageEnabled={false}
    allowFileAccess={false}
    // On Android that would first wipe the cookies and the web cache of the whole app.
    incognito={os() === 'ios'}
    thirdPartyCookiesEnabled={false}
    cacheEnabled={false}
    scrollEnabled={scrolls}
    onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
  />
)

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } })
