import { Image, ScrollView, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { Constants } from '../../core/constants'
import { bdars, systerSetPage } from '../../core/host/hostActions'
import { permissionChecker } from '../../core/host/permissions'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { radColor } from '../../core/text/statuses'
import type { AiTaskPrompt } from '../core/records'

const { getW, getF } = screenMetrics
const { speakStatus_default, speakStatus_start, speakStatus_end } = Constants

interface VoiceInputPanelProps {
  /** Holds the recognised text, which the user can edit. */
  field: TextInputProps
  propsList?: AiTaskPrompt[]
  /** False when the text was not taken. */
  onSend(): boolean
  onClose(): void
}

const holdTime = 300

/** Dictation: the host's recogniser listens while the user holds the button. */
export class VoiceInputPanel extends BasePage<never, { speakStatus: string }, VoiceInputPanelProps> {
  override state = { speakStatus: speakStatus_default as string }
  private cancelHold?: () => void

  override componentWillUnmount() {
    super.componentWillUnmount()
    bdars(speakStatus_end)
  }

  private get isListening() {
    return this.state.speakStatus === speakStatus_start
  }

  private startRadio() {
    permissionChecker.checkRadioPermissions(isGranted => {
      if (!this.isAlive) return
      if (!isGranted) return this.systemSettingDialog()
      // A permission that was granted after the release has left the recogniser listening.
      if (this.isListening) return this.stop()
      bdars(speakStatus_start, undefined, '1')
      this.setState({ speakStatus: speakStatus_start })
    })
  }

  private systemSettingDialog() {
    const text = '开启麦克风录音失败，\n请检查麦克风录音权限是否开启'
    this.confirm({ text, split: true, modal: true }, systerSetPage)
  }

  private hold = () => {
    this.cancelHold = this.later(holdTime, () => this.startRadio())
  }

  private stop = () => {
    this.cancelHold?.()
    bdars(speakStatus_end)
    this.setState({ speakStatus: speakStatus_default })
  }

  private clear = () => {
    this.props.field.onChangeText?.('')
    this.stop()
  }

  private sendMsg = () => {
    if (this.props.onSend()) this.stop()
  }

  private audioTipView(prompts: AiTaskPrompt[]) {
    return (
      <>
        <Text style={styles.examplesTitle}>使用语音，指挥智能助手处理，例如：</Text>
        <ScrollView style={styles.examples} contentContainerStyle={styles.chips}>
          {prompts.map(({ prompt }, i) => (
            <Text key={i} numberOfLines={1} style={[styles.chip, { color: radColor(i + 1).color1 }]}>
              {`说：${prompt}`}
            </Text>
          ))}
        </ScrollView>
      </>
    )
  }

  private inputChatView() {
    const { field, onClose } = this.props
    return (
      <View style={styles.card}>
        <View style={styles.cardHead}>
          <Text style={styles.label}>语音识别</Text>
          <Tap label="关闭" style={styles.close} onPress={onClose}>
            <Text style={styles.hint}>x</Text>
          </Tap>
        </View>
        {field.value ? (
          <TextInput {...field} aria-label="识别结果" style={styles.input} onSubmitEditing={this.sendMsg} />
        ) : (
          <View style={styles.hintBox}>
            <Text style={styles.hint}>{this.isListening ? '现在，请说出你想问的...' : '按住下方按钮开始说话'}</Text>
          </View>
        )}
        {this.isListening && <Image source={images.lysb()} style={styles.waves} resizeMode="contain" />}
      </View>
    )
  }

  override render() {
    const { propsList } = this.props
    const button = (text: string, icon: typeof images.qklt, onPress: () => void) => (
      <Tap style={styles.button} onPress={onPress}>
        <Image source={icon()} style={styles.buttonIcon} />
        <Text style={styles.label}>{text}</Text>
      </Tap>
    )
    return (
      <>
        {propsList && this.audioTipView(propsList)}
        {this.inputChatView()}
        <View style={styles.buttons}>
          {button('清空', images.qklt, this.clear)}
          <View
            role="button"
            style={[styles.hold, this.isListening && styles.held]}
            onStartShouldSetResponder={() => true}
            onMoveShouldSetResponder={() => true}
            onResponderTerminationRequest={() => false}
            onResponderGrant={this.hold}
            onResponderRelease={this.stop}
            onResponderTerminate={this.stop}
          >
            <Text style={styles.holdText}>{'按住  说话'}</Text>
          </View>
          {button('发送', images.falt, this.sendMsg)}
        </View>
        {this.layers()}
      </>
    )
  }
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const

const styles = StyleSheet.create({
  examplesTitle: {
    margin: getW(12),
    marginBottom: getW(8),
    fontSize: getF(14),
    fontWeight: 'bold',
    color: colors.text,
  },
  examples: { flexGrow: 0, maxHeight: getW(230) },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(8), paddingHorizontal: getW(12) },
  chip: {
    paddingHorizontal: getW(10),
    paddingVertical: getW(6),
    borderRadius: getW(4),
    fontSize: getF(12),
    backgroundColor: colors.field,
  },
  card: { margin: getW(12), marginBottom: 0, borderRadius: getW(8), backgroundColor: colors.field },
  cardHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: getW(12) },
  label: { fontSize: getF(12), color: colors.faint },
  close: { ...centred, width: getW(40), height: getW(40) },
  hintBox: { ...centred, height: getW(100) },
  hint: { fontSize: getF(18), color: colors.faint },
  input: {
    minHeight: getW(100),
    maxHeight: getW(160),
    paddingHorizontal: getW(12),
    textAlignVertical: 'top',
    fontSize: getF(16),
    color: colors.text,
  },
  waves: { alignSelf: 'center', width: getW(192), height: getW(70) },
  buttons: { flexDirection: 'row', alignItems: 'center', height: getW(60) },
  button: { ...centred, width: getW(70), height: getW(60), gap: getW(2) },
  buttonIcon: { width: getW(22), height: getW(22) },
  hold: { ...centred, flex: 1, height: getW(42), borderRadius: getW(21), backgroundColor: colors.main },
  held: { opacity: 0.6 },
  holdText: { fontSize: getF(15), color: colors.white, userSelect: 'none' },
})
