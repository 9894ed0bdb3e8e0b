import { hearEscapeInFrames, pressEscape } from './escape'

/** The browser's page: the app itself at phone width, a phone around it on anything wider. */
const query = new URLSearchParams(location.search)

// Lists render further rows in idle callbacks, which a browser delays by seconds while somebody scrolls.
window.requestIdleCallback = run => window.setTimeout(run, 1, { didTimeout: false, timeRemaining: () => 50 })
window.cancelIdleCallback = window.clearTimeout

if (window.innerWidth > 500 && window.parent === window) {
  document.body.className = 'wide'
  document.body.innerHTML =
    '<div class="phone"><iframe title="岚雀OA" allow="camera;geolocation;clipboard-write"></iframe></div>'
  import('./signInHelp').then(({ signInHelp }) => document.body.append(signInHelp()))
  const frame = document.querySelector('iframe') as HTMLIFrameElement
  frame.src = location.href
  window.addEventListener('keydown', ({ key }) => {
    if (key === 'Escape' && frame.contentDocument) pressEscape(frame.contentDocument)
  })
  // The stand-in host can be used from the outer page, too.
  Object.defineProperty(window, 'nativeHost', { get: () => frame.contentWindow?.nativeHost })
} else {
  hearEscapeInFrames()
  import('./app')
    .then(({ start }) => start(query))
    .catch(error => {
      console.error(error)
      window.failed = true
    })
}
