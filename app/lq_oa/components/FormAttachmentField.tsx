/*
 * Shows the attachments of one form field and writes changes straight into the field's record.
 * `Attachments` does the adding and calls `head` to draw the title row with the count. The record
 * is shared with the form, which finds the current files in its `imageList` without being told of
 * a change. The component's own state is just the busy flag, which covers the form with a loading
 * dialog.
 */
import { Component } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import type { UploadedFile } from '../core/files'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { Attachments } from './Attachments'
import { LoadingModal } from './LoadingModal'
import { Tap } from './Tap'

const { getW, getF, getSmallDP } = screenMetrics

interface FormAttachmentFieldProps {
  /** The form's record of this field; its `imageList` always holds the files shown. */
  dataDic?: { controlValue?: { title?: string; isMust?: unknown } | null; imageList?: UploadedFile[] | null }
}

/** The attachments of a form that the service defines. */
export class FormAttachmentField extends Component<FormAttachmentFieldProps, { isBusy: boolean }> {
  override state = { isBusy: false }

  override render() {
    const { dataDic } = this.props
    // Without a record there is nowhere to keep files, so nothing is drawn.
    if (!dataDic) return null
    // A record without `controlValue` still works: the title falls back to "附件" and the star is
    // left out.
    const { title, isMust } = dataDic.controlValue ?? {}
    return (
      <>
        <Attachments
          files={dataDic.imageList ?? []}
          onChange={files => {
            // Changes the prop's object in place and draws nothing again by itself. The form must
            // therefore keep using this same object, because a copy made earlier wouldn't get the
            // new files.
            dataDic.imageList = files
          }}
          onBusy={isBusy => this.setState({ isBusy })}
          wait={400}
          oneLine
          rowStyle={styles.row}
          style={styles.field}
          head={(count, add) => (
            <View style={styles.head}>
              <Text style={styles.title}>
                {!!isMust && <Text style={styles.star}>*</Text>}
                {title || '附件'}
              </Text>
              <Tap style={styles.value} onPress={add}>
                <Text style={[styles.hint, count > 0 && styles.count]}>{count || '请添加图片/视频'}</Text>
                <Image source={images.ic_right_arrow()} style={styles.arrow} resizeMode="contain" />
              </Tap>
            </View>
          )}
        />
        <LoadingModal showDialog={this.state.isBusy} />
      </>
    )
  }
}

const styles = StyleSheet.create({
  field: { backgroundColor: '#fff' },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(50),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: '#f2f2f2',
  },
  title: { width: getW(100), marginRight: getW(12), fontSize: getF(13), color: '#333' },
  star: { color: '#F3231E' },
  value: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', minHeight: getW(50) },
  hint: { fontSize: getF(13), color: '#AAAAAA' },
  count: { color: '#333333' },
  arrow: { width: getW(7), height: getW(13), marginLeft: getW(8) },
  row: { padding: getW(8), marginBottom: getW(8) },
})
