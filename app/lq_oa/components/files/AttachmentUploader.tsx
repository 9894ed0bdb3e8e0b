import { Image, ScrollView, StyleSheet, Text } from 'react-native'
import { colors } from '../../core/colors'
import type { UploadedFile } from '../../core/host/files'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'
import { Attachments } from './Attachments'

const { getW, getF } = screenMetrics

interface AttachmentUploaderProps {
  /** The whole list after every upload and every removal. */
  callback?(files: UploadedFile[]): void
  /** Switches the owner's loading overlay during an upload. */
  showLoading?(isShown: boolean): void
}

/** Attachments to a remark: starts empty, and scrolls by itself in little room: `<AttachmentUploader callback={...} />`. */
export const AttachmentUploader = ({ callback, showLoading }: AttachmentUploaderProps) => (
  <ScrollView style={styles.list} keyboardShouldPersistTaps="handled">
    <Attachments
      onChange={callback}
      onBusy={showLoading}
      stretch
      rowStyle={styles.row}
      head={(_count, add) => <UploadButton onPress={add} />}
    />
  </ScrollView>
)

/** The grey row that adds attachments. */
export const UploadButton = ({ text = '上传附件', onPress }: { text?: string; onPress(): void }) => (
  <Tap style={styles.head} onPress={onPress}>
    <Image source={images.hxzls()} style={styles.icon} resizeMode="contain" />
    <Text style={styles.text}>{text}</Text>
    <Image source={images.ic_right_arrow()} style={styles.arrow} resizeMode="contain" />
  </Tap>
)

const styles = StyleSheet.create({
  list: { backgroundColor: colors.field, flexGrow: 0 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(40),
    paddingHorizontal: getW(10),
    backgroundColor: colors.field,
  },
  icon: { width: getW(14), height: getW(14) },
  text: { flex: 1, marginLeft: getW(6), fontSize: getF(13), color: colors.main },
  arrow: { width: getW(7), height: getW(13) },
  row: { paddingHorizontal: getW(10), paddingBottom: getW(10) },
})
