import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { BasePage } from './BasePage'

/** Stands in the place of a screen that isn't built yet and says its name. */
export class PlainPage extends BasePage {
  override renderHeader() {
    return this.bar(this.props.route?.name ?? '')
  }
  override renderContent() {
    return (
      <View style={styles.middle}>
        <Text style={styles.text}>{this.props.route?.name}</Text>
      </View>
    )
  }
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.background },
  text: { color: colors.faint },
})
