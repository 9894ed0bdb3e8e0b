import { useEffect, useMemo, useRef } from 'react'
import type { SealedPageProps } from './SealedPage'

/** An iframe doesn't inherit the fonts of the page around it, so their rules are copied into it. */
const fontRules = () =>
  [...document.styleSheets]
    .flatMap(sheet => [...sheet.cssRules])
    .flatMap(rule => (rule.cssText.startsWith('@font-face') ? [rule.cssText] : []))
    .concat("*{font-family:'Noto Sans SC Variable',system-ui,sans-serif!important;scrollbar-width:thin}")
    .join('')

/**
 * Passes on the Escape key, the preview's back button, while the iframe has the focus. It comes before the document's
 * Content-Security-Policy, which would block it.
 */
const script =
  "<script>addEventListener('keydown',function(event){if(event.key==='Escape')parent.postMessage({key:'Escape'},'*')})</script>"

/** A sandboxed iframe: it has its own origin and can't open windows, submit forms or read the app's storage. */
export function SealedPage({ page, scrolls, onMessage }: SealedPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const whole = useMemo(
    () => page.replace('<head>', `<head>${script}`).replace('</head>', () => `<style>${fontRules()}</style></head>`),
    [page],
  )
  const latest = useRef(onMessage)
  latest.current = onMessage
  useEffect(() => {
    const hear = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow && typeof data === 'string') latest.current(data)
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  }, [])
  return (
    <iframe
      ref={frame}
      srcDoc={whole}
      sandbox="allow-scripts"
      referrerPolicy="no-referrer"
      scrolling={scrolls ? 'auto' : 'no'}
      title="正文"
      style={{ flex: 1, border: 0, width: '100%' }}
    />
  )
}
