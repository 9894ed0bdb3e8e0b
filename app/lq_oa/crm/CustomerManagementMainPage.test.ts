import { expect, test } from 'vitest'
import { type Call, ok, refuse } from '../../../office/protocol'
import { openScreen } from '../../../test/app'
import { requestAs } from '../../../test/samples/sample'
import type { CrmProject } from './records'

const cluePage = 'v1/Crm/CluePage'
const projectPage = 'v1/Crm/ProjectPage'
const assign = 'v1/Crm/ProjectAssign'
const firstPage = { pageIndex: 0, pageSize: 10, sortField: '', sortOrder: 0 }

test('a keyword reaches only the list that is shown, and a change of tab or segment drops it', async () => {
  const app = await openScreen('CustomerManagementMainPage')
  await app.sees('百味餐饮连锁')
  expect(app.sent(projectPage)).toEqual([])
  await app.press('搜索')
  await app.search('星河 ')
  await app.isGone('百味餐饮连锁')
  await app.press('我跟进的')
  await app.answered()
  expect(app.sent(cluePage)).toEqual([
    { ...firstPage, clueType: 1 },
    { ...firstPage, clueType: 2 },
    { title: '星河 ', ...firstPage, clueType: 1 },
    { ...firstPage, clueType: 2 },
  ])
  expect(app.value('请输入关键字')).toBe('星河 ')

  await app.press('项目')
  await app.sees('华南精密售后工单')
  expect(app.sent(projectPage)).toEqual([1, 2, 3, 4].map(projectStage => ({ ...firstPage, projectStage })))
  await app.press('履约中')
  await app.sees('南粤车辆定位二期')
  await app.search('二期')
  await app.answered()
  expect(app.sent(projectPage).at(-1)).toEqual({ title: '二期', ...firstPage, projectStage: 3 })

  await app.press('客户')
  await app.sees('明德教育集团')
  await app.search('南粤')
  await app.isGone('明德教育集团')
  await app.press('取消')
  await app.sees('明德教育集团')
  await app.sees('客户管理')
  expect(app.sent('v1/Crm/CustomerPage')).toEqual([firstPage, { customName: '南粤', ...firstPage }, firstPage])
  expect(app.sent(cluePage)).toHaveLength(4)
  await app.within('明德教育集团').press('新建项目')
  expect((await app.isOn('AddProjectPage')).itemDic.customName).toBe('明德教育集团')
  expect(app.stack()).toEqual(['CustomerManagementMainPage', 'AddProjectPage'])
})

test('a clue goes from the pool to the picked person, and back without a question', async () => {
  const troubles = [refuse('线索已被领取'), new Error('offline')]
  const app = await openScreen('CustomerManagementMainPage', {}, { answers: { [assign]: () => troubles.shift() } })
  app.willPickPeople()
  await app.within('百味餐饮连锁').press('分配')
  await app.answered()
  expect(app.sent(assign)).toEqual([])

  app.willPickPeople('林晓岚', '陈思远')
  for (const toast of ['线索已被领取', '网络异常', '分配成功']) {
    await app.within('百味餐饮连锁').press('分配')
    await app.sees(toast)
  }
  await app.isGone('百味餐饮连锁')
  expect(app.sent(cluePage).map(({ clueType }) => clueType)).toEqual([1, 2, 1])

  await app.press('我跟进的')
  await app.within('百味餐饮连锁').sees('待立项')
  await app.within('百味餐饮连锁').press('退回')
  await app.isGone('百味餐饮连锁')
  expect(app.sent(assign).slice(-2)).toEqual([
    { projectId: 'pool2', userId: 'u1' },
    { projectId: 'pool2', userId: '' },
  ])
})

test('an initiation shows at the clue that it started from', async () => {
  const app = await openScreen('CustomerManagementMainPage')
  await app.press('我跟进的')
  const clue = app.within('绿洲物业服务有限公司')
  await clue.sees('待立项')
  await clue.press('立项')
  await app.type('项目名称', '绿洲巡检')
  await app.press('提交')
  await app.isOn('CustomerManagementMainPage')
  await clue.sees('查看审批')
  expect(clue.shows('待立项')).toBe(false)
})

test.each([
  ['我跟进的', '绿洲物业服务有限公司', '立项', '客户需求清单.png (0.21KB)'],
  ['项目', '华南精密仪器有限公司', '签约', '客户需求清单.png (0.21KB)'],
  ['客户', '华南精密仪器有限公司', '新建项目', '[请输入: 13911112222]'],
])('under %s an edit of %s reaches the form of "%s", and the list stays as it is', async (tab, name, action, text) => {
  // A service may let projects be edited, too.
  const info = 'v1/Crm/ProjectInfo'
  const project = { ...requestAs('staff')(info, { id: 'project1' }), buttonList: [{ value: 304, name: '分配' }] }
  const answers = { [info]: ({ body }: Call) => (body.id === 'project1' ? ok(project) : undefined) }
  const app = await openScreen('CustomerManagementMainPage', {}, { answers })
  await app.press(tab)
  await app.press(name)
  await app.sees('联系职务')
  const listed = () => app.calls.filter(({ path }) => /(Clue|Project|Customer)Page$/.test(path)).length
  const before = listed()
  await app.press('编辑')
  await app.type('企业名称', '晨光花店')
  await app.type('联系电话', '13911112222')
  await app.press('提交')
  await app.sees('保存成功')
  await app.press('返回')
  await app.sees('电话：13911112222')
  // Loaded again, it would begin with its first page.
  expect(listed()).toBe(before)
  await app.within('晨光花店').press(action)
  await app.sees('附件:')
  expect(app.value('客户名称')).toBe('晨光花店')
  expect(app.texts()).toContain(text)
})

const everyButton = [308, 53, 307, 306, 305, 304, 303, 300, 300, 999].map(value => ({ value, name: `按钮${value}` }))

/** The main page with one record in every list, turned to a tab. */
async function showing(fields: CrmProject, tab: string) {
  const rows = () => ok({ list: [{ projectId: 'p', customName: '花店', buttonList: everyButton, ...fields }] })
  const app = await openScreen('CustomerManagementMainPage', {}, { answers: { [cluePage]: rows, [projectPage]: rows } })
  await app.press(tab)
  await app.answered()
  return app
}

test.each([
  ['线索池', [304], 'ClueDetailPage', { id: 'p' }],
  ['我跟进的', [308, 53, 304, 303, 300, 300], 'ClueDetailPage', { id: 'p', isMyClue: true }],
  ['项目', [53, 307, 306, 305, 300, 300], 'ProjectDetailPage', { id: 'p' }],
])(
  'a row under %s has the buttons that it can handle, in the order of the service',
  async (tab, values, name, params) => {
    const app = await showing({}, tab)
    expect(app.texts().filter(text => text.startsWith('按钮'))).toEqual(values.map(value => `按钮${value}`))
    await app.press('花店')
    expect(app.route()).toEqual({ name, params })
  },
)

test.each<[string, CrmProject, string | undefined]>([
  ['我跟进的', { applyId: 'first', signApplyId: 'second' }, 'first'],
  ['项目', { applyId: 'first', signApplyId: 'second' }, 'second'],
  ['项目', { applyId: 'first', signApplyId: '' }, 'first'],
  ['项目', { applyId: null, signApplyId: '' }, undefined],
  ['我跟进的', {}, undefined],
])('under %s the approval of %j is %s', async (tab, ids, archiveId) => {
  const app = await showing(ids, tab)
  await app.press('按钮53')
  expect(app.route()).toEqual(
    archiveId
      ? { name: 'ArchiveDetailPage', params: { archiveId } }
      : { name: 'CustomerManagementMainPage', params: {} },
  )
})

test('a lost first page can be loaded again, and further pages keep the keyword', async () => {
  let isOffline = true
  const customers = (from: number) =>
    Array.from({ length: 10 }, (_none, i) => ({ customId: from + i, customName: `客户${from + i}号` }))
  const path = 'v1/Crm/CustomerPage'
  const app = await openScreen(
    'CustomerManagementMainPage',
    {},
    {
      answers: {
        [path]: ({ body }) => (isOffline ? new Error('offline') : ok({ list: customers(body.pageIndex * 10) })),
      },
    },
  )
  await app.press('客户')
  await app.sees('点我重试')
  isOffline = false
  await app.press('点我重试')
  await app.sees('客户0号')
  await app.press('搜索')
  await app.search('号')
  await app.answered()
  await app.scrollToEnd()
  await app.answered()
  expect(app.sent(path)).toContainEqual({ customName: '号', ...firstPage, pageIndex: 1 })
})
