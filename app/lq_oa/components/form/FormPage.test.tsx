/*
 * Renders a small plan form on `FormPage` with canned answers, taps it by its visible labels, and
 * judges it by what the screen shows and by the bodies of the requests. `rows()` and `buttons()`
 * read `this.values`, so a change goes through `put`, renders the form again and counts for the
 * next save. A subclass adds a record to load first. Steps within a test build on each other, so
 * their order matters.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openBlock } from '../../../../test/app'
import { save } from '../../core/api/save'
import { choices } from '../../core/host/pick'
import { digits } from '../../core/text/typing'
import type { PickedUser } from '../../core/types'
import { type Button, FormPage } from './FormPage'
import type { Row } from './FormRows'

// Only `Date` is faked: timers stay real, so requests and waits still run. A date dialog confirmed
// without a choice gives this day, 8 May 2024, as months count from 0.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 4, 8, 9, 5) }))
afterEach(() => void vi.useRealTimers())

interface Plan {
  name: string
  phone: string
  product?: { id: number; name: string }
  version?: { id: number; name: string }
  start: string
  end: string
  done: string
  leads: PickedUser[]
}

class PlanPage extends FormPage<never, Plan> {
  override initialValues(): Plan {
    return { name: '', phone: '', start: '2024-05-01', end: '2024-05-03', done: '', leads: [] }
  }
  /**
   * Runs on each render and again in `blank`, so `disabled` follows the present name: a record
   * named "closed" locks the row 完成.
   */
  override rows(): Row<Plan>[] {
    return [
      { field: 'name', label: '名称：', as: 'text' },
      { field: 'phone', label: '电话', as: 'text', take: digits(4) },
      { field: 'product', label: '产品', as: 'choice', from: choices.product, early: true, resets: ['version'] },
      { field: 'version', label: '版本', as: 'choice', from: choices.version },
      { field: 'start', to: 'end', label: '计划', as: 'period', captions: ['开始', '结束'], follow: true },
      { field: 'done', label: '完成', as: 'date', disabled: this.values.name === 'closed' },
      { field: 'leads', label: '负责人', as: 'people' },
    ]
  }
  override buttons(): Button[] {
    // `blank` keeps the order of its arguments, so the name's toast comes before the product's.
    // Each `put` renders again, which keeps `check` current.
    const check = this.blank('name', 'product', 'leads')
    return [['保存', () => save(this, { url: 'ClueSave', check, body: () => this.values, after: [] })]]
  }
}

/**
 * The position is the id, so the first entry has id 0, which must still count as an id.
 */
const list = (...names: string[]) => ({ status: 1, message: '', data: names.map((name, id) => ({ id, name })) })
/**
 * Both products get the same versions: one that vanishes was cleared by `resets`, not by a list
 * that lacks it.
 */
const answers = {
  'v1/Demand/AllProductList': () => list('门禁', '考勤'),
  'v1/Demand/AllVersionList': () => list('1.0', '2.0'),
  'v1/Crm/ClueSave': () => ({ status: 1, message: '', data: null }),
}

test('a form names the missing field, refuses letters in a number, and sends its values', async () => {
  const app = await openBlock(() => <PlanPage />, { answers })
  await app.press('保存')
  await app.sees('请输入名称')
  // The products are requested when the form opens: they have arrived once a later request has its response.
  await app.press('版本')
  await app.press('取消')
  await app.type('名称', ' ')
  await app.type('电话', '12')
  // The letter is refused, so the body below still has "12".
  await app.type('电话', '12a')
  await app.press('保存')
  await app.sees('请输入名称')
  await app.type('名称', '外勤打卡')
  await app.press('保存')
  await app.sees('请选择产品')
  await app.press('产品')
  await app.press('考勤')
  await app.press('确定')
  await app.press('负责人')
  await app.press('完成')
  await app.press('确定')
  await app.press('保存')
  await app.until(() => app.sent('v1/Crm/ClueSave').length > 0, 'the save')
  // Picking a product also puts `version: undefined`, which `toEqual` treats like a missing key.
  expect(app.sent('v1/Crm/ClueSave')).toEqual([
    {
      name: '外勤打卡',
      phone: '12',
      product: { id: 1, name: '考勤' },
      start: '2024-05-01',
      end: '2024-05-03',
      done: '2024-05-08',
      leads: [{ id: 'u4', name: '陈思远' }],
    },
  ])
  expect(app.sent('v1/Demand/AllProductList')).toHaveLength(1)
})

test('choosing another product clears the version, choosing the same one keeps it', async () => {
  const app = await openBlock(() => <PlanPage />, { answers })
  const choose = async (row: string, entry: string) => {
    await app.press(row)
    await app.press(entry)
    await app.press('确定')
  }
  await choose('产品', '考勤')
  await choose('版本', '2.0')
  // The same id again: `isSame` holds, so nothing in `resets` is cleared.
  await choose('产品', '考勤#2')
  await app.sees('2.0')
  await choose('产品', '门禁')
  await app.isGone('2.0')
  await choose('版本', '1.0')
  expect(app.sent('v1/Demand/AllVersionList')).toEqual([{ id: 1 }, { id: 0 }])
})

test('only the first change of the start moves the end', async () => {
  const app = await openBlock(() => <PlanPage />, { answers })
  await app.press('开始')
  await app.press('确定')
  await app.sees('2024-05-08')
  // The start moved from the 1st to the 8th, and the end with it from the 3rd to the 10th.
  await app.sees('2024-05-10')
  await app.press('开始')
  await app.press('9日')
  await app.press('确定')
  await app.sees('2024-05-09')
  await app.sees('2024-05-10')
})

test('a form that edits a stored record shows nothing before that has loaded', async () => {
  class EditPage extends PlanPage {
    override source() {
      return { url: 'ProjectInfo' } as const
    }
    override fill({ planName }: { planName: string }) {
      return { name: planName }
    }
  }
  // Read at each request, so the first load fails and the retry succeeds within one app.
  let isOffline = true
  const app = await openBlock(() => <EditPage />, {
    answers: {
      ...answers,
      'v1/Crm/ProjectInfo': () =>
        isOffline ? new Error('offline') : { status: 1, message: '', data: { planName: 'closed' } },
    },
  })
  await app.sees('点我重试')
  expect(app.shows('保存')).toBe(false)
  isOffline = false
  await app.press('点我重试')
  await app.sees('closed')
  await app.press('完成')
  expect(app.shows('选择时间')).toBe(false)
})

test('a form that gets another record keeps no input of the old one', async () => {
  let params = {}
  let rerender = () => {}
  const app = await openBlock(
    page => {
      // The closure reads `params` anew at each render. With a route, the id comparison in
      // `componentDidUpdate` is skipped, so this covers the other way to a new record.
      rerender = () => page.forceUpdate()
      return <PlanPage route={{ key: 'plan', name: 'plan', params }} />
    },
    { answers },
  )
  await app.type('名称', '外勤打卡')
  await app.press('产品')
  await app.press('考勤')
  await app.press('确定')
  await app.sees('考勤')
  params = { id: 2 }
  rerender()
  await app.isGone('考勤')
  expect(app.shows('外勤打卡')).toBe(false)
})
