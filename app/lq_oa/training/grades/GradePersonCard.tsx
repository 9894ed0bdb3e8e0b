import { memo, useState } from 'react'
import { Image, StyleSheet, Text, TextInput, View } from 'react-native'
import { oneLine } from '../../../device/views/oneLine'
import { ListCard } from '../../components/list/ListCard'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, checkRate, getNameLastStr } from '../../core/text/formats'
import { Toast } from '../../core/toast'
import { type ScoredPerson, type ScoreItem, type Scores, storedScores, totalOf } from './scores'

const { getW, getF, getSmallDP } = screenMetrics

interface GradePersonCardProps {
  person: ScoredPerson
  /** The person's position in the task. */
  index: number
  items: ScoreItem[]
  /** What was entered for this person so far. */
  scores?: Scores
  /** Shows the stored scores instead of inputs. */
  isEnd?: boolean
  onScore(person: number, item: number, score: number): void
}

/** One person of a scoring task, with a row for each item. */
export const GradePersonCard = memo(({ person, index, items, scores, isEnd, onScore }: GradePersonCardProps) => {
  const [isExpanded, setExpanded] = useState(true)
  const { userName } = person
  const stored = storedScores(person)
  const rows = isEnd
    ? stored.map((score, i) => <GradeScoreInput key={i} item={items[i] ?? {}} given={score} />)
    : items.map((item, i) => <GradeScoreInput key={i} item={item} onScore={score => onScore(index, i, score)} />)
  const total = (
    <>
      <Text style={styles.total}>{`总分: ${totalOf(isEnd ? stored : scores)}`}</Text>
      <Tap label={isExpanded ? '收起' : '展开'} style={styles.toggle} onPress={() => setExpanded(!isExpanded)}>
        <Image
          source={isExpanded ? images.product_packUp_icon() : images.product_unfoldDown_icon()}
          style={styles.arrow}
          resizeMode="contain"
        />
      </Tap>
    </>
  )
  const letters = getNameLastStr(userName ?? '无')
  const avatar = (
    <UserAvatar userName={userName} letters={letters} size={36} color="#3EC0AB" textStyle={styles.letters} />
  )
  return (
    <ListCard left={avatar} title={userName} right={total} style={styles.card}>
      {isExpanded && rows}
    </ListCard>
  )
})

interface GradeScoreInputProps {
  item: ScoreItem
  given?: number
  onScore?(score: number): void
}

function GradeScoreInput({ item, given, onScore }: GradeScoreInputProps) {
  const [text, setText] = useState('')
  const maximum = Number(item.score) || 0
  // Reported with every key: a tap on "提交" doesn't end the editing of the last input.
  const type = (next: string) => {
    if (!checkRate(next)) return
    const isTooHigh = Number(next) > maximum
    if (isTooHigh) Toast.showJs('输入分数不能大于分值！')
    const taken = isTooHigh ? String(Math.floor(maximum)) : next
    setText(taken)
    onScore?.(Number(taken))
  }
  return (
    <View style={styles.row}>
      <Text style={styles.name}>
        {item.name}
        <Text style={styles.maximum}>{`(分值:${asText(item.score)}分)`}</Text>
      </Text>
      {onScore ? (
        <TextInput
          {...oneLine}
          style={[styles.score, styles.input]}
          aria-label={item.name}
          placeholder="请输入分数"
          placeholderTextColor={colors.faint}
          keyboardType="numeric"
          value={text}
          onChangeText={type}
          onBlur={() => onScore(Number(text))}
        />
      ) : (
        <Text style={styles.score}>{given}</Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { paddingTop: getW(10), paddingBottom: getW(6) },
  letters: { fontSize: getF(12) },
  total: { fontSize: getF(14), color: colors.main },
  toggle: { width: getW(30), height: getW(44), alignItems: 'flex-end', justifyContent: 'center' },
  arrow: { width: getW(14), height: getW(14) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getW(10),
    minHeight: getW(46),
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: colors.line,
  },
  name: { flex: 1, paddingVertical: getW(8), fontSize: getF(14), color: colors.text },
  maximum: { fontSize: getF(12), color: colors.faint },
  score: { textAlign: 'right', fontSize: getF(14), color: colors.text },
  input: { width: getW(90), height: getW(44), padding: 0 },
})
