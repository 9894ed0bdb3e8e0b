import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Actions } from '../../components/page/Actions'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import dayjs from '../../core/text/dayjs'
import { Toast } from '../../core/toast'
import type { ApprovalFormControl, BlockProps, TravelLine } from '../form/types'
import { ClaimLines } from './ClaimLines'
import { type Field, Fields, LabelValueRow } from './fields'
import { newLine, sumOf, tripDays } from './travelLines'

const { getW, getF } = screenMetrics

const fields: Field<ApprovalFormControl>[] = [
  { field: 'startDate', label: '开始时间', as: 'datetime' },
  { field: 'endDate', label: '结束时间', as: 'datetime' },
  { field: 'reason', label: '出差事由', placeholder: '请输入原因' },
]

/** A trip and its lines, each of which is filled in on a screen of its own. */
export class TravelReimbursementBlock extends Component<BlockProps> {
  private get lines() {
    return this.props.dataDic.travelList ?? []
  }

  private setLines(lines: TravelLine[]) {
    this.props.dataDic.travelList = lines
    this.forceUpdate()
  }

  private countDays = (field: keyof ApprovalFormControl) => {
    const { dataDic } = this.props
    const { startDate, endDate } = dataDic
    if (field === 'reason' || !startDate || !endDate) return
    if (dayjs(endDate).isBefore(startDate)) Toast.showJs('结束时间不能小于开始时间')
    else dataDic.minute = tripDays(startDate, endDate)
  }

  private takeLine = (type: number, line: TravelLine) =>
    this.setLines(type === newLine ? [...this.lines, line] : this.lines.map((old, i) => (i === type ? line : old)))

  private openLine(type: number, dataDic?: TravelLine) {
    push('TravelReimbursementInputComponent', { type, dataDic, callback: this.takeLine })
  }

  private renderLine = (line: TravelLine, position: number) => (
    <View style={styles.line}>
      <View style={styles.facts}>
        <Text style={styles.text}>{`时间:${line.dateTime}`}</Text>
        <Text style={styles.text}>{`起止地点:${line.qqdd}`}</Text>
        <Text style={styles.text}>{`小计金额:${line.xj}`}</Text>
      </View>
      <Actions as="row" items={[{ text: '报销单详情', run: () => this.openLine(position, line) }]} />
    </View>
  )

  override render() {
    const { dataDic } = this.props
    const { lines } = this
    return (
      <>
        <LabelValueRow title="领款人" text={GlobalCache.userInfo?.realName} />
        <Fields record={dataDic} fields={fields} onChange={this.countDays} />
        <ClaimLines
          lines={lines}
          total={dataDic.travelList ? sumOf(lines.map(({ xj }) => xj)) : 0}
          renderLine={this.renderLine}
          onAdd={() => this.openLine(newLine, lines[lines.length - 1])}
          onDelete={position => this.setLines(lines.filter((_line, i) => i !== position))}
        />
      </>
    )
  }
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(8), padding: getW(12) },
  facts: { flex: 1, gap: getW(6) },
  text: { fontSize: getF(13), color: colors.soft },
})
