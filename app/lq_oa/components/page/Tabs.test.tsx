import { flushSync } from 'react-dom'
import { PixelRatio, Text } from 'react-native'
import { expect, test, vi } from 'vitest'
import { openBlock } from '../../../../test/app'
import { componentsOf, match, visible } from '../../../../test/dom'
import { takeErrors } from '../../../../test/setup'
import { Tabs } from './Tabs'

/** The pager scrolls to `x` and halts there. */
function halt(pager: Element, x: number) {
  vi.useFakeTimers()
  Object.defineProperty(pager, 'scrollLeft', { value: x, configurable: true })
  pager.dispatchEvent(new Event('scroll'))
  flushSync(() => vi.advanceTimersByTime(300))
  vi.useRealTimers()
}

test('a pager that halts on its way to a tapped tab does not turn back; one that is swiped does', async () => {
  const turns: number[] = []
  const app = await openBlock(() => (
    <Tabs titles={['已读', '未读']} renderPage={i => <Text>{`第${i}页`}</Text>} onTurn={i => turns.push(i)} />
  ))
  await app.press('未读')
  const pager = visible().find(element => componentsOf(element).some(({ props }) => props.pagingEnabled)) as Element
  halt(pager, 20)
  expect(turns).toEqual([1])
  halt(pager, 375)
  halt(pager, 20)
  expect(turns).toEqual([1, 0])
})

function Broken(): never {
  throw new Error('broken')
}

test('a page that breaks costs only itself', async () => {
  const app = await openBlock(() => (
    <Tabs titles={['已读', '未读']} renderPage={i => (i ? <Text>两条未读</Text> : <Broken />)} />
  ))
  await app.sees('发生错误')
  takeErrors()
  await app.press('未读')
  await app.sees('两条未读')
})

test('the keyboard closes when the search box is emptied, by hand or by a tab change', async () => {
  const app = await openBlock(() => (
    <Tabs titles={['已读', '未读']} word="clear" renderPage={i => <Text>{`第${i}页`}</Text>} />
  ))
  await app.sees('已读')
  const box = document.querySelector('input')
  // An iPhone completes a half-typed word when its input loses the focus.
  const completed: unknown[] = []
  box?.addEventListener('blur', () => completed.push(box.value))
  for (const empty of [() => app.type('请输入关键字', ''), () => app.press('未读')]) {
    box?.focus()
    await app.type('请输入关键字', '门户')
    expect(document.activeElement).toBe(box)
    await empty()
    await app.until(() => document.activeElement !== box, 'the keyboard to close')
  }
  expect(completed).toEqual(['', ''])
})

test('a badge stands beside its title, also where the system enlarges all letters', async () => {
  const offset = async () => {
    const app = await openBlock(() => <Tabs titles={['未读']} counts={[7]} renderPage={() => <Text>两条未读</Text>} />)
    await app.sees('7')
    return getComputedStyle(match('7', 'see')?.parentElement as Element).marginLeft
  }
  const usual = await offset()
  expect(usual).toMatch(/^\d+px$/)
  vi.spyOn(PixelRatio, 'getFontScale').mockReturnValue(2)
  window.dispatchEvent(new Event('resize'))
  expect(await offset()).toBe(usual)
})
