import { StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import type { TravelExpenseLine } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { asText, DetailRow, type Filled } from './formRows'
import { totalMoney } from './travelExpenses'

const { getW, getF } = screenMetrics

interface CardsProps<L> {
  /** The `moneyList` of an entry. */
  of: unknown
  title: string
  rows(line: L): string[]
  onOpen?(line: L): void
}

/** Lines of a claim, each on a card with its number. */
const Cards = <L extends object>({ of, title, rows, onOpen }: CardsProps<L>) =>
  listIn<L>(of).map((line, i) => (
    <View key={i} style={styles.card}>
      <Tap disabled={!onOpen} role={onOpen ? 'button' : 'none'} style={styles.head} onPress={() => onOpen?.(line)}>
        <Text style={styles.title}>{`${title}${i + 1}`}</Text>
        {onOpen && <Text style={styles.look}>{'查看详情 >'}</Text>}
      </Tap>
      {rows(line).map((text, at) => (
        <Text key={at} style={styles.text}>
          {text}
        </Text>
      ))}
    </View>
  ))

export const expenses = ({ value }: Filled) => (
  <>
    <Text style={styles.heading}>费用单</Text>
    <Cards<{ purpose?: string; money?: string | number }>
      of={value.moneyList}
      title="费用报销单"
      rows={({ purpose, money }) => [`用途：${asText(purpose)}`, `金额：${asText(money)}`]}
    />
  </>
)

export const journeys = ({ value }: Filled) => (
  <DetailRow title="费用单">
    <Cards<TravelExpenseLine>
      of={value.moneyList}
      title="报销内容单"
      rows={line => [`时间：${asText(line.date)}`, `起止地点：${asText(line.place)}`, `小计金额：${totalMoney(line)}`]}
      onOpen={line => push('ReimbursementDetailsListPage', { dataList: [line] })}
    />
  </DetailRow>
)

const styles = StyleSheet.create({
  heading: { marginTop: getW(20), fontSize: getF(14), color: colors.text },
  card: { marginTop: getW(8), paddingBottom: getW(4), borderRadius: getW(6), backgroundColor: colors.field },
  head: { flexDirection: 'row', justifyContent: 'space-between', padding: getW(12), paddingBottom: getW(8) },
  title: { fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  look: { fontSize: getF(13), color: colors.main },
  text: { marginHorizontal: getW(12), marginBottom: getW(8), fontSize: getF(13), color: colors.soft },
})
