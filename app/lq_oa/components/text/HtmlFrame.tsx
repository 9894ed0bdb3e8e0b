import { Component } from 'react'
import { StyleSheet, View } from 'react-native'
import { SealedPage } from '../../../device/web/SealedPage'
import { openLink } from '../../core/host/openLink'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, replaceFontSize } from '../../core/text/formats'
import { isHtml, plainText } from '../../core/text/html'

interface HtmlFrameProps {
  /** A fragment or a whole page, or plain text. */
  html?: string | null
  /** Fits font sizes in pixels to the screen. */
  scaled?: boolean
  /** As high as its text, for a page that scrolls as a whole. Otherwise it fills its place and scrolls by itself. */
  fit?: boolean
}

/** Lets `script` below run and no other. A nonce wouldn't do: styles can read it, and the next text could carry it. */
const scriptHash = 'sha256-VQeJ9ppjiNI/e03P0YslDn1yAQipgFiJJOXNwWcp2VA='

const rules = [
  "default-src 'none'",
  `script-src '${scriptHash}'`,
  "style-src 'unsafe-inline'",
  'img-src * data: blob:',
  'media-src * data: blob:',
  'font-src * data:',
  "base-uri 'none'",
  "form-action 'none'",
].join(';')

/**
 * The only script in the page: it tells the height of the text and which link was pressed. It runs before the text is
 * there, so nothing in that can take the place of what the script works with. A form's own `closest` may be one of its
 * fields.
 */
const script = `(function () {
  var phone = window.ReactNativeWebView, page = document.documentElement, width
  function send(text) { phone ? phone.postMessage(text) : parent.postMessage(text, '*') }
  function tell() { send(String(Math.ceil(page.getBoundingClientRect().height))) }
  addEventListener('DOMContentLoaded', tell)
  addEventListener('load', tell, true)
  addEventListener('resize', function () { if (width !== innerWidth) { width = innerWidth; tell() } })
  addEventListener('click', function (event) {
    var link = Element.prototype.closest.call(event.target, 'a,area')
    if (!link) return
    event.preventDefault()
    send(link.getAttribute('href') || '')
  }, true)
})()`

const style =
  'html{text-size-adjust:100%;-webkit-text-size-adjust:100%}body{margin:8px;overflow-wrap:anywhere;font-family:system-ui,sans-serif}img,video{max-width:100%!important;height:auto!important}'

/** A frame as high as its text doesn't scroll, except sideways for a wide table. */
const sideways = 'html{overflow:hidden}body{overflow-x:auto}'

/**
 * Renames the tags with which a text could lead the page elsewhere: `<meta>` and `<base>` redirect it, and in the other
 * ones the script can't see which link is pressed. The rules above stop everything else.
 */
const sealed = (html: string, fit?: boolean) =>
  `<!DOCTYPE html><html><head><meta charset="utf-8"><meta http-equiv="Content-Security-Policy" content="${rules}"><meta name="viewport" content="width=device-width,initial-scale=1"><style>${style}${fit ? sideways : ''}</style><script>${script}</script></head><body>${html.replace(/<(?=(?:meta|base|template|iframe|use)\b)/gi, '<x-')}</body></html>`

/** Plain text keeps its lines and blanks, and none of its characters begins a tag. */
const plain = (text: string) =>
  `<div style="white-space:pre-wrap">${plainText(text).replace(/&/g, '&amp;').replace(/</g, '&lt;')}</div>`

/**
 * Text or HTML written by other people: `<HtmlFrame html={notice.content} fit />`. None of its scripts runs, it has no way to
 * the app's storage and login, and its links open outside.
 */
export class HtmlFrame extends Component<HtmlFrameProps, { height: number }> {
  /** Used until the frame reports the height of its text. */
  override state = { height: screenMetrics.getH(600) }

  private onMessage = (text: string) => {
    if (/^\d{1,6}$/.test(text)) this.setState({ height: Number(text) })
    else openLink(text)
  }

  override render() {
    const { html, scaled, fit } = this.props
    const text = asText(html)
    const page = !isHtml(text) ? plain(text) : scaled ? replaceFontSize(text) : text
    return (
      <View style={fit ? { height: this.state.height } : styles.fill}>
        <SealedPage page={sealed(page, fit)} scrolls={!fit} onMessage={this.onMessage} />
      </View>
    )
  }
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
