import { StyleSheet } from 'react-native'
import { FileRows } from '../../components/files/FileRows'
import { type UploadedFile, uploaded } from '../../core/host/files'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { withToken } from '../../core/session/ownHosts'
import type { StoredRecording } from '../records'

const { getW } = screenMetrics

/** Stored recordings as the rows of a form. */
export const recordingRows = (stored?: StoredRecording[] | null) =>
  (stored ?? []).map(({ audioFile }) => uploaded(audioFile ?? {}))

interface RecordingRowsProps {
  rows: UploadedFile[]
  /** What the player calls a row, where that isn't its name. */
  titleOf?(i: number): string
  onDelete?(i: number): void
}

export const RecordingRows = ({ rows, titleOf, onDelete }: RecordingRowsProps) => (
  <FileRows
    files={rows}
    icon={images.ypicon()}
    rowStyle={styles.row}
    onOpen={({ name, path, sizeStr }, i) =>
      push('AudioPlayPage', { title: titleOf?.(i) ?? name, filepath: withToken(path), fileSize: sizeStr })
    }
    onDelete={onDelete}
  />
)

interface RecordingListProps {
  dataList?: StoredRecording[] | null
  /** Offers "删除", after which `callback` gets the remaining recordings to pass back in. */
  showDelete?: boolean
  callback?(remaining: StoredRecording[]): void
}

/** The stored recordings of a summary. */
export function RecordingList({ dataList, showDelete, callback }: RecordingListProps) {
  const stored = dataList ?? []
  return (
    <RecordingRows
      rows={recordingRows(stored)}
      titleOf={i => [stored[i].audioFile?.fileName, stored[i].audioFile?.extName].filter(Boolean).join('.')}
      onDelete={showDelete ? deleted => callback?.(stored.filter((_recording, i) => i !== deleted)) : undefined}
    />
  )
}

const styles = StyleSheet.create({
  row: { marginHorizontal: getW(12), marginVertical: getW(4), padding: getW(8), borderRadius: getW(4) },
})
