import { expect, test } from 'vitest'
import { createOffice } from './office'

test.each([
  ['constructor', '办公服务没有这个接口：constructor'],
  ['v1/user/info', '登录已失效，请重新登录'],
])('the path %s answers nobody without a login', (path, message) => {
  const call = { method: 'POST', path, query: {}, headers: {}, body: {} }
  expect(createOffice().answer(call)).toMatchObject({ message, data: null })
})
