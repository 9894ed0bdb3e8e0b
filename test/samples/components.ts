import type { Samples } from './sample.ts'

const image =
  '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="800"><circle cx="300" cy="400" r="200" fill="#4692f6"/></svg>'

export const componentsSamples: Samples = {
  WebViewPage: { params: { uri: '/h5/licence/', title: '用户协议' } },
  ImageShow: { params: { images: [{ url: `data:image/svg+xml,${encodeURIComponent(image)}` }] } },
  QRCodePage: { params: { callback() {} } },
}
