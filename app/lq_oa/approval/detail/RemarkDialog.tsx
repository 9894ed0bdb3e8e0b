import { type KeyboardEvent, StyleSheet, Text, TextInput, View } from 'react-native'
import { Layer } from '../../components/dialogs/Layer'
import { AttachmentUploader } from '../../components/files/AttachmentUploader'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import type { UploadedFile } from '../../core/host/files'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF, getSmallDP } = screenMetrics

interface RemarkDialogProps {
  cancle(): void
  remarkCallback(remark: string, files: UploadedFile[]): void
}

/** A remark with attachments. The page sends it, and keeps the dialog open until it is saved. */
export class RemarkDialog extends BasePage<never, { remark: string; keyboard: number }, RemarkDialogProps> {
  override state = { remark: '', keyboard: 0 }
  private files: UploadedFile[] = []

  override holdsInput() {
    return !!this.state.remark || this.files.length > 0
  }

  private sure = () => {
    const { remark } = this.state
    if (remark) this.props.remarkCallback(remark, this.files)
    else this.showToast('请输入你的意见')
  }

  /** iOS lays the keyboard over the page and tells its height; Android makes the page shorter. */
  override _keyboardWillShow(event: KeyboardEvent) {
    super._keyboardWillShow(event)
    this.setState({ keyboard: event.endCoordinates.height })
  }
  override _keyboardWillHide() {
    this.setState({ keyboard: 0 })
  }

  override render() {
    const { cancle } = this.props
    return (
      <Layer edge="bottom" dim={0.2} ms={200} onBack={cancle}>
        <View style={styles.card}>
          <Text style={styles.title}>备注</Text>
          <View style={styles.line} />
          <Text style={styles.label}>备注说明：</Text>
          <TextInput
            style={styles.input}
            multiline
            placeholder="请输入你的意见"
            placeholderTextColor={colors.faint}
            value={this.state.remark}
            onChangeText={remark => this.setState({ remark })}
          />
          <View style={styles.files}>
            <AttachmentUploader
              callback={files => {
                this.files = files
              }}
              showLoading={isShown => this.showAndHideLoading(isShown)}
            />
          </View>
          <View style={styles.line} />
          <View style={styles.buttons}>
            <Tap style={styles.button} onPress={cancle}>
              <Text style={styles.cancel}>取消</Text>
            </Tap>
            <Tap style={[styles.button, styles.blue]} onPress={this.sure}>
              <Text style={styles.sure}>确定</Text>
            </Tap>
          </View>
          {this.loadingView()}
        </View>
        <View style={styles.gap} />
        <View style={{ height: this.state.keyboard }} />
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  card: {
    flexShrink: 1,
    marginHorizontal: getW(15),
    borderRadius: getW(10),
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  title: {
    marginVertical: getW(13),
    textAlign: 'center',
    fontSize: getF(16),
    fontWeight: 'bold',
    color: colors.text,
  },
  line: { height: getSmallDP(0.5), backgroundColor: colors.line },
  label: { margin: getW(12), fontSize: getF(14), color: colors.text },
  // Where a keyboard or many files leave little room, the space below and the files give way before the text.
  gap: { height: getW(60), minHeight: getW(8), flexShrink: 1000 },
  files: { maxHeight: getW(300), minHeight: getW(40), flexShrink: 1000, margin: getW(12) },
  input: {
    height: getW(155),
    minHeight: getW(60),
    flexShrink: 1,
    marginHorizontal: getW(12),
    padding: getW(10),
    borderWidth: getSmallDP(0.5),
    borderColor: '#ddd',
    borderRadius: getW(5),
    textAlignVertical: 'top',
    fontSize: getF(14),
    color: colors.text,
  },
  buttons: { flexDirection: 'row', gap: getW(12), padding: getW(12) },
  button: {
    flex: 1,
    height: getW(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.main,
    borderRadius: getW(5),
  },
  blue: { backgroundColor: colors.main },
  cancel: { fontSize: getF(15), color: colors.main },
  sure: { fontSize: getF(15), color: colors.white },
})
