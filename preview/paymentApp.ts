/**
 * On a phone the hidden payment page opens another app, and the user comes back from it. Here the office stand-in's
 * payment page covers the app instead, and closing it counts as coming back.
 */
export function playPaymentApp() {
  const frame = document.createElement('iframe')
  frame.title = '模拟支付'
  const close = () => {
    frame.remove()
    document.dispatchEvent(new Event('visibilitychange'))
  }
  // The phone's back button leaves the payment app, and the app beneath hears nothing of it.
  window.addEventListener(
    'keydown',
    event => {
      if (event.key !== 'Escape' || !frame.isConnected) return
      event.stopPropagation()
      close()
    },
    true,
  )
  window.addEventListener('message', ({ origin, data }) => {
    if (origin !== location.origin) return
    if (data?.paymentApp === 'open' && !frame.isConnected) {
      const { left, top, width, height } = (document.getElementById('root') ?? document.body).getBoundingClientRect()
      frame.style.cssText = `position:fixed;z-index:9998;left:${left}px;top:${top}px;width:${width}px;height:${height}px;border:0;background:#fff`
      frame.src = data.address
      document.body.append(frame)
    } else if (data?.paymentApp === 'close') close()
  })
}
