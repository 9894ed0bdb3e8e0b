import { act } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { openBlock } from '../../../../test/app'
import { componentsOf, visible } from '../../../../test/dom'
import { Wheel } from './Wheel'

afterEach(() => void vi.useRealTimers())

/** A wheel with three rows, and the way to tell it of scrolling. The time stands still between calls of `pass`. */
async function openWheel(press?: string) {
  const turned = vi.fn()
  const app = await openBlock(() => <Wheel rows={['一', '二', '三']} chosen={0} height={40} onTurn={turned} />)
  await app.sees('三')
  const views = visible().flatMap(componentsOf)
  const list = views.find(view => 'scrollToOffset' in view) as unknown as { scrollToOffset(place: object): void }
  const scrollTo = vi.spyOn(list, 'scrollToOffset')
  if (press) await app.press(press)
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  const pass = (ms = 1000) => act(() => void vi.advanceTimersByTime(ms))
  const tell = (event: string, y: number) => {
    const run = views.map(({ props }) => props[event]).find(Boolean) as (event: object) => void
    run({ nativeEvent: { contentOffset: { y }, contentSize: { height: 280 }, layoutMeasurement: { height: 200 } } })
  }
  return { turned, scrollTo, pass, tell }
}

test('a wheel stays where a finger holds it, and goes to the nearest row when it is let go', async () => {
  const { scrollTo, pass, tell } = await openWheel()
  pass()
  tell('onScrollBeginDrag', 55)
  tell('onScroll', 55)
  pass()
  expect(scrollTo).not.toHaveBeenCalled()
  tell('onScrollEndDrag', 55)
  pass()
  expect(scrollTo).toHaveBeenCalledWith({ offset: 40, animated: true })
})

test('a wheel that halts on its way to a pressed row still goes there', async () => {
  const { turned, scrollTo, pass, tell } = await openWheel('三')
  tell('onScroll', 30)
  pass(200)
  tell('onScroll', 80)
  pass()
  expect(turned.mock.calls).toEqual([[2]])
  expect(scrollTo.mock.calls).toEqual([[{ offset: 80, animated: true }]])
})
