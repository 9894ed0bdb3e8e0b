import { expect, test } from 'vitest'
import { applicationsOf } from '../../../../office/applications'
import { refuse } from '../../../../office/protocol'
import { openScreen, type Start } from '../../../../test/app'
import { held } from '../../../../test/applicationForm'
import { regionData } from '../../components/pickers/regionData'
import { Constants } from '../../core/constants'
import { splitAddress } from '../blocks/fields'

const clueSave = 'v1/Crm/ClueSave'

test('a new clue is asked for field by field, survives failed saves and shows in the pool', async () => {
  const troubles = [refuse('线索重复'), new Error('offline')]
  const app = await openScreen('CustomerManagementMainPage', {}, { answers: { [clueSave]: () => troubles.shift() } })
  await app.press('添加线索')
  const typed = {
    企业名称: ' 晨光花店 ',
    意向需求: '门店排班',
    所在行业: '零售',
    详细地址: ' 花城大道 1号 ',
    主营业务: '鲜花',
    联系人名: '周敏',
    联系职务: '店长',
    联系电话: '13',
  }
  await app.type('企业名称', '  ')
  for (const [label, text] of Object.entries(typed)) {
    await app.press('提交')
    await app.sees(`请输入${label}`)
    await app.type(label, text)
  }
  await app.type('联系电话', '13a')
  await app.sees('请输入数字类型')
  for (const toast of ['线索重复', '网络异常', '保存成功']) {
    await app.press('提交')
    await app.sees(toast)
  }
  const body = {
    customName: ' 晨光花店 ',
    content: '门店排班',
    industry: '零售',
    address: '广东省 广州市 天河区 花城大道 1号',
    business: '鲜花',
    contacts: [{ contactName: '周敏', post: '店长', phone: '13' }],
    fileList: [],
  }
  expect(app.sent(clueSave)).toEqual([body, body, body])
  await app.sees('联系人：周敏')
})

test.each([
  ['广东 深圳市 南山区 科技园 B座', ['广东', '深圳市', '南山区'], '科技园 B座'],
  ['广东 深圳市 南山区', ['广东', '深圳市', '南山区'], ''],
  ['广东   科技园', ['广东', '', ''], '科技园'],
  ['深圳市 科技园', [], '深圳市 科技园'],
  ['北京市 朝阳区 建国路 88号', [], '北京市 朝阳区 建国路 88号'],
  ['上海市浦东新区  世纪大道 100号', [], '上海市浦东新区  世纪大道 100号'],
  ['上海 上海市 世纪大道100号 3楼', [], '上海 上海市 世纪大道100号 3楼'],
  [null, ['广东省', '广州市', '天河区'], ''],
])('the address "%s" opens as %j and "%s"', (address, region, detailAddress) => {
  expect(splitAddress(address)).toEqual({ region, detailAddress })
})

test('every region that can be chosen is found again in the address', () => {
  const regions = regionData.flatMap(({ provinceName, cityList }) =>
    cityList.flatMap(({ cityName, areaList }) =>
      ['', ...areaList.map(({ areaName }) => areaName)].map(areaName => [provinceName, cityName, areaName]),
    ),
  )
  expect(regions.map(region => splitAddress(`${region.join(' ')} 科技园 8号`).region)).toEqual(regions)
})

test('an edit keeps the address and the attachments, and the detail shows what changed', async () => {
  const app = await openScreen('ClueDetailPage', { id: 'clue1' })
  await app.sees('客户需求清单.png')
  expect(app.shows('审批中')).toBe(false)
  await app.press('编辑')
  const { dataDic } = await app.isOn('EditCluePage')
  await app.type('主营业务', '园区物业')
  await app.press('提交')
  await app.isOn('ClueDetailPage')
  await app.sees('园区物业')
  expect(app.sent(clueSave)).toMatchObject([
    {
      projectId: 'clue1',
      address: '广东 深圳市 南山区 科技园南路8号 B座12层',
      fileList: [dataDic.attachFiles?.[0].fileId],
    },
  ])
})

test('an edit does not start with the former texts when the clue could not be loaded again', async () => {
  const answers: Start['answers'] = {}
  const app = await openScreen('ClueDetailPage', { id: 'clue1' }, { answers })
  await app.press('编辑')
  await app.type('主营业务', '园区物业')
  answers['v1/Crm/ProjectInfo'] = () => refuse('系统繁忙')
  await app.press('提交')
  await app.isOn('ClueDetailPage')
  await app.sees('系统繁忙')
  delete answers['v1/Crm/ProjectInfo']
  // Loads the clue first.
  await app.press('编辑')
  await app.sees('园区物业')
  await app.press('编辑')
  await app.isOn('EditCluePage')
  await app.sees('园区物业')
})

test('nor does an edit start with them while the clue is still loading again', async () => {
  const answers: Start['answers'] = {}
  const late = held<undefined>()
  const app = await openScreen('ClueDetailPage', { id: 'clue1' }, { answers })
  await app.press('编辑')
  await app.type('主营业务', '园区物业')
  answers['v1/Crm/ProjectInfo'] = late.respond
  await app.press('提交')
  await app.isOn('ClueDetailPage')
  await app.until(() => late.waiting.length > 0, 'the clue to load again')
  delete answers['v1/Crm/ProjectInfo']
  await app.press('编辑')
  await app.sees('园区物业')
  expect(app.stack()).toEqual(['ClueDetailPage'])
})

test('a clue that was assigned to somebody else can no longer be edited, and leaves the list below', async () => {
  const app = await openScreen('CustomerManagementMainPage')
  await app.press('百味餐饮连锁')
  await app.sees('编辑')
  await app.press('分配')
  await app.isGone('编辑')
  await app.press('返回')
  await app.sees('星河建筑设计院')
  await app.isGone('百味餐饮连锁')
})

test.each([
  [true, 3],
  [false, 2],
])('an initiation files an application; agreed: %s, the clue gets status %s', async (isAgreed, status) => {
  const app = await openScreen('ClueDetailPage', { id: 'clue1', isMyClue: true })
  await app.press('编辑')
  const { dataDic } = await app.isOn('EditCluePage')
  await app.press('返回')
  app.push('ProjectInitiation', { dataDic: { ...dataDic, title: '旧名称' } })
  await app.sees('需求立项')
  await app.press('提交')
  await app.sees('请输入项目名称')
  await app.type('项目名称', ' 绿洲巡检 ')
  await app.press('删除')
  await app.press('提交')
  await app.press('查看审批')
  await app.sees('绿洲巡检')
  const { content, customName } = dataDic
  expect(app.sent('v1/Crm/ProjectInitiation')).toEqual([
    { projectId: 'clue1', title: ' 绿洲巡检 ', content, customName, fileList: [] },
  ])

  const applications = applicationsOf(app.office.company)
  applications.settle(applications.all[0], isAgreed)
  app.push('ProjectDetailPage', { id: 'clue1' })
  await app.press('写纪要')
  expect((await app.isOn('AddSummaryPage')).itemDic.projectApprovalStatus).toBe(status)
})

test('after its application is withdrawn, a clue can be filed again, also from the list below', async () => {
  const app = await openScreen('CustomerManagementMainPage')
  await app.press('我跟进的')
  await app.press('青禾机械制造厂')
  await app.sees('查看审批')
  expect(app.shows('退回')).toBe(false)
  app.push('ArchiveDetailPage', { archiveId: 'my-project', fromType: Constants.MY_APPLY })
  await app.press('更多')
  await app.press('撤回')
  await app.isOn('ClueDetailPage')
  await app.sees('退回')
  await app.press('返回')
  await app.within('青禾机械制造厂').sees('退回')
})
