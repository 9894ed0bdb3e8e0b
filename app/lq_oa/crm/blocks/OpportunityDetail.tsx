import { StyleSheet } from 'react-native'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import type { CrmProject } from '../records'
import { actionBar, canEdit, type Handlers } from './ActionBar'
import { CrmDetail } from './CrmDetail'
import { CountedCard, LinkRow } from './cards'

const { getW, getSmallDP, addIpxBottomHeight } = screenMetrics

/** What the details of a clue and of a project share: they are one record at two times of its life. */
export abstract class OpportunityDetail<R extends 'ClueDetailPage' | 'ProjectDetailPage'> extends CrmDetail<
  R,
  CrmProject
> {
  override url = 'ProjectInfo' as const

  abstract handlers(record: CrmProject): Handlers

  override canEdit() {
    return canEdit(this.record)
  }

  override edit(dataDic: CrmProject) {
    push('EditCluePage', { dataDic })
  }

  override renderFoot(record: CrmProject) {
    const handlers = Object.entries(this.handlers(record)).map(([code, run]) => [code, this.whenCurrent(run)])
    return actionBar(record, Object.fromEntries(handlers), styles.bar)
  }

  protected renderSummaries(record: CrmProject) {
    return (
      <CountedCard label="纪要记录" list={record.summarys} unit="条">
        {record.summarys?.map(({ summaryId: id, content, followTime }, i) => (
          <LinkRow
            key={`${id}.${i}`}
            text={content}
            time={followTime}
            onPress={() => push('SummaryDetailPage', { id, itemDic: record })}
          />
        ))}
      </CountedCard>
    )
  }
}

const styles = StyleSheet.create({
  bar: {
    minHeight: getW(50),
    padding: getW(10),
    paddingBottom: getW(10) + addIpxBottomHeight(),
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: colors.line,
    backgroundColor: colors.white,
  },
})
