import { Image, type ImageStyle, type StyleProp, StyleSheet, Text } from 'react-native'
import { colors } from '../../core/colors'
import type { UploadedFile } from '../../core/host/files'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'
import { Attachments } from './Attachments'

const { getW, getF, getSmallDP } = screenMetrics

interface AttachmentPickerProps {
  /** The stored files of a record that is being edited; read once. */
  dataList?: UploadedFile[]
  /** The whole list after every upload and every removal. */
  callback?(files: UploadedFile[]): void
  /** Switches the owner's loading overlay during an upload. */
  showLoading?(isShown: boolean): void
  /** Offers the phone's files, too. */
  showFileBrower?: boolean
  rightIconStyle?: StyleProp<ImageStyle>
}

/**
 * The attachment row of a form. Kept for callers outside this repository; only the preview of blocks uses it. Use
 * `Attachments`.
 */
export const AttachmentPicker = ({
  dataList,
  callback,
  showLoading,
  showFileBrower,
  rightIconStyle,
}: AttachmentPickerProps) => (
  <Attachments
    files={dataList}
    onChange={callback}
    onBusy={showLoading}
    browse={showFileBrower}
    bare
    thumb="token"
    stretch
    gap={25}
    rowStyle={styles.row}
    head={(count, add) => (
      <Tap style={styles.head} onPress={add}>
        <Text style={styles.text}>附件:</Text>
        <Text style={[styles.text, styles.count]}>{count || ''}</Text>
        <Image source={images.rightjt()} style={[styles.arrow, rightIconStyle]} resizeMode="contain" />
      </Tap>
    )}
  />
)

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(50),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  text: { fontSize: getF(14), color: colors.soft },
  count: { flex: 1, textAlign: 'right' },
  arrow: { width: getW(7), height: getW(13), marginLeft: getW(8) },
  row: { padding: getW(4), marginTop: getW(8) },
})
