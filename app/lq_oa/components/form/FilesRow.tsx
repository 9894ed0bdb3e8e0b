import { StyleSheet, View } from 'react-native'
import type { UploadedFile } from '../../core/host/files'
import { screenMetrics } from '../../core/screenMetrics'
import { Attachments } from '../files/Attachments'
import { UploadButton } from '../files/AttachmentUploader'
import { FieldRow, type FieldRowProps, rowFrame, SectionLabel } from './FieldRow'
import { BlockLabel } from './TextRow'

const { getW } = screenMetrics

export interface FilesOptions {
  /** Uploads them as JPEG photos and shows large thumbnails. */
  photos?: boolean
  /** Offers the phone's files beside camera and library. */
  browse?: boolean
  /** The photo library needs the permission, too. Otherwise the system's picker decides. */
  ifAllowed?: boolean
  /** Keeps "删除" while the row is disabled. */
  removable?: boolean
}

interface FilesRowProps extends FilesOptions, FieldRowProps {
  files: UploadedFile[]
  disabled?: boolean
  onChange(files: UploadedFile[]): void
  onBusy(isBusy: boolean): void
}

/**
 * The attachments of a form, under a row with their count or, as a `section`, under a heading and an upload button:
 * `<FilesRow label="附件:" files={files} onChange={files => ...} onBusy={...} />`.
 */
export function FilesRow({
  files,
  photos,
  browse,
  ifAllowed,
  removable,
  disabled,
  onChange,
  onBusy,
  ...frame
}: FilesRowProps) {
  const { label, star, placeholder, section } = frame
  return (
    <Attachments
      value={files}
      onChange={onChange}
      onBusy={onBusy}
      browse={browse}
      ifAllowed={ifAllowed}
      bare={!photos}
      canDelete={!disabled || !!removable}
      thumb={photos ? 'header' : 'token'}
      stretch
      style={[styles.all, (section || files.length > 0) && styles.withList]}
      rowStyle={styles.file}
      head={(count, add) =>
        section ? (
          <>
            {label ? <SectionLabel label={label} star={star} /> : <BlockLabel />}
            {!disabled && (
              <View style={styles.button}>
                <UploadButton text={placeholder} onPress={add} />
              </View>
            )}
          </>
        ) : (
          <FieldRow
            {...frame}
            style={styles.head}
            value={count ? `${count}` : ''}
            onPress={disabled ? undefined : add}
          />
        )
      }
    />
  )
}

const styles = StyleSheet.create({
  all: rowFrame,
  withList: { paddingBottom: getW(8) },
  head: { borderBottomWidth: 0 },
  button: { marginHorizontal: getW(12), marginBottom: getW(4) },
  file: { marginHorizontal: getW(12), marginBottom: getW(4), padding: getW(8), borderRadius: getW(4) },
})
