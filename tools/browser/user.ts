// A person with a phone: presses, types and reads what stands on the screen, and knows nothing of the code behind it.
//
//   await user.type('请输入手机号', '13800000001')
//   await user.press('登录')
//   await user.sees('工作台')
//
// Texts are found by what they say, images by their label, fields by their placeholder or the text before them. An exact
// match comes before one that only contains the words. What lies below the fold is scrolled to; what is
// covered, or blocked by a dialog, doesn't count. "删除#2" means the second "删除".
import { type Browser, errors as failures, type Request } from '@playwright/test'
import { inPage, type Point, type Search } from './inPage.ts'

export const phone = { width: 375, height: 667 }

/** How the app starts: on which screen (else the home), and as which account of the office ("none" is signed out). */
export interface Start {
  route?: string
  params?: object
  as?: string
  os?: 'android' | 'ios'
  /** More for the preview's address, such as `ios_check`. */
  settings?: Record<string, string>
}

interface Options {
  /** The preview's address. */
  address: string
  /** Users of the same company share their records. */
  company: string
  width?: number
  scale?: number
  /** How many milliseconds a step waits for its text. */
  timeout?: number
}

export type User = Awaited<ReturnType<typeof createUser>>

/** A user whose phone is still blank: `open` starts the app. */
export async function createUser(
  browser: Browser,
  { address, company, width = phone.width, scale = 1, timeout = 30_000 }: Options,
) {
  const context = await browser.newContext({
    viewport: { ...phone, width },
    deviceScaleFactor: scale,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: Intl.DateTimeFormat().resolvedOptions().timeZone,
  })
  // tsx wraps named functions in this helper, also those that are sent to the page.
  await context.addInitScript('globalThis.__name = fn => fn')
  // On a wide page the preview draws a phone around the app, unless it lies in a frame. Frames within it keep their parent.
  if (width > phone.width) await context.addInitScript('if (window.parent === window) window.parent = {}')
  const page = await context.newPage()

  const errors: string[] = []
  const allowed: RegExp[] = []
  page.on('pageerror', error => errors.push(error.stack || String(error)))
  page.on('console', message => {
    // React logs with placeholders; their values follow in the text.
    if (message.type() === 'error') errors.push(message.text().replace(/%[os]\s*/g, ''))
  })

  const requests: Request[] = []
  const pending = new Set<Request>()
  page.on('request', request => {
    pending.add(request)
    if (request.method() !== 'GET') requests.push(request)
  })
  // A stream isn't waited for: it stays open while the user goes on.
  page.on('response', response => {
    const isStream = /^(text\/event-stream|audio|video)/.test(response.headers()['content-type'] ?? '')
    if (isStream) pending.delete(response.request())
  })
  page.on('requestfinished', request => pending.delete(request))
  page.on('requestfailed', request => pending.delete(request))

  const explain = (message: string) => (error: unknown) => {
    throw error instanceof failures.TimeoutError ? new Error(message) : error
  }

  async function find(action: Required<Search>['action'], words: string) {
    const [, name, nth = 1] = /^(.+?)(?:#(\d+))?$/s.exec(words) ?? []
    const hint = { press: 'can be pressed', type: 'can be filled in', see: 'is on the screen' }[action]
    const found = await page
      .waitForFunction(inPage, { name, nth: Number(nth), action }, { polling: 50, timeout })
      .catch(explain(`No "${words}" ${hint}`))
    return found.jsonValue()
  }

  /** Waits until no request is pending and the screen has not changed for a moment. */
  async function settled() {
    let before = ''
    for (let still = 0, end = Date.now() + 10_000; still < 3 && Date.now() < end; ) {
      const now = await page.evaluate(() => document.body.innerHTML)
      still = !pending.size && now === before ? still + 1 : 0
      before = now
      await page.waitForTimeout(80)
    }
  }

  let tappedAt = 0

  async function tap(action: 'press' | 'type', words: string) {
    // A response can move the target away from under the finger. One that takes long is not waited for.
    let spot = await find(action, words)
    for (const end = Date.now() + 2000; pending.size && Date.now() < end; ) {
      await page.waitForTimeout(100)
      spot = await find(action, words)
    }
    const { x, y } = spot as Point
    // Otherwise two taps on buttons that come up in the same place would count as a double tap.
    await page.waitForTimeout(Math.max(tappedAt + 500 - Date.now(), 0))
    await page.touchscreen.tap(x, y)
    tappedAt = Date.now()
  }

  return {
    page,

    /** Starts the app anew, and waits until its first screen has loaded. */
    async open({ route, params, as = 'staff', os, settings }: Start = {}) {
      const url = new URL(address)
      // For a start without a sign-in the address names no account, so that a reload keeps a later sign-in.
      const account = as === 'none' && !route ? undefined : as
      const query = {
        company,
        route,
        params:
          params && JSON.stringify(params, (_name, value) => (typeof value === 'function' ? '[callback]' : value)),
        as: account,
        os,
        ...settings,
      }
      for (const [name, value] of Object.entries(query)) if (value) url.searchParams.set(name, value)
      await page.goto(url.href)
      pending.clear()
      await page
        .waitForFunction('window.ready || window.failed', null, { polling: 50, timeout: Math.max(timeout, 60_000) })
        .catch(explain('The first screen did not come up'))
      if (await page.evaluate('window.failed')) throw new Error('The app failed to start')
      await settled()
    },

    press: (words: string) => tap('press', words),

    /** Replaces the field's text, character by character as a keyboard does. */
    async type(words: string, text: string) {
      await tap('type', words)
      await page.waitForFunction(() => document.activeElement?.matches('input, textarea'), null, { timeout })
      await page.evaluate(() => (document.activeElement as HTMLInputElement).select())
      await page.keyboard.press('Backspace')
      await page.keyboard.type(text)
    },

    sees: async (words: string) => void (await find('see', words)),

    /** All texts on the screen in their order; a label as <label>, a field as [label: value]. */
    texts: async () => (await page.evaluate(inPage, {})) as string[],

    /** Bodies of the requests sent so far whose address contains the path, oldest first. */
    sent: (path: string) =>
      requests.filter(request => request.url().includes(path)).map(request => request.postDataJSON()),

    settled,

    /** Uncaught errors and those on the console so far, without the allowed ones. */
    errors: () => errors.filter(error => !allowed.some(pattern => pattern.test(error))),

    /** For errors that a journey causes on purpose, such as a cut connection. */
    allowErrors: (pattern: RegExp) => void allowed.push(pattern),
  }
}
