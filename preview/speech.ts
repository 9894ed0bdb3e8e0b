import type { NativeHost } from '../app/device/system/host.web'

/** Stands in for speech recognition. The app doesn't tell the host when its talk button is held, so this watches it. */
export function recognise(host: NativeHost, sentence: string) {
  const speech = { type: 'bd_audio', value: sentence }
  let timer: number | undefined
  document.addEventListener('pointerdown', ({ target }) => {
    if ((target as Element).textContent !== '按住  说话') return
    timer = window.setTimeout(() => host.emit('custerDic', host.os === 'ios' ? speech : JSON.stringify(speech)), 1000)
  })
  document.addEventListener('pointerup', () => window.clearTimeout(timer))
}
