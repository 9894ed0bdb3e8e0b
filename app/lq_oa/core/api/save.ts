import { ignoreTaps, tapInVain } from '../../../device/system/taps'
import { safely } from '../errors/uncaught'
import { type Emission, emit } from '../events'
import { Toast } from '../toast'
import { type Ask, type Asker, ask } from './ask'
import { type ResponseEnvelope, responseMessage } from './post'
import type { Url } from './urls'

export interface Confirmation {
  text: string
  cancel?: string
  sure?: string
  /** Two buttons of equal width below a line. */
  split?: boolean
  /** Covers the title bar, too. */
  modal?: boolean
}

/**
 * What happens after a success, in the order that the screen wants: the service's message as a toast, leaving, the
 * `callback` that the screen was opened with, an event for those who show the record, or anything else.
 */
export type Step = 'toast' | 'leave' | 'callback' | Emission | (() => void)

export interface Save {
  url: Url
  get?: boolean
  body(): object
  overlay?: false
  timeout?: number
  /** Asks the user for confirmation first. */
  confirm?: string | Confirmation
  /** The first condition that is true stops the save and shows its text as a toast. */
  check?: [isBad: unknown, toast: string][]
  onNetworkError?: Ask['onNetworkError']
  /** How far 'leave' goes: 2 also closes the screen below, 'home' all above the first. */
  leaves?: 2 | 'home'
  // biome-ignore lint/suspicious/noExplicitAny: each path has its own response
  after: Step[] | ((data: any, response: ResponseEnvelope) => Step[])
}

/** What `save` needs of a screen. */
export interface Saver extends Asker {
  readonly params: object
  /** A save of the shown record is running, or has closed the screen. */
  readonly isSaving: boolean
  confirm(confirmation: Confirmation, then: () => void): void
  /** False when there is nothing to go back to. */
  leave(to?: 2 | 'home'): boolean
}

/**
 * Sends the changes that a user makes on a screen:
 * `save(this, { url: 'ClueSave', body: () => this.values, after: ['toast', 'leave', ['refresh_clue_list', {}]] })`.
 * It runs once at a time; a refused or lost one leaves every input as it is and says so. A late response changes nothing
 * on a screen that shows another record by then.
 */
export function save(page: Saver, options: Save) {
  if (page.isSaving) return tapInVain()
  const bad = options.check?.find(([isBad]) => isBad)
  if (bad) return Toast.showJs(bad[1])
  const { confirm } = options
  if (confirm) page.confirm(typeof confirm === 'string' ? { text: confirm } : confirm, () => send(page, options))
  else send(page, options)
}

function send(page: Saver, { url, get, body, overlay, timeout, onNetworkError = '网络异常', leaves, after }: Save) {
  if (page.isSaving) return
  // Built before the overlay appears, which would stay if `body` throws.
  const sent = body()
  const request = {}
  page.requests.set('save', request)
  if (overlay !== false) page.countOverlay(1)
  // Read before the request: until its response, a push notice can open the screen for another record, with other
  // params.
  const { callback } = page.params as { callback?(): void }
  /** The screen still showed the saved record when the response came. */
  let isShown = false
  const run = (step: Step, message: string) => {
    if (step === 'toast') Toast.showJs(message)
    else if (step === 'callback') callback?.()
    else if (Array.isArray(step)) emit(step[0], step[1])
    else if (!isShown || !page.isAlive) return
    else if (step !== 'leave') step()
    else if (!page.leave(leaves)) page.requests.delete('save')
  }
  // The response counts also when the user has left: what was saved must show elsewhere.
  ask(null, {
    url,
    get,
    timeout,
    body: sent,
    onResponse() {
      if (overlay !== false) page.countOverlay(-1)
      isShown = page.requests.get('save') === request
      if (isShown) page.requests.delete('save')
    },
    onSuccess(data, response) {
      // A screen that stays open can show an empty form now, or another button in the place of the pressed one.
      ignoreTaps()
      const steps = typeof after === 'function' ? after(data, response) : after
      // A screen that is about to close saves nothing more.
      if (isShown && steps.includes('leave')) page.requests.set('save', request)
      for (const step of steps) safely(() => run(step, responseMessage(response)))
    },
    onNetworkError: onNetworkError === 'view' ? () => isShown && page.showNetWorkError() : onNetworkError,
  })
}
