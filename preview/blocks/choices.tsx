import type { BasePage } from '../../app/lq_oa/components/BasePage'
import { DateWheel } from '../../app/lq_oa/components/DateWheel'
import { DateTimePickerSheet, TimeRangePickerDialog } from '../../app/lq_oa/components/datePickers'
import { Toast } from '../../app/lq_oa/core/toast'
import type { BlockSample } from '../Blocks'

/** Shows what was chosen and shuts. */
const tell =
  (shut: () => void) =>
  (...picked: unknown[]) => {
    shut()
    Toast.showJs(JSON.stringify(picked))
  }

const dates: [string, (props: { callback: () => void; cancle: () => void }) => React.ReactNode][] = [
  ['日期单：日', props => <DateTimePickerSheet {...props} mode="YYYY-MM-DD" />],
  ['日期单：日和时间', props => <DateTimePickerSheet {...props} mode="YYYY-MM-DD-HH-MM" tip="请选择洽谈时间" />],
  ['日期单：起止', props => <DateTimePickerSheet {...props} mode="YYYY-MM-DD" mutil />],
  ['日期窗：日', props => <TimeRangePickerDialog {...props} mode="date" />],
  ['日期窗：起止', props => <TimeRangePickerDialog {...props} mutil />],
]

export default [
  ...dates.map(([name, draw]) => ({
    name,
    open: (page: BasePage) => page.open(shut => draw({ callback: tell(shut), cancle: shut })),
  })),
  {
    name: '日期面板：年',
    open: page => page.open(shut => <DateWheel look="panel" mode="YYYY" years={2} onDone={tell(shut)} onAway={shut} />),
  },
] satisfies BlockSample[]
