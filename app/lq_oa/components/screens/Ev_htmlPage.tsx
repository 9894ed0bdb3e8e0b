import { StyleSheet, View } from 'react-native'
import { colors } from '../../core/colors'
import { BasePage } from '../page/BasePage'
import { HtmlFrame } from '../text/HtmlFrame'

/** Shows one HTML text over the whole screen: `push('Ev_htmlPage', { title: '备注详情', html })`. */
export default class Ev_htmlPage extends BasePage<'Ev_htmlPage'> {
  override renderHeader() {
    return this.bar(this.params.title || '需求描述')
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        <HtmlFrame html={this.params.html} scaled />
      </View>
    )
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } })
