import { type ReactNode, useState } from 'react'
import { Image, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { Ring } from '../../components/page/Ring'
import { Tap } from '../../components/Tap'
import { ForeignImages, Markdown, type MarkdownStyles } from '../../components/text/Markdown'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { copy } from '../../core/host/copy'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText, getNameLastStr } from '../../core/text/formats'
import { type Message, ReqStatus, type Shown, textOf } from '../core/records'
import { aiColors } from './aiColors'
import { userBubbleMarkdownStyles } from './markdownSheets'

/** What the bubbles of all three conversations are made of. */

const { getW, getF } = screenMetrics

type OnCopied = (text: string) => void

const TimeLine = ({ time }: { time?: string }) => (
  <Text style={styles.time}>{dateText('MM月DD日 HH:mm', time || Date.now())}</Text>
)

export const WaitingRing = () => (
  <View role="progressbar" aria-label="正在回答" style={styles.mark}>
    <Ring size={getW(10)} stroke={1} color={colors.faint} track={aiColors.track} />
  </View>
)

export interface QuestionProps {
  itemDic: Shown<Message>
  onResend?(): void
  onCopied?: OnCopied
  /** Off where something else shows that the question is waiting. */
  hasRing?: boolean
}

type QuestionRowProps = QuestionProps & { maxWidth?: number; children: ReactNode }

/** The user's side: time, waiting or failure mark, the bubble and the avatar. */
export function QuestionRow({ itemDic, onResend, hasRing = true, maxWidth = 270, children }: QuestionRowProps) {
  return (
    <View>
      <TimeLine time={itemDic.createTime} />
      <View style={[styles.row, styles.right]}>
        {hasRing && itemDic.reqStatus === ReqStatus.waiting && <WaitingRing />}
        {itemDic.reqStatus === ReqStatus.failed && (
          <Tap label={onResend ? '重新发送' : '发送失败'} disabled={!onResend} style={styles.mark} onPress={onResend}>
            <Image source={images.pusherr()} style={styles.failure} />
          </Tap>
        )}
        <View style={[styles.question, { maxWidth: getW(maxWidth) }]}>{children}</View>
        <UserAvatar
          letters={getNameLastStr(GlobalCache.userInfo?.realName)}
          viewStyle={[styles.avatar, styles.userAvatar]}
          textStyle={styles.letters}
        />
      </View>
    </View>
  )
}

export const ChatUserBubble = (props: QuestionProps) => (
  <QuestionRow {...props}>
    <CopyableText
      text={textOf(props.itemDic)}
      sheet={userBubbleMarkdownStyles}
      color={colors.white}
      onCopied={props.onCopied}
    />
  </QuestionRow>
)

interface AnswerRowProps {
  time?: string
  /** In design points. */
  width?: number
  style?: StyleProp<ViewStyle>
  beside?: ReactNode
  below?: ReactNode
  children: ReactNode
}

/** The assistant's side: time, the robot and a white card. */
export function AnswerRow({ time, width = 270, style, beside, below, children }: AnswerRowProps) {
  return (
    <View>
      <TimeLine time={time} />
      <View style={styles.row}>
        <Image source={images.jqrtx()} style={[styles.avatar, styles.robot]} />
        <View style={{ width: getW(width) }}>
          <View style={[styles.answer, style]}>
            <ForeignImages value={false}>{children}</ForeignImages>
          </View>
          {below}
        </View>
        {beside}
      </View>
    </View>
  )
}

interface CopyableTextProps {
  text: string
  sheet: MarkdownStyles
  /** Of "复制". */
  color?: string
  onCopied?: OnCopied
}

/** Markdown that offers "复制" after a tap, until the next one. */
export function CopyableText({ text, sheet, color = colors.main, onCopied }: CopyableTextProps) {
  const [isCopy, setIsCopy] = useState(false)
  return (
    <View>
      <Pressable onPress={() => setIsCopy(!isCopy)}>
        <Markdown text={text} styles={sheet} />
      </Pressable>
      {isCopy && (
        <Tap style={styles.copy} onPress={() => copy(text, () => onCopied?.(text))}>
          <Image source={images.fzicon()} tintColor={color} style={styles.copyIcon} />
          <Text style={{ color, fontSize: getF(11) }}>复制</Text>
        </Tap>
      )}
    </View>
  )
}

export const CopyLink = ({ text, onCopied }: { text: string; onCopied?: OnCopied }) => (
  <Tap style={styles.copy} onPress={() => copy(text, () => onCopied?.(text))}>
    <Text style={styles.copyLink}>复制</Text>
  </Tap>
)

const card = { paddingHorizontal: getW(10), paddingVertical: getW(3), minHeight: getW(35), borderRadius: getW(4) }

const styles = StyleSheet.create({
  time: { marginTop: getW(15), marginBottom: getW(10), textAlign: 'center', fontSize: getF(11), color: colors.faint },
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingHorizontal: getW(15) },
  right: { justifyContent: 'flex-end' },
  question: { ...card, borderTopRightRadius: 0, backgroundColor: colors.main },
  answer: { ...card, borderTopLeftRadius: 0, backgroundColor: colors.white },
  avatar: { width: getW(35), height: getW(35), borderRadius: getW(4) },
  userAvatar: { marginLeft: getW(8) },
  robot: { marginRight: getW(8) },
  letters: { fontSize: getF(14) },
  mark: { alignSelf: 'flex-end', width: getW(28), height: getW(35), alignItems: 'center', justifyContent: 'center' },
  failure: { width: getW(19), height: getW(19) },
  copy: {
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minWidth: getW(50),
    height: getW(30),
  },
  copyIcon: { width: getW(11), height: getW(11), marginRight: getW(3) },
  copyLink: { fontSize: getF(13), color: colors.main },
})
