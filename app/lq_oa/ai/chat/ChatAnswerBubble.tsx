/*
 * Shows an answer as Markdown, with a waiting ring while it is typed and a copy link afterwards.
 */
import { useSyncExternalStore } from 'react'
import { Markdown } from '../../components/text/Markdown'
import { listen } from '../../core/events'
import { AnswerRow, CopyLink, WaitingRing } from '../conversation/bubbles'
import { style_display } from '../conversation/markdownSheets'
import { type AiMessage, textOf } from '../core/records'

/**
 * Both subscribe functions live outside the component to keep their identity, as React subscribes
 * anew whenever it gets a different one.
 */
const followTyping = (onChange: () => void) => listen('refresh_robot_msg', onChange).remove
const followNothing = () => () => {}

/** An answer of the writing chat. Only one that is being typed listens for the next character. */
export function ChatAnswerBubble({ itemDic, onCopied }: { itemDic: AiMessage; onCopied(text: string): void }) {
  const { typing, createTime } = itemDic
  // The snapshot is a string, compared by value, so an event that leaves this text unchanged
  // causes no render.
  const text = useSyncExternalStore(typing ? followTyping : followNothing, () => typing?.shownText ?? textOf(itemDic))
  return (
    <AnswerRow
      time={createTime}
      beside={typing && <WaitingRing />}
      below={!typing && <CopyLink text={text} onCopied={onCopied} />}
    >
      <Markdown text={text} styles={style_display} />
    </AnswerRow>
  )
}
