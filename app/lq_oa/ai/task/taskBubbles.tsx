/*
 * Draws the messages of a task conversation: the user's own in question rows, the answers in
 * answer rows with something below the text, be it a copy link, a panel of options or a card that
 * leads to an application. The message record comes in as a prop and is only read. The one piece
 * of state is the index of the marked option, kept in the option panel. Presses go outwards, to
 * the parent's onChoose or to navigation.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { Markdown } from '../../components/text/Markdown'
import { colors } from '../../core/colors'
import type { FileRecord } from '../../core/host/files'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { withToken } from '../../core/session/ownHosts'
import { listIn } from '../../core/text/json'
import { aiColors } from '../conversation/aiColors'
import {
  AnswerRow,
  ChatUserBubble,
  CopyableText,
  CopyLink,
  type QuestionProps,
  QuestionRow,
} from '../conversation/bubbles'
import { markdownStyles, style_display } from '../conversation/markdownSheets'
import { type AiTaskMessage, type Shown, textOf } from '../core/records'
import { ImageGrid } from '../draw/ProgressiveImage'

const { getW, getF } = screenMetrics

interface TaskBubbleProps {
  itemDic: Shown<AiTaskMessage>
}

/** The option that opens the image upload in place of being sent. */
export const uploadOption = '上传'

/** The service keeps no record of what is copied here. */
export const TaskUserBubble = (props: Omit<QuestionProps, 'onCopied'>) => <ChatUserBubble {...props} />

/**
 * The content of an image message is a list of file records instead of text. Each path passes
 * through withToken before the grid gets it.
 */
export const TaskImageBubble = ({ itemDic }: TaskBubbleProps) => (
  <QuestionRow itemDic={itemDic} maxWidth={282}>
    <ImageGrid urls={listIn<FileRecord>(itemDic.content).map(({ filePath }) => withToken(filePath))} />
  </QuestionRow>
)

export const TaskTextBubble = ({ itemDic }: TaskBubbleProps) => (
  <AnswerRow time={itemDic.createTime} below={<CopyLink text={textOf(itemDic)} />}>
    <Markdown text={textOf(itemDic)} styles={style_display} />
  </AnswerRow>
)

/** The options under an answer, such as the types of leave. */
function HolidayTypeView({ options, onChoose }: { options?: string[] | null; onChoose(option: string): void }) {
  // -1 matches no index, so nothing is marked at first. The mark lives only in this component and
  // is gone once it unmounts, as the message doesn't record the choice.
  const [selectIndex, setSelectIndex] = useState(-1)
  // Key and mark both go by position, so two options with the same text stay apart and only the
  // pressed one is marked.
  const renderOption = (option: string, i: number) => (
    <Tap
      key={i}
      aria-selected={i === selectIndex}
      style={[styles.option, i === selectIndex && styles.chosen]}
      onPress={() => {
        // The upload option is reported but never marked, so an earlier mark stays: after pressing
        // index 0 and then "上传" at index 1, selectIndex is still 0.
        if (option !== uploadOption) setSelectIndex(i)
        onChoose(option)
      }}
    >
      <Text style={[styles.text, i === selectIndex && styles.chosenText]}>{option}</Text>
      {i === selectIndex && <Text style={styles.check}>✓</Text>}
    </Tap>
  )
  // Without options the panel is still drawn, empty.
  return <View style={[styles.panel, styles.options]}>{options?.map(renderOption)}</View>
}

export function TaskOptionsBubble({ itemDic, onChoose }: TaskBubbleProps & { onChoose(option: string): void }) {
  const options = <HolidayTypeView options={itemDic.contentEx} onChoose={onChoose} />
  return (
    <AnswerRow time={itemDic.createTime} below={options}>
      <CopyableText text={textOf(itemDic)} sheet={style_display} />
    </AnswerRow>
  )
}

/** An answer about an application for approval, which leads to it. */
export function TaskLinkCard({ itemDic }: TaskBubbleProps) {
  // A message without a relationId keeps its button and opens the page with an empty archiveId.
  const link = (
    <View style={[styles.panel, styles.link]}>
      <Text style={styles.text}>如查看详情，或修改</Text>
      <Tap style={styles.button} onPress={() => push('ArchiveDetailPage', { archiveId: itemDic.relationId ?? '' })}>
        <Text style={[styles.text, styles.buttonText]}>进入详情</Text>
      </Tap>
    </View>
  )
  return (
    <AnswerRow time={itemDic.createTime} below={link}>
      <CopyableText text={textOf(itemDic)} sheet={markdownStyles} />
    </AnswerRow>
  )
}

/**
 * Shared by the options and the button of the link card, which keeps them equally high. "as const"
 * is needed for 'center' to keep its literal type, which the style sheet asks for.
 */
const control = {
  minHeight: getW(30),
  paddingHorizontal: getW(12),
  justifyContent: 'center',
  borderRadius: getW(4),
} as const

/**
 * In the style arrays above the later entry wins, so chosen and chosenText must follow the styles
 * they recolour. The check mark is positioned absolutely: marking an option changes neither its
 * width nor the wrapping of the row.
 */
const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    marginTop: getW(8),
    padding: getW(10),
    borderRadius: getW(4),
    backgroundColor: colors.white,
  },
  options: { flexWrap: 'wrap', gap: getW(8) },
  option: { ...control, maxWidth: '100%', borderWidth: 1, borderColor: aiColors.border },
  chosen: { borderColor: colors.main },
  text: { fontSize: getF(13), color: colors.text },
  chosenText: { color: colors.main },
  check: { position: 'absolute', right: getW(2), bottom: 0, fontSize: getF(9), color: colors.main },
  link: { alignItems: 'center', justifyContent: 'space-between' },
  button: { ...control, backgroundColor: colors.main },
  buttonText: { color: colors.white },
})
