import { useEffect, useRef } from 'react'
import type { WebPageProps } from './WebPage'

/** Relative addresses count, too: the preview serves pages of its own. */
export const isWebPage = (uri?: string | null): uri is string =>
  !!uri && /^https?:$/.test(Object.assign(document.createElement('a'), { href: uri }).protocol)

/** A frame in the page. Only messages of the shown page itself are accepted. */
export function WebPage({ uri, onStart, onEnd, onMessage }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const latest = useRef({ onStart, onMessage })
  latest.current = { onStart, onMessage }
  useEffect(() => {
    latest.current.onStart?.()
    const hear = ({ source, data, origin }: MessageEvent) => {
      if (source === frame.current?.contentWindow && typeof data === 'string') latest.current.onMessage?.(data, origin)
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  }, [])
  return (
    <iframe
      ref={frame}
      src={uri}
      title="网页"
      onLoad={onEnd}
      style={{ flex: 1, border: 0, width: '100%', background: '#fff' }}
    />
  )
}
