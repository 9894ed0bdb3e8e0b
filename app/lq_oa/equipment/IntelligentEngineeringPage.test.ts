import { Linking } from 'react-native'
import { expect, test, vi } from 'vitest'
import { ok, refuse } from '../../../office/protocol'
import { openScreen, type Start } from '../../../test/app'
import { map } from '../../../test/device'

const open = (start?: Start) => openScreen('IntelligentEngineeringPage', {}, start)
const firstPage = { pageIndex: 0, pageSize: 10, sortField: '', sortOrder: 1, deviceStatus: 1 }
const hundred = { pageIndex: 0, pageSize: 100, sortField: '', sortOrder: 1 }
const lost = () => new TypeError('Network request failed')

test('the devices in use come page by page, and their number stands on the tab', async () => {
  const app = await open()
  await app.sees('环城西路108号')
  await app.within('运行状态').sees('12')
  await app.scrollToEnd()
  await app.answered()
  await app.scrollToEnd()
  await app.sees('延安路385号')
  expect(JSON.stringify(app.sent('v1/devices'))).toBe(JSON.stringify([firstPage, { ...firstPage, pageIndex: 1 }]))
})

test('the badge outlasts a lost connection, but not a refusal', async () => {
  const answers: Start['answers'] = { 'v1/devices': () => ok({ list: [{ userName: '甲' }], total: 120 }) }
  const app = await open({ answers })
  await app.sees('99+')
  answers['v1/devices'] = lost
  await app.pullDown()
  await app.sees('点我重试')
  expect(app.shows('99+')).toBe(true)
  answers['v1/devices'] = () => refuse('没有权限')
  await app.press('点我重试')
  await app.sees('没有权限')
  await app.isGone('99+')
})

test('a card dials, copies and opens the track of its own device, also without a fix', async () => {
  const dial = vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined)
  const writeText = vi.fn(async () => {})
  Object.defineProperty(navigator, 'clipboard', { value: { writeText }, configurable: true })
  const list = [
    { userName: '甲一', longitude: '120.1', latitude: 30.123456, height: 0, electricity: 0 },
    { userName: '乙二', phone: '139', deviceIMEI: '2' },
  ]
  const app = await open({ answers: { 'v1/devices': () => ok({ list, total: 2 }) } })
  await app.sees('乙二')
  expect(app.within('甲一').texts()).toEqual(
    expect.arrayContaining(['经度:120.10000', '纬度:30.12346', '高度:0米', '0%']),
  )
  const card = app.within('乙二')
  expect(card.texts()).toEqual(expect.arrayContaining(['经度:', '纬度:', '地址：未知']))
  await card.press('139')
  expect(dial).toHaveBeenCalledWith('tel:139')
  await card.press('复制')
  await app.sees('复制成功')
  expect(writeText).toHaveBeenCalledWith('未知')
  await card.press('看视频')
  await app.sees('待接口返回数据')
  await card.press('播放轨迹')
  expect(await app.isOn('ViewingTrajectoriesPage')).toEqual({ itemDic: list[1] })
})

test('only a submitted filter counts, and it stays until it is reset', async () => {
  const app = await open()
  const asks = async (count: number) => {
    await app.until(() => app.sent('v1/devices').length >= count, 'the list')
    await app.answered()
    return app.sent('v1/devices').slice(count - 1)
  }
  await app.press('筛选')
  await app.press('智能工牌')
  await app.sees('高级筛选')
  await app.back()
  await app.isGone('高级筛选')

  await app.press('筛选')
  await app.answered()
  app.willPickPeople('赵一鸣', '陈思远')
  const panel = app.within('高级筛选')
  await panel.press('指定')
  await panel.press('移除陈思远')
  await panel.press('巡检仪')
  await panel.press('电量不足')
  await app.pause(0)
  await panel.press('提交')
  const filtered = { ...firstPage, userList: ['u3'], hardwareId: 3, isLowBattery: true }
  expect(await asks(2)).toEqual([filtered])
  expect(app.texts().filter(text => text.startsWith('地址'))).toEqual(['地址：杭州市莫干山路22号'])

  await app.press('电子围栏')
  await app.isGone('筛选')
  await app.press('运行状态')
  expect(await asks(3)).toEqual([filtered])
  await app.press('筛选')
  await app.press('重置')
  expect(await asks(4)).toEqual([firstPage])
})

test('the first tab lists the own devices, and is the desk for an administrator', async () => {
  const staff = await open()
  await staff.press('领用设备')
  await staff.isGone('陈思远')
  await staff.sees('93%')
  expect(staff.sent('v1/devices').at(-1)).toEqual({ ...hundred, userList: ['u1'] })
  const manager = await open({ as: 'manager' })
  await manager.press('领用设备')
  await manager.sees('扫工牌')
  expect(manager.shows('管理员-领用设备')).toBe(false)
})

test('the map skips devices without a fix, and a card leads to the track under its holder', async () => {
  const list = [
    { deviceIMEI: '1', realName: '甲一', latitude: '', longitude: null },
    { deviceIMEI: '2', realName: '乙二', mobile: '139', latitude: '30.5', longitude: '120.5', address: '东门' },
  ]
  const app = await open({ answers: { 'v1/track/LocationPage': () => ok({ list }) } })
  await app.press('电子围栏')
  await app.sees('1台设备暂无定位')
  await app.press('乙二')
  await app.sees('东门')
  expect(map.markers()).toEqual(['乙二乙'])
  await app.press('关闭')
  await app.isGone('东门')
  expect(map.moves()).toEqual(Array(3).fill([{ latitude: 30.5, longitude: 120.5 }, 15, 300]))
  await app.press('乙二')
  await app.press('播放轨迹')
  const { itemDic } = await app.isOn('ViewingTrajectoriesPage')
  expect(itemDic).toMatchObject({ deviceIMEI: '2', userName: '乙二', phone: '139' })
})

test("the map's filters keep the card and the keyword; a search closes the card", async () => {
  const answers: Start['answers'] = {}
  const app = await open({ answers })
  const field = '搜索编码/型号/使用人/手机号'
  await app.press('电子围栏')
  await app.until(() => map.markers().length === 11, 'the markers')
  await app.press('何静怡')
  await app.type(field, '赵')
  await app.press('低电')
  await app.answered()
  expect([map.markers(), app.shows('武林路163号')]).toEqual([['赵一鸣赵'], true])
  await app.press('掉线')
  await app.answered()
  await app.search('孙', field)
  await app.answered()
  expect([map.markers(), app.shows('武林路163号')]).toEqual([['孙可欣孙'], false])
  answers['v1/track/LocationPage'] = lost
  await app.press('清除')
  await app.sees('网络异常')
  expect(map.markers()).toEqual(['孙可欣孙'])
  expect(app.sent('v1/track/LocationPage')).toEqual([
    hundred,
    { ...hundred, keyword: '赵', isLowBattery: true },
    { ...hundred, keyword: '赵', communicationStatus: 0 },
    { ...hundred, keyword: '孙', communicationStatus: 0 },
    { ...hundred, communicationStatus: 0 },
  ])
})
