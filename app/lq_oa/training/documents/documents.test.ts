import { createHash } from 'node:crypto'
import { afterEach, expect, test, vi } from 'vitest'
import { documentPassword, smsCode } from '../../../../office/accounts'
import { ok } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'
import { withoutSecrets } from '../../core/errors/secrets'
import { GlobalCache } from '../../core/globalCache'

afterEach(() => void vi.restoreAllMocks())

const path = (name: string) => `v1/Documents/${name}`
const md5 = (text: string) => createHash('md5').update(text).digest('hex')
const password = md5(documentPassword)
const previewed = () => decodeURIComponent(decodeURIComponent(document.querySelector('iframe')?.src ?? ''))

async function openList(start?: Start) {
  const app = await openScreen('DocumentMainList', {}, start)
  await app.sees('员工手册')
  return app
}

async function enterPassword(app: App, text: string) {
  await app.type('请输入密码', text)
  await app.press('确定')
}

test('sort, folder and keyword narrow the list; the folders are cached while their keyword holds', async () => {
  const app = await openList()
  for (const key of ['浏览数', '浏览数', '浏览数', '发布时间', '评论数']) {
    await app.press(key)
    await app.answered()
  }
  const orders = app.sent(path('DocumentPage')).map(({ orderByType, sortOrder }) => `${orderByType} ${sortOrder}`)
  expect(orders).toEqual(['undefined undefined', '1 false', '1 true', 'undefined undefined', '0 false', '2 false'])

  await app.press('目录')
  await app.sees('归档')
  await app.search('制度')
  await app.isGone('归档')
  await app.press('人事制度')
  await app.sees('休假制度')
  await app.isGone('员工手册')
  expect(app.sent(path('DocumentPage')).at(-1)).toMatchObject({
    sortField: '',
    documentFolderId: 'f2',
    keyWord: '制度',
  })
  await app.press('目录')
  await app.sees('财务制度')
  await app.press('目录')
  await app.press('清除')
  await app.press('目录')
  await app.sees('归档')
  expect(app.sent(path('DocumentFolderListAuth'))).toEqual([{}, { keyWord: '制度' }, {}])
})

test('a protected document opens with its password, whose digest goes to the service and nowhere else', async () => {
  const logs = (['log', 'info', 'warn'] as const).map(level => vi.spyOn(console, level).mockImplementation(() => {}))
  const app = await openList({ props: { debug: true } })
  await app.press('产品路线图')
  await app.press('确定')
  await enterPassword(app, '000000')
  await app.sees('密码错误')
  expect(app.value('请输入密码')).toBe('000000')
  // Android begins the text of any other field with a capital letter, also a hidden one.
  expect(document.querySelector('[type=password]')?.getAttribute('autocapitalize')).toBe('none')
  expect(app.shows('重新设置')).toBe(false)
  await enterPassword(app, documentPassword)
  expect(await app.isOn('DocumentDetail')).toEqual({ id: 'd4', password })
  expect(app.sent(path('CheckDocumentPassword'))).toHaveLength(2)

  await app.press('评论')
  await app.sees('共2条')
  await app.type('评论文档', '收到')
  await app.press('发表')
  await app.sees('评论成功')
  await app.sees('林晓岚')
  await app.sees('收到')
  await app.sees('共3条')
  expect(app.value('评论文档')).toBe('')
  expect(app.sent('v1/commentrecord/add')).toEqual([
    { refId: 'd4', comment: '收到', commentType: 0, fileIds: [], password },
  ])
  expect(app.sent(path('ReadDocumentLog'))).toEqual([{ id: 'd4', password }])
  await app.press('关闭')
  await app.press('返回')

  await app.within('产品路线图').press('更多')
  await app.press('移动')
  await app.press('归档')
  const reportedRoutes = JSON.stringify(withoutSecrets(GlobalCache.currentRoutes))
  await app.press('移至目录（归档）')
  await app.sees('移动成功')
  expect(app.sent(path('DocumentMove'))).toEqual([{ ids: ['d4'], documentFolderId: 'f5', isCopy: true, password }])

  const logged = JSON.stringify(logs.map(log => log.mock.calls))
  expect(logged).toContain('DocumentMove')
  expect(reportedRoutes).toContain('d4')
  expect(logged + reportedRoutes + JSON.stringify({ ...localStorage })).not.toContain(password)

  await app.isOn('DocumentMainList')
  await app.pullDown()
  await app.within('产品路线图').sees('已加密')
})

test('its creator resets a password and uses the new one at once', async () => {
  const app = await openList()
  await app.press('薪酬调整方案')
  await app.press('重新设置')
  await app.type('请输入您的手机号', '13800000001')
  await app.type('请输入您的验证码', smsCode)
  await app.press('确认重置')
  expect(app.sent(path('DocumentPasswordUpdate'))).toEqual([])
  await app.type('请输入您的新密码', 'new-one')
  await app.press('确认重置')
  await app.sees('此文件需要密码浏览')
  expect(app.sent(path('DocumentPasswordUpdate'))).toEqual([
    { appKey: 'android', id: 'd2', smsCode, password: md5('new-one') },
  ])
  await enterPassword(app, 'new-one')
  await app.isOn('DocumentDetail')
})

test('a search drops the selected documents that it hides, so they are not deleted unseen', async () => {
  const app = await openList()
  // "全选" comes up in the same place.
  await app.doubleTap('选择', '全选')
  await app.press('删除')
  await app.sees('请选择文档')
  await app.press('勾选薪酬调整方案')
  await app.sees('该加密文档不允许多选操作')
  await app.press('勾选员工手册')
  await app.press('勾选差旅报销办法')
  await app.search('差旅')
  await app.isGone('员工手册')
  await app.press('删除')
  await app.isGone('差旅报销办法')
  expect(app.sent(path('DelDocument'))).toEqual([{ ids: ['d3'] }])
  expect(app.shows('取消选择')).toBe(false)
})

test('documents that were moved stay in the list, and are no longer selected', async () => {
  const app = await openList()
  await app.press('选择')
  await app.press('勾选员工手册')
  await app.press('移动')
  await app.press('归档')
  await app.press('移至目录（归档）')
  await app.isOn('DocumentMainList')
  await app.isGone('取消选择')
  expect(app.shows('员工手册')).toBe(true)
  await app.press('选择')
  await app.press('删除')
  await app.sees('请选择文档')
})

test('a document that was moved out of the chosen folder leaves its list', async () => {
  const app = await openList()
  await app.press('目录')
  await app.press('展开公司制度')
  await app.press('人事制度')
  await app.isGone('差旅报销办法')
  await app.press('更多')
  await app.press('移动')
  await app.press('归档')
  // Ticked at first: it would stay in both folders.
  await app.press('同时保留')
  await app.press('移至目录（归档）')
  await app.isOn('DocumentMainList')
  await app.isGone('员工手册')
  expect(app.shows('休假制度')).toBe(true)
})

test('"全选" leaves out protected documents, and an access setting takes the rest out of the list', async () => {
  const app = await openList()
  await app.press('选择')
  await app.press('全选')
  app.willPickPeople('王雨桐')
  await app.press('权限设置')
  await app.isGone('员工手册')
  expect(app.sent(path('DocumentAuthSet'))).toEqual([
    {
      documentFolderId: '',
      ids: ['d1', 'd3', 'd5', 'd6', 'd7', 'd8', 'd9', 'd10'],
      userList: [{ id: 'u5', name: '王雨桐', type: 2, relationId: 'u5', relationName: '王雨桐' }],
    },
  ])
  expect(app.shows('薪酬调整方案')).toBe(true)
})

test('the notice about editing is shown once to a user, and others than administrators have no menu', async () => {
  const app = await openList()
  await app.press('更多')
  await app.press('编辑')
  await app.sees('请在PC端使用编辑功能')
  await app.press('确定')
  await app.press('返回')
  await app.isGone('员工手册')
  app.push('DocumentMainList')
  await app.press('更多')
  await app.sees('权限')
  expect(app.shows('编辑')).toBe(false)

  const reader = await openList({ as: 'lead' })
  expect(['更多', '选择'].filter(reader.shows)).toEqual([])
})

test('the detail previews files, shows readers and replies, and keeps a comment that was lost', async () => {
  let isOffline = true
  const offline = () => (isOffline ? Promise.reject(new Error('offline')) : undefined)
  const answers = {
    'v1/commentrecord/add': () => Promise.reject(new Error('offline')),
    [path('ReadDocumentLog')]: offline,
  }
  const app = await openScreen('DocumentDetail', { id: 'd1' }, { answers })
  await app.until(() => previewed().includes('员工手册.pdf'), 'the first file')
  expect(previewed()).toContain('当前浏览:林晓岚')
  expect(app.sent(path('DocumentInfo'))).toEqual([{ id: 'd1' }])
  await app.press('文件列表')
  await app.press('展开附录')
  await app.sees('明细表.xlsx')
  // Its name closes and opens a folder, too.
  await app.press('附录')
  await app.isGone('明细表.xlsx')
  await app.press('附录')
  await app.press('明细表.xlsx')
  await app.isGone('点击文件名预览')
  expect(previewed()).toContain('明细表.xlsx')

  await app.answered()
  isOffline = false
  await app.press('浏览记录')
  await app.sees('陈思远')
  await app.press('未浏览人员')
  await app.sees('王雨桐')
  expect(app.shows('陈思远')).toBe(false)
  await app.back()

  await app.press('评论')
  await app.press('陈思远')
  await app.sees('以最新一版为准。')
  await app.type('评论文档', '还有一个问题')
  await app.press('发表')
  await app.sees('网络异常')
  await app.press('关闭')
  await app.press('评论')
  await app.sees('发表')
  expect(app.value('评论文档')).toBe('还有一个问题')
})

test('editing one range keeps the other, and saves folder, cover and files', async () => {
  const downloader = { type: 1, authType: 4, relationId: 'u8' }
  const userList = [
    { ...downloader, relationName: '吴承宇' },
    { type: 1, authType: 1, relationId: 'u7', relationName: '孙可欣' },
  ]
  const files = [{ id: 'x', name: 'a.pdf' }]
  const answers = { [path('DocumentInfo')]: () => ok({ name: '手册', documentFolderId: 'f2', userList, files }) }
  const callback = vi.fn()
  const app = await openScreen('DocumentEditPage', { documentDic: { id: 'd1' }, callback }, { answers })
  await app.sees('孙可欣')
  expect(app.value('下载范围：')).toBe('吴承宇')
  app.willPickPeople('陈思远', '王雨桐')
  await app.press('可见范围：')
  await app.sees('陈思远,王雨桐')
  await app.press('所在目录：')
  await app.press('产品资料')
  await app.press('移至目录（产品资料）')
  await app.isOn('DocumentEditPage')
  app.willPickPhotos('cover.jpg')
  await app.press('上传封面')
  await app.press('选取照片')
  await app.sees('更换封面')
  await app.type('请填写文档名称', '')
  await app.press('确定')
  await app.sees('请输入文档名称')
  await app.type('请填写文档名称', '新手册')
  await app.press('确定')
  await app.until(() => callback.mock.calls.length === 1, 'the callback')
  expect(app.sent(path('EditDocument'))).toMatchObject([
    {
      id: 'd1',
      documentFolderId: 'f4',
      name: '新手册',
      cover: expect.stringContaining('cover.jpg'),
      userList: [{ authType: 1, relationId: 'u4' }, { authType: 1, relationId: 'u5' }, downloader],
      files,
    },
  ])
  expect(app.sent(path('DocumentMove'))).toEqual([])
})
