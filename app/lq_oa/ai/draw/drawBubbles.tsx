import { useEffect, useState } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { aiColors } from '../conversation/aiColors'
import { AnswerRow, ChatUserBubble, type QuestionProps } from '../conversation/bubbles'
import { type AiMessage, ReqStatus } from '../core/records'
import { imagesIn } from './drawings'
import { ImageGrid } from './ProgressiveImage'

const { getW, getF } = screenMetrics
const cardWidth = 282

/** A description; while its images are being made, a card stands in their place. */
export function DrawUserBubble(props: QuestionProps) {
  return (
    <View>
      <ChatUserBubble {...props} hasRing={false} />
      {props.itemDic.reqStatus === ReqStatus.waiting && (
        <AnswerRow time={props.itemDic.createTime} width={cardWidth}>
          <Text style={styles.note}>正在生成图片，请稍候...</Text>
          <LoopingProgressBar />
        </AnswerRow>
      )}
    </View>
  )
}

/** Fills by tenths, rests full for one tick and starts again. */
function LoopingProgressBar() {
  const [tick, setTick] = useState(0)
  useEffect(() => {
    const timer = setInterval(() => setTick(last => (last + 1) % 12), 300)
    return () => clearInterval(timer)
  }, [])
  return (
    <View role="progressbar" aria-label="正在生成" style={styles.track}>
      <View style={[styles.fill, { width: `${Math.min(tick, 10) * 10}%` }]} />
    </View>
  )
}

interface DrawAnswerBubbleProps {
  itemDic: AiMessage
  reDraw(): void
  showImg(index: number): void
}

export function DrawAnswerBubble({ itemDic, reDraw, showImg }: DrawAnswerBubbleProps) {
  const redrawButton = (
    <Tap style={styles.redraw} onPress={reDraw}>
      <Image source={images.cxsc()} style={styles.redrawIcon} />
      <Text style={styles.redrawText}>重新生成</Text>
    </Tap>
  )
  return (
    <AnswerRow time={itemDic.createTime} width={cardWidth} below={redrawButton}>
      <Text style={styles.note}>已生成图片，可点击预览和下载</Text>
      <ImageGrid urls={imagesIn(itemDic.content)} showImg={showImg} />
    </AnswerRow>
  )
}

const styles = StyleSheet.create({
  note: { marginTop: getW(7), fontSize: getF(13), color: colors.text },
  track: {
    width: getW(200),
    height: getW(6),
    marginVertical: getW(10),
    borderRadius: getW(3),
    backgroundColor: aiColors.track,
  },
  fill: { height: getW(6), borderRadius: getW(3), backgroundColor: colors.main },
  redraw: {
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: getW(4),
    width: getW(85),
    height: getW(30),
    marginTop: getW(8),
    borderRadius: getW(4),
    backgroundColor: colors.white,
  },
  redrawIcon: { width: getW(13), height: getW(13) },
  redrawText: { fontSize: getF(12), color: colors.title },
})
