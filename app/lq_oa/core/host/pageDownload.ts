import { Linking } from 'react-native'
import { GlobalCache } from '../globalCache'
import { isOwnHost, isWebAddress, withToken } from '../session/ownHosts'
import { parseJson } from '../text/json'
import { Toast } from '../toast'

/** Handles a web view's message: a page of our own may ask for a file, which then opens outside the app. */
export async function openRequestedFile(text: string, from: string) {
  const message = parseJson<{ type?: unknown; fileUrl?: unknown }>(text)
  if (message?.type !== 'clickFileDownLoad') return
  const file = String(message.fileUrl)
  if (!isOwnHost(from) || !isWebAddress(file)) return
  const address = withToken(file, `?token=${GlobalCache.header.Authorization ?? ''}&os=ios`)
  try {
    if (await Linking.canOpenURL(address)) await Linking.openURL(address)
    else Toast.showJs(`无法打开地址：${file}`)
  } catch {
    Toast.showJs(`打开文件出错：${file}`)
  }
}
