import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import type { Saver } from '../../core/api/save'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import type { RouteName } from '../../core/navigation/routes'
import { screenMetrics } from '../../core/screenMetrics'
import type { TodayCounts } from '../../core/session/user'
import { FunctionGrid } from './FunctionIcon'
import { directPage, itemViewAction } from './functions'
import { QuickActionTiles } from './QuickActionTiles'
import { Spot } from './Spot'
import type { WorkbenchLayout } from './workbenchLayout'

const { getW, getF } = screenMetrics

interface SectionsProps {
  layout: WorkbenchLayout
  notice?: { noticeTitle?: string; reviseTime?: string }
  today?: TodayCounts
  /** The page that shows them; absent in the preview. */
  page?: Pick<Saver, 'confirm'>
}

const blue = { ground: '#E1EBFF', ink: colors.main }
const green = { ground: '#DFF3F0', ink: '#20A890' }
const red = { ground: '#F9E7E4', ink: '#F03820' }
const tiles: [label: string, count: keyof TodayCounts, opens: RouteName, colour: typeof blue][] = [
  ['待我审批', 'dwApprovalNumber', 'WaitingMeApprovalPage', blue],
  ['我的申请', 'fqApprovalNumber', 'MyApplyPage', green],
  ['抄送我的', 'csApprovalNumber', 'CopyForMePage', blue],
  ['考勤异常', 'abnormalNumber', 'AttendanceStatisticsPage', red],
  ['我的问卷', 'questionnaireNumber', 'QuestionSurveyPage', blue],
  ['我的培训', 'trainingNumber', 'TrainingNoticePage', green],
]

/** What each section shows, by its key in the layout. */
const sections: Record<string, (props: SectionsProps) => ReactNode> = {
  noticeView: ({ notice, page }) => (
    <Spot style={styles.notice} onPress={page && (() => push('NoticePage', {}))}>
      <Image source={images.xxtzicon()} tintColor="#F16917" style={styles.bell} />
      <View style={styles.divider} />
      <View style={styles.noticeTexts}>
        <View style={styles.row}>
          <Text numberOfLines={1} style={styles.noticeTitle}>
            {notice?.noticeTitle}
          </Text>
          <Image source={images.rightjt()} style={styles.arrow} />
        </View>
        <Text style={styles.time}>{notice?.reviseTime}</Text>
      </View>
    </Spot>
  ),

  waitDealView: ({ today, page }) => (
    <>
      <Text style={[styles.title, styles.sides]}>待办事项</Text>
      <View style={styles.tiles}>
        {tiles.map(([label, count, opens, { ground, ink }]) => (
          <Spot
            key={label}
            style={[styles.tile, { backgroundColor: ground }]}
            onPress={page && (() => push(opens, {}))}
          >
            <View style={styles.row}>
              {/* The preview has a different label here. */}
              <Text style={styles.label}>{!page && label === '我的问卷' ? '我的任务' : label}</Text>
              <Image source={images.rightjt()} style={styles.smallArrow} />
            </View>
            <Text style={[styles.count, ink === red.ink && { color: ink }]}>{today?.[count]}</Text>
            <Image source={images.grzl()} tintColor={ink} style={styles.faint} />
          </Spot>
        ))}
      </View>
    </>
  ),

  commonFunctionsView: ({ layout, page }) => (
    <>
      <View style={[styles.titleRow, styles.sides]}>
        <Text style={styles.title}>常用功能</Text>
        {page && (
          <Tap style={styles.more} onPress={() => emit('select_tab', '更多')}>
            <Text style={styles.moreText}>更多</Text>
            <Image source={images.rightjt()} style={styles.smallArrow} />
          </Tap>
        )}
      </View>
      <FunctionGrid
        items={layout.commonFunctionsView || []}
        size={page ? 48 : 66}
        onPress={page && (item => itemViewAction(page, item))}
      />
    </>
  ),

  quickActions: ({ layout, page }) => (
    <View style={styles.sides}>
      <QuickActionTiles actions={layout.quickActions} onPress={page && directPage} />
    </View>
  ),
}

/** The sections of the workbench, in the user's order. The settings show them as a preview. */
export const WorkbenchSections = (props: SectionsProps) =>
  props.layout.themeContainer.map(
    ({ key }, i) =>
      Object.hasOwn(sections, key) && (
        <View key={i} style={styles.section}>
          {sections[key](props)}
        </View>
      ),
  )

const styles = StyleSheet.create({
  section: { marginBottom: getW(20) },
  sides: { marginHorizontal: getW(12) },
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: getF(16), fontWeight: 'bold', color: colors.heading },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  arrow: { width: getW(7), height: getW(13) },
  smallArrow: { width: getW(5), height: getW(9), marginLeft: getW(4) },

  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(70),
    marginHorizontal: getW(12),
    padding: getW(14),
    borderRadius: getW(12),
    backgroundColor: colors.white,
    boxShadow: '0 4px 16px rgba(60, 90, 150, 0.10)',
  },
  bell: { width: getW(24), height: getW(24) },
  divider: { width: 1, height: getW(28), marginHorizontal: getW(12), backgroundColor: colors.line },
  noticeTexts: { flex: 1 },
  noticeTitle: { flex: 1, marginRight: getW(8), fontSize: getF(14), fontWeight: 'bold', color: colors.heading },
  time: { marginTop: getW(4), fontSize: getF(12), color: colors.faint },

  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(8), marginTop: getW(10), marginHorizontal: getW(12) },
  tile: {
    flexGrow: 1,
    flexBasis: '30%',
    height: getW(74),
    padding: getW(11),
    borderRadius: getW(10),
    overflow: 'hidden',
    justifyContent: 'space-between',
  },
  label: { fontSize: getF(13), color: colors.text },
  count: { fontSize: getF(22), fontWeight: 'bold', color: colors.heading },
  faint: { position: 'absolute', right: getW(-4), bottom: getW(-6), width: getW(40), height: getW(40), opacity: 0.12 },

  more: { flexDirection: 'row', alignItems: 'center', paddingVertical: getW(6), paddingLeft: getW(20) },
  moreText: { fontSize: getF(13), color: colors.soft },
})
