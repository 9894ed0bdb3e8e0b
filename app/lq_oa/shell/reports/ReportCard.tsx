import { Component } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { type Asker, ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { listen, type Subscription } from '../../core/events'
import { workOperation } from '../../core/host/hostActions'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import dayjs from '../../core/text/dayjs'
import { listIn } from '../../core/text/json'
import { daily, monthly, type Report, type WorkReportItem, type WorkReportSummary, weekly } from './reports'

const { getW, getF, getSmallDP } = screenMetrics

interface Props {
  /** Shows the card's overlay and network-error view. */
  page: Asker
  report: Report
}

/** The current report of one kind. A tap opens the host's page, where reports are written. */
class ReportCard extends Component<Props, { summary?: WorkReportSummary }> {
  override state: { summary?: WorkReportSummary } = {}
  private subscription?: Subscription

  override componentDidMount() {
    this.subscription = listen('refreshReportData', this.load)
    this.load()
  }

  override componentWillUnmount() {
    this.subscription?.remove()
  }

  private load = () => {
    const { page, report } = this.props
    const { dailyType } = report
    const now = dayjs()
    ask<{ dailyList?: WorkReportSummary[] }>(page, {
      url: 'GetDailyList',
      kind: `GetDailyList ${dailyType}`,
      body: { year: now.format('YYYY'), month: now.format('MM'), dailyType },
      overlay: report === daily ? undefined : false,
      onSuccess: data => this.setState({ summary: data?.dailyList ? report.find(listIn(data.dailyList)) : undefined }),
      onNetworkError: 'view',
    })
  }

  private open = () => workOperation(this.props.report.funcNO, 1)

  private item = ({ content, progress }: WorkReportItem, i: number) => (
    <View key={i} style={styles.item}>
      <Text style={styles.itemText} numberOfLines={1}>{`${i + 1}. ${content ?? ''}`}</Text>
      {this.props.report.progress && (
        <Text style={[styles.progress, !progress && styles.none]}>{progress ? `${progress}%` : '未总结'}</Text>
      )}
    </View>
  )

  override render() {
    const { summary } = this.state
    if (!summary) return null
    const { title, label, period, sections, progress } = this.props.report
    const shown = sections(summary)
    return (
      <View style={styles.card}>
        <Tap style={styles.head} onPress={this.open}>
          <Text style={styles.title}>{title}</Text>
          <Image source={images.rightjt()} style={styles.arrow} />
        </Tap>
        <View style={styles.box}>
          <View style={styles.line}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.period}>{period(summary)}</Text>
            {summary.abnormalName?.map(({ name, bgColor }, i) => (
              <Text key={i} style={[styles.chip, { backgroundColor: bgColor }]}>
                {name}
              </Text>
            ))}
          </View>
          {shown.map(section => (
            <View key={section.title}>
              <View style={styles.line}>
                <Text style={[styles.section, styles.grow]}>{section.title}</Text>
                {progress && <Text style={styles.section}>{progress}</Text>}
              </View>
              {section.items.map(this.item)}
            </View>
          ))}
          {shown.length ? (
            <Tap style={styles.more} onPress={this.open}>
              <Text style={styles.moreText}>详情</Text>
            </Tap>
          ) : (
            <Tap style={styles.empty} onPress={this.open}>
              <Image source={images.bj2()} style={styles.picture} resizeMode="contain" />
              <Text style={styles.hint}>
                暂无计划，去<Text style={styles.fill}>填写</Text>
              </Text>
            </Tap>
          )}
        </View>
      </View>
    )
  }
}

export const DailyReportCard = ({ page }: Pick<Props, 'page'>) => <ReportCard page={page} report={daily} />
export const WeeklyReportCard = ({ page }: Pick<Props, 'page'>) => <ReportCard page={page} report={weekly} />
export const MonthlyReportCard = ({ page }: Pick<Props, 'page'>) => <ReportCard page={page} report={monthly} />

const styles = StyleSheet.create({
  card: { marginTop: getW(16), marginHorizontal: getW(12) },
  head: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: getW(6), paddingBottom: getW(10) },
  title: { fontSize: getF(17), fontWeight: 'bold', color: colors.black },
  arrow: { width: getW(6), height: getW(11) },
  box: { padding: getW(14), borderRadius: getW(8), backgroundColor: colors.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(6) },
  label: { fontSize: getF(14), fontWeight: 'bold', color: colors.main },
  period: { flex: 1, fontSize: getF(13), color: colors.soft },
  chip: {
    width: getW(16),
    height: getW(16),
    lineHeight: getF(getW(16)),
    borderRadius: getW(2),
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: getF(10),
    color: colors.white,
  },
  grow: { flex: 1 },
  section: { marginTop: getW(14), marginBottom: getW(4), fontSize: getF(13), color: colors.faint },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getW(10),
    height: getW(36),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  itemText: { flex: 1, fontSize: getF(14), color: colors.text },
  progress: { fontSize: getF(13), color: colors.main },
  none: { color: colors.faint },
  more: {
    alignSelf: 'flex-end',
    marginTop: getW(12),
    height: 30,
    paddingHorizontal: getW(14),
    borderRadius: 15,
    borderWidth: 1,
    borderColor: colors.main,
    justifyContent: 'center',
  },
  moreText: { fontSize: getF(12), color: colors.main },
  empty: { height: getW(150), alignItems: 'center', justifyContent: 'center' },
  picture: { width: getW(64), height: getW(64) },
  hint: { marginTop: getW(10), fontSize: getF(13), color: colors.faint },
  fill: { color: colors.main },
})
