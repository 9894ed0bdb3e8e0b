import { safely } from '../errors/uncaught'
import { GlobalCache } from '../globalCache'
import { Toast } from '../toast'
import { OAErrorCode, post, type Reply, type ResponseEnvelope, responseMessage } from './post'
import { type Url, urls } from './urls'

/**
 * One request to the service, with everything a screen wants around it:
 * `ask(this, { url: 'GetMessageDetail', body: { id }, onSuccess: message => this.setState({ message }), onNetworkError: 'view' })`.
 */
export interface Ask<T = unknown> {
  url: Url
  body?: object | null
  get?: boolean
  timeout?: number
  /** No overlay, or one on a white background that hides an empty page. */
  overlay?: false | 'white'
  /** Only the newest request of a kind is handled. The kind is the url, unless a page has two uses for one url. */
  kind?: string
  /** Success, also without data. */
  onSuccess?(data: T, response: ResponseEnvelope<T>): void
  /** Any other status; the message is shown as a toast unless `quiet`. */
  onFail?(response: ResponseEnvelope<T>): void
  quiet?: boolean
  /** The service doesn't know the account; asked only before a sign-in. */
  noAccount?(): void
  /** No response: the network-error view, a toast, or what the caller does. Nothing shows by default. */
  onNetworkError?: 'view' | '网络异常' | '网络异常！' | (() => void)
  /** Called before and after the other callbacks, for every response that is handled. */
  onResponse?(): void
  onSettled?(): void
}

/** What `ask` needs of a page. */
export interface Asker {
  readonly isAlive: boolean
  /** The newest request of each kind. */
  readonly requests: Map<string, object>
  countOverlay(by: 1 | -1, white?: boolean): void
  showNetWorkError(): void
}

export const isEnvelope = (response: Reply): response is ResponseEnvelope =>
  typeof response === 'object' && response !== null && typeof response.status === 'number'

/**
 * With a page, only the response to its newest request of a kind is handled, and only while the page is mounted. Without
 * one, every response is handled until the user signs out.
 */
export function ask<T>(page: Asker | null, options: Ask<T>) {
  const kind = options.kind ?? options.url
  const request = {}
  page?.requests.set(kind, request)
  const hasOverlay = options.overlay !== false
  if (hasOverlay) page?.countOverlay(1, options.overlay === 'white')

  const handle = (response: Reply) => {
    if (hasOverlay) page?.countOverlay(-1)
    if (response === 'ended' || (page && (!page.isAlive || page.requests.get(kind) !== request))) return
    options.onResponse?.()
    if (response === 'noresign') options.noAccount?.()
    else if (!isEnvelope(response)) {
      if (options.onNetworkError === 'view') page?.showNetWorkError()
      else if (typeof options.onNetworkError === 'function') options.onNetworkError()
      else if (options.onNetworkError) Toast.showJs(options.onNetworkError)
    } else if (response.status === OAErrorCode.Success)
      options.onSuccess?.(response.data as T, response as ResponseEnvelope<T>)
    else {
      const message = responseMessage(response)
      // The request function has shown the message of every status but this one.
      if (message && response.status === OAErrorCode.Fail && !options.quiet) Toast.showJs(message)
      // A refusal without a message is reported like a network error.
      if (!message && !options.quiet && typeof options.onNetworkError === 'string' && options.onNetworkError !== 'view')
        Toast.showJs(options.onNetworkError)
      options.onFail?.(response as ResponseEnvelope<T>)
    }
    options.onSettled?.()
  }
  // An error thrown by a callback must not reach `post`, which would call back with "error": a finished save would look
  // like a failed one.
  post(
    GlobalCache.baseUrl + urls[options.url],
    options.body === undefined ? {} : options.body,
    null,
    response => safely(() => handle(response)),
    options.timeout,
    options.get ? 'GET' : 'POST',
    false,
    !!options.noAccount,
  )
}

/** Leaves out fields that are null, undefined or an empty text. 0 and false stay. */
export const given = (fields: object): object =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== '' && value !== null && value !== undefined),
  )
