import { ListCard } from '../../components/list/ListCard'
import { Actions } from '../../components/page/Actions'
import { colors } from '../../core/colors'
import { navigate, push } from '../../core/navigation/navigation'
import { dayText } from '../../core/text/formats'
import { CardContent, CardNote, Ends } from '../blocks/cardParts'
import { rowActions, type StageList, StageListPage } from '../blocks/StageListPage'
import type { DemandFollow } from '../records'

/** The issues that were raised on a demand. The project principal adds them. */
export default class Ev_FollowUpList extends StageListPage<'Ev_FollowUpList', DemandFollow> {
  override records(): StageList<DemandFollow> {
    return {
      title: '下发跟进',
      button: this.params.dataDic?.isProjectPrincipal && { text: '新建跟进', onPress: () => this.openForm() },
      url: 'GetDemandFollowList',
      renderRow: follow => this.renderCard(follow),
    }
  }

  private openForm(itemDic?: DemandFollow) {
    const { dataDic } = this.params
    if (dataDic) push('Ev_AddFollowUp', { dataDic, itemDic, callback: this.callback })
  }

  private renderCard(follow: DemandFollow) {
    const actions = rowActions(
      follow.buttonList,
      () => this.openForm(follow),
      () => this.remove('DeleteDemandFollow', follow.id),
    )
    return (
      <ListCard
        onPress={() => navigate('Ev_FollowDetail', { id: follow.id, dataDic: this.params.dataDic })}
        footer={
          <Ends>
            <CardNote text={follow.createTime} color={colors.faint} />
            <Actions as="row" items={actions} />
          </Ends>
        }
      >
        <Ends>
          <CardNote text={`提出日期：${dayText(follow.poseTime)}`} />
          <CardNote text={`解决日期：${dayText(follow.resolveTime)}`} />
        </Ends>
        <CardContent text={follow.content} />
      </ListCard>
    )
  }
}
