import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Actions } from '../../components/page/Actions'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Toast } from '../../core/toast'
import { BottomSheet } from '../BottomSheet'
import { isAnswered, openItems, pagesOf, type QuestionItem } from './questions'
import { UnfinishedTip } from './surveyDialogs'

const { getW, getF } = screenMetrics

interface AnswerCardProps {
  title?: string
  items: QuestionItem[]
  onSave(): void
  onHandIn(): void
  onClose(): void
  onBack(): void
}

/** Shows which questions are answered, and offers to save or hand in. The page sends. */
export function AnswerCard({ title, items, onSave, onHandIn, onClose, onBack }: AnswerCardProps) {
  const [isAsking, setAsking] = useState(false)
  const open = openItems(items)
  const handInUnfinished = () =>
    open.some(item => item.controlValue?.isMust === 1) ? Toast.showJs('有必答的题未作答，不允许交卷') : onHandIn()
  return (
    <>
      <BottomSheet
        head={<Text style={styles.name}>答题卡</Text>}
        style={styles.sheet}
        onClose={onClose}
        onBack={onBack}
      >
        <Text style={styles.title}>{title}</Text>
        <ScrollView contentContainerStyle={styles.marks}>
          {pagesOf(items).map(({ item }, i) => {
            const isDone = isAnswered(item)
            return (
              <View key={i} style={styles.cell} accessible aria-label={`第${i + 1}题${isDone ? '已答' : '未答'}`}>
                <View style={[styles.mark, isDone && styles.doneMark]}>
                  <Text style={[styles.number, isDone && styles.doneNumber]}>{i + 1}</Text>
                </View>
              </View>
            )
          })}
        </ScrollView>
        <Actions
          as="bar"
          items={[
            { text: '暂存', run: onSave },
            { text: '交卷并查看结果', look: 'blue', run: open.length ? () => setAsking(true) : onHandIn },
          ]}
        />
      </BottomSheet>
      {isAsking && (
        <UnfinishedTip openCount={open.length} onConfirm={handInUnfinished} onClose={() => setAsking(false)} />
      )}
    </>
  )
}

const fill = '#F4F7FA'
const styles = StyleSheet.create({
  // The action bar keeps clear of the home indicator by itself.
  sheet: { paddingBottom: getW(13) },
  name: { fontSize: getF(16), color: colors.text },
  title: { margin: getW(15), marginBottom: getW(8), fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  marks: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: getW(5), paddingBottom: getW(12) },
  // With 20 % rounding wraps the fifth number on many phones.
  cell: { width: '19.9%', alignItems: 'center', paddingVertical: getW(7) },
  mark: {
    width: getW(40),
    height: getW(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: getW(20),
    borderWidth: 1,
    borderColor: fill,
    backgroundColor: fill,
  },
  doneMark: { borderColor: colors.main },
  number: { fontSize: getF(15), color: colors.text },
  doneNumber: { color: colors.main },
})
