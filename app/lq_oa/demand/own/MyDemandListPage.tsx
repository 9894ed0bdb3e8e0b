import { Image, StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import type { List } from '../../components/list/PagedList'
import { type Action, Actions } from '../../components/page/Actions'
import { given } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { priorityColor } from '../../core/text/statuses'
import type { Id } from '../../core/types'
import { chooser, FilterListPage, productChooser } from '../shared/filters/FilterListPage'
import { type OwnDemandPlan, OwnDemandStatus } from '../shared/records'

const { getW, getF } = screenMetrics

const statuses = [
  { name: '全部', id: '' },
  { name: '已提交', id: OwnDemandStatus.submitted },
  { name: '草稿', id: OwnDemandStatus.draft },
]

/** The demands that the user has drafted or submitted. */
export default class MyDemandListPage extends FilterListPage<'MyDemandListPage', OwnDemandPlan> {
  private product = productChooser('全部', { by: 'wheel', prefix: '产品：' })
  private status = chooser(statuses, { by: 'wheel', prefix: '状态：' })
  override choosers = [this.product, this.status]
  override hasTwoRows = true

  private openForm(draft?: { id: Id }) {
    navigate('AddNewDemandPage', { ...draft, callback: () => this.reload() })
  }

  private actionOf({ id, planStatusName }: OwnDemandPlan): Action {
    return Number(planStatusName?.value) === OwnDemandStatus.draft
      ? { text: '编辑', look: 'blue', run: () => this.openForm({ id }) }
      : { text: '查看', run: () => navigate('DemandDetailPage', { id }) }
  }

  override list(): List<OwnDemandPlan> {
    return {
      url: 'MeDemandPlanList',
      query: keyWord => given({ keyWord, planStatusName: this.status.chosen.id, productId: this.product.chosen.id }),
      overlay: 'first',
      endFrom: 5,
      renderRow: demand => <OwnDemandCard demand={demand} action={this.actionOf(demand)} />,
    }
  }

  override renderHeader() {
    return this.bar('我的需求', { button: { text: '新增需求', onPress: () => this.openForm() } })
  }
}

const OwnDemandCard = ({ demand, action }: { demand: OwnDemandPlan; action: Action }) => (
  <ListCard style={styles.row}>
    <View style={styles.texts}>
      <View style={styles.row}>
        <Text style={styles.name}>{demand.planName}</Text>
        {!!demand.priority && (
          <View style={styles.badge}>
            <Image
              source={images.hs1()}
              tintColor={priorityColor(demand.priority)}
              style={[styles.badge, styles.tag]}
            />
            <Text style={styles.priority}>{demand.priority}</Text>
          </View>
        )}
      </View>
      <Text style={styles.time}>{`提交时间：${demand.createTime ?? ''}`}</Text>
    </View>
    <Actions as="row" items={[action]} />
  </ListCard>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: getW(8) },
  texts: { flex: 1, gap: getW(8) },
  name: { flexShrink: 1, fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  badge: { width: getW(18), height: getW(18), alignItems: 'center', justifyContent: 'center' },
  tag: { position: 'absolute' },
  priority: { fontSize: getF(11), fontWeight: 'bold', color: colors.white },
  time: { fontSize: getF(12), color: colors.faint },
})
