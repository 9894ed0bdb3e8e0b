// The Escape key is the phone's back button wherever the focus is: a key pressed in a frame is heard only there.

export function pressEscape(page: Document) {
  // A click on a dialog's margin takes the focus out of it.
  const heard = page.querySelector('dialog[open]') ?? page.activeElement ?? page.body
  heard.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }))
}

/** Listens for the key in this page's frames. Those of another origin, such as an HTML text, have to post it as a message. */
export function hearEscapeInFrames() {
  const hear = ({ key }: { key?: string }) => key === 'Escape' && pressEscape(document)
  // Each page that a frame loads needs its own listener.
  document.addEventListener(
    'load',
    ({ target }) => target instanceof HTMLIFrameElement && target.contentDocument?.addEventListener('keydown', hear),
    true,
  )
  window.addEventListener('message', ({ data }) => hear(data ?? {}))
}
