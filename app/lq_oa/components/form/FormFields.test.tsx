import type { ReactNode } from 'react'
import { expect, test } from 'vitest'
import { openBlock } from '../../../../test/app'
import { emit, listen } from '../../core/events'
import { FormDateField, type FormFieldRecord, FormMultiSelectField, FormSelectField, FormTextInput } from './FormFields'

type Report = (...args: unknown[]) => void
const lines = { optionSetStr: 'A\n\nB\nC' }
const holidays = [{ _selectValue: '年假', value: 3 }]

const fields: Record<
  string,
  [(dataDic: FormFieldRecord, report: Report) => ReactNode, FormFieldRecord['controlValue']]
> = {
  text: [(record, report) => <FormTextInput dataDic={record} callback={report} />, {}],
  number: [(record, report) => <FormTextInput dataDic={record} keyboardType="numeric" callback={report} />, {}],
  one: [(record, report) => <FormSelectField dataDic={record} callback={report} />, lines],
  given: [(record, report) => <FormSelectField dataDic={record} dataList={holidays} callback={report} />, lines],
  none: [record => <FormSelectField dataDic={record} tip="请先配置假期" />, {}],
  many: [record => <FormMultiSelectField dataDic={record} />, lines],
  day: [(record, report) => <FormDateField dataDic={record} mode="date" callback={report} />, {}],
  period: [(record, report) => <FormDateField dataDic={record} mutil callback={report} />, {}],
}

const now = expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d$/)
const today = expect.stringMatching(/^\d{4}-\d\d-\d\d$/)

test.each<
  [keyof typeof fields, before: FormFieldRecord, actions: string[], after: FormFieldRecord, expected: unknown[][]]
>([
  ['text', { value: 'old' }, ['请填写=new'], { value: 'new' }, [['new']]],
  ['number', {}, ['请填写=1.2.3a'], { value: '1.23' }, [['1.23']]],
  ['number', { value: '5' }, ['请填写='], { value: '' }, [[0]]],
  ['one', {}, ['请选择', 'B'], { value: 'B' }, [[{ _selectValue: 'B' }]]],
  ['one', { value: 'A' }, ['A', 'B', 'B', '取消'], { value: 'B' }, [[{ _selectValue: 'B' }]]],
  ['given', {}, ['请选择', '年假'], { value: '年假' }, [[holidays[0]]]],
  ['none', {}, ['请选择', '请先配置假期', '确定'], {}, []],
  ['many', {}, ['请选择', 'B', 'A', 'C', 'A', '确定'], { value: 'B，C' }, []],
  ['many', { value: 'A' }, ['A', '确定'], { value: 'A' }, []],
  ['day', {}, ['请选择', '确定'], { value: today }, [[today, today]]],
  ['period', {}, ['请选择', '确定'], { startDate: now, endDate: now }, [[now, now]]],
  ['period', { startDate: '1月', endDate: '2月' }, ['1月', '取消'], { startDate: '1月', endDate: '2月' }, []],
])('%s: %j, then %j', async (name, before, actions, after, expected) => {
  const [render, controlValue] = fields[name]
  const record = { controlValue: { title: '字段', ...controlValue }, ...before }
  const reported: unknown[][] = []
  const app = await openBlock(() => render(record, (...all) => reported.push(all)))
  for (const action of actions) {
    const [words, text] = action.split('=')
    await (text === undefined ? app.press(words) : app.type(words, text))
  }
  const { controlValue: _, ...written } = record
  expect(written).toEqual(after)
  expect(reported).toEqual(expected)
})

test('what goes live fills the one field that asks for it; a date triggers the check of periods', async () => {
  const live = { controlValue: { title: '上线清单功能说明' } } as FormFieldRecord
  const other = { controlValue: { title: '备注' } } as FormFieldRecord
  const day = { controlValue: { title: '日期' } } as FormFieldRecord
  let checks = 0
  const subscription = listen('approvalSameTime', () => checks++)
  const app = await openBlock(() => (
    <>
      <FormTextInput dataDic={live} />
      <FormTextInput dataDic={other} />
      <FormDateField dataDic={day} />
    </>
  ))
  await app.sees('日期')
  emit('online_list_data', { planName: '考勤改版', describe: '新增外勤' })
  await app.sees('考勤改版')
  expect([live.value, other.value]).toEqual(['考勤改版\n新增外勤', undefined])
  emit('online_list_data', { planName: '考勤改版', describe: '<p>新增<b>外勤</b></p><p>修复打卡</p>' })
  expect(live.value).toBe('考勤改版\n新增外勤\n修复打卡')
  emit('online_list_data', { planName: '考勤改版' })
  expect(live.value).toBe('考勤改版')
  emit('online_list_data', { planName: '别的表单', formsSet: [other] })
  expect(live.value).toBe('考勤改版')
  emit('online_list_data', { planName: '这个表单', formsSet: [live] })
  expect(live.value).toBe('这个表单')
  await app.press('日期')
  await app.press('确定')
  subscription.remove()
  expect(checks).toBe(1)
})

test('a field shows the star and the hint of its record', async () => {
  const dataDic = { controlValue: { title: '类型', isMust: true, hintText: '选一种' } }
  const app = await openBlock(() => <FormSelectField dataDic={dataDic} />)
  await app.sees('选一种')
  await app.sees('*')
})
