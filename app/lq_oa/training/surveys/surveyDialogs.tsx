import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { DialogCard } from '../../components/dialogs/DialogCard'
import { Layer } from '../../components/dialogs/Layer'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import type { Questionnaire } from './questions'

const { getW, getF, getSmallDP, statusBarHeight } = screenMetrics

interface TipProps {
  openCount: number
  onConfirm(): void
  onClose(): void
}

interface OpenQuestionsTipProps extends TipProps {
  /** The words before and after the number of open questions. */
  heading: [string, string] | string
  text: string
  /** The second one stays with the questions, and is the blue one. */
  buttons: [confirm: string, stay: string]
}

function OpenQuestionsTip({ heading, openCount, text, buttons, onConfirm, onClose }: OpenQuestionsTipProps) {
  const answer = (button: number) => {
    onClose()
    if (button === 0) onConfirm()
  }
  const message = (
    <>
      {typeof heading === 'string' ? (
        <Text style={styles.heading}>{heading}</Text>
      ) : (
        <Text style={styles.heading}>
          {heading[0]}
          <Text style={styles.count}>{` ${openCount} `}</Text>
          {heading[1]}
        </Text>
      )}
      <Text style={styles.text}>{text}</Text>
    </>
  )
  return (
    <Layer edge="centre" dim={0.5} modal onBack={onClose}>
      <DialogCard text={message} buttons={buttons} onDone={answer} />
    </Layer>
  )
}

export const ExitTip = (props: TipProps) => (
  <OpenQuestionsTip
    {...props}
    heading={props.openCount ? ['还有', '题就完成问卷啦！'] : '确定退出？'}
    text="退出后未完成的题目会保存在答题记录中"
    buttons={['确定退出', '继续答题']}
  />
)

export const UnfinishedTip = (props: TipProps) => (
  <OpenQuestionsTip {...props} heading={['您还有', '题未作答']} text="确定要交卷吗?" buttons={['确定', '取消']} />
)

interface DescriptionPanelProps {
  questionnaire?: Questionnaire
  reviser?: string
  onClose(): void
}

/** Leaves the title bar in sight, but takes its touches too. */
export function DescriptionPanel({ questionnaire, reviser, onClose }: DescriptionPanelProps) {
  const facts = [
    [images.message_personnel_icon(), reviser],
    [images.message_calendar_icon(), questionnaire?.reviseTime],
  ] as const
  return (
    <Layer edge="right" dim={0.5} modal onAway={onClose} onBack={onClose} dimStyle={belowBar} contentStyle={belowBar}>
      <ScrollView style={styles.panel} contentContainerStyle={styles.panelContent}>
        <Text style={styles.title}>{questionnaire?.title}</Text>
        <View style={styles.facts}>
          {facts.map(([icon, text], i) => (
            <View key={i} style={styles.fact}>
              <Image source={icon} style={styles.icon} />
              <Text style={styles.factText}>{text}</Text>
            </View>
          ))}
        </View>
        <Text style={styles.description}>{questionnaire?.desc}</Text>
      </ScrollView>
    </Layer>
  )
}

const belowBar = { marginTop: getW(45) + statusBarHeight, height: 'auto' } as const

const styles = StyleSheet.create({
  heading: { marginTop: getW(15), fontSize: getF(17), fontWeight: 'bold', color: colors.text },
  count: { color: colors.main },
  text: { marginTop: getW(14), textAlign: 'center', fontSize: getF(14), color: colors.soft },
  panel: { width: getW(300), backgroundColor: colors.white },
  panelContent: { padding: getW(16), gap: getW(14) },
  title: { fontSize: getF(17), fontWeight: 'bold', color: colors.text },
  facts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: getW(16),
    paddingBottom: getW(14),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  fact: { flexDirection: 'row', alignItems: 'center', gap: getW(4) },
  icon: { width: getW(14), height: getW(14) },
  factText: { fontSize: getF(12), color: colors.faint },
  description: { fontSize: getF(14), lineHeight: getF(23), color: colors.soft },
})
