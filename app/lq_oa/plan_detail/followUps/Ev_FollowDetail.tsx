import { dayText } from '../../core/text/formats'
import { Facts, FactsView } from '../blocks/facts'
import { StageRecordPage } from '../blocks/StageRecordPage'
import type { DemandFollow } from '../records'

export default class Ev_FollowDetail extends StageRecordPage<'Ev_FollowDetail', DemandFollow> {
  readonly title = '下发跟进详情'
  readonly url = 'GetDemandFollow'

  override renderRecord(follow: DemandFollow) {
    return (
      <FactsView>
        <Facts
          rows={[
            ['需求名称:', this.params.dataDic?.planName],
            ['问题提出日期:', dayText(follow.poseTime)],
            ['问题解决日期:', dayText(follow.resolveTime)],
            ['需求问题描述:', follow.content],
            ['创建时间:', follow.createTime],
            ['项目负责人:', follow.realName],
          ]}
        />
      </FactsView>
    )
  }
}
