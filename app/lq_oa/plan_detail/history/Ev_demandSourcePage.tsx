import { BasePage } from '../../components/page/BasePage'
import { push } from '../../core/navigation/navigation'
import { SourceView } from '../../demand/shared/details/SourceView'

/** Who reported a plan, the work order that it comes from, and related plans. */
export default class Ev_demandSourcePage extends BasePage<'Ev_demandSourcePage'> {
  /** After a change this screen's record is out of date, so it closes too and lets its opener reload. */
  private changeOrder = () => {
    const { id, dataDic, callback } = this.params
    const onChanged = () => {
      this.leave()
      callback?.()
    }
    push('ChangeWordOrderSourcePage', { id, dataDic, callback: onChanged })
  }

  override renderHeader() {
    return this.bar('来源')
  }

  override renderContent() {
    const plan = this.params.dataDic
    if (!plan) return null
    return (
      <SourceView
        reporter={['提报人:', plan.sourceUserName]}
        source={['来源:', plan.demandOrderName]}
        onChange={this.changeOrder}
        relatedTitle="相关需求"
        related={(plan.related ?? []).map(row => ({
          name: row.name,
          status: row.demandPlanStatusName?.name,
          onPress: () => push('Ev_demandDetail', { id: row.id, itemDic: row }),
        }))}
      />
    )
  }
}
