import { ScrollView } from 'react-native'
import { BugTestStage } from '../../bug/shared/codes'
import { bugDetail, type DemandBug } from '../../bug/shared/records'
import { type Info, InfoRows } from '../../components/list/InfoRows'
import { RecordPage } from '../../components/page/RecordPage'
import type { Ask } from '../../core/api/ask'
import { dayText } from '../../core/text/formats'

/** One bug as a test's feedback. No screen opens it, but a company's workbench may name its route. */
export default class Ev_TestFeedBackDetail extends RecordPage<'Ev_TestFeedBackDetail', DemandBug> {
  override source(): Ask<DemandBug> {
    return {
      ...bugDetail(this.params.id),
      onNetworkError: 'view',
      onResponse: () => this.hideEmptyView(),
      onSuccess: bug => bug || this.showEmptyView(),
    }
  }

  override renderHeader() {
    return this.bar('测试反馈详情')
  }

  override renderRecord(bug: DemandBug) {
    const rows: Info[] = [
      ['提测时间:', dayText(bug.createTime)],
      ['完成日期:', dayText(bug.resolveTime)],
      ['关联测试:', bug.testPlanName],
      ['测试阶段:', BugTestStage[Number(bug.testStage)]],
      ['测试人员:', bug.createUserName],
      ['bug编号:', bug.bugNo],
      ['关联任务:', bug.devPlanName],
    ]
    return (
      <ScrollView>
        <InfoRows rows={rows} />
      </ScrollView>
    )
  }
}
