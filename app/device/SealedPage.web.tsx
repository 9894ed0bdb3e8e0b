import { useEffect, useMemo, useRef } from 'react'
import type { SealedPageProps } from './SealedPage'

/** The frame knows nothing of the page around it, so the letters that the page has loaded go along. */
const letters = () =>
  [...document.styleSheets]
    .flatMap(sheet => [...sheet.cssRules])
    .flatMap(rule => (rule.cssText.startsWith('@font-face') ? [rule.cssText] : []))
    .concat("*{font-family:'Noto Sans SC Variable',system-ui,sans-serif!important;scrollbar-width:thin}")
    .join('')

/** The preview's Escape key is heard only where the focus is. This stands before the rules that keep scripts from running. */
const script =
  "<script>addEventListener('keydown',function(event){if(event.key==='Escape')parent.postMessage({key:'Escape'},'*')})</script>"

/** A frame with an origin of its own, which may neither open windows nor leave, send forms or read what is stored here. */
export function SealedPage({ page, scrolls, onMessage }: SealedPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const whole = useMemo(
    () => page.replace('<head>', `<head>${script}`).replace('</head>', () => `<style>${letters()}</style></head>`),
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
