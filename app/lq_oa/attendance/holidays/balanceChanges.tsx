import { StyleSheet, Text, View } from 'react-native'
import { Tag } from '../../components/Tag'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, dateText } from '../../core/text/formats'
import { changeTypeColor } from '../../core/text/statuses'
import type { Coded } from '../../core/types'
import { look } from '../parts/look'

const { getW } = screenMetrics

export interface LeaveChangeType {
  id: number
  name: string
}

const names = ['全部类型', '自动发放', '审批发放', '手动发放', '手动扣减', '请假调休', '销假', '过期']
export const changeTypes: LeaveChangeType[] = names.map((name, id) => ({ id, name }))

export interface LeaveBalanceChange {
  changeType?: number
  sheetTypeJson?: Coded | null
  remarks?: string | null
  /** Signed, in the unit of `timeUnitJson`. */
  changeTime?: number | null
  timeUnitJson?: Coded | null
  startTime?: string | null
  endTime?: string | null
  createTime?: string | null
  /** The balance after the change: whole days, and further minutes. */
  balanceDays?: number | null
  balanceTime?: number | null
}

const furtherHours = ({ balanceTime }: LeaveBalanceChange) => `${((balanceTime ?? 0) / 60).toFixed(2)}小时`

/** The balance after the newest change. */
export const nowBalanceDay = (newest?: LeaveBalanceChange) =>
  newest ? `${newest.balanceDays ?? 0}天${furtherHours(newest)}` : '0天0小时'

export function ChangeCard({ change }: { change: LeaveBalanceChange }) {
  const { changeType, sheetTypeJson, remarks, changeTime, timeUnitJson, startTime, endTime, balanceDays } = change
  const isGain = Number(changeTime) > 0
  const [from, until] = [startTime, endTime].map(time => dateText('YYYY-MM-DD HH:mm', time))
  return (
    <View style={styles.card}>
      <View style={look.row}>
        <Tag text={sheetTypeJson?.name} color={colors.white} background={changeTypeColor(changeType)} />
        <Text style={[look.text, look.fill]}>{remarks}</Text>
        <Text style={[look.bold, isGain ? styles.gain : look.red]}>
          {`${isGain ? '+' : ''}${asText(changeTime)}${asText(timeUnitJson?.name)}`}
        </Text>
      </View>
      {!!from && !!until && <Text style={look.note}>{`${from}至${until}有效`}</Text>}
      <View style={look.rule} />
      <View style={look.row}>
        <Text style={[look.note, look.fill]}>{change.createTime}</Text>
        <Text style={look.text}>{`余额：${balanceDays ? `${balanceDays}天` : ''}${furtherHours(change)}`}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { ...look.card, marginTop: getW(10), marginHorizontal: getW(12) },
  gain: { color: '#08C55D' },
})
