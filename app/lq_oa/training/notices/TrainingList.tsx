import { StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { type List, ListPage } from '../../components/list/PagedList'
import { Tag } from '../../components/Tag'
import { given } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { dueText } from '../deadline'

const { getW, getF } = screenMetrics

export interface TrainingListItem {
  trainingId: string
  trainingTitle?: string
  describe?: string
  reviseTime?: string
  reviserName?: string
  /** The deadline. */
  trainingTime?: string
  isTop?: boolean
}

/** The user's trainings that are still to complete, or the completed ones. */
export abstract class TrainingList extends ListPage<never, TrainingListItem> {
  abstract isComplete: 0 | 1

  override list(): List<TrainingListItem> {
    return {
      url: 'GetMeTrainingList',
      id: 'trainingId',
      query: keyWord => given({ sortOrder: 1, keyWord, isComplete: this.isComplete }),
      reloadOn: 'refresh_training_list',
      renderRow: row => this.renderRow(row),
    }
  }

  private renderRow(row: TrainingListItem) {
    const footer = (
      <View style={styles.footer}>
        <View style={styles.facts}>
          <Text style={styles.fact}>{`发布于${row.reviseTime ?? ''}`}</Text>
          <Text style={[styles.fact, styles.publisher]}>{row.reviserName}</Text>
        </View>
        {!this.isComplete && <Text style={[styles.fact, styles.due]}>{dueText(row.trainingTime)}</Text>}
      </View>
    )
    return (
      <ListCard
        title={row.trainingTitle}
        right={!!row.isTop && <Tag text="顶" color={colors.white} background={colors.red} />}
        footer={footer}
        onPress={() => push('TrainingDetailPage', { isFormRn: 1, id: row.trainingId, status: this.isComplete })}
      >
        <Text style={styles.summary} numberOfLines={4}>
          {row.describe}
        </Text>
      </ListCard>
    )
  }
}

const styles = StyleSheet.create({
  summary: { marginTop: getW(4), fontSize: getF(13), lineHeight: getF(20), color: colors.soft },
  footer: { flex: 1, gap: getW(6), paddingVertical: getW(4) },
  facts: { flexDirection: 'row', justifyContent: 'space-between', gap: getW(10) },
  fact: { fontSize: getF(12), color: colors.faint },
  publisher: { flexShrink: 1 },
  due: { color: colors.red },
})
