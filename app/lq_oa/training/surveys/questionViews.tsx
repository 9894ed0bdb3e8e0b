import type { ComponentType, ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { isIos } from '../../core/host/platform'
import { screenMetrics } from '../../core/screenMetrics'
import { asText } from '../../core/text/formats'
import {
  type Answer,
  correctAnswerOf,
  indexesIn,
  isSameChoice,
  judgeTag,
  optionsOf,
  type QuestionPage,
  QuestionType,
  toggled,
  transNumber,
} from './questions'

const { getW, getF } = screenMetrics

const green = '#07B28C'
const red = '#EC4646'

export interface QuestionProps extends QuestionPage {
  pageCount: number
  /** Shows the answer beside the correct one, which is in `answerValue`. */
  isReview: boolean
  answerValue?: string
  onAnswer(value: Answer): void
}

function QuestionFrame(props: QuestionProps & { typeName: string; children: ReactNode }) {
  const { item, sortIndex, pageCount, typeName, children } = props
  const number = transNumber(sortIndex + 1)
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets
    >
      <View style={styles.head}>
        <Text style={styles.number}>{number}</Text>
        <Text style={styles.type}>{typeName}</Text>
        <Text style={styles.position}>
          {number}
          <Text style={styles.count}>{`/${transNumber(pageCount)}`}</Text>
        </Text>
      </View>
      <Text style={styles.title}>{item.controlValue?.title}</Text>
      {children}
    </ScrollView>
  )
}

function TextQuestionView(props: QuestionProps) {
  const { item, isReview, answerValue, onAnswer } = props
  const reference = isReview && String(correctAnswerOf(item, answerValue) ?? '')
  return (
    <QuestionFrame {...props} typeName="问答题">
      <TextInput
        multiline
        style={styles.input}
        aria-label={item.controlValue?.title}
        placeholder={asText(item.controlValue?.hintText)}
        placeholderTextColor={colors.faint}
        // Android can't scroll a long text in a read-only input.
        readOnly={isReview && isIos()}
        value={String(item.value ?? '')}
        onChangeText={onAnswer}
      />
      {!!reference && (
        <>
          <Text style={[styles.verdict, styles.right, styles.bold]}>参考答案：</Text>
          <Text style={styles.reference}>{reference}</Text>
        </>
      )}
    </QuestionFrame>
  )
}

const looks = {
  plain: { color: colors.text, borderColor: colors.line, backgroundColor: colors.white },
  chosen: { color: colors.main, borderColor: colors.main, backgroundColor: '#F4FBFD' },
  reviewed: { color: green, borderColor: green, backgroundColor: '#F4FBFD' },
  wrong: { color: red, borderColor: red, backgroundColor: '#FEFAFA' },
}

function ChoiceQuestion(props: QuestionProps & { isMultiple?: boolean }) {
  const { item, isReview, answerValue, isMultiple, onAnswer } = props
  const options = optionsOf(item)
  const chosen = indexesIn(item.value)
  const correct = isReview ? indexesIn(correctAnswerOf(item, answerValue)) : []
  const isWrong = correct.length > 0 && !isSameChoice(chosen, correct)
  // A single choice marks the option that was missed, a multiple choice the user's own.
  const marked = !isWrong ? [] : isMultiple ? chosen : correct
  const letters = (indexes: number[]) => indexes.map(index => (isMultiple ? ' ' : '') + judgeTag(index)).join('')

  const renderOption = (text: string, index: number) => {
    const isChosen = chosen.some(other => options[other] === text)
    const look = marked.includes(index) ? 'wrong' : !isChosen ? 'plain' : isReview ? 'reviewed' : 'chosen'
    const { color, ...box } = looks[look]
    return (
      <Tap
        key={index}
        role={isMultiple ? 'checkbox' : 'radio'}
        aria-checked={isChosen}
        disabled={isReview}
        style={[styles.option, box]}
        onPress={() => onAnswer(isMultiple ? toggled(item, index) : index)}
      >
        <Text style={[styles.optionText, styles.bold, { color }]}>{judgeTag(index)}</Text>
        <Text style={[styles.optionText, styles.fill, { color }]}>{text}</Text>
      </Tap>
    )
  }

  return (
    <QuestionFrame {...props} typeName={isMultiple ? '多选题' : '单选题'}>
      {options.map(renderOption)}
      {correct.length > 0 && (
        <Text style={styles.verdict}>
          正确答案：<Text style={styles.right}>{letters(correct)}</Text>
          {isWrong ? (
            <>
              (很遗憾，你答错了。你的答案:<Text style={styles.wrong}>{letters(chosen) || '未作答'}</Text>)
            </>
          ) : (
            '(恭喜你，你答对了.)'
          )}
        </Text>
      )}
    </QuestionFrame>
  )
}

const SingleChoiceQuestionView = (props: QuestionProps) => <ChoiceQuestion {...props} />
const MultipleChoiceQuestionView = (props: QuestionProps) => <ChoiceQuestion {...props} isMultiple />

const views: Record<number, ComponentType<QuestionProps> | undefined> = {
  [QuestionType.text]: TextQuestionView,
  [QuestionType.single]: SingleChoiceQuestionView,
  [QuestionType.multiple]: MultipleChoiceQuestionView,
}

/** One question as a page. A type that the app doesn't know gives an empty one. */
export function QuestionView(props: QuestionProps) {
  const Question = views[Number(props.item.controlType)]
  return Question ? <Question {...props} /> : null
}

const box = { borderWidth: 1, borderColor: colors.line, borderRadius: getW(6), padding: getW(12) }
const styles = StyleSheet.create({
  page: { padding: getW(16), paddingBottom: getW(40), gap: getW(12) },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: getW(6) },
  number: { fontSize: getF(26), fontWeight: 'bold', color: colors.text },
  type: { flex: 1, fontSize: getF(14), color: colors.soft },
  position: { fontSize: getF(14), color: colors.text },
  count: { color: colors.faint },
  title: { marginBottom: getW(6), fontSize: getF(16), lineHeight: getF(25), color: colors.text },
  input: { ...box, height: getW(170), textAlignVertical: 'top', fontSize: getF(15), color: colors.text },
  option: { ...box, flexDirection: 'row', gap: getW(12) },
  optionText: { fontSize: getF(15), lineHeight: getF(22) },
  verdict: { marginTop: getW(8), fontSize: getF(14), lineHeight: getF(22), color: colors.soft },
  reference: { fontSize: getF(14), lineHeight: getF(22), color: colors.text },
  right: { color: green },
  wrong: { color: red },
  bold: { fontWeight: 'bold' },
  fill: { flex: 1 },
})
