/*
 * Checks the row kinds of `FormRows` through a form used as a tab, without a route. `openForm`
 * renders it with a given record and row list; a test then taps rows and compares what `saved()`
 * returns, the whole of the form's values, with what it expects. `show` swaps the record in the
 * props, which is how a tab gets another one. The last test renders two rows on their own, where a
 * callback takes the place of the form's values.
 */
import { expect, test, vi } from 'vitest'
import { ok } from '../../../../office/protocol'
import { openBlock } from '../../../../test/app'
import { found } from '../../../../test/dom'
import { save } from '../../core/api/save'
import { choices } from '../../core/host/pick'
import type { BasePage } from '../page/BasePage'
import { DateTimeFieldRow } from './dateRows'
import { type Button, FormPage } from './FormPage'
import type { Rows } from './FormRows'
import { PersonFieldRow } from './peopleRows'

type Values = Record<string, unknown>

interface Props {
  itemDic: Values
  rows(values: Values): Rows<Values>
  callback?(): void
}

/** A form as a tab: it starts from the record in its props and sends all that it holds. */
class Form extends FormPage<never, Values, object, Props> {
  /**
   * Hands out the prop's own object. `put` spreads it into a new one, so typing doesn't change the
   * record.
   */
  override initialValues() {
    return this.props.itemDic
  }
  override rows() {
    // Gets the present values at each render, so a test's rows can appear, vanish or refuse a tap
    // depending on other fields.
    return this.props.rows(this.values)
  }
  override buttons(): Button[] {
    // There is no `check`, so incomplete values are sent too. 清空 changes a field from outside its
    // row, which shows whether the row follows the values or keeps a copy.
    return [
      ['保存', () => save(this, { url: 'ClueSave', body: () => this.values, after: ['callback'] })],
      ['作废', () => this.confirm({ text: '作废这一条？' }, () => {})],
      ['清空', () => this.put({ files: [] })],
    ]
  }
}

async function openForm(rows: Props['rows'], itemDic: Values = {}, answers = {}) {
  const callback = vi.fn()
  let host: BasePage
  const app = await openBlock(
    page => {
      host = page
      // A new copy at each render: the form has to recognise its record by `id`, as comparing
      // objects would wipe the input every time.
      return <Form itemDic={{ ...itemDic }} rows={rows} callback={callback} />
    },
    { answers: { 'v1/Crm/ClueSave': () => ok(), ...answers } },
  )
  return {
    app,
    show(record: Values) {
      // Reassigns the parameter that the render closure above reads; the forced update then passes
      // it on.
      itemDic = record
      host.forceUpdate()
    },
    async saved() {
      // Forgets earlier saves, so that the wait below ends with this save's callback. The requests
      // do add up, hence the `.at(-1)`.
      callback.mockClear()
      await app.press('保存')
      await app.until(() => callback.mock.calls.length === 1, 'the callback')
      return app.sent('v1/Crm/ClueSave').at(-1)
    },
  }
}

const file = (name: string) => ({ id: name, name, path: `/files/${name}`, sizeStr: '2KB' })

test('a tab keeps what was typed while its record stays, and starts anew from another record', async () => {
  const { app, show, saved } = await openForm(
    () => [
      { as: 'text', field: 'why', label: '原因', maxLength: 4, counter: true },
      { as: 'choice', field: 'level', label: '等级', by: 'search', from: { list: ['甲等'] } },
    ],
    { id: 1, why: '旧' },
  )
  await app.type('原因', '客户要求延期')
  await app.sees('4/4')
  // The same id with the old text: what was typed must win, cut to four characters.
  show({ id: 1, why: '旧' })
  expect(await saved()).toEqual({ id: 1, why: '客户要求' })
  await app.press('作废')
  await app.sees('作废这一条？')
  // A new id goes through `paramsChanged`, which must also take away a dialog that was opened for
  // the old record.
  show({ id: 3 })
  await app.isGone('作废这一条？')
  await app.press('等级')
  await app.sees('甲等')
  show({ id: 2, why: '另一条' })
  await app.isGone('甲等')
  expect(await saved()).toEqual({ id: 2, why: '另一条' })
})

test('a stored text that is longer than what may be typed stays whole', async () => {
  const { app, saved } = await openForm(() => [{ as: 'text', field: 'why', label: '原因', maxLength: 4 }], {
    why: '客户要求延期',
  })
  const input = await found(() => document.querySelector('input') ?? undefined, 'the field')
  // Android cuts a value to this length.
  expect(input.maxLength).toBe(6)
  await app.type('原因', '客户要求延后了')
  expect(await saved()).toEqual({ why: '客户要求延后' })
})

test('the files row has its label, counts uploads and follows the values', async () => {
  const { app, saved } = await openForm(
    () => [{ as: 'files', field: 'files', label: '合同' }],
    { files: [file('old.jpg')] },
    { 'v1/uploadsdb': () => ok(file('new.jpg')) },
  )
  await app.sees('old.jpg')
  app.willPickPhotos('new.jpg')
  await app.press('合同')
  await app.sees('new.jpg')
  expect(app.value('合同')).toBe('2')
  await app.press('清空')
  await app.isGone('old.jpg')
  // Adds to the emptied list. A row with a list of its own would bring old.jpg back into the save.
  await app.press('合同')
  await app.sees('new.jpg')
  expect(await saved()).toEqual({ files: [file('new.jpg')] })
})

test.each([
  [{}, ['上传附件', '删除']],
  [{ disabled: true }, []],
  [{ disabled: true, removable: true }, ['删除']],
])('a files section with %j offers %j', async (options, offered) => {
  const { app } = await openForm(() => [{ as: 'files', field: 'files', label: '合同', section: true, ...options }], {
    files: [file('old.jpg')],
  })
  // Present in all three cases; waiting for it keeps the check for absent buttons from passing
  // before the section shows.
  await app.sees('预览')
  expect(['上传附件', '删除'].filter(app.shows)).toEqual(offered)
})

test('a search row filters by the name it shows, and a pick survives the filter', async () => {
  // Tasks have no `id`, so `identityOf` falls back to `demandPlanId`, which is 0 for the first
  // one.
  const tasks = ['登录测试', '打卡测试'].map((planName, demandPlanId) => ({ demandPlanId, planName }))
  const { app, saved } = await openForm(
    () => [{ as: 'choice', field: 'task', label: '任务:', by: 'search', from: choices.testTask, resets: ['note'] }],
    { task: tasks[0], note: '属于登录' },
    { 'v1/DemandBug/GetTaskDemandPlanList': () => ok(tasks) },
  )
  await app.press('任务:')
  await app.press('确定')
  // Confirming the entry already chosen keeps the note; the other task below clears it through
  // `resets`.
  expect(await saved()).toEqual({ task: tasks[0], note: '属于登录' })
  await app.press('任务:')
  await app.press('打卡测试')
  await app.search('登录', '请输入关键字')
  await app.isGone('打卡测试')
  await app.press('确定')
  expect(await saved()).toEqual({ task: tasks[1] })
})

test('a list that was requested early is not offered for another product', async () => {
  const products = { list: ['门禁', '考勤'].map((name, id) => ({ id, name })) }
  const { app } = await openForm(
    ({ product }) => [
      { as: 'choice', field: 'product', label: '产品', from: products },
      {
        as: 'choice',
        field: 'version',
        label: '版本',
        from: choices.version,
        early: true,
        // Yields false once a product is chosen, and the list may open. The value is the whole
        // record, so a product with id 0 passes too.
        before: () => !product && '请先选择产品',
      },
    ],
    {},
    { 'v1/Demand/AllVersionList': ({ body }: { body: Values }) => ok([{ id: 1, name: `v-${body.id}` }]) },
  )
  await app.press('版本')
  await app.sees('请先选择产品')
  await app.choose('产品', '考勤')
  await app.press('版本')
  // The name carries the id that was sent. The early request went out without a product, so its
  // list would show another name.
  await app.sees('v-1')
})

test('a radio row reports changes only, and a range row fills two fields', async () => {
  const onChange = vi.fn()
  const options = [
    [0, '正常'],
    [2, '延期'],
  ] as const
  const { app, saved } = await openForm(
    ({ delay }) => [
      { as: 'radio', field: 'delay', label: '交付', options, onChange },
      delay === 2 && { as: 'range', field: 'start', to: 'end', label: '顺延' },
    ],
    { delay: 0 },
  )
  // Already chosen, so `RadioGroup` doesn't call `onChange`.
  await app.press('正常')
  expect(app.shows('顺延')).toBe(false)
  await app.press('延期')
  await app.pickDate('顺延', '2027-03-05', '2027-04-01')
  await app.sees('2027-03-05 - 2027-04-01')
  // One call, with all the new values; the dates add none, as the range row has no `onChange`.
  expect(onChange.mock.calls).toEqual([[{ delay: 2 }]])
  expect(await saved()).toEqual({ delay: 2, start: '2027-03-05', end: '2027-04-01' })
})

test('date and people rows outside a form show and report their picks', async () => {
  const callback = vi.fn()
  const app = await openBlock(() => (
    <>
      <DateTimeFieldRow title="完成" dateTime="2020-01-01 08:00" callback={callback} />
      <PersonFieldRow title="负责人" handlePeople="某人" callback={callback} />
    </>
  ))
  await app.sees('2020-01-01 08:00')
  await app.pickDate('完成', '2027-03-05 09:07')
  // The `dateTime` prop is still the old one, so the row itself holds the pick.
  await app.sees('2027-03-05 09:07')
  app.willPickPeople()
  await app.press('某人')
  await app.sees('请选择人员')
  // A single date comes with an empty end, and picking nobody reports an empty list.
  expect(callback.mock.calls).toEqual([['2027-03-05 09:07', ''], [[]]])
})
