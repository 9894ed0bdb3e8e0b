import { useEffect, useState } from 'react'
import { Markdown } from '../../components/text/Markdown'
import { listen } from '../../core/events'
import { asText } from '../../core/text/formats'
import { AnswerRow, CopyLink, WaitingRing } from '../conversation/bubbles'
import { style_display } from '../conversation/markdownSheets'
import { type AiMessage, ReqStatus, type Shown } from '../core/records'

/** An answer of the writing chat. Only the one that is being typed listens to the stream. */
export function ChatAnswerBubble({ itemDic, onCopied }: { itemDic: Shown<AiMessage>; onCopied(text: string): void }) {
  const { key, reqStatus, content, createTime } = itemDic
  const isPrinting = reqStatus === ReqStatus.waiting
  const [typed, setTyped] = useState('')
  useEffect(() => {
    if (isPrinting) return listen('refresh_robot_msg', piece => piece.id === key && setTyped(piece.content)).remove
  }, [isPrinting, key])

  const text = isPrinting ? typed : asText(content)
  return (
    <AnswerRow
      time={createTime}
      beside={isPrinting && <WaitingRing />}
      below={!isPrinting && <CopyLink text={text} onCopied={onCopied} />}
    >
      <Markdown text={text} styles={style_display} />
    </AnswerRow>
  )
}
