import { type ComponentType, createElement, lazy, type ReactNode } from 'react'
import { AppRegistry, type RootTag } from 'react-native'
import { afterAll } from 'vitest'
import type { BasePage } from '../app/lq_oa/components/page/BasePage'
import type { ParamsOf, RouteName } from '../app/lq_oa/core/navigation/routes'
import { accounts } from '../office/accounts'
import { createOffice } from '../office/office'
import type { Call } from '../office/protocol'
import { createNativeHost } from '../preview/nativeHost'
import { found, topDialog, until } from './dom'
import { actionsIn, pullDown, scrollToEnd, within } from './gestures'
import { connect, type Responder } from './network'
import { nextTask, pause } from './wait'

export { manualStream } from './network'

/**
 * The app in a test, used as a person would:
 *
 *     const app = await openScreen('MessageCenter')
 *     await app.press('全部已读')
 *     expect(app.sent('v1/Message/SetReadMessageAll')).toEqual([{}])
 */

export const baseUrl = 'http://localhost/office/'

export interface Start {
  /** An account of the office stand-in; nobody is signed in without. */
  as?: keyof typeof accounts
  os?: 'android' | 'ios'
  props?: Record<string, unknown>
  /** Responses in the place of the office's, by path; '*' stands for all other paths. */
  answers?: Record<string, Responder>
  /** Renders the real home. `startApp` does; below `openScreen` and `openBlock` it is empty unless a test asks for it. */
  home?: boolean
}

export type App = Awaited<ReturnType<typeof startApp>>

let stop: (() => void) | undefined
let first: object | undefined
let showsHome = true
afterAll(() => stop?.())

/** The app's modules call the host when they are evaluated, so they are imported once it is there. */
const loadApp = async () => ({
  ...(await import('../app/lq_oa/core/globalCache')),
  ...(await import('../app/lq_oa/core/session/storage')),
  ...(await import('../app/lq_oa/core/session/login')),
  ...(await import('../app/lq_oa/core/navigation/navigation')),
  ...(await import('../app/lq_oa/screens.web')),
  ...(await import('../app/lq_oa/AppManifest')),
  ...(await import('../app/lq_oa/shell/workbench/workbenchLayout')),
})

const homes = {
  TabBar: () => import('../app/lq_oa/shell/TabBar'),
  TabBarPersonal: () => import('../app/lq_oa/shell/TabBarPersonal'),
}

/** An empty home isn't even imported. Opened as a route it is always the real one. */
function optionalHome(load: () => Promise<{ default: ComponentType }>) {
  const Home = lazy(load)
  return (props: { route?: object }) =>
    showsHome || props.route ? createElement(Home, props as object) : createElement('div', null, ' ')
}

/** The data that every screen relies on because the home has loaded it. */
async function loadWhatHomeLoads() {
  const { getUserInfo } = await import('../app/lq_oa/core/session/user')
  const { enumlist } = await import('../app/lq_oa/core/api/enums')
  getUserInfo()
  enumlist()
}

export async function startApp({ as, os = 'android', props, answers = {}, home = true }: Start = {}) {
  stop?.()
  let people = [{ id: 'u4', name: '陈思远' }]
  const host = createNativeHost(os, done => done(people))
  window.nativeHost = host
  const office = createOffice()
  const calls: Call[] = []
  let isPreparing = false
  const network = connect(async call => {
    if (isPreparing) return office.answer(call)
    calls.push(call)
    await pause(1)
    const own = await (answers[call.path] ?? answers['*'])?.(call)
    return own === undefined ? office.answer(call) : own
  })
  // A screen whose file is still loading has yet to send its requests.
  const isBusy = () => network.pending > 0 || !!document.querySelector('[data-screen-loading]')
  /** Waits until no request is pending and the responses are rendered. */
  async function answered() {
    do {
      await until(() => !isBusy(), 'the responses')
      await pause(0)
      await nextTask()
      await pause(0)
    } while (isBusy())
  }

  // Clears what an earlier test has left in memory and in the storage.
  const { GlobalCache, storage, localRecords, initHeader, navigationRef, push, addScreen, AppManifest, forgetLayout } =
    await loadApp()
  for (const key of Object.keys(localStorage)) storage.remove(key)
  first ??= { ...GlobalCache }
  Object.assign(GlobalCache, first)
  forgetLayout()
  // The office stand-in is also the file server for recordings.
  const { settings } = await import('../app/lq_oa/core/settings')
  settings.recordingServer = { production: baseUrl, test: baseUrl }
  showsHome = home
  for (const [name, load] of Object.entries(homes)) addScreen(name, async () => ({ default: optionalHome(load) }))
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
  await import('../app/lq_oa/index')
  // react-native-web returns the root, by which the app can be unmounted.
  const running = AppRegistry.runApplication(AppManifest.name, {
    rootTag: root as unknown as RootTag,
    initialProps: { baseUrl, ...props },
  }) as unknown as { unmount(): void }
  stop = () => running.unmount()
  await until(() => navigationRef.isReady() && !!root.textContent, 'the first screen')
  if (as && !home) {
    isPreparing = true
    await loadWhatHomeLoads()
    await answered()
    isPreparing = false
    host.calls = host.calls.filter(({ name }) => name !== 'saveUserInfoDetail')
  }

  const routes = () => navigationRef.getRootState()?.routes ?? []
  const route = () => {
    const { name, params } = routes().at(-1) ?? {}
    return { name, params }
  }

  return {
    office,
    host,
    calls,
    /** The bodies (for GET the queries) of all requests to this path. */
    sent: (path: string) =>
      calls.filter(call => call.path === path).map(call => (call.method === 'GET' ? call.query : call.body)),
    push,
    ...actionsIn(() => document.body),
    within,
    pullDown,
    scrollToEnd,
    /** The phone's back button. */
    async back() {
      host.emit('hardwareBackPress')
      await pause(0)
    },
    /** Taps the overlay beside the topmost panel or dialog. */
    pressBeside: async () =>
      (await found(() => topDialog()?.previousElementSibling as HTMLElement | undefined, 'a dialog')).click(),
    /** The screen on top. */
    route,
    /** The names of the open screens above the home, bottom first. */
    stack: () =>
      routes()
        .slice(1)
        .map(({ name }) => name),
    /** Waits until this screen is on top, and returns its params. */
    async isOn<N extends RouteName>(name: N) {
      await until(() => route().name === name, `the screen ${name}`)
      return route().params as ParamsOf<N>
    },
    /** The people that the host's picker returns from now on: those of the office by name, or any records. */
    willPickPeople(...picked: (string | { id: string; name: string })[]) {
      people = picked.map(name => {
        if (typeof name !== 'string') return name
        const person = office.company.people.find(({ realName }) => realName === name)
        if (!person) throw new Error(`The office doesn't know ${name}`)
        return { id: person.userId, name }
      })
    },
    /** The photos that Android's picker returns from now on, by file name. */
    willPickPhotos(...names: string[]) {
      host.answers.imageSelector = JSON.stringify(names.map(name => `/sdcard/${name}`))
    },
    /** The file that the host's file browser returns from now on; without a name it is cancelled. */
    willPickFile(name?: string) {
      host.answers.openFileBrower = name ? { url: `file:///sdcard/${name}` } : {}
    },
    answered,
    until,
    pause,
  }
}

type Opening<N extends RouteName> =
  object extends ParamsOf<N> ? [params?: ParamsOf<N>, start?: Start] : [params: ParamsOf<N>, start?: Start]

/** The app with this screen on top, signed in. */
export async function openScreen<N extends RouteName>(name: N, ...[params, start]: Opening<N>) {
  const app = await startApp({ as: 'staff', home: false, ...start })
  ;(app.push as (name: string, params?: object) => void)(name, params)
  await pause(0)
  return app
}

let renderBlock: (page: BasePage) => ReactNode = () => null

/** A page that shows only this, for a shared block: `await openBlock(page => <SearchBox onFind={...} />)`. */
export async function openBlock(render: typeof renderBlock, start: Start = {}) {
  const [{ routeNames }, { addScreen }, { BasePage }] = await Promise.all([
    import('../app/lq_oa/core/navigation/routes'),
    import('../app/lq_oa/screens.web'),
    import('../app/lq_oa/components/page/BasePage'),
  ])
  class Block extends BasePage {
    override renderContent() {
      return renderBlock(this)
    }
  }
  const names = routeNames as unknown as string[]
  if (!names.includes('Block')) names.push('Block')
  addScreen('Block', async () => ({ default: Block }))
  renderBlock = render
  return openScreen('Block' as 'AboutMePage', undefined, start)
}
