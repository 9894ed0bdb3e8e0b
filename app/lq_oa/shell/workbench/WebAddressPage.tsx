import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { GradientButton } from '../../components/GradientButton'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

/** Shows a web address that is to be opened on a computer. */
export abstract class WebAddressPage extends BasePage {
  abstract title: string
  abstract picture: ImageSourcePropType
  /** The background image is light, so its text is dark. */
  abstract isLight: boolean
  abstract address: string
  abstract button: string
  abstract press(): void

  override renderHeader() {
    return (
      <>
        <View style={styles.ground}>
          <Image source={this.picture} style={styles.picture} />
        </View>
        {this.bar(this.title, { white: this.isLight, viewStyle: styles.bar })}
      </>
    )
  }

  override renderContent() {
    return (
      <View style={styles.card}>
        <Text style={styles.hint}>请用PC端电脑浏览器打开以下地址</Text>
        <Text selectable style={styles.address}>
          {this.address}
        </Text>
        <GradientButton
          title={this.button}
          type="buyNow"
          radius
          needWidth
          style={styles.button}
          onPress={() => this.press()}
        />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: colors.white },
  picture: { width: '100%', height: getW(220) },
  bar: { backgroundColor: 'transparent' },
  card: {
    marginTop: getW(110),
    marginHorizontal: getW(15),
    padding: getW(20),
    borderRadius: getW(12),
    backgroundColor: colors.white,
    boxShadow: '0 4px 20px rgba(60, 90, 150, 0.12)',
  },
  hint: { fontSize: getF(15), textAlign: 'center', color: colors.text },
  address: {
    marginVertical: getW(20),
    paddingVertical: getW(14),
    paddingHorizontal: getW(12),
    borderWidth: 1,
    borderColor: '#D5E5FB',
    borderRadius: getW(8),
    backgroundColor: '#F4F9FF',
    fontSize: getF(14),
    lineHeight: getF(20),
    textAlign: 'center',
    color: colors.main,
  },
  button: { height: getW(44) },
})
