import { Image, StyleSheet, Text, View } from 'react-native'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import type { ApprovalFile, ApprovalStep, ApproverNode } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { timeTransform } from '../../core/text/formats'
import { listIn } from '../../core/text/json'
import { stringUtils } from '../../core/text/stringUtils'
import { FileLines } from '../forms/fileLines'
import { FoldText } from './FoldText'

const { getW, getF } = screenMetrics

const icons = [
  images.ap_progress_approvaling,
  images.ap_progress_agree,
  images.ap_progress_disagree,
  images.ap_progress_approval_wait,
]

/** The flow of an application as a line of steps, from the first to the last. */
const Steps = ({ approvalStepList }: { approvalStepList?: ApprovalStep[] | null }) => {
  const steps = listIn<ApprovalStep>(approvalStepList)
  if (!steps.length) return null
  return (
    <View style={styles.steps}>
      {steps.map((step, i) => (
        <View key={i} style={styles.step}>
          <View style={styles.side}>
            <Image source={(icons[step.approvalStatus ?? 0] ?? icons[0])()} style={styles.icon} />
            <View style={[styles.line, i === steps.length - 1 && styles.noLine]} />
          </View>
          <View style={styles.decisions}>{decisions(step)}</View>
        </View>
      ))}
    </View>
  )
}

/** In a countersigned step (会签) each approver has a decision; any other step has one. */
function decisions(step: ApprovalStep) {
  const people = listIn<ApproverNode>(step.approvaUserList)
  const files = listIn<ApprovalFile>(step.fileRecordList)
  if (step.stepType?.value !== 1)
    return (
      <Decision
        name={people.map(({ name }) => name).join('>>')}
        status={step.approvalStatus}
        time={step.reviseTime}
        explain={step.explain}
        files={files}
      />
    )
  return (
    <>
      <Text style={styles.caption}>{`会签(${people.length}人)`}</Text>
      {people.map(({ name, userId, approvalStatus, approvalTime, explain }, i) => (
        <Decision
          key={i}
          name={name}
          status={approvalStatus?.value}
          time={approvalTime}
          explain={explain}
          files={files.filter(file => String(file.userId) === String(userId))}
        />
      ))}
    </>
  )
}

interface DecisionProps {
  name?: string
  status?: number
  time?: string
  explain?: string
  files: ApprovalFile[]
}

function Decision({ name, status, time, explain, files }: DecisionProps) {
  const { des, color } = stringUtils.getApprovalListStatusDes(status)
  const isOpen = status === 0 || status === 3
  return (
    <View style={styles.decision}>
      <View style={styles.head}>
        <Text style={styles.name}>{name}</Text>
        {!isOpen && <Text style={styles.time}>{timeTransform(time)}</Text>}
      </View>
      {!!des && <Text style={[styles.status, { color }]}>{des}</Text>}
      {!!explain && (
        <View style={styles.explanation}>
          <Text style={styles.label}>意见说明：</Text>
          <FoldText key={explain} content={explain} foldTextStyle={styles.text} foldViewStyle={styles.fold} />
        </View>
      )}
      {files.length > 0 && (
        <>
          <Text style={[styles.label, styles.files]}>附件：</Text>
          <FileLines files={files} />
        </>
      )}
    </View>
  )
}

export const ApprovalFlowSteps = withErrorBoundary(Steps)

const styles = StyleSheet.create({
  step: { flexDirection: 'row' },
  // Below the last decision its own gap is too much.
  steps: { marginTop: getW(16), marginBottom: -getW(18) },
  side: { width: getW(14), alignItems: 'center', paddingTop: getW(2) },
  icon: { width: getW(14), height: getW(14) },
  line: { flex: 1, width: 1.5, backgroundColor: '#CACDD1' },
  noLine: { backgroundColor: 'transparent' },
  decisions: { flex: 1, marginLeft: getW(10) },
  caption: { marginBottom: getW(8), fontSize: getF(12), color: colors.faint },
  decision: { marginBottom: getW(25) },
  head: { flexDirection: 'row', alignItems: 'flex-start' },
  name: { flex: 1, minHeight: getW(20), fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  time: { marginLeft: getW(10), fontSize: getF(12), lineHeight: getF(getW(20)), color: colors.faint },
  status: { marginTop: getW(4), fontSize: getF(12) },
  explanation: {
    flexDirection: 'row',
    marginTop: getW(8),
    padding: getW(10),
    borderRadius: getW(4),
    backgroundColor: colors.field,
  },
  label: { fontSize: getF(12), lineHeight: getF(17), color: colors.faint },
  text: { width: getW(200), fontSize: getF(12), color: colors.soft },
  fold: { marginTop: 0 },
  files: { marginTop: getW(8) },
})
