import { beforeEach, expect, test, vi } from 'vitest'
import { withoutSecrets } from '../errors/secrets'
import { GlobalCache } from '../globalCache'
import { settings } from '../settings'
import { stringUtils } from './stringUtils'

const { bytesToSize, getParams, getInvitorCode, _preview, _preview2 } = stringUtils

test.each([
  [0, '0B'],
  [100, '100B'],
  [200, '0.20KB'],
  [102.4, '0.10KB'],
  [1024, '1KB'],
  [1536, '1.50KB'],
  [104857, '102.40KB'],
  [104858, '0.10MB'],
  [2 * 1024 ** 3, '2GB'],
])('%f bytes read %s', (bytes, size) => expect(bytesToSize(bytes)).toBe(size))

test('emptiness as list answers need it', () => {
  expect([undefined, null, 'null', [], {}, '', 0, true].map(stringUtils.isOwnEmpty)).toEqual(Array(8).fill(true))
  expect([[1], 'a', { a: undefined }].map(stringUtils.isOwnEmpty)).toEqual(Array(3).fill(false))
  expect([0, false, [], '', null].map(stringUtils.isEmpty)).toEqual(Array(5).fill(true))
  expect(['0', ' ', 1].map(stringUtils.isEmpty)).toEqual(Array(3).fill(false))
})

test('values are read out of links and invitations', () => {
  expect(getParams('id', '?a=1&ID=7')).toBe('7')
  expect(getParams('a', 'a=1')).toBe('')
  expect(getParams('name', '?name=%u5c9a%20x&b=2')).toBe('岚 x')
  expect(getInvitorCode('复制 ∞a b∞ 或 ∞Ab1∞ 打开')).toBe('Ab1')
  expect(getInvitorCode('没有')).toBe('')
})

const token = 'secret-1'
const base = 'https://preview.test/preview/view?url='
const login = `?token=${token}&os=android`

beforeEach(() => {
  settings.documentPreview = 'https://preview.test/'
  Object.assign(GlobalCache, { token, baseUrl: 'https://oa.test/', userInfo: { realName: '林&晓岚' } })
})

test.each([
  ['https://oa.test/x/a.png', -1, `https://oa.test/x/a.png${login}`],
  [
    'https://oa.test/x/报告.docx',
    'docx',
    `${base}${encodeURIComponent(`https://oa.test/x/报告.docx${login}`)}&officePreviewType=docx&size=9&suffix=docx`,
  ],
  [
    'https://oa.test/x/a.PDF',
    -2,
    `${base}${encodeURIComponent(`https://oa.test/x/a.PDF${login}`)}&officePreviewType=pdf&size=9&suffix=PDF`,
  ],
])('%s is previewed as %s, and its login never reaches a log', (path, kind, address) => {
  const answer = vi.fn()
  _preview({ size: 9 }, path, answer)
  expect(answer).toHaveBeenCalledExactlyOnceWith(kind, address)
  expect(JSON.stringify(withoutSecrets({ params: { uri: address, images: [{ url: address }] } }))).not.toContain(token)
})

test('the watermark names the reader and the day, whatever the name holds', () => {
  const answer = vi.fn()
  _preview2({ size: 9 }, 'https://oa.test/x/a.png', answer)
  const [suffix, address] = answer.mock.calls[0]
  expect(suffix).toBe('png')
  expect(new URL(address).searchParams.get('watermarkTxt')).toMatch(/^当前浏览:林&晓岚\n\d{4}-\d\d-\d\d$/)
})
