import { useRef } from 'react'
import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

export interface WebPageProps {
  uri: string
  /** Sent with the first request; a browser can't. */
  headers?: Record<string, string>
  /** The page may read files of the phone. */
  withFiles?: boolean
  onStart?(): void
  /** Follows each start, once. */
  onEnd?(): void
  /** A text that the page sent, with the address of that page. */
  onMessage?(text: string, from: string): void
}

/** Push notices and responses name addresses, too, and a web view would also open files of the phone and run scripts. */
export const isWebPage = (uri?: string | null): uri is string => /^https?:\/\//i.test(uri ?? '')

/** A web address inside the app, for which `isWebPage` holds. */
export function WebPage({ uri, headers, withFiles = false, onStart, onEnd, onMessage }: WebPageProps) {
  // Phones also report a start when a page only changes its address, and then no end, nor when another app takes over the
  // load. Only a real load has progress, which always reaches 1; but so has each frame that the page adds later.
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
  return (
    <WebView<object>
      source={{ uri, headers }}
      style={styles.page}
      javaScriptEnabled
      domStorageEnabled
      allowFileAccess={withFiles}
      // Otherwise Android loads a link that asks for a new window in one that nobody sees; iOS loads it here.
      setSupportMultipleWindows={false}
      onLoadStart={() => {
        if (load.current === 'none') load.current = 'announced'
      }}
      onLoadProgress={({ nativeEvent }) => progress(nativeEvent.progress)}
      onLoadEnd={end}
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
    />
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#fff' } })
