import { beforeAll, expect, test, vi } from 'vitest'
import { GlobalCache } from '../globalCache'
import { appUtils } from '../host/appUtils'
import { screenMetrics } from '../screenMetrics'
import type * as formats from './formats'

beforeAll(() => {
  vi.useFakeTimers({ now: new Date(2024, 4, 10, 0, 30), toFake: ['Date'] })
  GlobalCache.userInfo = { userId: '7' }
  return () => vi.useRealTimers()
})

const names = ['需求', '设计', '开发']

test.each<[Exclude<keyof typeof formats, 'organizationSizes'>, unknown[], unknown]>([
  ['format', ['2024-05-06 09:05:59'], '2024-05-06 09:05:00'],
  ['formatDate', ['date', '2024-05-06 09:05:59'], '2024-05-06'],
  ['formatDate', ['time', '09:05'], '09:05'],
  ['timeTransform', [''], ''],
  ['timeTransform', ['2024-05-06 09:05:59'], '05月06日09:05'],
  ['hoursText', [null], '0.0'],
  // Half a tenth is rounded up.
  ['hoursText', [9], '0.2'],
  ['hoursText', [21], '0.4'],
  ['hoursText', ['45'], '0.8'],
  ['hoursText', [45, 2], '0.75'],
  ['minus2hour', [69], '1.2'],
  ['minus2hour', [90], '1.5'],
  ['minus2hour', [90, 2], '1.50'],
  ['minus2hour', [-1], 0],
  // Half an hour after midnight yesterday is a day ago.
  ['delayDay', ['2024-05-09 23:59:00'], 1],
  ['delayDay', ['2024-05-10 00:00:00'], ''],
  ['delayDay', ['2024-04-30', '2024-05-02 08:00:00'], 2],
  ['delayHours', ['2024-05-08 23:00:00'], ''],
  ['delayHours', ['2024-05-07 23:00:00'], 72],
  ['autoDealEndTimeForStartTime', ['2024-03-01', '2024-02-27', '2024-02-28', true], '2024-03-02'],
  ['autoDealEndTimeForStartTime', ['2024-02-27', '2024-03-01', '2024-03-02', true], '2024-02-28'],
  ['autoDealEndTimeForStartTime', ['2024-03-01', '2024-03-01', '2024-03-02', true], ''],
  ['decimal', ['a1..2.3'], '1.23'],
  ['decimal', ['.5'], '5'],
  ['decimal', ['12.'], '12.'],
  ['isEmail', ['li.ming+oa@lanque.com.cn'], true],
  ['isEmail', ['li ming@lanque.com'], false],
  ['firstCharacters', ['🐦岚雀', 2], '🐦岚'],
  ['getFirstName', ['𠮷田'], '𠮷'],
  ['getNameLastStr', ['欧阳明月'], '明月'],
  ['getNameLastStr', ['王𠮷明'], '𠮷明'],
  ['getUrlParams', ['https://a.example/x?id=7&name=%E5%B2%9A'], { id: '7', name: '%E5%B2%9A' }],
  ['getUrlParams', ['https://a.example/x'], undefined],
  ['getStrUrl', ['见https://a.example/x?id=7，谢谢'], ['https://a.example/x?id=7']],
  [
    'replaceFontSize',
    ['font-size: 60px;FONT-SIZE: 12px;font-size:30px', 7.5],
    'font-size:8vw;font-size:4vw;font-size:30px',
  ],
  ['bytesToSize', [0.05], '51.2B'],
  ['bytesToSize', [12.5], '12.50KB'],
  ['bytesToSize', [2048], '2MB'],
  ['bytesToSize', [0.2 * 1024 * 1024], '0.2GB'],
  ['planTypeId', [['设计'], names], 2],
  ['planTypeId', [['上线'], names], ''],
  [
    'productId',
    [
      ['甲'],
      [
        { id: 'p1', name: '甲乙' },
        { id: 'p2', name: '甲' },
      ],
    ],
    'p2',
  ],
  ['isAddPlan', [{ orderType: 1, submitUserId: 7 }], false],
  ['isAddPlan', [{ orderType: 2, submitUserId: 7 }], true],
  ['isAddPlan', [{ orderType: 1, userNameIdList: [{ id: 7 }] }], true],
  ['isType', [{ userNameIdList: [{ id: 7, userType: 3 }] }], 3],
  ['isType', [{}], -1],
  ['organizationalScale', [9], '0-10人'],
  ['organizationalScale', [2], '50-100人'],
  ['organizationalScale', ['2'], '0-10人'],
  ['unitStr', [2], '张'],
  ['unitStr', ['2'], ''],
])('%s%j is %j', (name, args, expected) => {
  expect((appUtils[name] as (...args: unknown[]) => unknown)(...args)).toEqual(expected)
})

test.each([
  ['nobody has changed', { startTime: '2024-05-06' }, { startTime: '2024-05-06 09:00:00' }],
  ['is before a changed end', { startTime: '2024-05-06', endTime: '2024-05-07' }, { startTime: '2024-05-06 09:00:00' }],
  ['is also the changed end', { startTime: '2024-05-06', endTime: '2024-05-06' }, {}],
  ['came without a time', { endTime: '2024-05-08' }, {}],
  ['stands in a name', { planName: '2024-05-06' }, {}],
])('a day that %s goes back as %j with %j', (_which, body, kept) => {
  const record = { startTime: '2024-05-06 09:00:00', endTime: '2024-05-08 00:00:00', planName: '2024-05-06 例会' }
  expect(appUtils.keepTimes(body, record)).toEqual({ ...body, ...kept })
})

test('a month is shown in whole weeks from Monday on', () => {
  const weeks = appUtils.getWeekDate('2024-09-15')
  expect(weeks.map(([monday]) => monday)).toEqual([
    ...['2024-08-26', '2024-09-02', '2024-09-09', '2024-09-16', '2024-09-23', '2024-09-30'],
  ])
  expect(weeks[5][6]).toBe('2024-10-06')
  expect(appUtils.getWeekDate('2021-02-10')).toHaveLength(4)
})

test('distances are measured along the surface of the earth', () => {
  expect(appUtils.getDistance(23.1291, 113.2644, 23.1291, 113.2744)).toBeCloseTo(1022.6, 0)
})

test.each([
  ['#4692F6', 0.5, '#4692F680'],
  ['#fff', 1, '#FFFFFFFF'],
  ['#fff', 0.01, '#FFFFFF03'],
  ['#4692F6', 1.5, '#4692F6'],
])('%s at %d is %s', (color, alpha, expected) => {
  expect(screenMetrics.tranColor(color, alpha)).toBe(expected)
})

test('a name or content that comes as a number is shown as text', () => {
  const { getFirstName, getNameLastStr, wrapStr, replaceFontSize } = appUtils
  expect([getFirstName(2024), getNameLastStr(2024), wrapStr(0), replaceFontSize(7)]).toEqual(['2', '24', '0', '7'])
})
