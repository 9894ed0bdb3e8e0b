import { StyleSheet, View } from 'react-native'
import { type List, ListPage } from '../../../components/list/PagedList'
import { TimelineNote, TimelineRow } from '../../../components/list/Timeline'
import { colors } from '../../../core/colors'
import { screenMetrics } from '../../../core/screenMetrics'
import type { ActionParams, DemandRecord } from '../records'

/** A plan's change records as a timeline. */
export class UpdateRecordDemandPage extends ListPage<never, DemandRecord, object, Partial<ActionParams>> {
  override list(): List<DemandRecord> {
    return {
      url: 'DemandRecordList',
      query: () => ({ id: this.props.itemDic?.id, order: 1 }),
      once: 'bare',
      overlay: 'pull',
      rows: records => records,
      head: <View style={styles.head} />,
      renderRow: ({ createTime, instructions }, i) => (
        <TimelineRow isFirst={i === 0}>
          <TimelineNote time={createTime} text={instructions} />
        </TimelineRow>
      ),
    }
  }

  override renderContent() {
    return <View style={styles.page}>{super.renderContent()}</View>
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: { height: screenMetrics.getW(15) },
})
