import { Linking } from 'react-native'
import { GlobalCache } from '../globalCache'
import { isOwnHost, isWebAddress, withToken } from '../session/ownHosts'
import { parseJson } from '../text/json'
import { Toast } from '../toast'

/**
 * Whether a browser would run the scripts of this file. The path is judged as the server and the browser read it: a ";" ends
 * the name on some servers, and belongs to it on others.
 */
function isPage(address: string) {
  const path = address.replace(/\s|[?#].*/gs, '').replace(/%[0-7][\da-f]/gi, decodeURIComponent)
  return /\.(\w?html?|xht|mht|svgz?|x[ms]l)\W*(;|$)/i.test(path)
}

/**
 * Handles a web view's message: a page of our own may ask for a file, which then opens outside the app. Everybody can upload
 * a page, so none gets the login: it could read it in its own address.
 */
export async function openRequestedFile(text: string, from: string) {
  const message = parseJson<{ type?: unknown; fileUrl?: unknown }>(text)
  if (message?.type !== 'clickFileDownLoad') return
  const file = String(message.fileUrl)
  if (!isOwnHost(from) || !isWebAddress(file)) return
  const address = isPage(file) ? file : withToken(file, `?token=${GlobalCache.header.Authorization ?? ''}&os=ios`)
  try {
    if (await Linking.canOpenURL(address)) await Linking.openURL(address)
    else Toast.showJs(`无法打开地址：${file}`)
  } catch {
    Toast.showJs(`打开文件出错：${file}`)
  }
}
