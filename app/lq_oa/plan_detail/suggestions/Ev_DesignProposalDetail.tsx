/*
 * Shows one suggestion read-only, with its text and files first and its two times below. The name
 * of the task comes from the plan in the params, the rest from the loaded record.
 */
import type { Info } from '../../components/list/InfoRows'
import { Facts, FactsView, FactsWithFiles } from '../blocks/facts'
import { StageRecordPage } from '../blocks/StageRecordPage'
import type { DemandOptimize } from './records'

export default class Ev_DesignProposalDetail extends StageRecordPage<'Ev_DesignProposalDetail', DemandOptimize> {
  readonly title = '建议详情'
  readonly url = 'GetDemandOptimize'

  override renderRecord({ content, attachFiles, createTime, reviseTime }: DemandOptimize) {
    const texts: Info[] = [
      ['任务名称:', this.params.dataDic?.planName],
      ['方案建议内容:', content],
    ]
    const times: Info[] = [
      ['创建时间:', createTime],
      ['更新时间:', reviseTime],
    ]
    // An empty array counts as true, so a record with an empty file list gives '0', while one
    // without any list gives an empty text.
    return (
      <FactsView>
        <FactsWithFiles rows={texts} files={attachFiles} none={attachFiles ? '0' : ''} />
        <Facts rows={times} />
      </FactsView>
    )
  }
}
