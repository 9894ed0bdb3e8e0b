import type { ReactNode } from 'react'
import { AppRegistry } from 'react-native'
import { afterAll } from 'vitest'
import type { BasePage } from '../app/lq_oa/components/page/BasePage'
import type { RouteName, RouteParams } from '../app/lq_oa/core/navigation/routes'
import { accounts } from '../office/accounts'
import { createOffice, type Office } from '../office/office'
import type { Answer, Call } from '../office/protocol'
import { createNativeHost } from '../preview/nativeHost'

/**
 * The app in a test, used as a person would:
 *
 *     const app = await openScreen('MessageCenter')
 *     await app.press('全部已读')
 *     expect(app.sent('v1/Message/SetReadMessageAll')).toEqual([{}])
 */

const baseUrl = 'http://localhost/office/'
const pause = (ms: number) => new Promise(next => setTimeout(next, ms))

interface Start {
  /** An account of the office stand-in; nobody is signed in without. */
  as?: keyof typeof accounts
  os?: 'android' | 'ios'
  props?: Record<string, unknown>
  /** Answers in the place of the office: an envelope, perhaps a late one, or an error for a request that gets lost. */
  answers?: Record<string, (call: Call) => Answer | Error | undefined | Promise<Answer | undefined>>
}

let stop: (() => void) | undefined
afterAll(() => stop?.())

export async function startApp({ as, os = 'android', props, answers = {} }: Start = {}) {
  stop?.()
  const people = [{ id: 'u4', name: '陈思远' }]
  window.nativeHost = createNativeHost(os, done => done(people))
  const office = createOffice()
  const calls: Call[] = []
  const toOffice = officeFetch(office, calls, answers)
  let underWay = 0
  globalThis.fetch = (to, init) => {
    underWay++
    return toOffice(to, init).finally(() => underWay--)
  }

  // Nothing of an earlier test stays: neither in memory nor in the store.
  const [{ GlobalCache }, { storage, localRecords }, { initHeader }, { navigationRef, push }] = await Promise.all([
    import('../app/lq_oa/core/globalCache'),
    import('../app/lq_oa/core/session/storage'),
    import('../app/lq_oa/core/session/login'),
    import('../app/lq_oa/core/navigation/navigation'),
  ])
  for (const key of Object.keys(localStorage)) storage.remove(key)
  first ??= { ...GlobalCache }
  Object.assign(GlobalCache, first)
  if (as) {
    const person = office.company.byPhone(accounts[as].phone)
    if (!person) throw new Error(`The office doesn't know ${as}`)
    localRecords.saveHeader({
      ...initHeader(),
      Authorization: office.company.signIn(person),
      organizationType: String(office.company.tenantOf(person)?.organizationType),
    })
  }

  const root = document.createElement('div')
  document.body.replaceChildren(root)
  const { AppManifest } = await import('../app/lq_oa/AppManifest')
  await import('../app/lq_oa/index')
  // In a browser the toolkit answers with what ends the app again.
  const running = AppRegistry.runApplication(AppManifest.name, {
    rootTag: root,
    initialProps: { baseUrl, ...props },
  }) as unknown as { unmount(): void }
  stop = () => running.unmount()
  await until(() => navigationRef.isReady() && !!root.textContent, 'the first screen')

  return {
    office,
    host: window.nativeHost,
    calls,
    /** The bodies (for GET the queries) of all requests to this path. */
    sent: (path: string) =>
      calls.filter(call => call.path === path).map(call => (call.method === 'GET' ? call.query : call.body)),
    push,
    press: async (words: string) => (await find(words, 'press')).click(),
    async type(field: string, text: string) {
      const input = (await find(field, 'type')) as HTMLInputElement
      const proto = input instanceof HTMLTextAreaElement ? HTMLTextAreaElement : HTMLInputElement
      Object.getOwnPropertyDescriptor(proto.prototype, 'value')?.set?.call(input, text)
      input.dispatchEvent(new Event('input', { bubbles: true }))
    },
    sees: async (words: string) => void (await find(words, 'see')),
    /** True while the words stand on the screen. */
    shows: (words: string) => look(words, 'see').length > 0,
    isGone: (words: string) => until(() => !look(words, 'see').length, `"${words}" to go`),
    /** Waits until every request sent so far is answered or lost, and what came of it is drawn. */
    async answered() {
      do {
        await until(() => !underWay, 'the answers')
        await pause(0)
        await new Promise(setImmediate)
      } while (underWay)
    },
    texts,
    until,
    pause,
  }
}

let first: object | undefined

/** The app with this screen on top, signed in. */
export async function openScreen<N extends RouteName>(
  name: N,
  params?: N extends keyof RouteParams ? RouteParams[N] : object,
  start: Start = {},
) {
  const app = await startApp({ as: 'staff', ...start })
  app.push(name as RouteName, params as object)
  await pause(0)
  return app
}

let drawBlock: (page: BasePage) => ReactNode = () => null

/** A page that shows only this, for a shared block: `await openBlock(page => <SearchBox onFind={...} />)`. */
export async function openBlock(draw: typeof drawBlock, start: Start = {}) {
  const [{ routeNames }, { addScreen }, { BasePage }] = await Promise.all([
    import('../app/lq_oa/core/navigation/routes'),
    import('../app/lq_oa/screens.web'),
    import('../app/lq_oa/components/page/BasePage'),
  ])
  class Block extends BasePage {
    override renderContent() {
      return drawBlock(this)
    }
  }
  const names = routeNames as unknown as string[]
  if (!names.includes('Block')) names.push('Block')
  addScreen('Block', async () => ({ default: Block }))
  drawBlock = draw
  const app = await startApp({ as: 'staff', ...start })
  app.push('Block' as RouteName)
  await pause(0)
  return app
}

const readFile = async (file: FormDataEntryValue) =>
  file instanceof File
    ? { name: file.name, type: file.type, bytes: new Uint8Array(await file.arrayBuffer()) }
    : { name: '', type: '', bytes: new Uint8Array() }

function officeFetch(office: Office, calls: Call[], answers: NonNullable<Start['answers']>): typeof fetch {
  return async (input, init = {}) => {
    const url = new URL(String(input))
    const headers = Object.fromEntries(
      Object.entries(init.headers ?? {}).map(([name, value]) => [name.toLowerCase(), value]),
    )
    const call: Call = {
      method: init.method ?? 'GET',
      path: url.pathname.replace('/office/', ''),
      query: Object.fromEntries(url.searchParams),
      headers,
      body: typeof init.body === 'string' ? JSON.parse(init.body) : {},
      files: init.body instanceof FormData ? await Promise.all([...init.body.values()].map(readFile)) : undefined,
    }
    calls.push(call)
    await pause(1)
    const own = await answers[call.path]?.(call)
    const answer = own === undefined ? office.answer(call) : own
    if (answer instanceof Error) throw answer
    return answer && 'raw' in answer ? new Response(answer.raw as string) : Response.json(answer)
  }
}

async function until(isSo: () => boolean, what: string) {
  for (let waited = 0; waited < 10_000; waited += 5) {
    if (isSo()) return
    await pause(5)
  }
  throw new Error(`Waited in vain for ${what}. On the screen:\n${texts().join('\n')}`)
}

type Deed = 'press' | 'type' | 'see'

/** "删除#2" is the second "删除". */
async function find(words: string, deed: Deed): Promise<HTMLElement> {
  const [, name, nth = '1'] = /^(.+?)(?:#(\d+))?$/s.exec(words) ?? []
  await until(() => look(name, deed).length >= Number(nth), `"${words}"`)
  return look(name, deed)[Number(nth) - 1]
}

const isVisible = (element: Element): boolean => {
  for (let up: Element | null = element; up; up = up.parentElement) {
    if (up.getAttribute('aria-hidden') === 'true' || (up as HTMLElement).style?.display === 'none') return false
  }
  return true
}

const isField = (element: Element): element is HTMLInputElement => element.matches('input,textarea')

/** Exact matches, else those that contain the words. */
function look(words: string, deed: Deed): HTMLElement[] {
  const all = [...document.body.querySelectorAll<HTMLElement>('*')].filter(isVisible)
  const named = (element: HTMLElement) => [
    element.getAttribute('aria-label'),
    isField(element) ? element.placeholder : ownText(element),
  ]
  const fits = all.filter(element => (deed === 'type' ? isField(element) : true))
  const exact = fits.filter(element => named(element).some(name => name?.trim() === words))
  if (exact.length) return exact
  return fits.filter(element =>
    (isField(element) && deed === 'see' ? element.value : named(element).join('\n')).includes(words),
  )
}

/** The element's own words, without those of the elements in it. */
const ownText = (element: Element) =>
  [...element.childNodes].map(node => (node.nodeType === 3 ? node.textContent : '')).join('')

const texts = () =>
  [...document.body.querySelectorAll('*')]
    .filter(isVisible)
    .map(element => (isField(element) ? `[${element.placeholder}: ${element.value}]` : ownText(element)))
    .filter(text => text.trim())
