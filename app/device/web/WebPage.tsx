import { useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { WebView } from 'react-native-webview'
import { useWebProcess } from './webProcess'

export interface WebPageProps {
  uri: string
  /** Sent with the first request; a browser can't. */
  headers?: Record<string, string>
  /** The page may read files of the phone. */
  withFiles?: boolean
  /** For a page that does something by being loaded, such as a payment: a lost one isn't loaded again. */
  isOnce?: boolean
  onStart?(): void
  /** Called once after each `onStart`. */
  onEnd?(): void
  /** The page didn't load. It says so itself, for those who can see it. */
  onFail?(): void
  /** A text that the page sent, with the address of that page. */
  onMessage?(text: string, from: string): void
}

/** Addresses also come from push notices and responses, and a web view would open `file:` and `javascript:`, too. */
export const isWebPage = (uri?: string | null): uri is string => /^https?:\/\//i.test(uri ?? '')

/** Android's code for a link to another app, which it tries to load here when the script takes long to refuse that. */
const unknownScheme = -10

const renderError = () => (
  <View style={[StyleSheet.absoluteFill, styles.error]}>
    <Text style={styles.errorText}>网络或服务器异常，请稍后重试~</Text>
  </View>
)

/** A web address inside the app, for which `isWebPage` holds. */
export function WebPage({ uri, headers, withFiles = false, isOnce, onStart, onEnd, onFail, onMessage }: WebPageProps) {
  const { key, loadAnew } = useWebProcess()
  // `onLoadStart` also comes when a page only changes its address or another app opens the link, and `onLoadEnd`
  // doesn't follow then. Only a real load has progress, which always reaches 1; but so has each frame that the page
  // adds later.
  const load = useRef<'none' | 'announced' | 'running'>('announced')
  const end = () => {
    if (load.current === 'running') onEnd?.()
    load.current = 'none'
  }
  const progress = (part: number) => {
    if (part === 1) return end()
    if (load.current !== 'announced') return
    load.current = 'running'
    onStart?.()
  }
  const lost = () => {
    end()
    if (isOnce) return
    load.current = 'announced'
    loadAnew()
  }
  return (
    <WebView<object>
      key={key}
      source={{ uri, headers }}
      style={styles.page}
      javaScriptEnabled
      domStorageEnabled
      allowFileAccess={withFiles}
      // Otherwise Android opens links with `target="_blank"` in an invisible window; iOS opens them here.
      setSupportMultipleWindows={false}
      // Otherwise Android gives every page the position that the user has allowed to the app.
      geolocationEnabled={false}
      downloadingMessage="正在下载"
      lackPermissionToDownloadMessage="相册/sd卡权限不可用,请检查"
      onLoadStart={() => {
        if (load.current === 'none') load.current = 'announced'
      }}
      onLoadProgress={({ nativeEvent }) => progress(nativeEvent.progress)}
      onLoadEnd={end}
      // Without this the library would log the address, which can carry the login.
      onError={({ nativeEvent: { code, description } }) => {
        console.log('WebPage', code, description)
        if (code !== unknownScheme) onFail?.()
      }}
      renderError={renderError}
      onContentProcessDidTerminate={lost}
      onRenderProcessGone={lost}
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
    />
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  error: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#fff' },
  errorText: { fontSize: 13, color: '#999' },
})
