import { expect, test } from 'vitest'
import { GlobalCache } from '../globalCache'
import { settings } from '../settings'
import { imageWithLogin, withToken } from './ownHosts'

Object.assign(GlobalCache, { token: 'LOGIN', baseUrl: 'https://oa.example/api/', img_host: 'http://img.example' })
settings.fileHosts = ['https://files.example']
const login = 'token=LOGIN&os=android'

test.each([
  ['https://OA.example/a.png', `?${login}`],
  ['https://oa.example/a.png?v=2', `&${login}`],
  ['https://files.example/a.png', `?${login}`],
  ['http://img.example/a.png', `?${login}`],
  ['https://img.example/a.png', `?${login}`],
  ['http://oa.example/a.png', ''],
  ['https://oa.example:8443/a.png', ''],
  ['https://oa.example.evil.example/a.png', ''],
  ['https://oa.example@evil.example/a.png', ''],
  ['https://evil.example\\@oa.example/a.png', ''],
  ['https://evil.example/https://oa.example/a.png', ''],
  ['//oa.example/a.png', ''],
])('%s gets "%s"', (address, added) => {
  expect(withToken(address)).toBe(address + added)
  expect(imageWithLogin(address)).toEqual({ uri: address + added })
})
