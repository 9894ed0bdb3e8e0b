import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { type ShiftSegment, shiftDetailsOf } from '../../attendance/shared/shiftDetails'
import { FieldRow } from '../../components/form/FieldRow'
import { BasePage } from '../../components/page/BasePage'
import { DateTimePickerSheet } from '../../components/pickers/datePickers'
import { Tap } from '../../components/Tap'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, dateText, dayOrToday, dayText, today } from '../../core/text/formats'
import { listIn } from '../../core/text/json'
import type { BlockProps, TimeTrack } from '../form/types'
import { Fields, NoticeBox } from './fields'

const { getW, getF } = screenMetrics

/** The punches of the day's first segment, unless both are normal. */
function abnormalPunches(track?: TimeTrack | null) {
  const [segment] = listIn<ShiftSegment>(track?.timeList)
  const { startRecordTime, startName, endRecordTime, endName } = segment ?? {}
  if (!Number(startName?.value) && !Number(endName?.value)) return ''
  return `签到:${asText(startRecordTime)}${asText(startName?.name)}， 签退:${asText(endRecordTime)}${asText(endName?.name)}`
}

const countText = (month: string, quantity: number, allowed?: number) =>
  `${month}共补卡${quantity}条${asText(allowed) && `，还剩${Number(allowed) - quantity}条补卡机会`}`

/** A required date that is picked on the bottom sheet. */
function FormSheetDateField({ label, text, callback }: { label: string; text: string; callback(date: string): void }) {
  const [isOpen, setOpen] = useState(false)
  const take = (date: string) => {
    setOpen(false)
    callback(date)
    emit('approvalSameTime')
  }
  return (
    <>
      <FieldRow label={label} star value={text} placeholder="请选择" onPress={() => setOpen(true)} />
      {isOpen && <DateTimePickerSheet callback={take} cancle={() => setOpen(false)} />}
    </>
  )
}

interface State {
  /** The day of the times that are added. */
  day: string
  track?: TimeTrack | null
  /** How many corrections the user has made in each month of the chosen times. */
  counts: Record<string, number>
  showDialog: boolean
}

/** Missed punches of one day, and why they were missed. */
export class PunchCorrectionBlock extends BasePage<never, State, BlockProps> {
  override state: State = {
    day: this.props.TimeTrackDic ? dayText(this.props.TimeTrackDic.date) : dayOrToday(this.times[0]),
    track: this.props.TimeTrackDic,
    counts: {},
    showDialog: false,
  }

  private get times() {
    return this.props.dataDic.start_end_time ?? []
  }

  override componentDidMount() {
    super.componentDidMount()
    if (this.props.TimeTrackDic) this.getUserShiftDetails(this.state.day || today())
  }

  private getUserShiftDetails(day: string) {
    ask(this, {
      ...shiftDetailsOf(day),
      overlay: false,
      onSuccess: track => this.setState({ track }),
      onNetworkError: '网络异常',
    })
  }

  /** Sets the times, and requests how many corrections the user has made in the month of each. */
  private setTimes(times: string[]) {
    const { dataDic } = this.props
    dataDic.start_end_time = times
    this.setState({ counts: {} })
    for (const time of times)
      ask<{ quantity?: number } | null>(this, {
        url: 'GetFillRecord',
        kind: time,
        body: { time, userId: GlobalCache.userInfo?.userId },
        overlay: false,
        quiet: true,
        onSuccess: record => {
          if (!record || dataDic.start_end_time !== times) return
          const count = { [dateText('YYYY年MM月', time)]: Number(record.quantity) || 0 }
          this.setState(({ counts }) => ({ counts: { ...counts, ...count } }))
        },
      })
  }

  private startdateAction = (date: string) => {
    const day = dayText(date)
    if (day === this.state.day) return
    // The punches of the former day must not stand under this one.
    this.setState({ day, track: undefined })
    this.setTimes([])
    this.getUserShiftDetails(day)
  }

  private onPressAction = () => {
    const { isCardLimit, cardTimes } = this.props.dataDic.controlValue
    if (isCardLimit && this.times.length >= Number(cardTimes ?? Number.NaN)) this.showToast('超出补卡限制条数')
    else this.setState({ showDialog: true })
  }

  private addTime = (picked: string) => {
    const day = this.state.day || today()
    const time = `${day} ${dateText('HH:mm', picked)}`
    this.setState({ day, showDialog: false })
    if (this.times.includes(time)) this.showToast('已经选择过该补卡时间点')
    else this.setTimes([...this.times, time])
  }

  private deleteTime = (index: number) => this.setTimes(this.times.filter((_time, i) => i !== index))

  override render() {
    const { dataDic } = this.props
    const { day, track, counts, showDialog } = this.state
    const punches = abnormalPunches(track)
    return (
      <>
        <FormSheetDateField label="申请日期" text={dateText('MM月DD日', day)} callback={this.startdateAction} />
        {!!punches && <NoticeBox icon={images.kqycts()} lead="考勤异常：" text={punches} />}
        <FieldRow label="补卡时间" star={dataDic.controlValue.isMust}>
          <Tap style={styles.add} onPress={this.onPressAction}>
            <Text style={styles.blue}>添加补卡时间</Text>
          </Tap>
        </FieldRow>
        {this.times.length > 0 && (
          <View style={styles.chips}>
            {this.times.map((time, i) => (
              <View key={i} style={styles.chip}>
                <Text style={styles.blue}>{dateText('HH:mm', time)}</Text>
                <Tap label="删除" style={styles.remove} shifts onPress={() => this.deleteTime(i)}>
                  <Text style={styles.blue}>x</Text>
                </Tap>
              </View>
            ))}
          </View>
        )}
        <Fields record={dataDic} fields={[{ field: 'reason', label: '补卡原因', placeholder: '请输入补卡原因' }]} />
        {Object.entries(counts).map(([month, quantity]) => (
          <NoticeBox key={month} text={countText(month, quantity, dataDic.controlValue.cardTimesMonth)} />
        ))}
        {showDialog && (
          <DateTimePickerSheet
            mode="HH-MM"
            tip="选择时间"
            callback={this.addTime}
            cancle={() => this.setState({ showDialog: false })}
          />
        )}
      </>
    )
  }
}

const styles = StyleSheet.create({
  add: { marginLeft: 'auto', height: getW(40), justifyContent: 'center' },
  blue: { fontSize: getF(13), color: colors.main },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(8), paddingHorizontal: getW(12), paddingTop: getW(10) },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: getW(12),
    borderRadius: getW(18),
    backgroundColor: '#EDF4FE',
  },
  remove: { width: getW(32), height: getW(36), alignItems: 'center', justifyContent: 'center' },
})
