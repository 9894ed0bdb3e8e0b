import { useState } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { Actions } from '../../components/page/Actions'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import type { DemandPlanDetail } from '../../demand/shared/records'

const { getW, getF } = screenMetrics

/** One task of a review. `isProjectPrincipal` says that the user may score it. */
export interface CodeAuditRow
  extends Pick<
    DemandPlanDetail,
    'demandPlanId' | 'planName' | 'progress' | 'codeLevelName' | 'matchDegree' | 'isProjectPrincipal'
  > {
  /** 0 until it is reviewed; the code also comes as a text. */
  codeAuditStatus?: number
  /** Who follows the task. */
  realName?: string
}

interface CodeReviewItemProps {
  row: CodeAuditRow
  /** Shows the labels of the score even without a score. */
  keepsLabels?: boolean
  isBatch?: boolean
  isSelect?: boolean
  /** A tap on the card in batch mode. */
  onTick?(): void
  onEdit?(): void
}

/** Between the heights of two and three lines. */
const shortNameHeight = 60

function TaskName({ name }: { name?: string }) {
  const [isLong, setLong] = useState(false)
  const [isWhole, setWhole] = useState(false)
  return (
    <View style={styles.grow}>
      <Text
        style={styles.name}
        numberOfLines={isWhole ? undefined : 3}
        onLayout={({ nativeEvent }) => nativeEvent.layout.height > shortNameHeight && setLong(true)}
      >
        {name}
      </Text>
      {isLong && (
        <Tap aria-expanded={isWhole} style={styles.link} onPress={() => setWhole(!isWhole)}>
          <Text style={styles.linkText}>{isWhole ? '收起' : '更多'}</Text>
        </Tap>
      )}
    </View>
  )
}

function TickMark({ canTick, isTicked }: { canTick?: boolean; isTicked?: boolean }) {
  if (!canTick) return <Image source={images.jx()} aria-label="不可选择" style={styles.mark} />
  const mark = isTicked ? images.answerChoose() : images.answerUnChoose()
  return <Image source={mark} aria-label={isTicked ? '已选择' : '未选择'} style={styles.mark} />
}

/** A task with its progress and its score. */
export function CodeReviewItem({ row, keepsLabels, isBatch, isSelect, onTick, onEdit }: CodeReviewItemProps) {
  const { planName, progress, codeAuditStatus, codeLevelName, matchDegree, realName, isProjectPrincipal } = row
  const isReviewed = !!Number(codeAuditStatus)
  const level = isReviewed ? (codeLevelName?.description ?? '') : ''
  const match = isReviewed && matchDegree != null ? `${matchDegree}%` : ''
  return (
    <ListCard
      style={[styles.card, isSelect && styles.ticked]}
      onPress={isBatch ? onTick : undefined}
      footer={
        <>
          <Text style={[styles.text, styles.grow]} numberOfLines={1}>{`跟进人：${realName ?? ''}`}</Text>
          {onEdit && isProjectPrincipal && !isBatch && (
            <Actions as="row" items={[{ text: '编辑', run: onEdit, look: isReviewed ? 'line' : 'blue' }]} />
          )}
        </>
      }
    >
      <View style={styles.head}>
        {isBatch && <TickMark canTick={isProjectPrincipal} isTicked={isSelect} />}
        <TaskName name={planName} />
      </View>
      <View style={styles.facts}>
        <Text style={styles.text}>{`开发进度:${progress ?? 0}%`}</Text>
        {(isReviewed || keepsLabels) && (
          <>
            <Text style={styles.text}>{`代码质量:${level}`}</Text>
            <Text style={styles.text}>{`逻辑匹配度:${match}`}</Text>
          </>
        )}
      </View>
    </ListCard>
  )
}

const lineHeight = 22

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: colors.white },
  ticked: { borderColor: colors.main },
  grow: { flex: 1 },
  head: { flexDirection: 'row', gap: getW(8) },
  mark: { width: 16, height: 16, marginTop: (lineHeight - 16) / 2 },
  name: { fontSize: getF(15), lineHeight: getF(lineHeight), fontWeight: 'bold', color: colors.text },
  link: { alignSelf: 'flex-end', minHeight: 30, justifyContent: 'center', paddingLeft: getW(15) },
  linkText: { fontSize: getF(13), color: colors.main },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: getW(12), rowGap: getW(4), marginTop: getW(10) },
  text: { fontSize: getF(12), color: colors.soft },
})
