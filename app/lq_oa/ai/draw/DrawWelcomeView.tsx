import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { withToken } from '../../core/session/ownHosts'
import { WelcomeView } from '../conversation/WelcomeView'
import type { AiCommonTopic } from '../core/records'

const { getW, getF } = screenMetrics

export const DrawWelcomeView = () => (
  <WelcomeView
    contentType={2}
    greeting="Hi~请输入图片关键字，就能输出相关的 图片。描述越精细生成越接近你想要的~"
    renderTopics={topics => <View style={styles.cards}>{topics.map(renderCard)}</View>}
  />
)

/** A tap puts the style's name into the input bar, where the user adds the description. */
function renderCard({ promptName, content, iconUrl }: AiCommonTopic, i: number) {
  return (
    <Tap key={i} style={styles.card} onPress={() => emit('select_promt', `/${promptName} `)}>
      <Image source={iconUrl ? { uri: withToken(iconUrl) } : images.mrhttb()} style={styles.icon} />
      <Text numberOfLines={1} style={styles.name}>
        {promptName}
      </Text>
      <Text numberOfLines={1} style={styles.description}>
        {content}
      </Text>
      <Image source={images.hhjt()} style={styles.arrow} />
    </Tap>
  )
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap' },
  card: {
    width: getW(170),
    height: getW(94),
    marginTop: getW(14),
    marginRight: getW(10),
    padding: getW(12),
    justifyContent: 'space-between',
    borderRadius: getW(4),
    backgroundColor: colors.white,
  },
  icon: {
    position: 'absolute',
    top: getW(12),
    right: getW(12),
    width: getW(50),
    height: getW(50),
    borderRadius: getW(4),
  },
  name: { maxWidth: getW(94), fontSize: getF(14), fontWeight: 'bold', color: colors.title },
  description: { maxWidth: getW(94), fontSize: getF(12), color: colors.faint },
  arrow: { width: getW(16), height: getW(16) },
})
