import type { ReactElement } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import type { Url } from '../../core/api/urls'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import { topicQuery } from '../chat/topicActions'
import { aiColors } from '../conversation/aiColors'
import type { ConversationChoice } from '../core/records'

const { getW, getF } = screenMetrics

/** A tab of the gallery: its rows under their count. Choosing one hands it to the drawing page and closes the gallery. */
export abstract class GalleryList<Row> extends ListPage<'DrawListPage' | 'TopicListDrawPage', Row, { total: number }> {
  override state = { total: 0 }
  protected abstract url: Url
  protected conditions: object = {}

  protected abstract renderRow(row: Row): ReactElement

  list(): List<Row> {
    return {
      url: this.url,
      query: () => ({ ...topicQuery(this.params.chatAiPlatform), ...this.conditions }),
      onResponse: ({ data }) =>
        this.setState({ total: (data as { total?: number } | null)?.total ?? this.state.total }),
      renderRow: row => this.renderRow(row),
    }
  }

  protected choose(choice: Omit<ConversationChoice, 'chatAiPlatform'>) {
    const { callback, chatAiPlatform } = this.params
    callback?.({ ...choice, chatAiPlatform: chatAiPlatform || 1 })
    this.leave()
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        <Text style={styles.count}>
          <Text style={styles.all}>全部</Text>（共
          <Red text={` ${this.state.total} `} />
          组）
        </Text>
        {super.renderContent()}
      </View>
    )
  }

  /** The last line of a card. */
  protected renderDateLine(createTime: string | undefined, buttons: ReactElement) {
    return (
      <View style={styles.dateLine}>
        <Text style={styles.date}>{dayText(createTime)}</Text>
        {buttons}
      </View>
    )
  }
}

export const Red = ({ text }: { text: string }) => <Text style={styles.red}>{text}</Text>

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: aiColors.page },
  count: { marginTop: getW(12), marginHorizontal: getW(12), fontSize: getF(13), color: colors.soft },
  all: { fontSize: getF(15), fontWeight: 'bold', color: colors.title },
  red: { color: '#F4463D' },
  dateLine: { flexDirection: 'row', alignItems: 'center', marginRight: -getW(8), marginBottom: -getW(8) },
  date: { flex: 1, fontSize: getF(12), color: colors.faint },
})
