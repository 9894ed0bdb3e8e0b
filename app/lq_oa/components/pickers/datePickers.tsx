import { DateWheel } from './DateWheel'

export interface DatePickerProps {
  /** A start and an end. */
  mutil?: boolean
  mode?: string
  callback?(start: string, end: string): void
  cancle?(): void
}

/** A sheet for a date near today: `tip` names what is asked, `timeFormat` shows a start and an end in its head. */
export const DateTimePickerSheet = ({
  mutil,
  mode,
  timeFormat = 'YYYY-MM-DD',
  tip = '选择日期',
  callback,
  cancle,
}: DatePickerProps & { timeFormat?: string; tip?: string }) => (
  <DateWheel
    look="sheet"
    range={mutil}
    mode={mode}
    years={2}
    format={timeFormat}
    title={tip}
    onDone={(start, end) => callback?.(start, end)}
    onAway={() => cancle?.()}
  />
)

/**
 * The date dialog of most forms: any date, with its time unless `mode` is "date":
 * `<TimeRangePickerDialog mode="date" callback={day => ...} cancle={close} />`.
 */
export const TimeRangePickerDialog = ({ mutil, mode = 'datetime', callback, cancle }: DatePickerProps) => (
  <DateWheel
    look="bar"
    range={mutil}
    mode={mode}
    format={mode === 'date' ? 'YYYY-MM-DD' : ''}
    onDone={(start, end) => callback?.(start, end)}
    onAway={() => cancle?.()}
  />
)

/** A date dialog for one moment, or for a start and an end, which is empty until the user turns to it. */
export const DateTimeWheelDialog = ({ mutil, mode = 'datetime', callback, cancle }: DatePickerProps) => (
  <DateWheel
    look="bar"
    range={mutil}
    endEmpty
    mode={mode}
    onDone={(start, end) => callback?.(start, end)}
    onAway={() => cancle?.()}
  />
)

/** The same, always with the time of day. */
export const DateTimeRangeDialog = (props: DatePickerProps) => <DateTimeWheelDialog {...props} mode="datetime" />

/** Wheels for a date near today that drop over the list under a filter bar. */
export const InlineDatePickerPanel = ({ mode, callback, cancle }: DatePickerProps) => (
  <DateWheel
    look="panel"
    mode={mode}
    years={2}
    onDone={(start, end) => callback?.(start, end)}
    onAway={() => cancle?.()}
  />
)
