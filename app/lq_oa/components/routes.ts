import type { Screens } from '../core/navigation/routes'
import Ev_htmlPage from './screens/Ev_htmlPage'
import ImageShow from './screens/ImageShow'
import QRCodePage from './screens/QRCodePage'
import WebViewPage from './screens/WebViewPage'

declare module '../core/navigation/routes' {
  interface RouteParams {
    WebViewPage: { uri: string; title?: string }
    /** The first image shows. Its address carries the login where the file server wants it. */
    ImageShow: { images: { url: string }[] }
    QRCodePage: { callback?(text: string): void }
    Ev_htmlPage: { html: string; title?: string }
  }
}

export const sharedScreens: Screens = {
  WebViewPage: () => WebViewPage,
  ImageShow: () => ImageShow,
  QRCodePage: () => QRCodePage,
  Ev_htmlPage: () => Ev_htmlPage,
}
