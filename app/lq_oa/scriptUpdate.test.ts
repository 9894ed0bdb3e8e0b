import { afterEach, expect, test, vi } from 'vitest'
import { startApp } from '../../test/app'
import * as device from '../device/system/scriptUpdates'
import { settings } from './core/settings'

type Installation = Parameters<device.ScriptUpdates['install']>[0]

/** An update service that has a newer package, and a client whose installation goes on as the test says. */
function newerPackage() {
  const client = {
    isNewer: vi.fn(async () => true),
    install: vi.fn<(on: Installation) => void>(),
    confirm: vi.fn(),
    restart: vi.fn(),
  }
  vi.spyOn(device, 'scriptUpdates').mockReturnValue(client)
  Object.assign(settings, { scriptUpdateKey: 'key', scriptSigningKey: 'public key' })
  return client
}
afterEach(() => void Object.assign(settings, { scriptUpdateKey: '', scriptSigningKey: '' }))

test('a newer script is loaded in sight of the user and starts at once; a failed one leaves the app as it is', async () => {
  const client = newerPackage()
  const app = await startApp()
  await app.until(() => client.install.mock.calls.length > 0, 'the installation')
  const [on] = client.install.mock.calls[0]
  on.status('downloading')
  on.progress(429, 1000)
  await app.sees('资源载入中42%')
  on.status('failed')
  await app.isGone('资源载入中42%')
  expect(client.restart).not.toHaveBeenCalled()
  on.status('installed')
  expect(client.restart).toHaveBeenCalledTimes(1)
})

test('on iOS the update service is asked only after the consent; without a signing key nobody asks it', async () => {
  const client = newerPackage()
  const app = await startApp({ os: 'ios' })
  await app.sees('用户协议与隐私政策')
  expect(client.isNewer).not.toHaveBeenCalled()
  await app.press('同意')
  await app.until(() => client.isNewer.mock.calls.length > 0, 'the question')

  settings.scriptSigningKey = ''
  client.isNewer.mockClear()
  await startApp()
  expect(client.isNewer).not.toHaveBeenCalled()
})
