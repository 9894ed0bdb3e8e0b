import { cleanup, render } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { AppStart } from './AppStart'

const bar = vi.hoisted(() => ({ isMeasured: false }))
vi.mock('../device/system/statusBar', () => ({ hasStatusBarHeight: () => bar.isMeasured }))
vi.mock('./Step', () => ({ AppRoot: () => <Text>the app</Text> }))
afterEach(cleanup)

test('the app starts once the status bar has a height, and soon also without one', async () => {
  const late = render(<AppStart />)
  expect(late.queryByText('the app')).toBeNull()
  bar.isMeasured = true
  await late.findByText('the app')
  late.unmount()

  expect(render(<AppStart />).queryByText('the app')).toBeTruthy()
  cleanup()

  bar.isMeasured = false
  await render(<AppStart />).findByText('the app')
})
