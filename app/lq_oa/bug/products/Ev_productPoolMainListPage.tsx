import { StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import type { List } from '../../components/list/PagedList'
import { Actions } from '../../components/page/Actions'
import { given } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import { PriorityBadge } from '../../demand/shared/badges'
import { chooser, FilterListPage, productChooser } from '../../demand/shared/filters/FilterListPage'
import { type DemandPlan, DemandPoolStatus, poolStatusCode } from '../../demand/shared/records'

const { getW, getF } = screenMetrics

/** The phone stores a status with its index in this list; requests send the `DemandPoolStatus` of its name. */
const statusList = ['全部', ...Object.keys(DemandPoolStatus)].map((name, id) => ({ name, id }))

/** The catalogue's second tab: the demands by product, status and keyword. */
export default class Ev_productPoolMainListPage extends FilterListPage<'Ev_productPoolMainListPage', DemandPlan> {
  private product = productChooser('全部产品', { storageKey: 'productDemandSelectDic' })
  private status = chooser(statusList, { storageKey: 'productStatusName' })
  override choosers = [this.product, this.status]
  override searchesEachChange = true

  override list(): List<DemandPlan> {
    return {
      url: 'DemandPlanList',
      query: keyWord => ({
        ...given({ keyWord, productId: this.product.chosen.id }),
        demandPlanStatus: poolStatusCode(this.status.chosen.name) ?? 0,
      }),
      start: 300,
      overlay: 'first',
      onNetworkError: 'toast',
      empty: false,
      renderRow: plan => <DemandCard {...plan} />,
    }
  }
}

const DemandCard = ({ id, priority, planName, createTime, startTime }: DemandPlan) => (
  <ListCard style={styles.card}>
    <View style={styles.texts}>
      <View style={styles.head}>
        <PriorityBadge priority={priority} color={colors.red} />
        <Text style={styles.name}>{planName}</Text>
      </View>
      <Text style={styles.time}>{`提交时间: ${dayText(createTime || startTime)}`}</Text>
    </View>
    <Actions as="row" items={[{ text: '查看', run: () => navigate('DemandDetailPage', { id }) }]} />
  </ListCard>
)

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: getW(10) },
  texts: { flex: 1, gap: getW(8) },
  head: { flexDirection: 'row', alignItems: 'center', gap: getW(8) },
  name: { flex: 1, fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  time: { fontSize: getF(13), color: colors.soft },
})
