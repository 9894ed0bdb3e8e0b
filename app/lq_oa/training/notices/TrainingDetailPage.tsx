import { createRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { type NamedFile, OpenableFiles } from '../../components/files/OpenableFiles'
import { RecordPage } from '../../components/page/RecordPage'
import { Tap } from '../../components/Tap'
import { HtmlFrame } from '../../components/text/HtmlFrame'
import type { Ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { withToken } from '../../core/session/ownHosts'
import { asText } from '../../core/text/formats'
import { isPast } from '../deadline'
import { remainingText } from './playback'
import type { TrainingListItem } from './TrainingList'
import { VideoPlayerView } from './VideoPlayerView'

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

export interface Training extends Partial<TrainingListItem> {
  readCount?: number
  content?: string
  attachFiles?: NamedFile[]
  /** Only the first one is played. */
  videoUrl?: string[]
  /** The required reading time in minutes. */
  duration?: number
}

interface State {
  /** The reading time is over, or there is none. */
  isEnable: boolean
  isDeadlineDate: boolean
  /** Seconds of reading time, from the countdown's first step on. */
  remaining?: number
}

const atStart: State = { isEnable: false, isDeadlineDate: false, remaining: undefined }

/** One training with its text, files and video. It can be completed after its reading time and before its deadline. */
export default class TrainingDetailPage extends RecordPage<'TrainingDetailPage', Training, State> {
  override state = atStart
  private player = createRef<VideoPlayerView>()
  private stopTimer?: () => void

  private get isDone() {
    return this.params.status === 1
  }

  override source(): Ask<Training> {
    return {
      url: 'GetTrainingDetail',
      body: { trainingId: this.params.id },
      onNetworkError: '网络异常',
      onSuccess: training => {
        if (!training) return
        this.setState({ isEnable: !(Number(training.duration) > 0), isDeadlineDate: isPast(training.trainingTime) })
        if (!training.videoUrl?.[0]) this.startTimer()
      },
    }
  }

  override paramsChanged() {
    this.stopTimer?.()
    this.stopTimer = undefined
    this.setState(atStart)
    super.paramsChanged()
  }

  /** Called when the video has loaded, and also without one or if it fails: else nobody could complete the training. */
  private startTimer = () => {
    const seconds = 60 * Number(this.record?.duration)
    if (!this.stopTimer && !this.isDone && seconds > 0) this.countDown(seconds)
  }

  private countDown(seconds: number) {
    this.stopTimer = this.later(1000, () => {
      if (seconds <= 0) return this.setState({ isEnable: true })
      this.setState({ remaining: Math.max(0, seconds - 1) })
      this.countDown(seconds - 1)
    })
  }

  private completeTraining = () =>
    save(this, {
      url: 'CompleteTraining',
      check: [[!this.state.isEnable, '时间未结束']],
      body: () => ({ trainingId: this.params.id }),
      after: ['toast', 'leave', ['refresh_training_list'], ['refreshDoneToday', '']],
    })

  private goFullScreen(videoUrl: string, value: number) {
    this.player.current?.pausedPlayVideo()
    push('VideoFullScreenPage', { isFormRn: 1, videoUrl, value })
  }

  override renderHeader() {
    return this.bar('培训内容', { white: true })
  }

  override renderContent() {
    const { isEnable, isDeadlineDate } = this.state
    const training = this.record ?? {}
    const needsOwnLine = !training.videoUrl?.[0] && (isDeadlineDate || Number(training.duration) > 0)
    return (
      <View style={styles.page}>
        {this.renderRecord(training)}
        <View style={styles.bottom}>
          {needsOwnLine && this.renderCountdown()}
          {!this.isDone && !isDeadlineDate && (
            <Tap style={[styles.button, isEnable && styles.enabled]} onPress={this.completeTraining}>
              <Text style={styles.buttonText}>完成提交</Text>
            </Tap>
          )}
        </View>
      </View>
    )
  }

  override renderRecord(training: Training) {
    const video = withToken(training.videoUrl?.[0])
    const facts = [
      [`发布人：${asText(training.reviserName)}`, `发布日期： ${asText(training.reviseTime)}`],
      [`截止时间：${asText(training.trainingTime)}`, `浏览次数：${asText(training.readCount)}`],
      [`概要描述：${asText(training.describe)}`],
    ]
    return (
      <ScrollView>
        <View style={styles.head}>
          <Text style={styles.title}>{training.trainingTitle}</Text>
          {facts.map((line, i) => (
            <View key={i} style={styles.facts}>
              {line.map(fact => (
                <Text key={fact} style={styles.fact}>
                  {fact}
                </Text>
              ))}
            </View>
          ))}
        </View>
        <View style={styles.text}>{!!training.content && <HtmlFrame html={training.content} fit />}</View>
        <OpenableFiles files={training.attachFiles} />
        {!!video && (
          <>
            <Text style={styles.videoTitle}>视频观看</Text>
            <VideoPlayerView
              ref={this.player}
              item={video}
              onLoad={this.startTimer}
              onError={this.startTimer}
              onToggleFullScreen={position => this.goFullScreen(video, position)}
            />
            {this.renderCountdown()}
          </>
        )}
      </ScrollView>
    )
  }

  private renderCountdown() {
    const { isEnable, isDeadlineDate, remaining } = this.state
    if (this.isDone) return null
    if (isDeadlineDate) return <Text style={styles.countdown}>提交时间已截止</Text>
    if (isEnable) return <Text style={styles.countdown}>请认真阅读，当前可提交</Text>
    return (
      <Text style={[styles.countdown, styles.waiting]}>
        {`请认真阅读${this.record?.duration}分钟后提交（${remainingText(remaining)}）`}
      </Text>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: {
    marginHorizontal: getW(12),
    paddingVertical: getW(14),
    gap: getW(6),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  title: { marginBottom: getW(4), fontSize: getF(17), lineHeight: getF(24), fontWeight: 'bold', color: colors.text },
  facts: { flexDirection: 'row', justifyContent: 'space-between', gap: getW(10) },
  fact: { flexShrink: 1, fontSize: getF(12), lineHeight: getF(18), color: colors.faint },
  text: { paddingHorizontal: getW(4), paddingBottom: getW(12) },
  videoTitle: {
    marginHorizontal: getW(12),
    marginBottom: getW(10),
    fontSize: getF(15),
    fontWeight: 'bold',
    color: colors.text,
  },
  countdown: { padding: getW(12), textAlign: 'center', fontSize: getF(13), color: colors.faint },
  waiting: { color: colors.red },
  bottom: { paddingBottom: addIpxBottomHeight() },
  button: { height: getW(49), alignItems: 'center', justifyContent: 'center', backgroundColor: colors.faint },
  enabled: { backgroundColor: colors.main },
  buttonText: { fontSize: getF(16), color: colors.white },
})
