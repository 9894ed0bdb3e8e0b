import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { OpenableFiles } from '../../components/files/OpenableFiles'
import { RecordPage } from '../../components/page/RecordPage'
import { HtmlFrame } from '../../components/text/HtmlFrame'
import type { Ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import type { NoticeRecord } from './NoticePage'

const { getW, getF, getSmallDP } = screenMetrics

/** One notice with its text and attachments. */
export default class NoticeDetail extends RecordPage<'NoticeDetail', NoticeRecord> {
  override source(): Ask<NoticeRecord> {
    return { url: 'KNoticeDetailPath', body: { noticeId: this.params.id }, onNetworkError: '网络异常' }
  }

  override renderHeader() {
    return this.bar('公告详情', { white: true })
  }

  override renderRecord({ noticeTitle, reviserName, reviseTime, categoryName, content, attachFiles }: NoticeRecord) {
    return (
      <ScrollView style={styles.page}>
        <View style={styles.head}>
          <Text style={styles.title}>{noticeTitle}</Text>
          <View style={styles.facts}>
            <Text style={styles.reviser} numberOfLines={1}>
              {reviserName}
            </Text>
            <Text style={styles.time}>{`发布时间 ${reviseTime ?? ''}`}</Text>
            <Text style={styles.category} numberOfLines={1}>
              {categoryName}
            </Text>
          </View>
        </View>
        <View style={styles.text}>
          <HtmlFrame html={content} scaled fit />
        </View>
        <OpenableFiles files={attachFiles} />
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: {
    minHeight: getW(84),
    marginBottom: getW(10),
    marginHorizontal: getW(12),
    paddingVertical: getW(14),
    justifyContent: 'space-between',
    gap: getW(10),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  title: { fontSize: getF(17), lineHeight: getF(24), fontWeight: 'bold', color: colors.text },
  facts: { flexDirection: 'row', alignItems: 'center', gap: getW(10) },
  reviser: { flexShrink: 1, fontSize: getF(12), color: colors.main },
  time: { fontSize: getF(12), color: colors.faint },
  category: { width: getW(60), marginLeft: 'auto', textAlign: 'right', fontSize: getF(12), color: '#BBBBBB' },
  text: { paddingHorizontal: getW(12), paddingBottom: 43.5 },
})
