import { createRequire } from 'node:module'
import { afterEach, expect, test, vi } from 'vitest'
import { uploadBody } from './uploadBody.ts'

const require = createRequire(import.meta.url)

/** The toolkit's own class, which writes the heads of the parts on a phone. */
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
