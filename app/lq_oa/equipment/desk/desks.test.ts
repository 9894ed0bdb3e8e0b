import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { ok } from '../../../../office/protocol'
import { type App, openScreen, type Start, startApp } from '../../../../test/app'

const free = '860000000000013'
const heldByChen = '860000000000001'
const lost = () => new TypeError('Network request failed')
const wholeMinute = expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:00$/)

async function scan(app: App, code: string, button = '扫设备') {
  await app.press(button)
  await app.type('请输入码的内容', code)
  await app.press('确定')
  await app.isGone('识别条形码/二维码')
  await app.answered()
}

const openDesk = (answers?: Start['answers']) =>
  openScreen('CollectingEquipmentManagePage', {}, { as: 'manager', answers })

test('a scanned device is taken out and given back', async () => {
  const app = await openScreen('CollectingEquipmentPage', {}, { as: 'manager' })
  await app.press('领取')
  await app.sees('请扫描设备码')
  await scan(app, free)
  // The button gives the device back now, which the second tap doesn't mean.
  await app.doubleTap('领取', '归还')
  await app.sees('领用成功')
  expect(app.sent('v1/device/return')).toEqual([])
  await app.press('归还')
  await app.sees('请扫设备码')
  expect(app.sent('v1/device')).toEqual([{ id: '', imei: free }])
  expect(app.sent('v1/device/receive')).toEqual([{ id: 'device13', userId: 'u6' }])
  expect(app.sent('v1/device/return')).toEqual([
    { id: 'device13', returnTime: expect.stringMatching(/ \d\d:\d\d:\d\d$/) },
  ])
  await app.press('我是管理员')
  await app.sees('扫工牌')
})

test('who holds a device and takes out a second one gives back the second', async () => {
  const app = await openScreen('CollectingEquipmentPage')
  await app.sees('LQ-1004')
  await scan(app, free)
  await app.press('领取')
  await app.sees('归还')
  expect([app.shows('LQ-1013'), app.value('该设备当前领用人：')]).toEqual([true, '林'])
  await app.press('归还')
  await app.sees('请扫设备码')
  expect(app.sent('v1/device/return')).toMatchObject([{ id: 'device13' }])
})

test("somebody else's device, or one held by nobody known, can't be taken or given back", async () => {
  const answers: Start['answers'] = {}
  const app = await openScreen('CollectingEquipmentPage', {}, { answers })
  await app.sees('归还')
  await scan(app, heldByChen)
  await app.sees('陈思远')
  await app.press('设备已被领取')
  await scan(app, '花店')
  await app.sees('设备不存在')
  answers['v1/device'] = () => ok(null)
  await scan(app, '花店')
  await app.sees('未找到该设备')
  expect(app.shows('LQ-1001')).toBe(true)
  answers['v1/device'] = () => ok({ id: 'x', deviceNo: 'X-1', deviceStatus: 1 })
  await scan(app, 'x')
  expect([app.shows('X-1'), app.shows('设备已被领取')]).toEqual([true, true])
  expect(app.calls.filter(({ path }) => path.startsWith('v1/device/'))).toEqual([])
})

test('a free device has no holder, even if its record still names the last one', async () => {
  const returned = { id: 'x', deviceNo: 'X-1', deviceStatus: 0, userName: '赵一鸣' }
  const app = await openDesk({ 'v1/device': () => ok(returned) })
  await scan(app, 'x')
  await app.sees('X-1')
  expect([app.shows('提交'), app.shows('赵一鸣')]).toEqual([true, false])
})

test.each(['CollectingEquipmentPage', 'CollectingEquipmentListPage'] as const)(
  '%s asks for no devices before it knows the user',
  async route => {
    const answers: Start['answers'] = { 'v1/user/info': lost }
    const app = await startApp({ as: 'staff', home: false, answers })
    const { GlobalCache } = await import('../../core/globalCache')
    GlobalCache.userInfo = undefined
    app.push(route)
    await app.sees('点我重试')
    expect(app.sent('v1/devices')).toEqual([])
    delete answers['v1/user/info']
    await app.press('点我重试')
    await app.sees('北辰智能工牌')
    expect(app.sent('v1/devices')).toMatchObject([{ userList: ['u1'] }])
  },
)

test('only an administrator gets to the desk', async () => {
  const app = await openScreen('CollectingEquipmentPage')
  await app.sees('归还')
  expect(app.shows('我是管理员')).toBe(false)
  app.push('CollectingEquipmentManagePage')
  await app.sees('仅公司管理员可以分配设备')
  expect(app.shows('扫工牌')).toBe(false)
})

test('a refused camera stays closed', async () => {
  const app = await openDesk()
  app.host.answers['permission:camera'] = false
  await app.press('扫设备')
  await app.press('去授权')
  await app.sees('相机权限不可用,请检查')
  expect(app.stack()).toEqual(['CollectingEquipmentManagePage'])
})

test('nothing is issued without a device and a holder with an id', async () => {
  const app = await openDesk()
  await app.press('提交')
  await app.sees('请扫描设备码')
  await scan(app, free)
  await app.press('提交')
  await app.sees('领用人信息为空,请检查')
  app.willPickPeople({ id: '', name: '访客' })
  await app.press('选人')
  await app.sees('访客')
  await app.press('提交')
  await app.sees('用户id为空')
  expect(app.sent('v1/device/receive')).toEqual([])
})

test('a free device is issued with its date and remark, which outlast a lost connection', async () => {
  const answers: Start['answers'] = { 'v1/device/receive': lost }
  const app = await openDesk(answers)
  const date = `${dayjs().subtract(1, 'day').format('YYYY-MM-DD')} 08:05`
  app.willPickPeople('何静怡')
  await app.press('选人')
  await app.sees('何静怡')
  app.willPickPeople()
  await app.press('选人')
  await app.pickDate('日期', date)
  await app.type('备注', '盘点用')
  await scan(app, free)
  await app.press('提交')
  await app.sees('网络异常')
  delete answers['v1/device/receive']
  await app.press('提交')
  await app.sees('领用成功')
  const body = { id: 'device13', userId: 'u10', operatingTime: `${date}:00`, receiveRemark: '盘点用' }
  expect(app.sent('v1/device/receive')).toEqual([body, body])
  // She holds another device, too, but the button must hand over the one that the administrator has just issued.
  await app.sees('设备换此人领用')
  expect(['LQ-1013', 'LQ-1008'].filter(app.shows)).toEqual(['LQ-1013'])
  expect([app.value('备注'), app.value('日期')]).toEqual(['', date])
  await app.press('设备换此人领用')
  await app.sees('领用人信息为空,请检查')
})

test('a held device goes to the person on the badge, who does not become the signed-in user', async () => {
  const app = await openDesk()
  await scan(app, heldByChen)
  await scan(app, 'u9', '扫工牌')
  await scan(app, 'u9&x', '扫工牌')
  await app.sees('用户不存在')
  await app.press('设备换此人领用')
  await app.sees('更换成功')
  expect(app.sent('v1/user/info')).toEqual([{ userid: 'u9' }, { userid: 'u9&x' }])
  expect(app.sent('v1/device/changeuser')).toEqual([
    { id: 'device1', userId: 'u9', returnTime: wholeMinute, operatingTime: wholeMinute, remark: '' },
  ])
  await app.isGone('陈思远')
  expect(app.value('该设备当前领用人：')).toBe('郑')
  const { GlobalCache } = await import('../../core/globalCache')
  expect(GlobalCache.userInfo?.realName).toBe('李建国')
})

test('an empty badge is not looked up', async () => {
  const app = await openDesk()
  await app.press('扫工牌')
  const { callback } = await app.isOn('QRCodePage')
  callback?.('')
  await app.sees('用户id为空')
  expect(app.sent('v1/user/info')).toEqual([])
})
