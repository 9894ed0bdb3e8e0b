import type { Raw } from '../protocol.ts'
import type { Order } from './quota.ts'

const type = 'text/html; charset=utf-8'

/**
 * Stands in for the payment service and the payment app. The app loads it without a size: then it asks the preview to
 * bring it to the front, where the order can be paid or left. No money moves.
 */
export function paymentPage(order?: Order): Raw {
  if (!order) return { type, code: 404, raw: '<body>订单不存在</body>' }
  const raw = `<!DOCTYPE html><html lang="zh"><meta name="viewport" content="width=device-width"><title>模拟支付</title>
<style>button{display:block;width:100%;margin-top:14px;padding:12px;border:0;border-radius:6px;font:inherit}</style>
<body style="font:16px/1.7 system-ui;padding:40px 24px;text-align:center">
<h2>模拟支付</h2><p>${order.offer.packageName}<br>订单号 ${order.orderNo}</p><h1>￥${order.offer.price}</h1>
<p style="color:#999;font-size:13px">这是预览用的支付页面，不会扣款。</p>
<button id="pay" style="background:#08C55D;color:#fff">确认支付</button><button id="leave">暂不支付</button>
<script>
const tell = paymentApp => parent.postMessage({ paymentApp, address: location.href }, '*')
if (!innerWidth) tell('open')
document.getElementById('pay').onclick = () => fetch('confirm' + location.search, { method: 'POST' }).then(() => tell('close'))
document.getElementById('leave').onclick = () => tell('close')
</script></body></html>`
  return { type, raw }
}
