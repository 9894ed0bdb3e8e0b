import { Component } from 'react'
import { StyleSheet } from 'react-native'
import { colors } from '../../core/colors'
import type { UploadedFile } from '../../core/host/files'
import { screenMetrics } from '../../core/screenMetrics'
import { Attachments } from '../files/Attachments'
import { LoadingModal } from '../page/LoadingModal'
import { FieldRow } from './FieldRow'

const { getW } = screenMetrics

interface FormAttachmentFieldProps {
  /**
   * The form's record of this field; its `imageList` always holds the files shown. `uploads` counts those still on their way: the
   * back button hides the overlay, and the form could be sent without them.
   */
  dataDic?: {
    controlValue?: { title?: string; isMust?: unknown } | null
    imageList?: UploadedFile[] | null
    uploads?: number
  }
}

/** The attachments of a form that the service defines: `<FormAttachmentField dataDic={field} />`. */
export class FormAttachmentField extends Component<FormAttachmentFieldProps, { isBusy: boolean; overlayKey: number }> {
  override state = { isBusy: false, overlayKey: 0 }

  /** Each upload mounts a new overlay, so that it also shows after the user has dismissed the previous one. */
  private showBusy = (isBusy: boolean) => {
    const { dataDic } = this.props
    if (dataDic) dataDic.uploads = (dataDic.uploads ?? 0) + (isBusy ? 1 : -1)
    this.setState(({ overlayKey }) => ({ isBusy, overlayKey: overlayKey + 1 }))
  }

  override render() {
    const { dataDic } = this.props
    if (!dataDic) return null
    const { title, isMust } = dataDic.controlValue ?? {}
    return (
      <>
        <Attachments
          files={dataDic.imageList ?? []}
          onChange={files => {
            dataDic.imageList = files
          }}
          onBusy={this.showBusy}
          wait={400}
          oneLine
          rowStyle={styles.row}
          style={styles.field}
          head={(count, add) => (
            <FieldRow
              label={title || '附件'}
              star={isMust}
              value={count ? String(count) : ''}
              placeholder="请添加图片/视频"
              valueStyle={!count && styles.hint}
              onPress={add}
            />
          )}
        />
        <LoadingModal key={this.state.overlayKey} showDialog={this.state.isBusy} />
      </>
    )
  }
}

const styles = StyleSheet.create({
  field: { backgroundColor: colors.white },
  hint: { color: '#AAAAAA' },
  row: { padding: getW(8), marginBottom: getW(8) },
})
