import type { ReactNode } from 'react'
import { expect, test } from 'vitest'
import { openBlock } from '../../../../test/app'
import { EventName, emit, listen, refreshEvents } from '../../core/events'
import { FormDateField, type FormFieldRecord, FormMultiSelectField, FormSelectField, FormTextInput } from './FormFields'

type Tell = (...answer: unknown[]) => void
const lines = { optionSetStr: 'A\n\nB\nC' }
const holidays = [{ _selectValue: '年假', value: 3 }]

const fields: Record<string, [(dataDic: FormFieldRecord, tell: Tell) => ReactNode, FormFieldRecord['controlValue']]> = {
  text: [(record, tell) => <FormTextInput dataDic={record} callback={tell} />, {}],
  number: [(record, tell) => <FormTextInput dataDic={record} keyboardType="numeric" callback={tell} />, {}],
  one: [(record, tell) => <FormSelectField dataDic={record} callback={tell} />, lines],
  given: [(record, tell) => <FormSelectField dataDic={record} dataList={holidays} callback={tell} />, lines],
  none: [record => <FormSelectField dataDic={record} tip="请先配置假期" />, {}],
  many: [record => <FormMultiSelectField dataDic={record} />, lines],
  day: [(record, tell) => <FormDateField dataDic={record} mode="date" callback={tell} />, {}],
  period: [(record, tell) => <FormDateField dataDic={record} mutil callback={tell} />, {}],
}

const now = expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d$/)
const today = expect.stringMatching(/^\d{4}-\d\d-\d\d$/)

test.each<[keyof typeof fields, before: FormFieldRecord, deeds: string[], after: FormFieldRecord, told: unknown[][]]>([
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
])('%s: %j, then %j', async (name, before, deeds, after, told) => {
  const [draw, controlValue] = fields[name]
  const record = { controlValue: { title: '字段', ...controlValue }, ...before }
  const heard: unknown[][] = []
  const app = await openBlock(() => draw(record, (...all) => heard.push(all)))
  for (const deed of deeds) {
    const [words, text] = deed.split('=')
    await (text === undefined ? app.press(words) : app.type(words, text))
  }
  const { controlValue: _, ...written } = record
  expect(written).toEqual(after)
  expect(heard).toEqual(told)
})

test('what goes live fills the one field that asks for it; a date tells the check of periods', async () => {
  const live = { controlValue: { title: '上线清单功能说明' } } as FormFieldRecord
  const other = { controlValue: { title: '备注' } } as FormFieldRecord
  const day = { controlValue: { title: '日期' } } as FormFieldRecord
  let checks = 0
  const listening = listen(EventName.approvalSameTime, () => checks++)
  const app = await openBlock(() => (
    <>
      <FormTextInput dataDic={live} />
      <FormTextInput dataDic={other} />
      <FormDateField dataDic={day} />
    </>
  ))
  await app.sees('日期')
  emit(refreshEvents.online_list_data, { planName: '考勤改版', describe: '新增外勤' })
  await app.sees('考勤改版')
  expect([live.value, other.value]).toEqual(['考勤改版\n新增外勤', undefined])
  emit(refreshEvents.online_list_data, { planName: '考勤改版' })
  expect(live.value).toBe('考勤改版')
  await app.press('日期')
  await app.press('确定')
  listening.remove()
  expect(checks).toBe(1)
})
