import { AppState, type AppStateStatus } from 'react-native'
import { expect, test, vi } from 'vitest'
import { deviceStore } from '../../../device/system/store'
import { localRecords } from './storage'

test('a login that the locked phone refuses to read is read when its user comes back', async () => {
  await deviceStore.set('header', '{"os":"ios"}')
  await deviceStore.set('login', '"token"')
  let change = (_state: AppStateStatus) => {}
  vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('inactive')
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_type, heard) => {
    change = heard
    return { remove() {} }
  })
  const read = vi.spyOn(deviceStore, 'get').mockRejectedValueOnce(new Error('locked'))
  const got = vi.fn()
  localRecords.getHeader(got)
  await vi.waitFor(() => expect(AppState.addEventListener).toHaveBeenCalled())
  expect([read.mock.calls.length, got.mock.calls.length]).toEqual([1, 0])
  change('active')
  await vi.waitFor(() => expect(got.mock.calls).toEqual([[{ os: 'ios', Authorization: 'token' }]]))
})
