import { StyleSheet, View } from 'react-native'
import { type AudioFile, pickAudio } from '../../../device/files/audioFiles'
import { awake } from '../../../device/system/awake'
import { MediaPickerDialog } from '../../components/files/MediaPickerDialog'
import { FieldRow } from '../../components/form/FieldRow'
import { BasePage } from '../../components/page/BasePage'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { log } from '../../core/errors/log'
import { uncaught } from '../../core/errors/uncaught'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import type { UploadedFile } from '../../core/host/files'
import { permissionChecker } from '../../core/host/permissions'
import { screenMetrics } from '../../core/screenMetrics'
import { settings } from '../../core/settings'
import { ChunkedUploadProtocol, type MergedFile, UploadError, uploadFailed } from './ChunkedUploadProtocol'
import { RecordingRows } from './RecordingList'
import { progressText } from './texts'

const { getW } = screenMetrics

interface RecordingUploaderProps {
  /** The rows to start with; read once. */
  dataList?: UploadedFile[]
  /** Switches the owner's loading overlay; each true is followed by one false. */
  showLoading(isShown: boolean): void
  /** The whole list after every upload and every removal. */
  callback(rows: UploadedFile[]): void
}

/** The entry for files in the sheet of sources. */
const fileSource = 4

const recordingServer = () =>
  settings.recordingServer[GlobalCache.baseUrl.includes(settings.devBaseUrl) ? 'test' : 'production']

/** The recordings of a form: picks an audio file, uploads it to the file server and registers it with the service. */
export class RecordingUploader extends BasePage<never, { rows: UploadedFile[] }, RecordingUploaderProps> {
  override state = { rows: this.props.dataList ?? [] }

  private openSources = () =>
    this.open(close => (
      <MediaPickerDialog
        showDialog
        hideTakePhone
        hideLibrary
        showFileBrower
        FileBrowerText="选取文件（仅限音频）"
        callback={source => {
          close()
          // Waits for the sheet to close. The picker also opens without the permission: the system's picker decides.
          if (source === fileSource) this.later(300, () => permissionChecker.checkImageLibraryPermissions(this.pick))
        }}
      />
    ))

  private pick = () =>
    pickAudio()
      .then(
        file => (file && this.isAlive ? this.upload(file) : undefined),
        error => this.report('文件选取异常', error),
      )
      .catch(uncaught)

  private async upload(file: AudioFile) {
    const { showLoading } = this.props
    const protocol = new ChunkedUploadProtocol(file, {
      server: recordingServer(),
      isCancelled: () => !this.isAlive,
      onProgress: uploaded =>
        emit('refresh_upload_progress', { showProgress: true, progressText: progressText(uploaded, file.fileSize) }),
      onMerge() {
        // A new overlay has no progress text.
        showLoading(false)
        showLoading(true)
      },
    })
    showLoading(true)
    // The overlay must be mounted before the first progress event.
    await new Promise<void>(rendered => this.forceUpdate(rendered))
    try {
      const merged = await awake(() => protocol.run())
      if (this.isAlive) this.filesave(merged)
    } catch (error) {
      if (!(error instanceof UploadError)) throw error
      this.report(error.message, error.cause)
    } finally {
      showLoading(false)
    }
  }

  private filesave({ id, path, name, sizeByte }: MergedFile) {
    ask<{ files?: UploadedFile[] | null } | null>(this, {
      url: 'filesave',
      body: { files: [{ id, dir: path, name, sizeByte }] },
      onNetworkError: '网络异常',
      onSuccess: data => {
        const file = data?.files?.[0]
        if (file) this.change([...this.state.rows, file])
        else this.showToast(uploadFailed)
      },
    })
  }

  /** The field has no overlay of its own: its requests cover the form. */
  override countOverlay(by: 1 | -1) {
    this.props.showLoading(by > 0)
  }

  private report(message: string, cause: unknown) {
    if (cause) log('recording===>', cause)
    if (this.isAlive) this.showToast(message)
  }

  private change(rows: UploadedFile[]) {
    this.setState({ rows })
    this.props.callback(rows)
  }

  override render() {
    const { rows } = this.state
    return (
      <View style={[styles.field, rows.length > 0 && styles.withRows]}>
        <FieldRow label="录音文件:" value={`${rows.length || ''}`} style={styles.head} onPress={this.openSources} />
        <RecordingRows rows={rows} onDelete={deleted => this.change(rows.filter((_row, i) => i !== deleted))} />
        {this.layers()}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  field: { backgroundColor: colors.white },
  withRows: { paddingBottom: getW(8) },
  head: { borderBottomWidth: 0 },
})
