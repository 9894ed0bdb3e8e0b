/*
 * Loads one demand plan and shows it with its schedule, progress stepper and description. The
 * route gives the id and perhaps the list row, whose stage goes into the request. Once the record
 * is there, it decides whether the links for editing appear. The screens behind those links get
 * the record and a callback that loads it again, so a change made there shows on return.
 */
import { StyleSheet, Text, View } from 'react-native'
import { RecordPage } from '../components/page/RecordPage'
import { colors } from '../core/colors'
import { navigate, push } from '../core/navigation/navigation'
import { screenMetrics } from '../core/screenMetrics'
import { Fact } from '../demand/shared/details/detailParts'
import { PlanDetailView } from '../demand/shared/details/PlanDetailView'
import { actualText, plannedText, ScheduleBadges, ScheduleLine } from '../demand/shared/details/schedule'
import { type DemandPlanDetail, type EditParams, planDetails } from '../demand/shared/records'
import { StageProgressStepper } from './shared/StageProgressStepper'
import { isPersonInCharge, rowStageOf, stageWord } from './shared/stages'

const { getW, getF } = screenMetrics

const DemandPlanProgressRow = ({ itemDic }: { itemDic: DemandPlanDetail }) => (
  <>
    <ScheduleLine label="计划:" text={plannedText(itemDic)} />
    <ScheduleLine label="实际:" text={actualText(itemDic)} />
    <ScheduleBadges {...itemDic} />
    <View style={styles.stepper}>
      <StageProgressStepper itemDic={itemDic} demandProgress={itemDic.progress} disabled />
    </View>
  </>
)

/** One plan of project management. Only its person in charge has the links for editing it. */
export default class PM_DemandDetailPage extends RecordPage<'PM_DemandDetailPage', DemandPlanDetail> {
  override source() {
    const { id, itemDic } = this.params
    // The stage comes from the row because the record isn't loaded yet: a row with stage value 4
    // sends PlanStage 4, and without a row the body holds just the id. Without an id there is no
    // request.
    return id ? planDetails(id, { PlanStage: rowStageOf(itemDic) }) : undefined
  }

  private ownerLink(text: string, open: (params: EditParams) => void) {
    const params = { id: this.params.id, dataDic: this.record, callback: () => this.reload() }
    // Gives a falsy value instead of a link for other users. The parameters are built on each
    // render, so a link opened after a reload passes the new record.
    return isPersonInCharge(this.record) && { text, onPress: () => open(params) }
  }

  override renderHeader() {
    return this.bar('需求详情', { button: this.ownerLink('编辑', params => push('DemandDetailEditPage', params)) })
  }

  /**
   * The heading of the progress takes its stage from the loaded plan, so it is also right when the
   * route brought no row.
   */
  override renderRecord(plan: DemandPlanDetail) {
    return (
      <PlanDetailView
        plan={plan}
        description={!!plan.describe && <Text style={styles.description}>{plan.describe}</Text>}
        progress={
          <>
            <Fact label={`${stageWord(rowStageOf(plan))}需求进度：`} />
            <DemandPlanProgressRow itemDic={plan} />
          </>
        }
        baseLink={this.ownerLink('查看全部', params => push('DemandBaseMessagePage', params))}
        sourceLink={this.ownerLink('变更', params => navigate('ChangeWordOrderSourcePage', params))}
        orderColor={colors.main}
      />
    )
  }
}

const styles = StyleSheet.create({
  stepper: { marginTop: getW(8) },
  description: { marginTop: getW(8), fontSize: getF(14), lineHeight: getF(20), color: colors.soft },
})
