/*
 * Lists suggestions as cards that open the detail page, with buttons to delete or edit each one.
 * Adding and editing share `openForm`, and the form gets the list's callback to run after it has
 * saved. Only the person in charge is offered the button for a new suggestion.
 */
import { ListCard } from '../../components/list/ListCard'
import { type Action, Actions } from '../../components/page/Actions'
import { navigate, push } from '../../core/navigation/navigation'
import { CardContent, CardNote, Ends } from '../blocks/cardParts'
import { type StageList, StageListPage } from '../blocks/StageListPage'
import type { DemandOptimize } from './records'

/** The suggestions on a design task. Everybody sees "编辑" and "删除"; the service decides who may use them. */
export default class Ev_DesignProposalList extends StageListPage<'Ev_DesignProposalList', DemandOptimize> {
  /**
   * Without an argument the form starts blank. If the plan is missing from the params, nothing
   * opens.
   */
  private openForm(itemDic?: DemandOptimize) {
    const { dataDic } = this.params
    if (dataDic) push('Ev_DesignProposal', { dataDic, itemDic, callback: this.callback })
  }

  override records(): StageList<DemandOptimize> {
    return {
      title: '其他优化建议',
      button: !!this.params.dataDic?.isPrincipal && { text: '新建建议', onPress: () => this.openForm() },
      url: 'GetDemandOptimizeList',
      renderRow: suggestion => this.renderCard(suggestion),
    }
  }

  private renderCard(suggestion: DemandOptimize) {
    const { id, createTime, optimizeStatusName, content } = suggestion
    // Deleting needs only the id, but editing passes the whole row, because the form fills itself
    // from that and loads nothing.
    const actions: Action[] = [
      { text: '删除', look: 'grey', run: () => this.remove('DeleteDemandOptimize', id) },
      { text: '编辑', look: 'blue', run: () => this.openForm(suggestion) },
    ]
    // The `??` fallbacks keep the word "undefined" out of the template texts when a value is
    // missing.
    return (
      <ListCard
        footer={
          <Ends>
            <CardNote />
            <Actions as="row" items={actions} />
          </Ends>
        }
        onPress={() => navigate('Ev_DesignProposalDetail', { id, dataDic: this.params.dataDic })}
      >
        <Ends>
          <CardNote text={`创建时间：${createTime ?? ''}`} />
          <CardNote text={`采纳：${optimizeStatusName?.name ?? ''}`} />
        </Ends>
        <CardContent text={content} />
      </ListCard>
    )
  }
}
