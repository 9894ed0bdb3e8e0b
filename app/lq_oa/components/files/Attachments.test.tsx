import { expect, test, vi } from 'vitest'
import type { Answer } from '../../../../office/protocol'
import { openBlock } from '../../../../test/app'
import * as photoPickers from '../../../device/media/photos'
import type { UploadedFile } from '../../core/host/files'
import { navigationRef } from '../../core/navigation/navigation'
import { FormAttachmentField } from '../form/FormAttachmentField'
import { AttachmentPicker } from './AttachmentPicker'

const photos = ['a.jpg', 'b.jpg', 'c.jpg']
const stored = (name: string) => ({ id: name, name, path: `/files/${name}`, sizeStr: '2KB' })
const ok = (data: unknown): Answer => ({ status: 1, message: '', data })

/** A response that arrives when the test says so. */
function held(name: string) {
  let send = () => {}
  const response = new Promise<Answer>(done => {
    send = () => done(ok(stored(name)))
  })
  return { response, send }
}

/** The phone's picker gives three photos, and the service answers their uploads one after another. */
async function uploadThree(replies: (Answer | Error | Promise<Answer>)[]) {
  const seen: { lists: UploadedFile[][]; busy: boolean[] } = { lists: [], busy: [] }
  const app = await openBlock(
    () => (
      <AttachmentPicker
        dataList={[stored('old.jpg')]}
        callback={files => void seen.lists.push(files)}
        showLoading={isOn => void seen.busy.push(isOn)}
      />
    ),
    { answers: { 'v1/uploadsdb': () => replies.shift() } },
  )
  app.host.answers.imageSelector = JSON.stringify(photos.map(name => `/sdcard/${name}`))
  await app.press('附件:')
  return { app, seen }
}

const names = (files: UploadedFile[] = []) => files.map(({ name }) => name).join(' ')

test.each<[what: string, replies: (Answer | Error)[], list: string, toast: string, requests: number]>([
  ['all are uploaded in their order', photos.map(name => ok(stored(name))), 'old.jpg a.jpg b.jpg c.jpg', '', 3],
  [
    'one response can hold several files',
    [ok([stored('a'), stored('b')]), new Error()],
    'old.jpg a b',
    '上传文件失败',
    2,
  ],
  ['a refusal says why', [ok(stored('a')), { status: 0, message: '空间不足', data: null }], 'old.jpg a', '空间不足', 2],
  ['a refusal without words', [{ status: 0, message: '', data: null }], '', '上传文件失败', 1],
  [
    'an ended login is said, and the form stays',
    [ok(stored('a')), { status: 5, message: '登录失效', data: null }],
    'old.jpg a',
    '登录失效',
    2,
  ],
  ['a success without a file', [ok(null)], '', '文件数据异常', 1],
  ['a response that is no envelope', [ok(stored('a')), [] as unknown as Answer], 'old.jpg a', '上传文件失败', 2],
])('uploads: %s', async (_what, replies, list, toast, requests) => {
  const { app, seen } = await uploadThree(replies)
  await app.until(() => seen.busy.length === requests * 2, 'the uploads')
  await app.pause(20)
  expect(names(seen.lists.at(-1))).toBe(list)
  expect(seen.busy).toEqual(Array(requests).fill([true, false]).flat())
  if (toast) await app.sees(toast)
  expect(app.shows('附件:')).toBe(true)
  expect(app.calls.filter(({ path }) => path === 'v1/uploadsdb')).toHaveLength(requests)
})

test('what is deleted while another file is being uploaded stays deleted', async () => {
  const first = held('a.jpg')
  const { app, seen } = await uploadThree([first.response, ok(stored('b.jpg')), ok(stored('c.jpg'))])
  await app.until(() => seen.busy.length > 0, 'the first upload')
  await app.press('删除')
  first.send()
  await app.sees('c.jpg (2KB)')
  expect(names(seen.lists.at(-1))).toBe('a.jpg b.jpg c.jpg')
})

test('a page that has closed gets no further file, and sends none', async () => {
  const first = held('a.jpg')
  const { app, seen } = await uploadThree([first.response])
  await app.until(() => seen.busy.length > 0, 'the first upload')
  navigationRef.goBack()
  await app.isGone('附件:')
  first.send()
  await app.until(() => seen.busy.length === 2, 'the end of the first upload')
  await app.pause(30)
  expect(seen).toEqual({ lists: [], busy: [true, false] })
  expect(app.calls.filter(({ path }) => path === 'v1/uploadsdb')).toHaveLength(1)
})

test("a hasty second press opens Android's photo library only once", async () => {
  const library = vi.spyOn(photoPickers, 'photosFromLibrary').mockResolvedValue([])
  const app = await openBlock(() => <FormAttachmentField dataDic={{}} />)
  await app.doubleTap('请添加图片/视频')
  expect(library).toHaveBeenCalledTimes(1)
  await app.press('请添加图片/视频')
  expect(library).toHaveBeenCalledTimes(2)
})

test('on iOS a sheet asks for the source, and "取消" leaves the form as it was', async () => {
  const record = { controlValue: { isMust: true }, imageList: undefined }
  const app = await openBlock(() => <FormAttachmentField dataDic={record} />, { os: 'ios' })
  await app.doubleTap('请添加图片/视频')
  await app.sees('拍摄照片')
  expect(app.shows('选择文件')).toBe(false)
  await app.press('取消')
  await app.isGone('拍摄照片')
  expect(record.imageList).toBeUndefined()
})

test.each([
  ['拍摄照片', 'photoFromCamera', '相机权限不可用,请检查'],
  ['选取照片', 'photosFromLibrary', '文件选取异常'],
] as const)('a failure of "%s" shows a toast and does not count as cancelled', async (source, picker, toast) => {
  vi.spyOn(photoPickers, picker).mockRejectedValue(new Error('Activity error'))
  const app = await openBlock(() => <FormAttachmentField dataDic={{}} />, { os: 'ios' })
  await app.press('请添加图片/视频')
  await app.press(source)
  await app.sees(toast)
})

test('the back button uncovers a form while one file is uploaded, which still arrives; the next covers it again', async () => {
  const record: { imageList?: UploadedFile[] } = {}
  const [first, second] = [held('a.jpg'), held('b.jpg')]
  const replies = [first.response, second.response]
  const app = await openBlock(() => <FormAttachmentField dataDic={record} />, {
    answers: { 'v1/uploadsdb': () => replies.shift() },
  })
  app.host.answers.imageSelector = JSON.stringify(['/sdcard/a.jpg', '/sdcard/b.jpg'])
  await app.press('请添加图片/视频')
  await app.sees('加载中')
  app.host.emit('hardwareBackPress')
  await app.isGone('加载中')
  first.send()
  await app.sees('a.jpg (2KB)')
  await app.sees('加载中')
  second.send()
  await app.isGone('加载中')
  expect(names(record.imageList)).toBe('a.jpg b.jpg')
})

test('a stored file without a name or size does not show "null"', async () => {
  const { app } = await uploadThree([ok({ id: 7, name: null }), new Error()])
  await app.sees('(0KB)')
  expect(app.texts()).toContain(' (0KB)')
})
