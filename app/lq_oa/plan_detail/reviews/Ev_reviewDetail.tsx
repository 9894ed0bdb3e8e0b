/*
 * Renders one loaded review read-only: what was submitted comes first, and the audit follows once
 * the status is no longer pending. The review supplies most of the values, while the plan in the
 * `dataDic` param supplies the name and the stage. That stage picks the address label and, through
 * `auditRows`, the rows of the audit. A stamp for the status lies over the top right corner.
 */
import { Image, StyleSheet, View } from 'react-native'
import type { Info } from '../../components/list/InfoRows'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import { DetailSection } from '../../demand/shared/details/detailParts'
import { PlanStage, stageOf } from '../../project/shared/stages'
import { Facts, FactsView, FactsWithFiles } from '../blocks/facts'
import { StageRecordPage } from '../blocks/StageRecordPage'
import type { DemandReview } from '../records'
import { addressLabel, auditStatusOf, findingsOf, isAudited, participantsOf } from './review'

const { getW } = screenMetrics

/** By `AuditStatus`. */
const stamps = [
  { image: images.shzsy, label: '待审核' },
  { image: images.tysy, label: '审核通过' },
  { image: images.btysy, label: '审核不通过' },
]

/**
 * Rows that don't fit the stage stay in the array as `false`, so whatever shows them has to accept
 * that. A demand gets seven rows: four common ones, two of its own and one finding. A design gets
 * six: the four common ones and two findings.
 */
const auditRows = (review: DemandReview, stage?: number): (Info | false)[] => [
  ['实际评审日期:', dayText(review.actualTime)],
  ['评审结果:', review.auditStatusName?.name],
  ['审核评审日期:', review.auditTime],
  ['评审人:', review.realName],
  stage === PlanStage.demand && ['参与人:', participantsOf(review)],
  stage === PlanStage.demand && ['缺陷等级:', review.bugLevelName?.name],
  ...findingsOf(stage).map(([field, name]): Info => [`${name}:`, review[field]]),
]

/** What was submitted for review and, once there is one, the audit. */
export default class Ev_reviewDetail extends StageRecordPage<'Ev_reviewDetail', DemandReview> {
  readonly title = '评审详情'
  readonly url = 'GetDemandReview'

  override renderRecord(review: DemandReview) {
    const { dataDic } = this.params
    const stage = stageOf(dataDic)
    // The status number doubles as the index into `stamps`, so the order there must stay 0
    // pending, 1 passed, 2 failed. Any other number gives `undefined` and no stamp, though
    // `isAudited` still counts it as audited and the audit section shows.
    const stamp = stamps[auditStatusOf(review)]
    return (
      <FactsView>
        <DetailSection title="提交评审信息" isFlush>
          <FactsWithFiles
            rows={[
              ['需求名称:', dataDic?.planName],
              [addressLabel(stage), review.url],
            ]}
            files={review.attachFiles}
          />
          <Facts
            rows={[
              ['计划评审日期:', dayText(review.planTime)],
              ['提交评审日期:', review.createTime],
            ]}
          />
        </DetailSection>
        {isAudited(review) && (
          <View style={styles.gap}>
            <DetailSection title="审核信息" isFlush>
              <Facts rows={auditRows(review, stage)} />
            </DetailSection>
          </View>
        )}
        {stamp && <Image source={stamp.image()} aria-label={stamp.label} style={styles.stamp} resizeMode="contain" />}
      </FactsView>
    )
  }
}

/**
 * The absolute position takes the stamp out of the layout, so it covers the content and pushes
 * nothing down.
 */
const styles = StyleSheet.create({
  gap: { backgroundColor: colors.field },
  stamp: { position: 'absolute', top: getW(6), right: getW(15), width: getW(64), height: getW(64) },
})
