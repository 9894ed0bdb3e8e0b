import { ListCard } from '../../components/list/ListCard'
import { images } from '../../core/images'
import { deleteTopic, editTopic } from '../chat/topicActions'
import type { AiConversation } from '../core/records'
import { IconButton } from '../IconButton'
import { GalleryList, Red } from './GalleryList'

/** The gallery's tab "对话": the drawing conversations. */
export default class TopicListDrawPage extends GalleryList<AiConversation> {
  protected url = 'ConversationPage' as const
  protected override conditions = { contentType: 2 }

  protected renderRow(row: AiConversation) {
    const title = (
      <>
        <Red text={`【${row.imageCount ?? 0}张图】`} />
        {row.title}
      </>
    )
    return (
      <ListCard title={title} titleLines={3} onPress={() => this.choose({ conversationId: row.id })}>
        {this.renderDateLine(
          row.createTime,
          <>
            <IconButton label="编辑" icon={images.htbj()} onPress={() => editTopic(row, () => this.reload())} />
            <IconButton label="删除" icon={images.htsc()} onPress={() => deleteTopic(this, this.inner.current, row)} />
          </>,
        )}
      </ListCard>
    )
  }
}
