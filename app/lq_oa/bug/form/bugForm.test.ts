import { expect, test, vi } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'
import { requestAs } from '../../../../test/samples/sample'

const path = 'v1/DemandBug/AddUpdateDemandBug'
const detail = 'v1/DemandBug/DemandBugDetail'
const modules = 'v1/Demand/DemandProductModuleList'
const tasks = 'v1/DemandBug/GetTaskDemandPlanList'
const lost = () => new TypeError('Network request failed')

async function stopsAt(app: App, toast: string) {
  await app.press('保存')
  await app.sees(toast)
  expect(app.sent(path)).toEqual([])
}

async function saved(app: App) {
  await app.press('保存')
  await app.until(() => !app.stack().length, 'the form to close')
  return app.sent(path).at(-1)
}

async function chooseAll(app: App, rows: Record<string, string>) {
  for (const [label, row] of Object.entries(rows)) {
    await app.choose(`${label}:`, row)
    await app.isGone('确定')
  }
}

const ofRedesign = {
  所属产品: '岚雀OA',
  测试阶段: '上线后运行',
  所属版本: 'V2.4.0',
  相关需求: '移动端审批改版',
  测试任务: '审批功能测试',
  开发任务: '审批接口联调',
  所属模块: '考勤',
}
const smallest = { title: '白屏', bugLevel: 3, content: '', remark: '', fileList: [] }

test('a new bug needs product, stage and title, and keeps its input when the save is lost', async () => {
  const callback = vi.fn()
  const answers: Start['answers'] = { [path]: lost }
  const app = await openScreen('Ev_submitBug', { callback }, { answers })
  await stopsAt(app, '请选择所属产品')
  await chooseAll(app, { 所属产品: '岚雀OA' })
  await stopsAt(app, '请选择测试阶段')
  await chooseAll(app, { 测试阶段: '内部测试' })
  await app.press('保存')
  await app.until(() => app.texts().includes('请输入bug标题'), 'the toast')
  expect(app.sent(path)).toEqual([])

  await app.type('请输入bug标题', '白屏')
  await app.press('保存')
  await app.sees('网络异常')
  expect(callback).not.toHaveBeenCalled()
  delete answers[path]
  expect(await saved(app)).toEqual({ ...smallest, productId: 'product1', testStage: 1 })
  expect(callback).toHaveBeenCalledOnce()
})

test('every row of a new bug is sent under its own key', async () => {
  const app = await openScreen('Ev_submitBug')
  await chooseAll(app, {
    ...ofRedesign,
    bug类型: '其他',
    操作系统: 'iOS',
    浏览器: 'Safari',
    严重程度: '1',
    优先级: '2',
  })
  await app.type('请输入bug标题', '白屏')
  await app.type('请输入重现步骤', '打开应用')
  await app.type('请输入备注', '必现')
  await app.press('当前指派:')
  await app.sees('陈思远')
  await app.pickDate('截止日期:', '2027-03-05')
  app.willPickPhotos('a.jpg', 'b.jpg')
  await app.press('附件:')
  await app.sees('b.jpg')
  await app.answered()
  await app.press('删除')
  await app.isGone('a.jpg')

  expect(await saved(app)).toEqual({
    productId: 'product1',
    versionId: 'version1',
    parentDemandId: 'demand5',
    testPlanId: 'test3',
    devPlanId: 'develop4',
    moduleId: 'module2',
    title: '白屏',
    content: '打开应用',
    remark: '必现',
    testStage: 3,
    bugType: 99,
    bugLevel: 1,
    priority: 2,
    system: 'iOS',
    browser: 'Safari',
    userId: 'u4',
    endTime: '2027-03-05',
    fileList: [String(app.office.company.files.findIndex(({ name }) => name === 'b.jpg') + 1)],
  })
  expect(app.sent('v1/DemandBug/BugMainDemandPlanList')).toEqual([{ productId: 'product1', versionId: 'version1' }])
  expect(app.sent(tasks)).toEqual([4, 3].map(planStage => ({ demandPlanId: 'demand5', planStage })))
})

test('another demand empties its tasks and another product all that depends on it; the same one nothing', async () => {
  const app = await openScreen('Ev_submitBug')
  await chooseAll(app, ofRedesign)
  await chooseAll(app, { 所属产品: '岚雀OA' })
  expect(app.value('开发任务:')).toBe('审批接口联调')
  await chooseAll(app, { 相关需求: '审批单批量处理' })
  expect([app.value('测试任务:'), app.value('开发任务:')]).toEqual(['请选择测试任务', '请选择开发任务'])
  await chooseAll(app, { 所属产品: '客户门户' })
  await app.type('请输入bug标题', '白屏')
  expect(await saved(app)).toEqual({ ...smallest, productId: 'product2', testStage: 3 })
})

async function openBug(answers: Start['answers'] = {}, isCopy = false) {
  const app = await openScreen('Ev_bugDetail', { id: 'bug4', isCopy }, { answers })
  await app.sees('所属产品:')
  await app.answered()
  return app
}

/** Its module is a sub-module, which no chooser offers. */
const loaded = {
  productId: 'product1',
  versionId: 'version1',
  moduleId: 'module4',
  parentDemandId: 'demand5',
  testPlanId: 'test3',
  devPlanId: 'develop3',
  userId: 'u4',
  title: '上传附件后提交审批闪退',
  testStage: 1,
  bugType: 1,
  bugLevel: 1,
  priority: 1,
  system: 'Android',
  browser: 'Chrome',
  endTime: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
  content: expect.stringContaining('<b>提交</b>'),
  remark: '<p>只在照片大于10MB时出现。</p>',
  fileList: [expect.any(String)],
}

test('a copy sends the loaded bug without its id, sub-module included', async () => {
  const app = await openBug({}, true)
  expect(app.shows('保存')).toBe(false)
  await app.press('复制')
  expect(await saved(app)).toEqual(loaded)
})

test('a loaded task is found in its list whether their ids come as numbers or as texts', async () => {
  const bug = { ...requestAs('staff')(detail, { id: 'bug4' }), testPlanId: 12 }
  const app = await openBug({ [detail]: () => ok(bug), [tasks]: () => ok([{ demandPlanId: '12', planName: '回归' }]) })
  await app.press('编辑')
  expect(await saved(app)).toMatchObject({ testPlanId: '12' })
})

test('an edit keeps the module and the development task whose lists did not come', async () => {
  const app = await openBug({
    [modules]: lost,
    [tasks]: ({ body }) => (body.planStage === 3 ? refuse('忙') : undefined),
  })
  expect(app.shows('忙') || app.shows('网络异常')).toBe(false)
  await app.sees('闪退截图.png (0KB)')
  await app.press('删除')
  await app.press('编辑')
  await app.type('bug标题', '')
  await stopsAt(app, '请输入bug标题')
  await app.type('bug标题', '提交闪退')
  app.willPickPeople()
  await app.press('当前指派:')
  await app.isGone('陈思远')
  await chooseAll(app, { 测试阶段: '上线后运行' })
  await app.sees('上线后可运行')
  expect(await saved(app)).toEqual({
    ...loaded,
    id: 'bug4',
    title: '提交闪退',
    testStage: 3,
    userId: undefined,
    fileList: [],
  })
})

test('version, demand and test task must be chosen anew when their lists no longer had them', async () => {
  const answers: Start['answers'] = { 'v1/Demand/AllVersionList': () => ok([]) }
  const app = await openBug(answers)
  delete answers['v1/Demand/AllVersionList']
  expect(app.value('所属版本:')).toBe('V2.4.0')
  await app.press('编辑')
  for (const label of ['所属版本', '相关需求', '测试任务'] as const) {
    await stopsAt(app, `请选择${label}`)
    await chooseAll(app, { [label]: ofRedesign[label] })
  }
  expect(await saved(app)).toEqual({ ...loaded, id: 'bug4' })
})

test('a late look-up does not undo what the user chose meanwhile', async () => {
  let release = () => {}
  const late = new Promise<undefined>(resolve => {
    release = () => resolve(undefined)
  })
  let count = 0
  const answers = { [tasks]: () => (++count <= 2 ? late : undefined) }
  const app = await openScreen('Ev_bugDetail', { id: 'bug4' }, { answers })
  await app.until(() => count === 2, 'both look-ups')
  await app.press('编辑')
  await chooseAll(app, { 开发任务: '审批接口联调' })
  release()
  await app.answered()
  expect(await saved(app)).toMatchObject({ testPlanId: 'test3', devPlanId: 'develop4' })
})

test('a bug that did not load cannot be overwritten by the empty form', async () => {
  const app = await openBug({ [detail]: lost })
  await app.sees('网络异常')
  await app.press('编辑')
  await stopsAt(app, '请选择所属版本')
  await chooseAll(app, ofRedesign)
  await app.type('bug标题', '白屏')
  await stopsAt(app, 'bug加载失败，请返回重试')
})

test('a type and a stage that nobody chose show as such, and a save at once stores none', async () => {
  const bug = { ...requestAs('staff')(detail, { id: 'bug4' }), bugType: null, testStage: 0 }
  const app = await openBug({ [detail]: () => ok(bug) })
  const shown = () => ['bug类型:', '测试阶段:'].map(app.value)
  expect(shown()).toEqual(['-', '-'])
  await app.press('编辑')
  expect(shown()).toEqual(['-', '-'])
  expect(await saved(app)).toEqual({ ...loaded, id: 'bug4', bugType: undefined, testStage: 0 })
})

test('unknown codes fall back, and the steps show as plain text and open on their own page', async () => {
  const content = '<script>alert(1)</script><p>步骤</p>'
  const app = await openBug({ [detail]: () => ok({ title: '旧bug', bugType: 10, testStage: 7, content }) })
  expect(['bug类型:', '测试阶段:', '所属版本:'].map(app.value)).toEqual(['代码错误', '内部测试', '-'])
  await app.press('alert(1)步骤')
  expect(await app.isOn('Ev_htmlPage')).toEqual({ html: content, title: '步骤内容' })
})
