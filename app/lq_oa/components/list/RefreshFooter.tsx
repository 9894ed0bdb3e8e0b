import { ActivityIndicator, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { RefreshState } from '../../core/api/paging'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

export interface FooterProps {
  footerRefreshingText?: string
  footerFailureText?: string
  footerNoMoreDataText?: string
  footerEmptyDataText?: string
  footerContainerStyle?: StyleProp<ViewStyle>
  footerTextStyle?: StyleProp<TextStyle>
}

/** The last line of a paged list: loading, ended, or failed and retried by a tap. */
export function RefreshFooter({ state, onAgain, ...props }: FooterProps & { state?: RefreshState; onAgain?(): void }) {
  const {
    footerRefreshingText = '数据加载中…',
    footerFailureText = '点击重新加载',
    footerNoMoreDataText = '已加载全部数据',
    footerEmptyDataText = '暂时没有相关数据',
  } = props
  const box = [styles.box, props.footerContainerStyle]
  const line = (text: string, style?: TextStyle) => (
    <Text style={[styles.text, style, props.footerTextStyle]}>{text}</Text>
  )
  if (state === RefreshState.HeaderRefreshing) return null
  if (state === RefreshState.FooterRefreshing)
    return (
      <View style={box}>
        <ActivityIndicator size="small" color="#888888" />
        {line(footerRefreshingText, styles.loading)}
      </View>
    )
  if (state === RefreshState.NoMoreData) return <View style={box}>{line(footerNoMoreDataText)}</View>
  const again = { [RefreshState.Failure]: footerFailureText, [RefreshState.EmptyData]: footerEmptyDataText }[
    state as number
  ]
  if (!again) return <View style={box} />
  return (
    <Tap style={box} onPress={onAgain}>
      {line(again)}
    </Tap>
  )
}

const styles = StyleSheet.create({
  box: { height: 44, padding: 10, width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: screenMetrics.getF(14), color: '#555555' },
  loading: { marginLeft: 7 },
})
