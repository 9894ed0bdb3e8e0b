import { timeLimit } from '../../../device/requests/timeLimit'
import { crashReport } from '../errors/crashReport'
import { log } from '../errors/log'
import { withoutSecrets } from '../errors/secrets'
import { GlobalCache } from '../globalCache'
import { loginPagae, thisLogin } from '../session/login'
import { Toast } from '../toast'
import type { RequestHeader } from '../types'
import { dropNullRows } from './nullRows'
import { urls } from './urls'

/** The service's status codes. Others occur; their message is shown as it comes. */
export const OAErrorCode = { Success: 1, Fail: 0, Loginout: 5 } as const

export interface ResponseEnvelope<T = unknown> {
  status: number
  message?: string
  data: T
}

/**
 * The envelope, "error" when there was no response, "noresign" when the account is unknown (see `flagNoAccount`), "ended"
 * when the login had ended before the response came: the next user must not see it.
 */
export type Reply = ResponseEnvelope | 'error' | 'noresign' | 'ended' | null

/** What every paged list starts with; each list counts its own pages from here. */
export const paging = { pageIndex: 0, pageSize: 10 }

/** The paging fields that some lists send as a record of their own. */
export interface Pager {
  pageIndex: number
  pageSize: number
  sortField: string
  sortOrder: number
}

export const pager = (pageIndex: number, pageSize = paging.pageSize): Pager => ({
  pageIndex,
  pageSize,
  sortField: '',
  sortOrder: 1,
})

/** The response's message, or an empty text, for which no toast appears. */
export const responseMessage = (answer: Reply | undefined): string =>
  (typeof answer === 'object' && answer?.message) || ''

/** Names and values are encoded, so that none can change the rest of the query. */
const withQuery = (url: string, params: object) =>
  `${url}?${Object.entries(params)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}&`)
    .join('')}`

/**
 * Sends a request to the office service: `post(GlobalCache.baseUrl + urls.userInfo, { userid: '' }, null, callback)`.
 * Screens use `ask`, which is built on it. A callback that throws is called again with "error".
 */
export function post(
  url: string,
  params: object | null = {},
  header?: RequestHeader | null,
  callback?: (answer: Reply) => void,
  timeout = 15000,
  method: 'POST' | 'GET' = 'POST',
  _blob = false,
  flagNoAccount = false,
) {
  const headers = header ?? GlobalCache.header
  const address = method === 'GET' ? withQuery(url, params ?? {}) : url
  log('url===>', JSON.stringify(withoutSecrets(address)))
  log('header===>', headers)
  log('requestType===>', JSON.stringify(method))
  log('params===>', JSON.stringify(JSON.stringify(withoutSecrets(params))))

  // The version check and requests without a login don't belong to a user, so their responses always count.
  const isSameLogin = headers.Authorization && !url.endsWith(urls.GetAppVersion) ? thisLogin() : () => true
  request(address, headers, timeout, method, method === 'POST' ? JSON.stringify(params) : undefined)
    .then(answer => {
      // Here `data` itself is a token for another product. `log` recognises secrets by their field names and can't see
      // it.
      const logged = url.endsWith(urls.FrontToken) ? { ...answer, data: undefined } : answer
      log('responseData===>', logged)
      if (!isSameLogin()) return callback?.('ended')
      if (answer && answer.status !== OAErrorCode.Success && answer.status !== OAErrorCode.Fail) {
        if (flagNoAccount && answer.message?.includes('账号不存在')) return callback?.('noresign')
        const { Authorization: login } = headers
        const isEnd = answer.status === OAErrorCode.Loginout && !!login
        // Only the current login can end. A token from before a switch of companies is expected to have ended, and one
        // that is still being read from the storage isn't current yet.
        const isCurrent = login === GlobalCache.header.Authorization
        if (!isEnd || isCurrent) Toast.showJs(responseMessage(answer))
        if (isEnd && isCurrent) loginPagae()
      }
      if (answer && answer.status !== OAErrorCode.Success)
        crashReport.report(responseMessage(answer), address, method, headers, params, logged)
      // Also if this response has just ended the login: whoever waits for it must hear of that.
      callback?.(answer)
    })
    .catch(error => {
      callback?.(isSameLogin() ? 'error' : 'ended')
      log('error===>', error)
      crashReport.report(error)
    })
}

/** iOS ends a request after this many milliseconds unless it sets a longer timeout, which `fetch` can't. */
const iosTimeout = 60_000

async function request(address: string, headers: RequestHeader, timeout: number, method: string, body?: string) {
  const send = timeout > iosTimeout ? sendByXhr : sendByFetch
  const envelope = JSON.parse(await send(address, { ...headers }, timeout, method, body)) as ResponseEnvelope | null
  dropNullRows(envelope?.data)
  return envelope
}

type Send = (...request: [string, Record<string, string>, number, string, string?]) => Promise<string>

const sendByFetch: Send = async (address, headers, timeout, method, body) => {
  const cut = new AbortController()
  const stopWaiting = timeLimit(timeout, () => cut.abort())
  try {
    const response = await fetch(address, { method, headers, body, signal: cut.signal })
    return await response.text()
  } finally {
    stopWaiting()
  }
}

const sendByXhr: Send = (address, headers, timeout, method, body) =>
  new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open(method, address)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    request.timeout = timeout
    request.onload = () => resolve(request.responseText)
    request.onerror = () => reject(new Error('The connection failed'))
    request.ontimeout = () => reject(new Error(`No response within ${timeout} ms`))
    request.send(body)
  })
