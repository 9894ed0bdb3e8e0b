import { InfoRows } from '../../components/list/InfoRows'
import { push } from '../../core/navigation/navigation'
import { CrmDetail } from '../blocks/CrmDetail'
import { AttachmentCard, CountedCard } from '../blocks/cards'
import { refresh } from '../blocks/refresh'
import { RecordingList } from '../recordings/RecordingList'
import type { CrmSummary } from '../records'

export default class SummaryDetailPage extends CrmDetail<'SummaryDetailPage', CrmSummary> {
  override title = '纪要详情'
  override url = 'SummaryInfo' as const

  override edit(itemDic: CrmSummary) {
    push('EditSummaryPage', { itemDic, dataDic: this.params.itemDic, callback: () => this.reload() })
  }

  override renderCards({ followTypeJson, followTime, content, attachFiles, audioFiles }: CrmSummary) {
    const project = this.params.itemDic
    return (
      <>
        <InfoRows
          card
          rows={[
            ['企业名称', project?.customName],
            ['意向需求', project?.content],
          ]}
        />
        <InfoRows
          card
          rows={[
            ['跟进方式', followTypeJson?.name],
            ['洽谈时间', followTime],
            ['洽谈内容', content],
          ]}
        />
        <AttachmentCard files={attachFiles} />
        <CountedCard label="录音文件" list={audioFiles} unit="件">
          <RecordingList dataList={audioFiles} />
        </CountedCard>
      </>
    )
  }

  override renderFoot() {
    return this.renderDelete('删除此纪要', 'SummaryDelete', refresh.details)
  }
}
