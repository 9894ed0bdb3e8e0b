import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { GlobalCache } from '../core/globalCache'
import { UserAvatar } from './UserAvatar'

test('an avatar shows the person it names, also when a row is used for the next one, and never the user instead', () => {
  GlobalCache.userInfo = { realName: '林晓岚', headLoGo: 'http://localhost/me.png' }
  const { container, rerender } = render(<UserAvatar />)
  const shown = () => (container.innerHTML.includes('.png') ? 'a photo' : container.textContent)
  expect(shown()).toBe('a photo')
  for (const [userName, headLoGo, expected] of [
    ['王雨桐', 'http://localhost/wang.png', 'a photo'],
    ['陈思远', '', '陈'],
    ['李建国', null, '李'],
    [undefined, undefined, ''],
  ] as const) {
    rerender(<UserAvatar userName={userName} headLoGo={headLoGo} />)
    expect(shown()).toBe(expected)
  }
  GlobalCache.userInfo = { realName: '林晓岚' }
  rerender(<UserAvatar />)
  expect(shown()).toBe('林')
})
