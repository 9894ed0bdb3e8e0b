import type { ReactNode } from 'react'
import { expect, test } from 'vitest'
import { openBlock } from '../../../../test/app'
import {
  MultiSelectOptionSheet,
  OrganizationSizePicker,
  SelectListSheet,
  SelectOptionSheet,
  TypeDropdownList,
} from './choiceSheets'

type Report = (...args: unknown[]) => void

const products = [
  { id: '', name: '全部产品' },
  { id: 1, name: '门禁' },
  { id: '1', name: '考勤' },
]
const options = [
  { _selectValue: '年假', _typeRemark: '（剩3天）', type: 5 },
  { _selectValue: '事假', _typeRemark: null },
]

const sheets: Record<string, (report: Report) => ReactNode> = {
  one: report => <SelectOptionSheet dataList={options} callback={report} cancle={() => report('left')} />,
  many: report => (
    <MultiSelectOptionSheet
      dataDic={{ controlValue: { optionSetStr: '甲\n\n乙\n丙\n乙' } }}
      callback={report}
      cancle={() => report('left')}
    />
  ),
  product: report => <SelectListSheet dataList={products} selectItem={{ id: 1, name: '门禁' }} callback={report} />,
  menu: report => (
    <TypeDropdownList dataListType={[{ id: 7, typeName: '请假' }]} callback={report} cancle={() => report('left')} />
  ),
  size: report => <OrganizationSizePicker selectIndex={3} callback={report} close={() => report('left')} />,
}

test.each<[keyof typeof sheets, presses: string[], expected: unknown[]]>([
  ['one', ['年假（剩3天）'], [options[0]]],
  ['one', ['取消'], ['left']],
  ['one', ['back'], ['left']],
  ['many', ['乙', '甲', '丙', '甲', '确定'], [['乙', '丙']]],
  ['many', ['确定'], [[]]],
  ['product', ['确定'], [{ id: 1, name: '门禁' }]],
  ['product', ['考勤', '确定'], [products[2]]],
  ['product', ['考勤', '取消'], []],
  ['menu', ['请假'], [7]],
  ['menu', ['back'], ['left']],
  ['size', ['back', '确定'], [3]],
  ['size', ['0-10人', '确定'], [0]],
  ['size', ['0-10人', '关闭'], ['left']],
])('%s: %j reports %j', async (name, presses, expected) => {
  const reported: unknown[][] = []
  const app = await openBlock(() => sheets[name]((...all) => reported.push(all)))
  await app.until(() => !!document.querySelector('[aria-modal]'), 'the sheet')
  for (const press of presses) await (press === 'back' ? app.host.emit('hardwareBackPress') : app.press(press))
  expect(reported).toEqual([expected])
})

test('only the very same id is marked', async () => {
  const app = await openBlock(() => sheets.product(() => {}))
  await app.sees('考勤')
  const marked = [...document.querySelectorAll('[aria-selected=true]')].map(row => row.textContent)
  expect(products.filter(({ name }) => marked.includes(name))).toEqual([products[1]])
})

test('an option without a remark shows its text alone', async () => {
  const app = await openBlock(() => sheets.one(() => {}))
  await app.sees('事假')
  expect(app.texts()).toContain('事假')
})
