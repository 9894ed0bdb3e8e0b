import { act, render } from '@testing-library/react'
import { createRef } from 'react'
import { expect, test } from 'vitest'
import { PageHeader } from './PageHeader'

test('the last title stays when the owner gives none, and only then can another be set', () => {
  const bar = createRef<PageHeader>()
  const { container, rerender } = render(<PageHeader ref={bar} title="甲" />)
  rerender(<PageHeader ref={bar} title="乙" />)
  act(() => bar.current?.setTitle('丙'))
  rerender(<PageHeader ref={bar} title={null} />)
  expect(container.textContent).toBe('乙')
  act(() => bar.current?.setTitle('丙'))
  expect(container.textContent).toBe('丙')
})
