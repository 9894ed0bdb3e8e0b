import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Layer } from '../dialogs/Layer'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

interface MediaPickerDialogProps {
  showDialog?: boolean
  /** 1 camera, 2 photo library, 3 code reader, 4 files, 0 none of them. The owner then hides the sheet. */
  callback?(source: number): void
  hideTakePhone?: boolean
  hideLibrary?: boolean
  showQrCode?: boolean
  showFileBrower?: boolean
  /** Names the entry for files. */
  FileBrowerText?: string
}

/** A sheet to choose the source of a file, mostly used through `pickMedia`: `<MediaPickerDialog showDialog callback={...} />`. */
export class MediaPickerDialog extends Component<MediaPickerDialogProps, { isShown: boolean }> {
  override state = { isShown: !!this.props.showDialog }

  override componentDidUpdate(before: MediaPickerDialogProps) {
    if (before.showDialog !== this.props.showDialog) this.showDialog(!!this.props.showDialog)
  }

  showDialog(isShown: boolean) {
    this.setState({ isShown })
  }

  override render() {
    if (!this.state.isShown) return null
    const { callback, hideTakePhone, hideLibrary, showQrCode, showFileBrower, FileBrowerText } = this.props
    const entries: [source: number, text: string, isOffered?: boolean][] = [
      [1, '拍摄照片', !hideTakePhone],
      [2, '选取照片', !hideLibrary],
      [3, '扫一扫', showQrCode],
      [4, FileBrowerText || '选择文件', showFileBrower],
      [0, '取消', true],
    ]
    const away = () => callback?.(0)
    return (
      <Layer edge="bottom" dim={0.2} ms={200} size={200} modal onAway={away} onBack={away}>
        <View style={styles.sheet}>
          {entries.map(
            ([source, text, isOffered]) =>
              isOffered && (
                <Tap key={source} style={[styles.entry, source > 0 && styles.line]} onPress={() => callback?.(source)}>
                  <Text style={styles.text}>{text}</Text>
                </Tap>
              ),
          )}
        </View>
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.white, paddingBottom: addIpxBottomHeight() },
  entry: { height: getW(60), alignItems: 'center', justifyContent: 'center' },
  line: { borderBottomWidth: getSmallDP(0.5), borderBottomColor: '#ededed' },
  text: { color: colors.text, fontSize: getF(16) },
})
