import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { ProgressBar } from '../../components/ProgressBar'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import type { DemandPlan } from '../../demand/shared/records'
import { milestonesOf, rowStageOf } from './stages'

const { getW, getF } = screenMetrics

export interface StageProgressStepperProps {
  /** The plan, whose stage gives the labels. */
  itemDic?: DemandPlan
  /** Replaces the plan's own stage. */
  stage?: number
  demandProgress?: number
  disabled?: boolean
  /** A milestone was tapped, perhaps a lower one or the current one. The parent holds the progress. */
  callback?(progress: number): void
  /** Between the milestones and the bar. */
  children?: ReactNode
}

function Mark({ step, value, progress }: { step: number; value: number; progress: number }) {
  const isAhead = value > progress
  const isTicked = value < progress || (value === 100 && !isAhead)
  return (
    <View style={[styles.mark, isAhead && styles.ahead, !isAhead && !isTicked && styles.current]}>
      {isTicked ? (
        <Image source={images.duigou()} style={styles.tick} resizeMode="contain" />
      ) : (
        <Text style={[styles.step, isAhead && styles.faint]}>{step}</Text>
      )}
    </View>
  )
}

/**
 * A stage's progress on its four milestones, above a bar:
 * `<StageProgressStepper itemDic={plan} demandProgress={progress} callback={progress => ...} />`.
 */
export function StageProgressStepper(props: StageProgressStepperProps) {
  const { itemDic, stage = rowStageOf(itemDic), demandProgress, disabled, callback, children } = props
  const progress = Number(demandProgress) || 0
  const milestones = milestonesOf(stage)
  // A connector is two halves, one in each neighbour's cell, so that the labels can be wider than the marks.
  const half = (leadsTo?: number) => (
    <View style={[styles.connector, leadsTo ? (progress >= leadsTo ? styles.reached : styles.open) : null]} />
  )
  return (
    <View>
      <View role="radiogroup" style={styles.row}>
        {milestones.map(({ value, label }, i) => (
          <Tap
            key={value}
            role="radio"
            aria-checked={value === progress}
            disabled={disabled}
            style={styles.milestone}
            onPress={() => callback?.(value)}
          >
            <View style={styles.line}>
              {half(value)}
              <Mark step={i + 1} value={value} progress={progress} />
              {half(milestones[i + 1]?.value)}
            </View>
            <Text style={[styles.label, value > progress && styles.faint]}>{label || ' '}</Text>
            <Text style={[styles.label, value > progress && styles.faint]}>{`(${value}%)`}</Text>
          </Tap>
        ))}
      </View>
      {children}
      <View style={styles.progress}>
        <ProgressBar value={progress} style={styles.bar} />
        <Text style={styles.percent}>{`${progress}%`}</Text>
      </View>
    </View>
  )
}

const blue = '#2D8CF0'
const grey = '#DBDBDB'
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  milestone: { flex: 1, paddingTop: getW(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(4), marginBottom: getW(4) },
  connector: { flex: 1, height: 1 },
  reached: { backgroundColor: blue },
  open: { backgroundColor: grey },
  mark: {
    width: getW(20),
    height: getW(20),
    borderRadius: getW(10),
    borderWidth: 1,
    borderColor: blue,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  ahead: { borderColor: grey },
  current: { backgroundColor: '#2B8AF9' },
  tick: { width: getW(11), height: getW(11) },
  step: { fontSize: getF(12), color: colors.white },
  label: { marginTop: getW(2), fontSize: getF(11), textAlign: 'center', color: colors.soft },
  faint: { color: colors.faint },
  progress: { flexDirection: 'row', alignItems: 'center', gap: getW(10), marginTop: getW(12) },
  bar: { flex: 1, height: getW(11), borderRadius: getW(8) },
  percent: { minWidth: getW(36), fontSize: getF(13), textAlign: 'right', color: colors.soft },
})
