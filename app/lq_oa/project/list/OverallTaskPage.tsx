/*
 * Loads the tasks of one demand and divides them by stage into the tabs for design, development
 * and test. The array of stages fixes the order of the tabs, and titles and lists are matched to
 * it by index. Deleting a task goes through the shared confirmation, which then sends the refresh
 * event that this page listens to, so the tabs fill again from a new response.
 */
import { FlatList, StyleSheet, View } from 'react-native'
import { EmptyView } from '../../components/page/EmptyView'
import { RecordPage } from '../../components/page/RecordPage'
import { Tabs } from '../../components/page/Tabs'
import type { Ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import type { AppEvent } from '../../core/events'
import { screenMetrics } from '../../core/screenMetrics'
import type { Id } from '../../core/types'
import type { DemandPlan } from '../../demand/shared/records'
import { DemandPlanListItem } from '../shared/DemandPlanListItem'
import { PlanStage, rowStageOf, stageWord } from '../shared/stages'
import { deletePlan } from './deletePlan'

const { getW } = screenMetrics

interface Tasks {
  demandPlanDetails?: DemandPlan[]
}

/**
 * A task of another stage falls into none of the tabs. A new stage here adds both its title and
 * its list.
 */
const stages = [PlanStage.design, PlanStage.development, PlanStage.test]

const SubPlanTabList = ({ dataList, getDelPlan }: { dataList: DemandPlan[]; getDelPlan(id: Id): void }) =>
  dataList.length ? (
    <FlatList
      data={dataList}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => <DemandPlanListItem itemDic={item} hideControl getDelPlan={getDelPlan} />}
    />
  ) : (
    <EmptyView style={styles.empty} />
  )

/** The tasks of one demand, a tab for each stage. Only their sub tasks can be acted on here. */
export default class OverallTaskPage extends RecordPage<'OverallTaskPage', Tasks> {
  override reloadOn: AppEvent[] = ['refresh_demandMain_list']

  override source(): Ask<Tasks> | undefined {
    const { id } = this.params
    // Without an id nothing is requested, and the tabs stay without content.
    return id ? { url: 'TaskSubDemandPlanDetails', body: { id } } : undefined
  }

  /**
   * An arrow function keeps `this` when the cards call it later.
   */
  private getDelPlan = (id: Id) => deletePlan(this, id)

  override renderHeader() {
    return this.bar('总任务')
  }

  /** The tabs show also without a response. */
  override renderContent() {
    // An empty object stands in for the missing record, so the titles show without counts. The
    // pages test the real record and stay blank until it arrives, instead of claiming that there
    // are no tasks.
    return this.renderRecord(this.record ?? {})
  }

  override renderRecord({ demandPlanDetails: tasks }: Tasks) {
    // There is a list for each stage even without tasks, because the titles read the length by
    // index. With four development tasks the second title is "开发(4)".
    const lists = stages.map(stage => tasks?.filter(task => rowStageOf(task) === stage) ?? [])
    return (
      <View style={styles.page}>
        <Tabs
          titles={stages.map((stage, i) => stageWord(stage) + (tasks?.length ? `(${lists[i].length})` : ''))}
          titleColor={colors.soft}
          renderPage={i => this.record && <SubPlanTabList dataList={lists[i]} getDelPlan={this.getDelPlan} />}
        />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: getW(10), backgroundColor: colors.field },
  list: { paddingBottom: getW(30) },
  empty: { flex: 1 },
})
