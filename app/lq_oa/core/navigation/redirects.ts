import { hostModule } from '../../../device/system/host'
import { urls } from '../api/urls'
import { Constants } from '../constants'
import { log } from '../errors/log'
import { emit } from '../events'
import { GlobalCache } from '../globalCache'
import { workOperation } from '../host/hostActions'
import { isIos } from '../host/platform'
import { getUrlParams } from '../text/formats'
import { parseJson } from '../text/json'
import { navigate, push } from './navigation'
import { isRoute } from './routes'

/**
 * Opens what a push notice, a message or a link is about. They come from outside, so an unreadable one or an unknown page is
 * ignored.
 */

export interface MessageRedirect {
  /** 0: a page of the host, anything else a screen of the app. */
  type?: number | string
  funcNO?: string
  pageName?: string
  param?: object | null
  messageId?: string
}

function follow(text: unknown) {
  const { type, funcNO, pageName, param, messageId } = parseJson<MessageRedirect>(text) ?? {}
  if (String(type) === '0') funcNO && workOperation(funcNO)
  else if (isRoute(pageName)) navigate(pageName, { ...param, isFormRn: type })
  if (messageId) setReadMessage(messageId)
}

/** Opens what a tapped push notice is about; takes the host's event `pushOperation`. */
export const jPushDirect = (event?: string | { messageJson?: string }) =>
  follow(isIos() ? (event as { messageJson?: string })?.messageJson : parseJson<{ redirect?: string }>(event)?.redirect)

/** Opens what a push notice is about that started the app on iOS. */
export const jPushIosDirect = (text?: string) => void (isIos() && follow(text))

/** Lets the host open what a message is about, such as a work report. */
export function pushDetail(extras: string) {
  if (isIos()) return hostModule('jsToNative')?.goToPage?.({ name: 'pushDetail', pushJson: extras })
  const funcNO = parseJson<MessageRedirect>(extras)?.funcNO
  if (funcNO) workOperation(funcNO)
}

/** The params of the link that opened the app, as the host keeps them. */
interface WebDeepLink {
  h5_pageName?: string
  h5_approveId?: string
}

/** Opens the approval to which a link in Android's browser led, unless the user has signed out meanwhile. */
export function h5Direct() {
  if (isIos()) return
  const open = (text: string) => {
    const { h5_pageName, h5_approveId } = parseJson<WebDeepLink>(text) ?? {}
    if (GlobalCache.token && isRoute(h5_pageName))
      push(h5_pageName, { fromType: Constants.WAITING_MY_APPLY, archiveId: h5_approveId })
  }
  setTimeout(() => hostModule('SystemUtilModule')?.h5Params?.(open), 500)
}

/** Opens the approvals that a web link names, on iOS, each once: those of a shared room, else the one in its query. */
export function openWebLink(event?: { urlPath?: string }) {
  const address = event?.urlPath
  if (!isIos() || typeof address !== 'string') return
  const ids = address.includes('openroom')
    ? address
        .split('&')
        .filter(piece => piece.includes('approveId'))
        .map(piece => piece.slice(piece.lastIndexOf('=') + 1))
    : [getUrlParams(address)?.id]
  const named = [...new Set(ids)].filter(id => !!id)
  // Anybody can send a link, also one with hundreds of ids.
  for (const archiveId of named.slice(0, 10))
    push('ArchiveDetailPage', { fromType: Constants.WAITING_MY_APPLY, archiveId })
}

const tellRead = (messageId: string | number) => {
  emit('refresh_messageCount')
  emit('refresh_message_list', messageId)
}

/**
 * Marks a message as read, then calls `answered`. It doesn't use `post`, whose error messages would only disturb the
 * reader.
 */
export const setReadMessage = (messageId: string | number, answered = () => tellRead(messageId)) =>
  void fetch(GlobalCache.baseUrl + urls.SetReadMessage, {
    method: 'POST',
    headers: { ...GlobalCache.header },
    body: JSON.stringify([messageId]),
  })
    .then(answer => answer.json())
    .then(answered, error => log('setReadMessage', error))
