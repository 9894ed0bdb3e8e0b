import { AppRegistry } from 'react-native'
import { expect, test, vi } from 'vitest'
import { openBlock, startApp } from '../../test/app'
import { takeErrors } from '../../test/setup'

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
  const app = await openBlock(() => {
    throw new Error('broken')
  })
  await app.sees('发生错误')
  takeErrors()
  await app.press('返回')
  await app.isGone('发生错误')
  await app.sees('工作台')
})
