import { Component } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Gradient } from '../../../device/views/Gradient'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { WorkbenchSections } from './WorkbenchSections'
import type { WorkbenchLayout } from './workbenchLayout'

const { getW, getF, swidth } = screenMetrics

/** The preview is the workbench itself, rendered in full width and scaled down. */
const scale = getW(148) / swidth

const notice = { noticeTitle: '关于本周五下午全员会议的通知', reviseTime: '2023年03月03日' }
const today = {
  dwApprovalNumber: 0,
  fqApprovalNumber: 0,
  csApprovalNumber: 0,
  abnormalNumber: 0,
  questionnaireNumber: 0,
  trainingNumber: 0,
}

/** A preview of the workbench with sample texts. It scrolls, but takes no presses. */
export class WorkbenchPreview extends Component<{ layout: WorkbenchLayout }, { height: number }> {
  override state = { height: 0 }

  override render() {
    const { layout } = this.props
    return (
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.middle}>
        <View style={[styles.card, { height: this.state.height * scale }]}>
          <View
            style={styles.workbench}
            onLayout={({ nativeEvent }) => this.setState({ height: nativeEvent.layout.height })}
          >
            <Gradient
              colors={[layout.themeColor, layout.themeColor, colors.white]}
              towards="to bottom"
              style={styles.sky}
            />
            <View style={styles.head}>
              <View style={styles.avatar}>
                <Text style={styles.nickname}>小岚</Text>
              </View>
              <View style={styles.divider} />
              <Text numberOfLines={1} style={styles.company}>
                岚雀示例科技有限公司
              </Text>
              <Image source={images.gztqhzhsjx()} style={styles.down} />
              <View style={styles.space} />
              <Image source={images.szht()} style={styles.sign} />
            </View>
            <WorkbenchSections layout={layout} notice={notice} today={today} />
          </View>
        </View>
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', paddingVertical: getW(30) },
  card: {
    width: getW(148),
    borderRadius: getW(10),
    overflow: 'hidden',
    backgroundColor: colors.white,
    boxShadow: '0 2px 12px rgba(60, 90, 150, 0.18)',
  },
  workbench: { position: 'absolute', width: swidth, transform: [{ scale }], transformOrigin: 'top left' },
  sky: { position: 'absolute', top: 0, left: 0, right: 0, height: getW(110) / scale },
  head: { flexDirection: 'row', alignItems: 'center', height: getW(70), paddingHorizontal: getW(14) },
  avatar: {
    width: getW(32),
    height: getW(32),
    borderRadius: getW(16),
    borderWidth: 2,
    borderColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#466FF6',
  },
  nickname: { fontSize: getF(11), color: colors.white },
  divider: { width: 1, height: getW(22), marginHorizontal: getW(12), backgroundColor: 'rgba(0, 0, 0, 0.15)' },
  company: { maxWidth: getW(200), fontSize: getF(17), fontWeight: 'bold', color: colors.title },
  down: { width: getW(12), height: getW(7), marginLeft: getW(8) },
  space: { flex: 1 },
  sign: { width: getW(24), height: getW(24) },
})
