import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import type { TravelExpenseLine } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { asText } from './formRows'
import { totalMoney, yuan } from './travelExpenses'

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

const text = (field: keyof TravelExpenseLine) => (line: TravelExpenseLine) => asText(line[field])
const cost = (field: keyof TravelExpenseLine) => (line: TravelExpenseLine) => `￥${yuan(line[field])}`

const rows: [label: string, reads: (line: TravelExpenseLine) => string, isTotal?: true][] = [
  ['日期：', text('date')],
  ['起止地点：', text('place')],
  ['天数：', line => `${asText(line.numberDays)}天`],
  ['机票费：', cost('airfare')],
  ['车船费：', cost('transport')],
  ['市内交通费：', cost('trafficCity')],
  ['住宿费：', cost('accommodation')],
  ['出差补助：', cost('business')],
  ['住宿节约补助：', cost('saving')],
  ['其他：', cost('other')],
  ['小计：', line => `￥${totalMoney(line)}`, true],
]

/** What the journeys of a travel expense claim cost, item by item. */
export default class ReimbursementDetailsListPage extends BasePage<'ReimbursementDetailsListPage'> {
  override renderHeader() {
    return this.bar('报销明细')
  }

  override renderContent() {
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.list}>
        {listIn<TravelExpenseLine>(this.params.dataList).map((line, i) => (
          <View key={i} style={[styles.line, i > 0 && styles.next]}>
            {rows.map(([label, reads, isTotal]) => (
              <View key={label} style={styles.row}>
                <Text style={styles.label}>{label}</Text>
                <Text style={[styles.value, isTotal && styles.total]}>{reads(line)}</Text>
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  list: { paddingHorizontal: getW(15), paddingBottom: getW(15) + addIpxBottomHeight() },
  line: { paddingVertical: getW(8) },
  next: { borderTopWidth: getSmallDP(0.5), borderTopColor: colors.line },
  row: { flexDirection: 'row', paddingVertical: getW(8) },
  label: { width: getW(120), fontSize: getF(14), color: colors.faint },
  value: { flex: 1, fontSize: getF(14), color: colors.text },
  total: { fontWeight: 'bold', color: colors.red },
})
