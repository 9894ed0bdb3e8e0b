import { Keyboard, type KeyboardEvent, StyleSheet, type TextInputProps, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { Constants } from '../../core/constants'
import { bdars } from '../../core/host/hostActions'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, isChat } from '../../core/text/formats'
import { recordIn } from '../../core/text/json'
import type { AiTaskPrompt } from '../core/records'
import { AiInputBar, type MenuEntry } from './AiInputBar'
import { VoiceInputPanel } from './VoiceInputPanel'

interface AiInputContainerProps {
  /** A question is under way, or its answer is still being typed out. */
  isReq: boolean
  menu: MenuEntry[]
  propsList?: AiTaskPrompt[]
  /** Gets the text as it is, also an empty one. */
  pushMsg(text: string): void
  onVoice(): void
}

const start = { inputStr: '', showRadioView: false, keyboardSpace: 0 }

/** The input area of a conversation: the text bar or the voice panel, and the text that stands in it. */
export class AiInputContainer extends BasePage<never, typeof start, AiInputContainerProps> {
  override state = start

  override componentDidMount() {
    super.componentDidMount()
    // Another conversation can lie open below or above this one.
    this.on('select_promt', inputStr => {
      if (this.isOnTop() && !this.state.showRadioView) this.setState({ inputStr })
    })
    this.on('custerDic', payload => {
      const speech = recordIn<{ type?: string; value?: string }>(payload)
      if (speech?.type === 'bd_audio' && this.isOnTop() && this.state.showRadioView)
        this.setState({ inputStr: asText(speech.value) })
    })
  }

  /** Only iOS lays its keyboard over the page, and only iOS announces it. */
  override _keyboardWillShow(event: KeyboardEvent) {
    super._keyboardWillShow(event)
    this.setState({ keyboardSpace: Math.max(0, event.endCoordinates.height - screenMetrics.addIpxBottomHeight()) })
  }
  override _keyboardWillHide() {
    this.setState({ keyboardSpace: 0 })
  }

  private inputMsg = (text: string) => this.setState({ inputStr: text.replace(/[\r\n]/g, '') })

  /** False when the page is busy; the text then stays. */
  private sendMsg = () => {
    if (!isChat(this.props.isReq, false)) return false
    const sent = this.state.inputStr
    this.props.pushMsg(sent)
    Keyboard.dismiss()
    this.setState({ inputStr: '' })
    // A keyboard that was still composing reports the sent text once more as it closes.
    this.later(200, () => this.state.inputStr === sent && this.setState({ inputStr: '' }))
    return true
  }

  private openVoice = () => {
    Keyboard.dismiss()
    this.setState({ showRadioView: true, inputStr: '' })
    this.props.onVoice()
  }

  private closeVoice = () => {
    this.setState({ showRadioView: false, inputStr: '' }, () => bdars(Constants.speakStatus_close))
  }

  override render() {
    const { isReq, menu, propsList } = this.props
    const { inputStr, showRadioView, keyboardSpace } = this.state
    const field: TextInputProps = {
      value: inputStr,
      multiline: true,
      returnKeyType: 'send',
      submitBehavior: 'blurAndSubmit',
      onChangeText: this.inputMsg,
    }
    return (
      <View style={[styles.area, { paddingBottom: keyboardSpace }]}>
        {showRadioView ? (
          <VoiceInputPanel field={field} propsList={propsList} onSend={this.sendMsg} onClose={this.closeVoice} />
        ) : (
          <AiInputBar field={field} isReq={isReq} menu={menu} onSend={this.sendMsg} onVoice={this.openVoice} />
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({ area: { flexShrink: 1, backgroundColor: colors.white } })
