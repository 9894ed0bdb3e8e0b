import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'
import { daily, monthly, type Report, type WorkReportSummary, weekly } from './reports'

const path = 'v1/Daily/GetDailyList'

// A Wednesday whose week began in the month before.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 4, 1, 9, 0) }))
afterEach(() => void vi.useRealTimers())

const items = (...lines: [content: string | null, progress?: number | null][]) =>
  JSON.stringify(lines.map(([content, progress]) => ({ content, progress })))
const plan = items(['计划一'], ['计划二'])

test.each<[string, Report, WorkReportSummary, [title: string, ...contents: unknown[]][]]>([
  ['a day that is summed up', daily, { planJson: plan, actualJson: items(['做完', 80]) }, [['计划', '做完']]],
  [
    'a day summed up without words',
    daily,
    { planJson: plan, actualJson: items(['', 80]) },
    [['计划', '计划一', '计划二']],
  ],
  [
    'a day without progress',
    daily,
    { planJson: plan, actualJson: items(['做完', null]) },
    [['计划', '计划一', '计划二']],
  ],
  ['a day that can not be read', daily, { planJson: '[{"content"', actualJson: '3' }, []],
  [
    'a week',
    weekly,
    { planJson: plan, actualJson: items(['以后']) },
    [
      ['本周总结', '计划一', '计划二'],
      ['下周计划', '以后'],
    ],
  ],
  ['a week without a next plan', weekly, { planJson: plan, actualJson: '' }, [['本周总结', '计划一', '计划二']]],
  [
    'a week whose summary lists nothing',
    weekly,
    { planJson: '[]', actualJson: items(['以后']) },
    [['本周总结'], ['下周计划', '以后']],
  ],
  ['a day whose plan lists nothing', daily, { planJson: '[]' }, [['计划']]],
  ['a month with nothing but a next plan', monthly, { planJson: '', actualJson: plan }, []],
])('%s', (_what, report, summary, sections) => {
  const shown = report.sections(summary).map(({ title, items }) => [title, ...items.map(({ content }) => content)])
  expect(shown).toEqual(sections)
})

test('each card finds the record of the current period', () => {
  const found = (report: Report, ...list: WorkReportSummary[]) => {
    const summary = report.find(list)
    return summary && report.period(summary)
  }
  expect(found(daily, { date: '2024-04-30' }, { date: '2024-05-01' })).toBe('05月01日 星期三')
  expect(found(daily, { date: '2024-05-01 00:00:00' })).toBeUndefined()
  expect(found(weekly, { date: '2024-04-30', endDate: '2024-05-01' })).toBe('04月30日 - 05月01日')
  expect(found(weekly, { date: '2024-05-02', endDate: '2024-05-08' }, {})).toBe('04月29日 - 05月05日')
  expect(found(monthly, { date: '2023-05-01' }, { date: '2024-05-31' })).toBe('2024年05月')
  expect(found(monthly, {})).toBeUndefined()
})

test.each(['android', 'ios'] as const)(
  'the cards reload when the host says that a report has changed (%s)',
  async os => {
    const app = await openScreen('workReportList', {}, { os })
    const asked = () => app.sent(path).map(({ year, month, dailyType }) => [year, month, dailyType].join(' '))
    const once = ['2024 05 0', '2024 05 1', '2024 05 2']
    await app.sees('月报')
    const tell = (news: unknown) => app.host.emit('custerData', os === 'ios' ? news : JSON.stringify(news))
    tell({ type: 'other' })
    app.host.emit('custerData', '{"type')
    expect(asked()).toEqual(once)
    tell({ type: 'refreshDaily' })
    await app.until(() => asked().length === 6, 'the news')
    expect(asked()).toEqual([...once, ...once])
    await app.press('详情#2')
    expect(app.host.calls.at(-1)?.args).toEqual(
      os === 'ios' ? [{ name: 'workOperation', title: 'WR-Week', type: 1 }] : ['WR-Week', 1],
    )
  },
)

test.each<[when: string, time: [hour: number, minute: number, second: number, ms: number], wake: () => void]>([
  ['at midnight', [23, 59, 59, 900], () => {}],
  ['when the user comes back', [18, 0, 0, 0], () => document.dispatchEvent(new Event('visibilitychange'))],
])('cards left open overnight move on to the new day %s', async (_when, time, wake) => {
  vi.setSystemTime(new Date(2024, 4, 31, ...time))
  const app = await openScreen('workReportList')
  await app.sees('05月31日 星期五')
  vi.setSystemTime(new Date(2024, 5, 1, 0, 1))
  wake()
  await app.until(() => app.sent(path).length === 6, 'the new day')
  expect(app.sent(path).slice(3)).toEqual([0, 1, 2].map(dailyType => ({ year: '2024', month: '06', dailyType })))
  await app.isGone('05月31日 星期五')
})

test('if one card fails to load, the page shows the network error, and a retry reloads all three', async () => {
  let isOffline = true
  const answers = {
    [path]: ({ body }: { body: { dailyType: number } }) =>
      isOffline && body.dailyType === 2 ? new Error('offline') : undefined,
  }
  const app = await openScreen('workReportList', {}, { answers })
  await app.sees('网络或服务器异常')
  expect(app.shows('日报')).toBe(false)
  isOffline = false
  await app.press('点我重试')
  for (const title of ['日报', '周报', '月报']) await app.sees(title)
})
