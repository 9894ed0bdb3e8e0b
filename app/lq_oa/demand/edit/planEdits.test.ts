import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { type Call, ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const edit = 'v1/Demand/EditDemandPlan'
const day = (fromToday: number) => dayjs().add(fromToday, 'day').format('YYYY-MM-DD')
const redesign = { id: 'demand5', dataDic: { id: 'demand5', productId: 'product1' } }

test('the full edit sends the plan as it came, with the changed people, files and remark', async () => {
  const callback = vi.fn()
  const app = await openScreen('DemandDetailEditPage', { ...redesign, callback })
  await app.sees('V2.4.0')
  await app.answered()
  app.willPickPeople('吴承宇', '陈思远')
  await app.press('负责人')
  await app.isGone('林晓岚')
  await app.within('审批原型.png').press('删除')
  app.willPickPhotos('新原型.jpg')
  await app.press('上传附件')
  await app.sees('新原型.jpg')
  await app.type('请输入备注', '换了原型')
  await app.press('提交')
  await app.sees('保存成功')
  const [{ fileList, ...body }] = app.sent(edit)
  expect(body).toEqual({
    id: 'demand5',
    planName: '移动端审批改版',
    describe: '移动端审批改版：详见原型与需求说明。',
    remark: '换了原型',
    planType: 1,
    productId: 'product1',
    moduleId: 'module1',
    priority: 2,
    versionId: 'version1',
    userId: 'u8',
    userIdList: ['u4', 'u8'],
  })
  expect(fileList.map((id: number) => app.office.company.files[id - 1].name)).toEqual(['需求说明.pdf', '新原型.jpg'])
  expect([app.stack(), callback.mock.calls.length]).toEqual([[], 1])
})

test('another product clears module and version, and offers its own', async () => {
  const app = await openScreen('DemandDetailEditPage', redesign)
  await app.sees('V2.4.0')
  await app.answered()
  await app.choose('所属产品', '客户门户')
  await app.press('提交')
  await app.sees('请选择所属模块')
  expect([app.value('所属模块'), app.value('所属版本')]).toEqual(['请选择', '请选择'])
  await app.choose('所属模块', '订单查询')
  await app.choose('所属版本', 'V1.0.0')
  await app.press('提交')
  await app.sees('保存成功')
  expect(app.sent('v1/Demand/AllVersionList')).toEqual([{ id: 'product1' }, { id: 'product2' }])
  expect(app.sent(edit)).toMatchObject([{ productId: 'product2', moduleId: 'module5', versionId: 'version3' }])
})

/** As the service sends a plan: version, module and work order only by their names. */
const namedPlan = {
  planName: '改版',
  describe: '见原型',
  planTypeName: { value: 1, name: '新增' },
  productId: 'product1',
  productName: '岚雀OA',
  moduleName: '考勤',
  versionName: 'V2.3.0',
  demandOrderName: '外勤轨迹支持导出',
  priority: 2,
  userId: 'u1',
  userName: '林晓岚',
  developUserNameIdList: [{ id: 'u4', name: '陈思远' }],
  rpExplainTime: '2026-03-05 00:00:00',
  startTime: '2026-03-05 00:00:00',
  endTime: '2026-03-06 00:00:00',
}

const ownIds = { moduleId: 'module2', versionId: 'version2' }

test.each([
  ['is saved with the ids that it came with', ownIds, [{ productId: 'product1', ...ownIds }]],
  ['of which only the names came is not saved without them', {}, []],
])('if the service refuses the lists, a plan %s', async (_what, ids, saved) => {
  const refused = () => refuse('没有权限')
  const answers = {
    'v1/Demand/DemandPlanDetails': () => ok({ ...namedPlan, ...ids }),
    'v1/Demand/AllProductList': refused,
    'v1/Demand/DemandProductModuleList': refused,
    'v1/Demand/AllVersionList': refused,
    [edit]: () => ok(null, '已保存'),
  }
  const app = await openScreen('DemandDetailEditPage', params, { answers })
  await app.sees('考勤')
  await app.answered()
  await app.press('提交')
  await app.sees(saved.length ? '已保存' : '没有权限')
  await app.answered()
  expect(app.sent(edit)).toMatchObject(saved)
})

test("a plan keeps its product's version, also when the link to the form names only the plan", async () => {
  const versions = [
    { id: 'version3', name: 'V2.3.0', productId: 'product2' },
    { id: 'version2', name: 'V2.3.0', productId: 'product1' },
  ]
  const answers = {
    'v1/Demand/DemandPlanDetails': () => ok(namedPlan),
    'v1/Demand/AllVersionList': ({ body }: Call) =>
      ok(versions.filter(one => one.productId === (body.id ?? one.productId))),
    [edit]: () => ok(null, '已保存'),
  }
  const app = await openScreen('DemandDetailEditPage', { id: 'demand5' }, { answers })
  await app.sees('V2.3.0')
  await app.answered()
  await app.press('提交')
  await app.sees('已保存')
  expect(app.sent(edit)).toMatchObject([{ versionId: 'version2' }])
})

test('the full edit needs developers, and loads a lost plan again before anybody types', async () => {
  const replies = [undefined, new TypeError('Network request failed')]
  const answers = { 'v1/Demand/DemandPlanDetails': () => replies.shift() }
  const app = await openScreen('DemandDetailEditPage', { id: 'demand2' }, { answers })
  await app.sees('岚雀OA')
  await app.answered()
  await app.press('提交')
  await app.sees('请选择开发人员')
  app.push('DemandDetailEditPage', { id: 'demand5' })
  await app.press('点我重试')
  await app.sees('V2.4.0')
  await app.answered()
  await app.press('提交')
  await app.sees('保存成功')
})

const params = { id: 'demand5', planStage: 1, productId: 'product1', dataDic: redesign.dataDic }

test.each([
  ['AddNewDemandPage', 'v1/Demand/EditMeDemandPlan', '保存草稿', { moduleId: 'module2' }],
  ['DemandDetailEditPage', edit, '提交', { moduleId: 'module2', versionId: 'version2' }],
  ['Ev_EditDemandContent', edit, '保存', { moduleId: 'module2', versionId: 'version2' }],
  ['EditWorkOrderDemand', 'v1/Demand/EditWaitingDemandPlan', '确定', { moduleId: 'module2', demandOrderId: 'order1' }],
] as const)(
  '%s: a plan keeps its product, module, version and work order when their lists fail to load',
  async (route, path, button, ids) => {
    let isCut = true
    const cut = () => (isCut ? new TypeError('Network request failed') : undefined)
    const answers = {
      'v1/Demand/DemandPlanDetails': () => ok(namedPlan),
      'v1/Demand/GetWaitingDemandPlanInfo': () => ok(namedPlan),
      'v1/Demand/AllProductList': cut,
      'v1/Demand/DemandProductModuleList': cut,
      'v1/Demand/AllVersionList': cut,
      'v1/Demand/DemandOrderSelect': cut,
      [path]: () => ok(null, '已保存'),
    }
    const app = await openScreen(route, params, { answers })
    await app.sees('考勤')
    await app.answered()
    await app.press(button)
    await app.sees('网络异常')
    expect(app.sent(path)).toEqual([])
    isCut = false
    await app.press(button)
    await app.sees('已保存')
    expect(app.sent(path)).toMatchObject([{ productId: 'product1', ...ids }])
  },
)

test.each([
  ['AddNewDemandPage', 'v1/Demand/EditMeDemandPlan', '保存草稿', { moduleId: 'old' }],
  ['Ev_EditDemandContent', edit, '保存', { moduleId: 'old', versionId: 'old' }],
] as const)(
  '%s: a plan keeps the module and the version that are no longer offered, also nameless ones',
  async (route, path, button, ids) => {
    const answers = {
      'v1/Demand/DemandPlanDetails': () => ok({ ...namedPlan, moduleId: 'old', moduleName: null, versionId: 'old' }),
      'v1/Demand/AllVersionList': () => ok([{ id: 'version1', name: 'V2.4.0' }]),
      [path]: () => ok(null, '已保存'),
    }
    const app = await openScreen(route, params, { answers })
    await app.sees('岚雀OA')
    await app.answered()
    await app.press(button)
    await app.sees('已保存')
    expect(app.sent(path)).toMatchObject([ids])
  },
)

test("a plan keeps its version also in a form that was opened without the plan's product", async () => {
  const answers = { 'v1/Demand/DemandPlanDetails': () => ok(namedPlan), [edit]: () => ok(null, '已保存') }
  const app = await openScreen('Ev_EditDemandContent', { id: 'demand5', planStage: 1 }, { answers })
  await app.sees('考勤')
  await app.answered()
  await app.press('保存')
  await app.sees('已保存')
  expect(app.sent(edit)).toMatchObject([{ moduleId: 'module2', versionId: 'version2' }])
})

test('a waiting plan needs a listed work order and its days, shows the plans of that period, and always sends its files', async () => {
  const answers = { 'v1/Demand/DemandOrderSelect': () => ok([{ id: 'order1', name: '轨迹导出' }]) }
  const app = await openScreen('EditWorkOrderDemand', { id: 'demand1' }, { answers })
  await app.sees('审批体验优化')
  await app.answered()
  const steps = {
    请选择关联工单: () => app.choose('关联工单', '轨迹导出'),
    请选择计划开始: () => app.pickDate('计划开始', day(2)),
    请选择计划完成: () => app.pickDate('计划完成', day(1)),
    计划完成时间不能早于计划开始时间: () => app.pickDate('计划完成', day(2)),
  }
  for (const [toast, next] of Object.entries(steps)) {
    await app.press('确定')
    await app.sees(toast)
    await next()
  }
  await app.sees('审批单批量处理')
  await app.press('确定')
  await app.sees('保存成功')
  expect(app.sent('v1/Demand/EditWaitingDemandPlan')).toEqual([
    {
      id: 'demand1',
      planName: '审批抄送人分组',
      describe: '审批抄送人分组：详见原型与需求说明。',
      startTime: day(2),
      endTime: day(2),
      planType: 1,
      productId: 'product1',
      moduleId: 'module1',
      demandOrderId: 'order1',
      priority: 2,
      fileList: [],
    },
  ])
})

test('a new source needs no reason, and the screen closes before its callback runs', async () => {
  const callback = vi.fn(() => app.stack())
  const app = await openScreen('ChangeWordOrderSourcePage', { id: 'demand1', callback })
  await app.press('保存')
  await app.sees('请选择关联工单')
  await app.choose('变更工单:', '外勤轨迹支持导出')
  await app.press('保存')
  await app.sees('变更成功')
  expect(app.sent('v1/Demand/EditDemandPlanRelationOrder')).toEqual([
    { id: 'demand1', demandOrderChangeDesc: '', demandOrderId: 'order1' },
  ])
  expect(callback).toHaveReturnedWith([])
})

test('the basic information leaves empty what the plan lacks', async () => {
  const developUserNameIdList = ['甲', '乙'].map(name => ({ id: name, name }))
  const dataDic = { id: 1, planTypeName: { name: '0' }, productName: '岚雀OA', priority: 3, developUserNameIdList }
  const app = await openScreen('DemandBaseMessagePage', { dataDic })
  await app.sees('所属版本')
  expect(app.texts().join(' ')).toContain('需求类型 所属产品 岚雀OA 所属模块 优先级 3 负责人 开发人员 甲,乙 所属版本')
})
