// Opens screens on a phone, each with its sample.
import { setTimeout as pause } from 'node:timers/promises'
import type { RouteName } from '../../app/lq_oa/core/navigation/routes.ts'
import type { ReadySample } from '../../test/samples/index.ts'
import { type ModuleIds, moduleId } from './build.ts'
import type { Platform } from './device.ts'
import type { Phone } from './host.ts'

/** Counts a phone's requests to the office. */
export interface Traffic {
  sent: number
  pending: number
}

export type Navigation = Pick<typeof import('../../app/lq_oa/core/navigation/navigation.ts'), 'navigationRef'> & {
  push(route: RouteName, params?: object): void
}
type Page = { BasePage: { prototype: { later(ms: number, run: () => void): unknown } } }
type Cache = typeof import('../../app/lq_oa/core/globalCache.ts')

interface Visit {
  moduleIds: ModuleIds
  isSignedIn: boolean
  traffic: Traffic
  report(route: RouteName, fault: string): void
}

export const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error))

const patience = 60_000

/** Waits for the sign-in page of the first start. On iOS the consent comes up over it a moment later, and is accepted. */
export async function firstStart(phone: Phone, platform: Platform) {
  await phone.waitFor('欢迎登录岚雀OA', patience)
  if (platform !== 'ios') return
  await phone.waitFor('同意', patience)
  await phone.press('同意')
}

export async function signIn(phone: Phone, account: { phone: string; password: string }) {
  await phone.type('请输入手机号', account.phone)
  await phone.type('请输入密码', account.password)
  await phone.press('我已阅读并同意')
  await phone.press('登录')
}

export async function until(isSo: () => unknown, what: string) {
  for (let waited = 0; !isSo(); waited += 20) {
    if (waited > patience) throw new Error(`Waited in vain for ${what}`)
    await pause(20)
  }
}

/** Waits until no new request has come for a moment and all responses are rendered. */
async function settle(phone: Phone, traffic: Traffic) {
  for (let quiet = 0, turns = 0; quiet < 4; turns++) {
    if (turns > 300) throw new Error('Its requests never end')
    const { sent } = traffic
    await until(() => !traffic.pending, 'the responses')
    await pause(15)
    await phone.run('')
    quiet = traffic.sent === sent ? quiet + 1 : 0
  }
}

/** Opens each screen with its sample, types into its fields, and reports whatever goes wrong. */
export async function openRoutes(
  phone: Phone,
  samples: [RouteName, ReadySample][],
  { moduleIds, isSignedIn, traffic, report }: Visit,
) {
  const [{ push, navigationRef }, { BasePage }, { GlobalCache }] = await phone.evaluate<[Navigation, Page, Cache]>(
    ['core/navigation/navigation.ts', 'components/page/BasePage.tsx', 'core/globalCache.ts'].map(path =>
      moduleId(moduleIds, path),
    ),
  )
  // Otherwise screens hide what the AI offers.
  GlobalCache.ios_check = false
  const stack = () => navigationRef.getRootState()?.routes ?? []
  // Some screens send their first request a moment after they open.
  const { later } = BasePage.prototype
  BasePage.prototype.later = function hurried(ms, run) {
    return later.call(this, ms < 1000 ? 0 : ms, run)
  }
  if (isSignedIn) await until(() => GlobalCache.userInfo, 'the home')
  await settle(phone, traffic)

  for (const [route, sample] of samples) {
    const known = phone.errors.length
    try {
      push(route, sample.params)
      await settle(phone, traffic)
      const top = stack().at(-1)?.name
      if (top !== route) report(route, `didn't stay open: ${top} is on top`)
      await phone.typeEverywhere()
      if (phone.texts().includes('抱歉，程序发生未知错误，')) report(route, 'shows the error page')
      if (phone.texts().includes('地图不可用')) report(route, 'has no map')
    } catch (error) {
      report(route, messageOf(error))
    }
    if (stack().length > 1) navigationRef.dispatch({ type: 'POP_TO_TOP' })
    await phone.run('')
    for (const error of phone.errors.splice(known)) report(route, error.split('\n').slice(0, 8).join('\n'))
  }
}
