import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { colors } from '../../core/colors'
import { type FileRecord, uploaded } from '../../core/host/files'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { FileRows, type Thumb } from './FileRows'

const { getW, getF } = screenMetrics

type Records = (FileRecord | null)[] | null

const filesOf = (records?: Records) => (records ?? []).flatMap(record => (record ? [uploaded(record)] : []))

/** A record's attachments in a grey box under "N个附件"; nothing without any: `<FileList files={order.attachFiles} />`. */
export function FileList({ files, style }: { files?: Records; style?: StyleProp<ViewStyle> }) {
  const list = filesOf(files)
  if (!list.length) return null
  return (
    <View style={[styles.box, style]}>
      <View style={styles.head}>
        <Image source={images.ic_hxz()} style={styles.clip} resizeMode="contain" />
        <Text style={styles.count}>{`${list.length}个附件`}</Text>
      </View>
      <FileRows files={list} thumb="icon" rowStyle={styles.line} />
    </View>
  )
}

/** A record's attachments with thumbnails, for below a row that counts them: `<AttachmentPreviewList dataList={clue.attachFiles} />`. */
export const AttachmentPreviewList = ({ dataList, thumb = 'token' }: { dataList?: Records; thumb?: Thumb }) => (
  <View style={styles.list}>
    <FileRows files={filesOf(dataList)} thumb={thumb} stretch rowStyle={styles.card} />
  </View>
)

const styles = StyleSheet.create({
  box: { marginVertical: getW(10), borderRadius: getW(4), overflow: 'hidden', backgroundColor: colors.field },
  head: { flexDirection: 'row', alignItems: 'center', padding: getW(10) },
  clip: { width: getW(14), height: getW(14), marginRight: getW(6) },
  count: { fontSize: getF(13), color: colors.soft },
  line: { padding: getW(10), borderTopWidth: 1, borderTopColor: colors.white },
  list: { backgroundColor: colors.white },
  card: { marginHorizontal: getW(12), marginVertical: getW(4), padding: getW(8), borderRadius: getW(4) },
})
