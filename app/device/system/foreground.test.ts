import { AppState, type AppStateStatus } from 'react-native'
import { expect, test, vi } from 'vitest'
import { onForeground } from './foreground'

test('who answers a question of the system has not been away', () => {
  let change = (_state: AppStateStatus) => {}
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_type, heard) => {
    change = heard
    return { remove() {} }
  })
  const returned = vi.fn()
  onForeground(returned)
  for (const state of ['inactive', 'active'] as const) change(state)
  expect(returned).not.toHaveBeenCalled()
  for (const state of ['inactive', 'background', 'active'] as const) change(state)
  expect(returned).toHaveBeenCalledOnce()
})
