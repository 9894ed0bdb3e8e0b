import { Component, createRef } from 'react'
import {
  Image,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputInstance,
  View,
  type ViewStyle,
} from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF, getH, statusBarHeight } = screenMetrics

interface SearchBoxProps {
  /** Called by the search key, the "x" and emptying by hand, with the text as typed. */
  onFind(word: string): void
  /** Every change searches. */
  each?: boolean
  /** Emptying by hand also closes the keyboard. Otherwise that stays open for the next word. */
  closesWhenEmptied?: boolean
  start?: string
  placeholder?: string
  /** Every change of the text, before `onFind`. */
  onText?(word: string): void
  style?: StyleProp<ViewStyle>
  /** Takes the place of the title bar, with "取消", which empties the box. Emptying by hand then doesn't search. */
  onCancel?(): void
}

/** The field for a keyword above a list: `<SearchBox onFind={word => list.search(word)} />`. */
export class SearchBox extends Component<SearchBoxProps, { word: string }> {
  override state = { word: this.props.start ?? '' }
  private field = createRef<TextInputInstance>()

  /** Empties the box and closes its keyboard without searching. */
  clear() {
    // Only once the input is empty: an iPhone completes a half-typed word when its input loses the focus.
    this.setState({ word: '' }, () => this.field.current?.blur())
    this.props.onText?.('')
  }

  private change = (word: string) => {
    const { each, closesWhenEmptied, onCancel, onFind } = this.props
    this.setState({ word })
    this.props.onText?.(word)
    if (each) return onFind(word)
    if (word || onCancel) return
    onFind('')
    if (closesWhenEmptied) this.field.current?.blur()
  }

  private empty = () => {
    this.clear()
    this.props.onFind('')
  }

  override render() {
    const { onFind, onCancel } = this.props
    const { word } = this.state
    return (
      <View style={[styles.row, onCancel && styles.titleBar, this.props.style]}>
        <View style={styles.box}>
          <Image source={images.ic_archive_search()} style={styles.icon} />
          <TextInput
            ref={this.field}
            style={styles.field}
            placeholder={this.props.placeholder ?? '请输入关键字'}
            placeholderTextColor={colors.faint}
            returnKeyType="search"
            value={word}
            onChangeText={this.change}
            onSubmitEditing={() => onFind(word)}
          />
          {!!word && (
            <Tap label="清除" style={styles.clear} onPress={this.empty}>
              <Text style={styles.x}>x</Text>
            </Tap>
          )}
        </View>
        {onCancel && (
          <Tap
            style={styles.cancel}
            onPress={() => {
              this.empty()
              onCancel()
            }}
          >
            <Text style={styles.cancelText}>取消</Text>
          </Tap>
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: getW(12),
    paddingVertical: getW(8),
    backgroundColor: colors.white,
  },
  titleBar: { height: getH(45) + statusBarHeight, paddingTop: statusBarHeight, paddingBottom: 0 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(34),
    paddingLeft: getW(10),
    borderRadius: getW(17),
    backgroundColor: colors.background,
  },
  icon: { width: getW(14), height: getW(14), marginRight: getW(6) },
  field: { flex: 1, minWidth: 0, height: getW(34), padding: 0, fontSize: getF(13), color: colors.text },
  clear: { width: getW(34), height: getW(34), alignItems: 'center', justifyContent: 'center' },
  x: {
    width: getW(16),
    height: getW(16),
    lineHeight: getF(getW(15)),
    borderRadius: getW(8),
    overflow: 'hidden',
    backgroundColor: '#C8C8C8',
    color: colors.white,
    textAlign: 'center',
    fontSize: getF(11),
  },
  cancel: { paddingLeft: getW(12), height: getW(34), justifyContent: 'center' },
  cancelText: { fontSize: getF(14), color: colors.main },
})
