import { expect, onTestFinished, test, vi } from 'vitest'
import { isRoute, type RouteName, type Screens } from '../../app/lq_oa/core/navigation/routes'
import type { Answer, Call } from '../../office/protocol'
import { type App, startApp } from '../app'
import { brokenText } from '../brokenText'
import { visible } from '../dom'
import { samplesOf } from '../samples'
import { checkSaves } from './checkSaves'

const screenFiles = Object.keys(import.meta.glob('../../app/lq_oa/*/**/*.tsx'))
const routeFiles = import.meta.glob('../../app/lq_oa/*/routes.ts') as Record<
  string,
  () => Promise<Record<string, Screens>>
>

/** Makes every plain field null. Lists and records stay, so that their own fields are read. */
function nullFields(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(nullFields)
  if (!value || typeof value !== 'object') return null
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, nullFields(field)]))
}

/** Makes the lists and records inside a record null too. The rows of a list or of a page stay. */
function nullParts(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(nullParts)
  if (!value || typeof value !== 'object') return null
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, name === 'list' ? nullParts(field) : null]),
  )
}

const withData = (change: (data: unknown) => unknown) => (answer: Answer) =>
  'data' in answer ? { ...answer, data: change(answer.data) } : answer

const real = 'the real responses'
const lost = 'a cut connection'

/** How the office stand-in's responses are changed. */
const conditions: Record<string, (answer: Answer) => Answer | Error> = {
  [real]: answer => answer,
  [lost]: () => new TypeError('Network request failed'),
  'null as data': withData(() => null),
  'null in every field': withData(nullFields),
  'null for inner lists and records': withData(nullParts),
}

/**
 * Opens every screen of a feature with its sample, whatever the service responds, and saves what it shows. One file a feature
 * calls this.
 */
export function checkRoutes(feature: string) {
  const samples = samplesOf(feature)
  checkSaves(feature)

  test('every screen has a sample and is in the route table', async () => {
    const built = screenFiles
      .filter(path => path.includes(`/lq_oa/${feature}/`))
      .map(path => path.slice(path.lastIndexOf('/') + 1, -'.tsx'.length))
      .filter(isRoute)
      .sort()
    expect(Object.keys(samples).sort(), `the screens in test/samples/${feature}.ts`).toEqual(built)
    // Only phones use the table: a browser finds a screen by the name of its file.
    await startApp()
    const tables = await routeFiles[`../../app/lq_oa/${feature}/routes.ts`]()
    const listed = Object.values(tables).flatMap(table => Object.keys(table))
    expect(listed.sort(), `the screens in app/lq_oa/${feature}/routes.ts`).toEqual(built)
  })

  for (const [route, sample] of Object.entries(samples)) {
    const { requests } = sample
    // A screen without requests is opened only once.
    for (const condition of requests === 'none' ? [real] : Object.keys(conditions))
      test(`${route} opens with ${condition}`, async () => {
        const answers: Record<string, (call: Call) => Answer | Error> = {}
        const as = sample.as === 'none' ? undefined : (sample.as ?? 'staff')
        const app = await startApp({ as, home: route === 'ReadInitRoutePage', answers })
        await app.answered()
        const before = app.calls.length
        const refused: string[] = []
        answers['*'] = call => {
          const answer = app.office.answer(call)
          if ('status' in answer && answer.status !== 1) refused.push(`${call.path}: ${answer.message}`)
          return conditions[condition](answer)
        }
        const { Toast } = await import('../../app/lq_oa/core/toast')
        const toast = vi.spyOn(Toast, 'showJs')
        onTestFinished(() => toast.mockRestore())
        await open(app, route as RouteName, sample.params)

        expect(app.shows('抱歉，程序发生未知错误，'), 'the error page').toBe(false)
        expect(app.texts().filter(text => brokenText.test(text))).toEqual([])
        expect(app.calls.length > before, 'it sends requests').toBe(requests !== 'none')
        if (condition === real) expect(refused, 'requests that the office refuses').toEqual([])
        if (condition !== lost) return
        const hasView = app.shows('网络或服务器异常，请稍后重试~')
        if (requests === 'extra') return expect(hasView, 'the network-error view').toBe(false)
        const words = [...toast.mock.calls.map(([text]) => text), ...app.texts()].join()
        expect(words, 'a message about the failed load').toMatch(/网络|点击重新加载/)
        expect(words, 'no empty view after a failed load').not.toContain('当前数据为空哦')
      })
  }
}

async function open(app: App, route: RouteName, params?: object) {
  // Some screens send their first request a moment after they open.
  const { BasePage } = await import('../../app/lq_oa/components/page/BasePage')
  const { later } = BasePage.prototype
  const hurried = vi.spyOn(BasePage.prototype, 'later').mockImplementation(function (this: unknown, ms, run) {
    return later.call(this, ms < 1000 ? 0 : ms, run)
  })
  // jsdom loads neither images nor web pages.
  const images = vi.spyOn(HTMLImageElement.prototype, 'src', 'set').mockImplementation(function (
    this: HTMLImageElement,
  ) {
    this.decode = async () => {}
    queueMicrotask(() => this.dispatchEvent(new Event('load')))
  })
  onTestFinished(() => {
    hurried.mockRestore()
    images.mockRestore()
  })

  ;(app.push as (name: string, params?: object) => void)(route, params)
  await app.isOn(route)
  await app.answered()
  // An empty page would pass every check.
  await app.until(
    () => app.texts().length > 0 || visible().some(element => element.hasAttribute('aria-label')),
    'the screen',
  )
  await app.answered()
  for (const frame of document.querySelectorAll('iframe')) frame.dispatchEvent(new Event('load'))
  await app.until(
    () => !visible().some(element => element.getAttribute('aria-label') === '加载中'),
    'the loading overlay to go',
  )
}
