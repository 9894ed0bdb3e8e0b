import { Component } from 'react'
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

interface FoldTextProps {
  content: string
  foldTextStyle?: StyleProp<TextStyle>
  foldViewStyle?: StyleProp<ViewStyle>
}

/** Three lines of a text, and all of it after "更多". Pass the text as `key` too, so that another one starts folded. */
export class FoldText extends Component<FoldTextProps, { isFolded: boolean }> {
  override state = { isFolded: true }

  private measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout
    // A single line has nothing to unfold.
    if (height > 0 && Math.trunc(height) < 30) this.unfold()
  }

  private unfold = () => this.setState({ isFolded: false })

  override render() {
    const { content, foldTextStyle, foldViewStyle } = this.props
    const { isFolded } = this.state
    return (
      <View style={[styles.box, foldTextStyle as StyleProp<ViewStyle>, foldViewStyle]}>
        <Text style={[styles.text, foldTextStyle]} numberOfLines={isFolded ? 3 : undefined} onLayout={this.measure}>
          {content}
        </Text>
        {isFolded && (
          <Tap style={styles.mark} onPress={this.unfold}>
            <Text style={styles.dots}>...</Text>
            <Text style={styles.more}>更多</Text>
          </Tap>
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  box: { width: 250 },
  text: { fontSize: getF(11), lineHeight: getF(17), color: colors.text },
  mark: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: getW(43),
    height: 17,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    backgroundColor: colors.field,
  },
  dots: { fontSize: getF(11), color: colors.soft },
  more: { fontSize: getF(11), color: colors.main },
})
