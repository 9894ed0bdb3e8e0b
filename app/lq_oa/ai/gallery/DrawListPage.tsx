import { StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { Actions } from '../../components/page/Actions'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { deleteRow } from '../chat/topicActions'
import type { AiImageRecord } from '../core/records'
import { ProgressiveImage } from '../draw/ProgressiveImage'
import { IconButton } from '../IconButton'
import { DrawImagePreview } from './DrawImagePreview'
import { GalleryList } from './GalleryList'

const { getW, getF } = screenMetrics

/** The gallery's tab "作品图": the images, one card for each request. */
export default class DrawListPage extends GalleryList<AiImageRecord> {
  protected url = 'ImagePage' as const

  private remove({ id, conversationId }: AiImageRecord) {
    deleteRow(this, this.inner.current, 'ImageInfoDelete', id, ['refresh_conversationId_draw', conversationId])
  }

  private preview(row: AiImageRecord) {
    this.open(close => (
      <DrawImagePreview
        itemDic={row}
        delete={() => {
          close()
          this.remove(row)
        }}
        continu={({ conversationId }) => this.choose({ conversationId })}
        showDialog={close}
      />
    ))
  }

  protected renderRow(row: AiImageRecord) {
    const { id, conversationId, content, imageList, createTime } = row
    const actions = [
      { text: '看对话', run: () => this.choose({ conversationId, id }) },
      { text: '看大图', run: () => this.preview(row) },
    ]
    return (
      <ListCard style={styles.card}>
        <Cells urls={imageList ?? []} />
        <View style={styles.facts}>
          <Text numberOfLines={1} style={styles.title}>
            {content}
          </Text>
          <View style={styles.actions}>
            <Actions as="row" items={actions} />
          </View>
          {this.renderDateLine(
            createTime,
            <IconButton label="删除" icon={images.htsc()} onPress={() => this.remove(row)} />,
          )}
        </View>
      </ListCard>
    )
  }
}

/** One image fills the box, two lie above each other, more share it by quarters. */
const Cells = ({ urls }: { urls: string[] }) => (
  <View style={styles.cells}>
    {urls.slice(0, 4).map((url, i) => (
      <View key={i} style={{ width: urls.length > 2 ? '50%' : '100%', height: urls.length > 1 ? '50%' : '100%' }}>
        <ProgressiveImage url={url} style={styles.image} />
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: getW(12), padding: getW(12) },
  cells: { flexDirection: 'row', flexWrap: 'wrap', width: getW(132), height: getW(152) },
  image: { width: '100%', height: '100%' },
  facts: { flex: 1, justifyContent: 'space-between' },
  title: { fontSize: getF(15), fontWeight: 'bold', color: colors.title },
  actions: { alignItems: 'flex-start' },
})
