import { safely } from '../errors/uncaught'
import { GlobalCache } from '../globalCache'
import { Toast } from '../toast'
import { OAErrorCode, post, type Reply, type ResponseEnvelope, responseMessage } from './post'
import { type Url, urls } from './urls'

/**
 * One question to the service, with everything a screen wants around it:
 * `ask(this, { url: 'GetMessageDetail', body: { id }, onSuccess: message => this.setState({ message }), onNetworkError: 'view' })`.
 */
export interface Ask<T = unknown> {
  url: Url
  body?: object | null
  get?: boolean
  timeout?: number
  /** No overlay, or one on a white ground that hides an empty page. */
  overlay?: false | 'white'
  /** Newer questions of the same kind make older ones worthless; the kind is the url unless a page asks one twice. */
  kind?: string
  /** Success, also without data. */
  onSuccess?(data: T, answer: ResponseEnvelope<T>): void
  /** Any other status; the message is shown as a toast unless `quiet`. */
  onFail?(answer: ResponseEnvelope<T>): void
  quiet?: boolean
  /** The service doesn't know the account; asked only before a sign-in. */
  noAccount?(): void
  /** No answer: the network-error view, a toast, or what the caller does. Nothing shows by default. */
  onNetworkError?: 'view' | '网络异常' | '网络异常！' | (() => void)
  /** First and last after every answer that counts. */
  onResponse?(): void
  onSettled?(): void
}

/** What a page tells and offers to those who ask in its name. */
export interface Asker {
  readonly isAlive: boolean
  /** The newest question of each kind. */
  readonly requests: Map<string, object>
  countOverlay(by: 1 | -1, white?: boolean): void
  showNetWorkError(): void
}

export const isEnvelope = (answer: Reply): answer is ResponseEnvelope =>
  typeof answer === 'object' && answer !== null && typeof answer.status === 'number'

/** On a page an answer counts only for the newest question of its kind and while the page lives; without one, always. */
export function ask<T>(page: Asker | null, q: Ask<T>) {
  const kind = q.kind ?? q.url
  const question = {}
  page?.requests.set(kind, question)
  const hasOverlay = q.overlay !== false
  if (hasOverlay) page?.countOverlay(1, q.overlay === 'white')

  const answered = (answer: Reply) => {
    if (hasOverlay) page?.countOverlay(-1)
    if (page && (!page.isAlive || page.requests.get(kind) !== question)) return
    q.onResponse?.()
    if (answer === 'noresign') q.noAccount?.()
    else if (!isEnvelope(answer)) {
      if (q.onNetworkError === 'view') page?.showNetWorkError()
      else if (typeof q.onNetworkError === 'function') q.onNetworkError()
      else if (q.onNetworkError) Toast.showJs(q.onNetworkError)
    } else if (answer.status === OAErrorCode.Success) q.onSuccess?.(answer.data as T, answer as ResponseEnvelope<T>)
    else {
      const words = responseMessage(answer)
      // The request function has shown the message of every status but this one.
      if (words && answer.status === OAErrorCode.Fail && !q.quiet) Toast.showJs(words)
      // A refusal without a word says no more than a lost answer does.
      if (!words && !q.quiet && typeof q.onNetworkError === 'string' && q.onNetworkError !== 'view')
        Toast.showJs(q.onNetworkError)
      q.onFail?.(answer as ResponseEnvelope<T>)
    }
    q.onSettled?.()
  }
  // A handler that fails is reported, not handed back: else a finished save would look like a lost one.
  post(
    GlobalCache.baseUrl + urls[q.url],
    q.body === undefined ? {} : q.body,
    null,
    answer => safely(() => answered(answer)),
    q.timeout,
    q.get ? 'GET' : 'POST',
    false,
    !!q.noAccount,
  )
}

/** The fields that are filled in; 0 and false count as such. */
export const given = (fields: object): object =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== '' && value !== null && value !== undefined),
  )
