import type { NativeHost } from '../app/device/system/host.web'

/** Calls by which the host does something that the user asked for. Other calls need no note. */
const labels: Record<string, string> = {
  workOperation: '打开原生页面',
  pushDetail: '打开推送详情',
  shareWxFriend: '分享给微信好友',
  shareWxTimeLine: '分享到朋友圈',
  openMiniProgram: '打开小程序',
  wxPay: '微信支付',
  directSystemSetting: '打开系统设置',
  openNotifiSetting: '打开通知设置',
  startInstanceApp: '安装新版本',
  showDevOptionDialog: '打开调试菜单',
  goIosBack: '返回宿主页面',
  killApp: '退出应用',
}

/** Notes these calls on the screen. Without that, a button that only calls the host would seem dead in a browser. */
export function noteRequests(host: NativeHost) {
  // A shadow root hides the note from journeys that read the screen. Touches go through it.
  const note = document.createElement('div')
  note.style.cssText = `position:fixed;z-index:9999;top:56px;left:12px;right:12px;padding:8px 12px;border-radius:8px;
    background:#222d;color:#fff;font:13px/1.5 'Noto Sans SC Variable',system-ui;overflow-wrap:anywhere;pointer-events:none`
  note.role = 'status'
  const text = note.attachShadow({ mode: 'closed' })
  let timer: number | undefined

  const { call } = host
  host.call = (module, name, args) => {
    // On iOS most operations are a `goToPage` with a name.
    const { name: page, ...values } = (name === 'goToPage' ? args[0] : {}) as { name?: string }
    const label = labels[page ?? name]
    if (label) {
      const [detail] = (page ? Object.values(values) : args).filter(value => value && typeof value === 'string')
      text.textContent = `预览：已请宿主应用${label}${detail ? `（${String(detail).slice(0, 60)}）` : ''}`
      document.body.append(note)
      window.clearTimeout(timer)
      timer = window.setTimeout(() => note.remove(), 3000)
    }
    return call(module, name, args)
  }
}
