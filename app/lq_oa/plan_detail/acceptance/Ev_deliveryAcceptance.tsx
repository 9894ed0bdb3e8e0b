import { StyleSheet } from 'react-native'
import { SectionLabel } from '../../components/form/FieldRow'
import type { Info } from '../../components/list/InfoRows'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { assignManStr, dayText } from '../../core/text/formats'
import type { DemandPlanDetail } from '../../demand/shared/records'
import { DeliveryPage } from '../blocks/DeliveryPage'
import { Facts, FactsView } from '../blocks/facts'

const { getW } = screenMetrics

/** A task's delivery and acceptance, read-only for those who may not edit them. */
export default class Ev_deliveryAcceptance extends DeliveryPage<'Ev_deliveryAcceptance'> {
  readonly title = '交付验收'

  override rows(plan: DemandPlanDetail): Info[] {
    return [['需求名称:', plan.planName]]
  }

  override renderRecord(plan: DemandPlanDetail) {
    const acceptance: Info[] = [
      ['验收日期:', dayText(plan.acceptTime)],
      ['验收结果:', plan.acceptStatusName?.name],
      ['验收人员:', assignManStr(plan.testAcceptUserList)],
    ]
    const delivery: Info[] = [
      ['实际交付日期:', dayText(plan.handOverTime)],
      ['提前/延期日期:', plan.handOverDelayedName?.name],
      ['提前/延期天数:', `${plan.handOverDelayedDays || 0}天`],
    ]
    return (
      <FactsView>
        <Facts rows={this.rows(plan)} />
        <SectionLabel label="验收" style={styles.section} />
        <Facts rows={acceptance} />
        <SectionLabel label="交付" style={styles.section} />
        <Facts rows={delivery} />
      </FactsView>
    )
  }
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: getW(15), borderTopWidth: getW(10), borderTopColor: colors.background },
})
