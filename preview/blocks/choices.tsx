import { Component, type ReactNode } from 'react'
import { Text } from 'react-native'
import {
  FormDateField,
  FormMultiSelectField,
  FormSelectField,
  FormTextInput,
} from '../../app/lq_oa/components/form/FormFields'
import type { BasePage } from '../../app/lq_oa/components/page/BasePage'
import {
  MultiSelectOptionSheet,
  OrganizationSizePicker,
  SelectListSheet,
  SelectOptionSheet,
  TypeDropdownList,
} from '../../app/lq_oa/components/pickers/choiceSheets'
import { DateWheel } from '../../app/lq_oa/components/pickers/DateWheel'
import { DateTimePickerSheet, TimeRangePickerDialog } from '../../app/lq_oa/components/pickers/datePickers'
import { ProvinceCityAreaPicker } from '../../app/lq_oa/components/pickers/ProvinceCityAreaPicker'
import { Tap } from '../../app/lq_oa/components/Tap'
import { Toast } from '../../app/lq_oa/core/toast'
import type { BlockSample } from '../Blocks'

/** Shows what was chosen and closes the picker. */
const tell =
  (close: () => void) =>
  (...picked: unknown[]) => {
    close()
    Toast.showJs(JSON.stringify(picked))
  }

const dates: [string, (props: { callback: () => void; cancle: () => void }) => ReactNode][] = [
  ['日期单：日', props => <DateTimePickerSheet {...props} mode="YYYY-MM-DD" />],
  ['日期单：日和时间', props => <DateTimePickerSheet {...props} mode="YYYY-MM-DD-HH-MM" tip="请选择洽谈时间" />],
  ['日期单：起止', props => <DateTimePickerSheet {...props} mode="YYYY-MM-DD" mutil />],
  ['日期窗：日', props => <TimeRangePickerDialog {...props} mode="date" />],
  ['日期窗：起止', props => <TimeRangePickerDialog {...props} mutil />],
]

const options = (count: number) =>
  Array.from({ length: count }, (_, i) => ({
    id: i,
    name: `第${i + 1}个产品`,
    typeName: `第${i + 1}类流程`,
    _selectValue: ['年假', '事假', '调休'][i] ?? `第${i + 1}种假期，名称长到一行放不下也要让人看得清楚`,
    _typeRemark: i ? undefined : '（剩余3天）',
  }))

/** Stays mounted, as in a form, so that it opens at the last choice. */
class Region extends Component<object, { isOpen: boolean; address: string }> {
  override state = { isOpen: false, address: '广东省 广州市 天河区' }
  override render() {
    const close = () => this.setState({ isOpen: false })
    return (
      <>
        <Tap onPress={() => this.setState({ isOpen: true })}>
          <Text>{this.state.address}</Text>
        </Tap>
        <ProvinceCityAreaPicker
          openProvinceCityArea={this.state.isOpen}
          initData={{ province: '广东省', city: '广州市', area: '天河区' }}
          callback={({ province, city, area }) =>
            this.setState({ address: [province, city, area].join(' '), isOpen: !area })
          }
          close={close}
        />
      </>
    )
  }
}

const field = (title: string, more: object = {}) => ({ controlValue: { title, ...more } })
const fields = {
  reason: field('事由', { isMust: true, hintText: '请写明事由' }),
  amount: field('金额'),
  type: field('报销类型', { isMust: true, optionSetStr: '交通\n餐饮\n住宿' }),
  none: field('没有选项的字段'),
  with: field('同行人', { optionSetStr: '张三\n李四' }),
  day: field('日期'),
  period: field('起止时间'),
}

export default [
  {
    name: '表单字段',
    render: () => (
      <>
        <FormTextInput dataDic={fields.reason} />
        <FormTextInput dataDic={fields.amount} keyboardType="numeric" callback={value => Toast.showJs(value)} />
        <FormSelectField dataDic={fields.type} />
        <FormSelectField dataDic={fields.none} />
        <FormMultiSelectField dataDic={fields.with} />
        <FormDateField dataDic={fields.day} mode="date" />
        <FormDateField dataDic={fields.period} mutil />
      </>
    ),
  },
  { name: '地区', render: () => <Region /> },
  {
    name: '单选：三项',
    open: page => page.open(close => <SelectOptionSheet dataList={options(3)} callback={tell(close)} cancle={close} />),
  },
  {
    name: '单选：二十项',
    open: page =>
      page.open(close => <SelectOptionSheet dataList={options(20)} callback={tell(close)} cancle={close} />),
  },
  {
    name: '多选',
    open: page =>
      page.open(close => (
        <MultiSelectOptionSheet
          dataDic={{ controlValue: { optionSetStr: '张三\n\n李四\n王五' } }}
          callback={tell(close)}
          cancle={close}
        />
      )),
  },
  {
    name: '筛选列表',
    open: page =>
      page.open(close => <SelectListSheet dataList={options(9)} selectItem={options(2)[1]} callback={tell(close)} />),
  },
  {
    name: '类型菜单',
    open: page =>
      page.open(close => <TypeDropdownList dataListType={options(5)} callback={tell(close)} cancle={close} />),
  },
  {
    name: '组织规模',
    open: page => page.open(close => <OrganizationSizePicker selectIndex={3} callback={tell(close)} close={close} />),
  },
  ...dates.map(([name, render]) => ({
    name,
    open: (page: BasePage) => page.open(close => render({ callback: tell(close), cancle: close })),
  })),
  {
    name: '日期面板：年',
    open: page =>
      page.open(close => <DateWheel look="panel" mode="YYYY" years={2} onDone={tell(close)} onAway={close} />),
  },
] satisfies BlockSample[]
