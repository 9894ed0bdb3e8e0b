/*
 * Walks through the version and module screens of a product as a user would, and checks both the
 * texts shown and the request bodies sent. A test opens a screen by its route name, presses and
 * types by visible text, and afterwards reads the requests back by their url. The steps build on
 * one another: a record that is added early is edited, chosen or deleted later. The last two tests
 * supply the module tree themselves, so that its depth, its missing fields and its failures are
 * known exactly.
 */
import { expect, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'
import { emit } from '../../core/events'

const treePath = 'v1/Demand/DemandProductModuleList'

test('a version is added, edited and deleted; one that has demands stays', async () => {
  const app = await openScreen('Ev_productVersionList', { id: 'product1', productName: '岚雀OA' })
  await app.within('岚雀OAV2.3.0').sees('描述：消息中心')
  expect(app.sent('v1/Demand/DemandVersionList')[0]).toEqual({
    id: 'product1',
    pageIndex: 0,
    pageSize: 10,
    sortField: '',
    sortOrder: 1,
  })
  await app.press('新增版本')
  // Saving without a name must send nothing: the AddVersion requests checked below hold just the
  // one for V3.
  await app.press('保存')
  await app.sees('请输入版本名称')
  expect(app.value('最新版本号:')).toBe(' V2.4.0 V2.3.0')
  await app.type('请输入本期版本号', 'V3')
  await app.press('保存')
  await app.within('岚雀OAV3').press('编辑')
  await app.sees('编辑版本')
  await app.type('请输入版本描述', '大改版')
  await app.press('保存')
  await app.sees('描述：大改版')
  const added = { productId: 'product1', name: 'V3', describe: '' }
  expect(app.sent('v1/Demand/AddVersion')).toEqual([added])
  // The edit sends the whole record again, so the untouched name is in it too. V3 got its id
  // during the test, hence the loose match.
  expect(app.sent('v1/Demand/EditVersion')).toEqual([{ ...added, id: expect.any(String), describe: '大改版' }])

  await app.within('岚雀OAV2.4.0').press('删除')
  await app.press('确定')
  await app.sees('该版本下还有内容，不能删除')
  await app.within('岚雀OAV3').press('删除')
  await app.press('确定')
  await app.isGone('岚雀OAV3')
  await app.sees('岚雀OAV2.4.0')
})

test('a version that is added from the lead assignment can be chosen there at once', async () => {
  const itemDic = { id: 'demand4', productId: 'product1', productName: '岚雀OA' }
  const app = await openScreen('AssignPersonPage', { itemDic })
  await app.press('版本号')
  await app.press('新增版本')
  await app.type('请输入本期版本号', 'V2.5.0')
  expect([app.value('产品线:'), app.value('最新版本号:')]).toEqual(['岚雀OA', ' V2.4.0 V2.3.0'])
  await app.press('保存')
  await app.isOn('AssignPersonPage')
  expect(app.sent('v1/Demand/AddVersion')).toEqual([{ productId: 'product1', name: 'V2.5.0', describe: '' }])
  // V2.5.0 didn't exist when the page opened, so finding it here shows that the choices aren't
  // those from before the save.
  await app.choose('版本号', 'V2.5.0')
  await app.until(() => app.value('版本号') === 'V2.5.0', 'the chosen version')
})

test('each button of the module tree acts on the module of its own level', async () => {
  const app = await openScreen('Ev_ModuleMainList', { id: 'product1' })
  async function saveAs(name: string) {
    await app.type('请输入模块名称', name)
    await app.press('保存')
    await app.isOn('Ev_ModuleMainList')
    await app.sees(name)
  }
  await app.sees('附件')
  // The requests checked at the end tell which module a numbered button belongs to: "编辑#3" and
  // "删除#3" hit module4, "添加子模块#2" makes module3 the parent.
  await app.press('编辑#3')
  await app.sees('编辑模块')
  expect(app.value('请输入模块名称')).toBe('附件')
  await saveAs('图片')
  await app.press('删除#3')
  await app.press('确定')
  await app.isGone('图片')
  await app.press('添加子模块#2')
  await app.press('保存')
  // The toast has the same words by which the input is found, so the test looks for them among the
  // rendered texts.
  await app.until(() => app.texts().includes('请输入模块名称'), 'the toast')
  await saveAs('明细')
  await app.press('新增模块')
  await saveAs('消息')

  expect(app.sent('v1/Demand/EditModule')).toEqual([{ id: 'module4', name: '图片' }])
  expect(app.sent('v1/Demand/DelModule')).toEqual([{ id: 'module4' }])
  // A module at the top level is sent with an empty `parentId`, not without the field.
  expect(app.sent('v1/Demand/AddModule')).toEqual([
    { productId: 'product1', name: '明细', parentId: 'module3' },
    { productId: 'product1', name: '消息', parentId: '' },
  ])
})

/**
 * Builds a chain: `level(1)` is m1 holding m2 holding m3 holding m4, where the recursion ends with
 * null children. The number in each fact tells whose value a card shows.
 */
const level = (n: number): object => ({
  id: `m${n}`,
  name: `第${n}级`,
  demandNumber: n,
  reviser: `人${n}`,
  reviseTime: `时${n}`,
  children: n < 4 ? [level(n + 1)] : null,
})

test('a card shows three levels with their own values, and folds them together', async () => {
  const answers = { [treePath]: () => ok([level(1), { id: 'leaf', name: '单独' }]) }
  const app = await openScreen('Ev_ModuleMainList', { id: 'product1' }, { answers })
  await app.sees('第1级')
  // The texts are compared as a whole, so a fourth level or an "添加子模块" on the third would fail the
  // test.
  const facts = (n: number) => [`第${n}级`, `需求数：${n}`, `修改人：人${n}`, `修改时间：时${n}`, '删除', '编辑']
  expect(app.within('第1级').texts()).toEqual([
    ...facts(1),
    '添加子模块',
    ...facts(2),
    '添加子模块',
    ...facts(3),
    '收缩',
  ])
  expect(app.within('单独').shows('收缩')).toBe(false)
  await app.press('收缩')
  await app.isGone('第2级')
  await app.press('展开')
  await app.sees('第3级')
})

test('the folder view opens to any depth, reloads on a name, and keeps no tree after a refusal', async () => {
  // A queue with one answer per request. When it is used up `shift` gives undefined, and the "考勤"
  // expected then is in none of the three.
  const responses = [ok([level(1)]), refuse('产品已停用'), new Error('offline')]
  const app = await openScreen(
    'Ev_productModuleList',
    { id: 'product1' },
    { answers: { [treePath]: () => responses.shift() } },
  )
  for (const n of [1, 2, 3]) await app.press(`展开第${n}级`)
  await app.press('第4级')
  await app.sees('产品已停用')
  await app.sees('当前数据为空哦')
  // This reload meets the offline error, the last one queued, which brings up the retry button.
  emit('refresh_product_list')
  await app.press('点我重试')
  await app.sees('考勤')
  await app.press('新增模板')
  expect(await app.isOn('Ev_addModule')).toEqual({ isFormRn: 1 })
})
