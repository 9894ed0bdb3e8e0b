import { AppRegistry } from 'react-native'
import { expect, test, vi } from 'vitest'
import { startApp } from '../../test/app'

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
