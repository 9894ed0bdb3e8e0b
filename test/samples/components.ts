import type { Samples } from './sample.ts'

const image =
  '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="800"><circle cx="300" cy="400" r="200" fill="#4692f6"/></svg>'

export const componentsSamples: Samples = {
  WebViewPage: { requests: 'none', params: { uri: '/h5/licence/', title: '用户协议' } },
  ImageShow: { requests: 'none', params: { images: [{ url: `data:image/svg+xml,${encodeURIComponent(image)}` }] } },
  Ev_htmlPage: {
    requests: 'none',
    params: { title: '需求内容', html: '<h3>扫码入库</h3><p>仓管员扫描条码后自动带出物料信息。</p>' },
  },
  QRCodePage: { requests: 'none', params: { callback() {} } },
}
