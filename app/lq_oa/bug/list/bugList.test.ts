import { expect, test } from 'vitest'
import { ok } from '../../../../office/protocol'
import { type App, openScreen } from '../../../../test/app'
import type { Id } from '../../core/types'

const list = 'v1/DemandBug/DemandBugList'
const plain = { queryUType: 0, pageIndex: 0, pageSize: 10, sortField: 'createTime', sortOrder: 1 }
const active = '上传附件后提交审批闪退'

async function lastBody(app: App) {
  await app.answered()
  return app.sent(list).at(-1)
}

async function openList() {
  const app = await openScreen('Ev_bugManagement')
  await app.sees(active)
  await app.answered()
  return app
}

async function reopen(app: App) {
  const before = app.sent(list).length
  await app.press('返回')
  await app.isGone('提bug')
  app.push('Ev_bugManagement')
  await app.until(() => app.sent(list).length > before, 'the first page')
}

test('a row offers what its status allows, also with codes that the app does not know', async () => {
  const row = (value: number, more = {}) => ({
    id: value,
    title: `<b>状态${value}</b>`,
    bugStatusName: { value },
    ...more,
  })
  const rows = [row(1, { userName: null }), row(2), row(3), row(4, { bugLevel: 0, priority: 5 })]
  const app = await openScreen('Ev_bugManagement', {}, { answers: { [list]: () => ok({ list: rows }) } })
  await app.sees('状态4')
  const buttons = (title: string) => {
    const texts = app.within(title).texts()
    return texts.slice(texts.indexOf('更多') + 1)
  }
  expect(['状态1', '状态2', '状态3', '状态4'].map(buttons)).toEqual([
    ['解决', '指派'],
    ['关闭', '指派'],
    ['激活'],
    ['激活'],
  ])
  expect(app.within('状态1').texts()).toContain('指派给:无')
  expect(app.within('状态4').texts().slice(0, 6)).toEqual(['状态4', '严重程度:', '创建人:', '优先级:', '5', '指派给:'])

  await app.within('状态2').press('更多')
  await app.press('复制')
  expect(await app.isOn('Ev_bugDetail')).toMatchObject({ id: 2, isCopy: true })
})

test('product and status are kept for the next visit, unless what is stored cannot be read', async () => {
  const app = await openList()
  expect(app.sent(list)[0]).toEqual(plain)
  await app.choose('全部产品', '岚雀OA')
  await app.choose('全部', '已解决')
  const chosen = { ...plain, productId: 'product1', bugStatus: 2 }
  expect(await lastBody(app)).toMatchObject({ productId: 'product1', bugStatus: 2 })
  expect(app.shows(active)).toBe(false)

  await reopen(app)
  expect(await lastBody(app)).toEqual(chosen)

  const { storage } = await import('../../core/session/storage')
  storage.save('statusItem', '{"name":')
  await reopen(app)
  expect(await lastBody(app)).toEqual({ ...plain, productId: 'product1' })
})

test('the keyword goes out as it is typed, is matched again by case, and is lost by a reset', async () => {
  const app = await openList()
  await app.type('请输入关键字', 'excel')
  await app.sees('当前数据为空哦')
  expect(await lastBody(app)).toEqual({ ...plain, title: 'excel' })
  await app.type('请输入关键字', 'Excel')
  await app.sees('门户订单导出的Excel缺少表头')

  await app.press('筛选')
  await app.press('重置')
  await app.sees(active)
  expect(await lastBody(app)).toEqual(plain)
  expect(app.value('请输入关键字')).toBe('Excel')

  await app.search('Excel')
  expect(await lastBody(app)).toEqual({ ...plain, title: 'Excel' })
})

test('the keyword is matched with a title as the row shows it', async () => {
  const rows = [{ title: '金额&lt;0时<b>报错</b>' }, { title: '打开后<b>白屏</b>' }]
  const app = await openScreen('Ev_bugManagement', {}, { answers: { [list]: () => ok({ list: rows }) } })
  await app.sees('打开后白屏')
  await app.type('请输入关键字', '<0时报')
  await app.isGone('打开后白屏')
  await app.answered()
  expect(app.shows('金额<0时报错')).toBe(true)
})

test('the panel narrows the list, and a tap beside it drops the filter', async () => {
  const app = await openList()
  await app.choose('全部产品', '岚雀OA')
  await app.press('筛选')
  await app.answered()
  await app.pickDate('时间范围', '2027-03-01', '2027-03-09')
  app.willPickPeople('林晓岚')
  await app.press('负责人')
  await app.sees('负责人 林晓岚')
  await app.choose('版本', 'V2.3.0')
  await app.sees('版本 V2.3.0')
  await app.choose('请选择#2', '考勤')
  await app.press('搜索')
  expect(await lastBody(app)).toEqual({
    ...plain,
    queryUType: 2,
    userId: 'u1',
    productId: 'product1',
    versionId: 'version2',
    moduleId: 'module2',
    startTime: '2027-03-01',
    endTime: '2027-03-09',
  })

  await app.press('筛选')
  await app.sees('2027-03-01 - 2027-03-09')
  await app.pressBeside()
  await app.isGone('搜索')
  await app.pullDown()
  await app.sees(active)
  expect(app.sent(list)).toContainEqual({ ...plain, productId: 'product1' })
})

test.each<[creator: string, owner: string, query: object, myId?: Id]>([
  ['me', '', { queryUType: 1 }],
  ['7', '', { queryUType: 1 }, 7],
  ['me', 'me', { queryUType: 1, userId: 'me' }],
  ['other', '', { queryUType: 0 }],
  ['other', 'me', { queryUType: 2, userId: 'me' }],
  ['', 'other', { queryUType: 0, userId: 'other' }],
])('creator "%s" and person in charge "%s" are sent as %o', async (creator, owner, query, myId = 'me') => {
  const { emptyFilters } = await import('../../core/globalCache')
  const { bugFilterQuery } = await import('./bugFilter')
  const person = (id: string) => (id ? { id, name: id } : '')
  const filter = { ...emptyFilters.bug(), bug_sourceDic: person(creator), bug_fzrDic: person(owner) } as const
  expect(bugFilterQuery(filter, myId)).toEqual(query)
})
