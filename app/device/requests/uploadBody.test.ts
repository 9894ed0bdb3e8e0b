import { createRequire } from 'node:module'
import { afterEach, expect, test, vi } from 'vitest'
import { createNativeHost } from '../../../preview/nativeHost'
import { uploadBody } from './uploadBody.ts'

vi.mock('react-native-blob-util', () => ({
  default: { fs: { exists: async (path: string) => path === '/cache/照片.jpg' } },
}))

const require = createRequire(import.meta.url)

/** React Native's own `FormData`, which writes the headers of the parts on a phone. */
function phoneFormData() {
  const { code } = require('@babel/core').transformFileSync(
    require.resolve('react-native/Libraries/Network/FormData.js'),
    { presets: ['@react-native/babel-preset'], configFile: false },
  )
  const exports: { default?: unknown } = {}
  new Function('exports', 'require', code)(exports, require)
  return exports.default
}

afterEach(() => void vi.unstubAllGlobals())

test.each([
  ['微信图片 1.jpg', '微信图片 1.jpg'],
  ['a"\r\nb.jpg', 'a___b.jpg'],
])('a phone sends %j as %j', async (fileName, sent) => {
  vi.stubGlobal('FormData', phoneFormData())
  const body = await uploadBody({ uri: 'file:///a.jpg', fileName }, 'image/jpeg')
  const headers = {
    'content-disposition': `form-data; name="${sent}"; filename="${sent}"`,
    'content-type': 'image/jpeg',
  }
  expect((body as unknown as { getParts(): object[] }).getParts()).toMatchObject([{ uri: 'file:///a.jpg', headers }])
})

test('on an iPhone a missing file is refused at once: its request would never end', async () => {
  vi.stubGlobal('FormData', phoneFormData())
  window.nativeHost = createNativeHost('ios', () => {})
  const upload = (name: string) => uploadBody({ uri: `file:///cache/${encodeURI(name)}`, fileName: name }, 'image/jpeg')
  const body = (await upload('照片.jpg')) as unknown as { getParts(): object[] }
  expect(body.getParts()).toMatchObject([{ uri: `/cache/${encodeURI('照片.jpg')}` }])
  await expect(upload('iCloud.jpg')).rejects.toThrow('iCloud.jpg')
})
