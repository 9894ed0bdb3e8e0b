import { StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { type List, ListPage } from '../../components/list/PagedList'
import { type Action, Actions } from '../../components/page/Actions'
import { given } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import type { Coded } from '../../core/types'

export interface MutualScoreTask {
  id: string
  mutualName?: string
  scoreTypeName?: Coded
  createName?: string
  createTime?: string
  /** The user has scored this task. */
  completionStatus?: boolean
}

/** The service has one list for both kinds of task, so each tab picks its own from the same pages. */
abstract class GradeList extends ListPage<never, MutualScoreTask> {
  abstract isEnd: boolean

  override list(): List<MutualScoreTask> {
    return {
      url: 'GetMutualScoreList',
      query: keyWord => given({ keyWord }),
      keep: task => !!task.completionStatus === this.isEnd,
      reloadOn: this.isEnd ? 'refresh_gradeEnd_list' : 'refresh_gradeUn_list',
      renderRow: task => this.renderRow(task),
    }
  }

  private renderRow({ id, mutualName, scoreTypeName, createName, createTime }: MutualScoreTask) {
    const action: Action = this.isEnd
      ? { text: '详情', run: () => push('GradeAnnualDetail', { id, isEnd: true, isFormRn: 1 }) }
      : { text: '评分', look: 'blue', run: () => push('GradeAnnualDetail', { id, isFormRn: 1 }) }
    const value = (text?: string) => <Text style={styles.value}>{text}</Text>
    return (
      <ListCard
        lines={[
          ['评分项目：', value(mutualName)],
          ['评分方式：', value(scoreTypeName?.name)],
          ['创建人：', value(createName)],
          ['创建时间：', value(createTime)],
        ]}
        footer={
          <View style={styles.fill}>
            <Actions as="row" items={[action]} />
          </View>
        }
      />
    )
  }
}

export class GradeUnListPage extends GradeList {
  override isEnd = false
}

export class GradeEndListPage extends GradeList {
  override isEnd = true
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  value: { flex: 1, fontSize: screenMetrics.getF(13), color: colors.text },
})
