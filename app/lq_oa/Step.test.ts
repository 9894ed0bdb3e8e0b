import { AppRegistry } from 'react-native'
import { expect, test, vi } from 'vitest'
import { openBlock, startApp } from '../../test/app'
import { takeErrors } from '../../test/setup'
import { listen } from './core/events'

const people = [{ id: 'u4', name: '陈思远' }]

test('who left the app and comes back in the same run is still signed in', async () => {
  const run = vi.spyOn(AppRegistry, 'runApplication')
  const app = await startApp({ as: 'staff' })
  await app.sees('工作台')
  const [name, start] = run.mock.calls[0]
  const running = () => run.mock.results.at(-1)?.value as { unmount(): void }
  running().unmount()
  app.calls.length = 0

  AppRegistry.runApplication(name, start)
  const asked = () => app.calls.find(call => call.path === 'v1/user/info')
  await app.until(() => !!asked(), 'the user')
  expect(asked()?.headers.authorization).toBeTruthy()
  running().unmount()
})

test('a screen that breaks costs only itself', async () => {
  const app = await openBlock(
    () => {
      throw new Error('broken')
    },
    { home: true },
  )
  await app.sees('发生错误')
  takeErrors()
  await app.press('返回')
  await app.isGone('发生错误')
  await app.sees('工作台')
})

test.each<[os: 'android' | 'ios', sent: unknown, isRelayed: boolean]>([
  ['android', people, true],
  ['ios', JSON.stringify(people), true],
  ['ios', people, false],
])('people picked on %s as %j reach the screen that asked: %s', async (os, _value, isRelayed) => {
  const app = await startApp({ os })
  const heard: unknown[] = []
  const subscription = listen('workOrderFzr', picked => heard.push(picked))
  app.host.emit('chooseUserList', JSON.stringify({ _key: 'workOrderFzr', _value }))
  subscription.remove()
  expect(heard).toEqual(isRelayed ? [people] : [])
})
