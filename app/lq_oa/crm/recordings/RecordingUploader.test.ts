import { Buffer } from 'node:buffer'
import { randomBytes } from 'node:crypto'
import { expect, test } from 'vitest'
import { type Answer, ok, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'
import { progressText } from './texts'

const chunk = 'fastloader/uploader/chunk'
const merge = 'fastloader/uploader/mergeFile'
const filesave = 'v1/upload/filesave'
const chunkSize = 3_072_000

const uploadCalls = ({ calls }: App) => calls.filter(({ path }) => [chunk, merge, filesave].includes(path))

/** The form of a new summary, in which the user has typed something and picks this. */
async function pick(picked: File | Error | null, answers: Start['answers'] = {}, isReadable = true) {
  const app = await openScreen('AddSummaryPage', { itemDic: { projectId: 'clue1' } }, { answers })
  Object.assign(app.host.answers, { pickAudio: picked, sliceFile: isReadable })
  await app.type('洽谈内容', '谈了价格')
  await app.press('录音文件:')
  await app.press('选取文件（仅限音频）')
  return app
}

/** A response that the test holds back until it calls `release`. */
function held() {
  let release = () => {}
  const response = new Promise<undefined>(resolve => {
    release = () => resolve(undefined)
  })
  return { response, release }
}

test('a file of three chunks arrives byte for byte, one chunk at a time and without the login', async () => {
  const bytes = randomBytes(2 * chunkSize + 1)
  const name = '价格 A&B#1+2%?.mp3'
  const first = held()
  const app = await pick(new File([bytes], name), {
    [chunk]: ({ body }) => (body.chunkNumber === '1' ? first.response : undefined),
  })
  await app.sees('3MB/6MB 50.00%')
  await app.until(() => app.sent(chunk).length > 1, 'the first chunk')
  expect(app.sent(chunk)).toHaveLength(2)
  first.release()
  await app.sees(`${name} (5.86MB)`)

  const [check, ...chunks] = app.sent(chunk)
  const { identifier } = check
  const fields = (number: number, size: number, total: number) => ({
    chunkNumber: `${number}`,
    chunkSize: `${size}`,
    currentChunkSize: `${size}`,
    totalSize: `${bytes.length}`,
    identifier,
    filename: name,
    relativePath: name,
    totalChunks: `${total}`,
    type: 'oafiles',
  })
  expect(identifier).toMatch(/^[\da-f]{32}$/)
  expect(check).toEqual(fields(1, bytes.length, 1))
  expect(chunks).toEqual([fields(1, chunkSize, 3), fields(2, chunkSize, 3), fields(3, 1, 3)])
  expect(app.sent(merge)).toEqual([
    { uniqueIdentifier: identifier, type: 'oafiles', refProjectId: 'oa', size: bytes.length, name },
  ])
  expect(app.calls.filter(({ path }) => path.startsWith('fastloader')).map(({ headers }) => headers)).toEqual([
    ...Array(4).fill({}),
    { 'content-type': 'application/json' },
  ])
  const { files } = app.office.company
  const id = `${files.length}`
  expect(app.sent(filesave)).toEqual([{ files: [{ id, dir: `oafiles/${id}`, name, sizeByte: bytes.length }] }])
  expect(Buffer.compare(files[files.length - 1].bytes, bytes)).toBe(0)

  await app.press('预览')
  expect((await app.isOn('AudioPlayPage')).title).toBe(name)
})

const fromServer = (code: number, body = {}): Answer => ({ type: 'application/json', raw: JSON.stringify(body), code })
const steps = ['check', 'chunk 1', 'chunk 2', 'merge', 'registration']

test.each<[step: string, toast: string, response: Answer | Error]>([
  ['check', '上传文件失败', new Error('offline')],
  ['check', '空间不足', fromServer(201, { desc: '空间不足' })],
  ['check', '已存在', fromServer(200, { result: '200', desc: '已存在' })],
  ['check', '上传文件失败', fromServer(200, { result: '200' })],
  ['chunk 1', '上传文件失败', fromServer(502)],
  ['chunk 2', '分片损坏', fromServer(201, { desc: '分片损坏' })],
  ['chunk 2', '上传文件失败', fromServer(202)],
  ['merge', '合并失败', fromServer(200, { desc: '合并失败' })],
  ['merge', '上传文件失败', fromServer(200)],
  ['registration', '网络异常', new Error('offline')],
  ['registration', '登记失败', refuse('登记失败')],
  ['registration', '上传文件失败', ok(null)],
])('a failed %s ends the upload, says "%s" and keeps the form', async (step, toast, response) => {
  const last = steps.indexOf(step) + 1
  let count = 0
  const respond = () => (++count === last ? response : undefined)
  const app = await pick(new File([new Uint8Array(chunkSize + 1)], '洽谈.mp3'), {
    [chunk]: respond,
    [merge]: respond,
    [filesave]: respond,
  })
  await app.until(() => count >= last, `the ${step}`)
  await app.answered()
  await app.isGone('加载中')
  await app.sees(toast)
  expect(count).toBe(last)
  // Neither a row nor another toast follows the field's label.
  expect(app.texts().slice(app.texts().indexOf('录音文件:') + 1)).toEqual(['提交', toast])
  expect(app.value('洽谈内容')).toBe('谈了价格')
})

test.each([
  ['文件选取异常', new Error('no provider'), 0],
  ['上传文件异常', new File(['声音'], '洽谈.mp3'), 1],
])('a file that the phone fails to give says "%s"', async (toast, picked, requests) => {
  const app = await pick(picked, {}, false)
  await app.sees(toast)
  await app.isGone('加载中')
  expect(uploadCalls(app)).toHaveLength(requests)
})

test.each([1, 2])('leaving the form during chunk %s of 2 ends the upload after it', async number => {
  const onItsWay = held()
  const app = await pick(new File([new Uint8Array(chunkSize + 1)], '洽谈.mp3'), {
    [chunk]: ({ body }) => (body.chunkNumber === `${number}` ? onItsWay.response : undefined),
  })
  await app.until(() => uploadCalls(app).length === 1 + number, 'the chunk')
  await app.press('返回')
  await app.isGone('添加纪要')
  onItsWay.release()
  await app.answered()
  expect(uploadCalls(app)).toHaveLength(1 + number)
})

test.each([
  [3_072_000, 5_000_000, '3MB/4.88MB 61.44%'],
  [9_216_000, 12_000_000, '9MB/11.72MB 76.80%'],
  [80_000, 80_000, '80.00KB/80.00KB 100.00%'],
  [0, 0, '0B/0B 100.00%'],
])('%i of %i bytes read "%s"', (uploaded, fileSize, text) => {
  expect(progressText(uploaded, fileSize)).toBe(text)
})
