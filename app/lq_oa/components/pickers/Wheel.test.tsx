import { act } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { openBlock } from '../../../../test/app'
import { componentsOf, visible } from '../../../../test/dom'
import { Wheel } from './Wheel'

afterEach(() => void vi.useRealTimers())

test('a wheel stays where a finger holds it, and goes to the nearest row when it is let go', async () => {
  const app = await openBlock(() => <Wheel rows={['一', '二', '三']} chosen={0} height={40} onTurn={() => {}} />)
  await app.sees('三')
  const views = visible().flatMap(componentsOf)
  const list = views.find(view => 'scrollToOffset' in view) as unknown as { scrollToOffset(place: object): void }
  const scrollTo = vi.spyOn(list, 'scrollToOffset')
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  const pass = () => act(() => void vi.advanceTimersByTime(1000))
  const tell = (event: string) => {
    const run = views.map(({ props }) => props[event]).find(Boolean) as (event: object) => void
    run({ nativeEvent: { contentOffset: { y: 55 }, contentSize: {}, layoutMeasurement: {} } })
  }
  pass()
  tell('onScrollBeginDrag')
  tell('onScroll')
  pass()
  expect(scrollTo).not.toHaveBeenCalled()
  tell('onScrollEndDrag')
  pass()
  expect(scrollTo).toHaveBeenCalledWith({ offset: 40, animated: true })
})
