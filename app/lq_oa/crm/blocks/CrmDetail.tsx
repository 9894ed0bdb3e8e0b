import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { Actions } from '../../components/page/Actions'
import { RecordPage } from '../../components/page/RecordPage'
import type { Ask } from '../../core/api/ask'
import { type Step, save } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, addIpxBottomHeight } = screenMetrics

type DetailRoute =
  'ClueDetailPage' | 'ProjectDetailPage' | 'CustomerDetailPage' | 'SummaryDetailPage' | 'CollaborativeDetailPage'

/** The record of the param `id` on white cards, with "编辑" in the title bar and perhaps a bar at the lower edge. */
export abstract class CrmDetail<R extends DetailRoute, T> extends RecordPage<R, T> {
  /**
   * The record is loading again, or that has failed, so it can lack what was changed before. No form may start with it and save it
   * back.
   */
  private isOutdated = false

  abstract title: string
  abstract url: Url

  abstract edit(record: T): void
  abstract renderCards(record: T): ReactNode
  renderFoot?(record: T): ReactNode

  canEdit() {
    return true
  }

  private get body() {
    return { id: (this.params as { id?: unknown }).id }
  }

  override source(): Ask<T> {
    const onSuccess = (record?: T) => {
      if (record) this.isOutdated = false
    }
    return { url: this.url, body: this.body, onNetworkError: '网络异常', onSuccess }
  }

  override reload() {
    this.isOutdated = !!this.record
    super.reload()
  }

  override renderHeader() {
    // A form without the record would save something that belongs to nothing.
    const onPress = this.whenCurrent(() => this.record && this.edit(this.record))
    return this.bar(this.title, { white: true, button: this.canEdit() && { text: '编辑', onPress } })
  }

  /** For a button that opens a form with the record: while that is outdated, a press loads it again instead. */
  protected whenCurrent = (run: () => void) => () => (this.isOutdated ? this.reload() : run())

  override renderRecord(record: T) {
    return (
      <>
        <ScrollView style={styles.page} contentContainerStyle={styles.cards}>
          {this.renderCards(record)}
        </ScrollView>
        {this.renderFoot?.(record)}
      </>
    )
  }

  /** A foot that deletes the record at once, leaves, and then takes the steps of `refresh`. */
  protected renderDelete(text: string, url: Url, refresh: Step[]) {
    const run = () => save(this, { url, body: () => this.body, after: ['toast', 'leave', ...refresh] })
    return <Actions as="bar" items={[{ text, run, look: 'red' }]} />
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  cards: { paddingBottom: getW(20) + addIpxBottomHeight() },
})
