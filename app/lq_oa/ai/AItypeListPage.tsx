import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Gradient } from '../../device/views/Gradient'
import { BasePage } from '../components/page/BasePage'
import { Tap } from '../components/Tap'
import { colors } from '../core/colors'
import { GlobalCache } from '../core/globalCache'
import { images } from '../core/images'
import { push } from '../core/navigation/navigation'
import { screenMetrics } from '../core/screenMetrics'
import { aiColors } from './conversation/aiColors'
import type { AiType } from './core/records'

const { getW, getF } = screenMetrics

const conversation = (aiType: AiType) => () => push('MessageListContainPage', { aiType })

const cards = [
  {
    title: 'AI对话创作',
    description: '撰写方案，咨询答案，对话，分析数据',
    image: images.evaiduihua,
    tint: '#DFECFF',
    open: conversation('aiChat'),
    isPaid: true,
  },
  {
    title: 'AI绘画',
    description: '输入图片关键字，就能输出相关的图片。越精准的文字生成的图片越是接近您想要的',
    image: images.evaihuihua,
    tint: '#EEE5FF',
    open: conversation('aiDraw'),
    isPaid: true,
  },
  {
    title: 'AI工务',
    description: '智能硬件赋能安全工作、预警监控',
    image: images.evaigongwu,
    tint: '#FFEEDC',
    open: () => push('IntelligentEngineeringPage'),
  },
  {
    title: 'AI助手',
    description: '请假调休对话即可，何必按部就班走流程',
    image: images.evaizhushou,
    tint: '#DDF6EC',
    open: conversation('aiTask'),
  },
]

/** The AI functions, as a screen or as the tab "智能". */
export default class AItypeListPage extends BasePage<'AItypeListPage', object, { hideBack?: boolean }> {
  override renderHeader() {
    const right = !GlobalCache.ios_check && (
      <Tap style={styles.link} onPress={() => push('MemberPackageTabPage', {})}>
        <Text style={styles.linkText}>会员套餐</Text>
      </Tap>
    )
    return this.bar('AI应用', { white: true, isNotNeedBackIcon: this.props.hideBack, right })
  }

  override renderContent() {
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.cards}>
        {cards
          .filter(({ isPaid }) => !isPaid || !GlobalCache.ios_check)
          .map(({ title, description, image, tint, open }) => (
            <Tap key={title} onPress={open}>
              <Gradient colors={[tint, colors.white]} style={styles.card}>
                <Image source={image()} style={styles.image} resizeMode="contain" />
                <View style={styles.texts}>
                  <Text style={styles.title}>{title}</Text>
                  <Text style={styles.description}>{description}</Text>
                </View>
                <Image source={images.airightjt()} style={styles.arrow} resizeMode="contain" />
              </Gradient>
            </Tap>
          ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  link: { height: getW(45), paddingRight: getW(12), justifyContent: 'center' },
  linkText: { fontSize: getF(14), color: colors.main },
  page: { backgroundColor: aiColors.page },
  cards: { gap: getW(12), padding: getW(12) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getW(14),
    height: getW(100),
    paddingHorizontal: getW(16),
    borderRadius: getW(4),
  },
  image: { width: getW(56), height: getW(56) },
  texts: { flex: 1, gap: getW(6) },
  title: { fontSize: getF(15), fontWeight: 'bold', color: colors.title },
  description: { fontSize: getF(12), lineHeight: getF(getW(17)), color: colors.faint },
  arrow: { position: 'absolute', top: getW(12), right: getW(12), width: getW(16), height: getW(16) },
})
