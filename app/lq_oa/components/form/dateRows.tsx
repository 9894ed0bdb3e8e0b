import { type ComponentType, useRef, useState } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { autoDealEndTimeForStartTime, dateText } from '../../core/text/formats'
import {
  type DatePickerProps,
  DateTimePickerSheet,
  DateTimeWheelDialog,
  TimeRangePickerDialog,
} from '../pickers/datePickers'
import { Tap } from '../Tap'
import { FieldRow, type FieldRowProps, placeholderColor, rowFrame } from './FieldRow'
import { BlockLabel } from './TextRow'
import { useShownText } from './useShownText'

const { getW, getF } = screenMetrics

const dayFormat = 'YYYY-MM-DD'

interface DateRowProps extends FieldRowProps {
  withTime?: boolean
  /** Asks for a start and an end. */
  range?: boolean
  Dialog?: ComponentType<DatePickerProps>
  disabled?: boolean
  /** As "2024-05-06" or "2024-05-06 09:30"; the end is empty unless the row asks for a range. */
  onPick(start: string, end: string): void
}

/** A row that opens date wheels: `<DateRow label="截止日期" value={day} onPick={day => ...} />`. */
export function DateRow({ withTime, range, Dialog = TimeRangePickerDialog, disabled, onPick, ...frame }: DateRowProps) {
  const [isOpen, setOpen] = useState(false)
  const format = withTime ? `${dayFormat} HH:mm` : dayFormat
  return (
    <>
      <FieldRow {...frame} onPress={disabled ? undefined : () => setOpen(true)} />
      {isOpen && (
        <Dialog
          mode={withTime ? 'datetime' : 'date'}
          mutil={range}
          cancle={() => setOpen(false)}
          callback={(start, end) => {
            setOpen(false)
            onPick(dateText(format, start), range ? dateText(format, end) : '')
          }}
        />
      )}
    </>
  )
}

/** The sheet for days near today, as the `Dialog` of a `DateRow`. */
export const NearDateSheet = ({ mode, ...props }: DatePickerProps) => (
  <DateTimePickerSheet {...props} mode={mode === 'date' ? 'YYYY-MM-DD' : 'YYYY-MM-DD-HH-MM'} />
)

interface DateTimeFieldRowProps extends Pick<FieldRowProps, 'style' | 'titleStyle'> {
  title?: string
  isMust?: boolean
  hintText?: string
  /** "date" leaves the time out. */
  mode?: string
  /** The text shown until the user picks another. */
  dateTime?: string
  /** Asks for a start and an end; the row shows the start. */
  mutil?: boolean
  callback?(start: string, end: string): void
  /** Has no effect. */
  iconType?: number
  textInputStyle?: FieldRowProps['valueStyle']
  rightIcon?: ImageSourcePropType
}

/**
 * A date row that keeps the picked date itself. Kept for callers outside this repository; nothing here uses it. Use a row
 * `as: 'date'` in a `FormPage`, or `DateRow`.
 */
export function DateTimeFieldRow(props: DateTimeFieldRowProps) {
  const { dateTime, hintText = '请选择时间' } = props
  const [text, setText] = useShownText(dateTime)
  return (
    <DateRow
      label={props.title}
      star={props.isMust}
      value={text}
      placeholder={hintText}
      withTime={props.mode !== 'date'}
      range={props.mutil}
      Dialog={DateTimeWheelDialog}
      arrow={props.rightIcon}
      style={props.style}
      titleStyle={props.titleStyle}
      valueStyle={props.textInputStyle}
      onPick={(start, end) => {
        setText(start)
        props.callback?.(start, end)
      }}
    />
  )
}

interface PeriodRowProps extends FieldRowProps {
  start: string
  end: string
  captions: [start: string, end: string]
  /** The first new start moves the end by as many days. */
  follow?: boolean
  disabled?: boolean
  onPick(start: string, end: string): void
}

/** Two days side by side, each picked by itself: `<PeriodRow start={a} end={b} captions={['开始', '结束']} onPick={...} />`. */
export function PeriodRow({ start, end, captions, follow, disabled, onPick, ...frame }: PeriodRowProps) {
  const [side, setSide] = useState<number>()
  const hasMovedStart = useRef(false)
  const pick = (picked: string) => {
    const day = dateText(dayFormat, picked)
    setSide(undefined)
    if (side === 1) return onPick(start, day)
    const movedEnd = autoDealEndTimeForStartTime(day, start, end, follow && !hasMovedStart.current)
    hasMovedStart.current = true
    onPick(day, movedEnd || end)
  }
  const half = (index: number, day: string) => (
    <Tap style={styles.half} disabled={disabled} onPress={() => setSide(index)}>
      <Text style={[styles.day, !day && styles.noDay]}>{day || '请选择'}</Text>
      <Text style={styles.caption}>{captions[index]}</Text>
    </Tap>
  )
  return (
    <View style={styles.period}>
      <BlockLabel {...frame} />
      <View style={styles.halves}>
        {half(0, start)}
        <Image source={images.jticonright()} style={styles.to} resizeMode="contain" />
        {half(1, end)}
      </View>
      {side !== undefined && <TimeRangePickerDialog mode="date" callback={pick} cancle={() => setSide(undefined)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  period: { ...rowFrame, paddingBottom: getW(12) },
  halves: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1, alignItems: 'center', paddingVertical: getW(6) },
  day: { fontSize: getF(15), color: colors.text },
  noDay: { color: placeholderColor },
  caption: { marginTop: getW(4), fontSize: getF(12), color: colors.faint },
  to: { width: getW(20), height: getW(20) },
})
