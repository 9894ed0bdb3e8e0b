import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { urls } from '../../core/api/urls'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

const links = [
  { name: '注册协议', title: '注册协议', page: 'agreement' },
  { name: '隐私协议', title: '隐私政策', page: 'privacy_agreement' },
] as const

/** "注册协议和隐私协议", each opening its page. */
export const AgreementLinks = () => (
  <>
    {links.map(({ name, title, page }, i) => (
      <View key={name} style={styles.row}>
        {i > 0 && <Text style={styles.words}>和</Text>}
        <Tap
          style={styles.linkRoom}
          onPress={() => navigate('WebViewPage', { title, uri: GlobalCache.baseUrlH5 + urls[page] })}
        >
          <Text style={styles.link}>{name}</Text>
        </Tap>
      </View>
    ))}
  </>
)

interface ConsentProps {
  words: string
  isAgreed: boolean
  onChange(isAgreed: boolean): void
}

/** The checkbox for the agreements. Its label toggles it, too. */
export const Consent = ({ words, isAgreed, onChange }: ConsentProps) => (
  <View style={styles.row}>
    <Tap role="checkbox" aria-checked={isAgreed} label={words} style={styles.row} onPress={() => onChange(!isAgreed)}>
      <Image source={isAgreed ? images.ic_check() : images.selectcheck()} style={styles.box} />
      <Text style={styles.words}>{words}</Text>
    </Tap>
    <AgreementLinks />
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  box: { width: getW(16), height: getW(16), marginRight: getW(6), marginVertical: getW(8) },
  words: { fontSize: getF(13), color: colors.soft },
  linkRoom: { paddingVertical: getW(8) },
  link: { fontSize: getF(13), color: colors.main, marginHorizontal: 2 },
})
