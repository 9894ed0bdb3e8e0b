import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native'
import { PullDown } from '../../../device/views/PullDown'
import { ShareInviteDialog } from '../../components/dialogs/ShareInviteDialog'
import { BasePage } from '../../components/page/BasePage'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { getUserInfo } from '../../core/session/user'
import { settings } from '../../core/settings'
import { RecommendedApps } from './RecommendedApps'
import { TenantSwitch } from './TenantSwitchSheet'

const { getW, getF, statusBarHeight } = screenMetrics

interface Entry {
  name: string
  text?: string
  picture(): ImageSourcePropType
  open(): void
}

const aiTools: Entry[] = [
  {
    name: 'AI写作',
    text: '撰写方案/咨询答案/对话',
    picture: images.aixiezuo,
    open: () => push('MessageListContainPage', { aiType: 'aiChat' }),
  },
  {
    name: 'AI绘画',
    text: '输入图片关键字就能输出图片',
    picture: images.aihh,
    open: () => push('MessageListContainPage', { aiType: 'aiDraw' }),
  },
  {
    name: '智能工务',
    text: '智能硬件赋能安全工作、预警监控',
    picture: images.zngwiconbg,
    open: () => push('IntelligentEngineeringPage', {}),
  },
]

const personalTools: Entry[] = [
  { name: '文档', picture: images.wendang, open: () => push('DocumentMainList', {}) },
  { name: '通讯录', picture: images.tongxunlu, open: () => push('AddressBookPage', {}) },
]

/** "首页" of a personal account: the switch to the user's companies, an invitation for friends, and tools. */
class PersonalHome extends BasePage {
  private tenants = new TenantSwitch(this, 60)

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
  }

  override reload() {
    this.countOverlay(1)
    getUserInfo(() => this.countOverlay(-1))
    this.tenants.count()
  }

  private invite = () => this.open(close => <ShareInviteDialog callback={close} />)

  private section(title: string, content: ReactNode, link?: ReactNode) {
    return (
      <View style={styles.section}>
        <View style={styles.heading}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {link}
        </View>
        {content}
      </View>
    )
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        {!this.tenants.isOpen && <Image source={images.homedbtp()} style={styles.sky} />}
        <ScrollView
          contentContainerStyle={styles.content}
          showsVerticalScrollIndicator={false}
          refreshControl={<PullDown refreshing={false} onRefresh={() => this.reload()} />}
        >
          <View style={styles.greeting}>
            <Text style={styles.hello}>您好,</Text>
            {this.tenants.name(GlobalCache.userInfo?.realName)}
          </View>
          <Tap label="邀请朋友使用" style={styles.banner} onPress={this.invite}>
            <Image source={images.yqhysyzd()} style={styles.bannerPicture} />
          </Tap>
          {!GlobalCache.ios_check &&
            this.section(
              '智能工具',
              <View style={styles.cards}>
                {aiTools.map(({ name, text, picture, open }) => (
                  <Tap key={name} style={styles.card} onPress={open}>
                    <Image source={picture()} style={styles.cardPicture} />
                    <Text style={styles.cardName}>{name}</Text>
                    <Text style={styles.cardText}>{text}</Text>
                  </Tap>
                ))}
              </View>,
              <Tap style={styles.link} onPress={() => push('MemberPackageTabPage', {})}>
                <Text style={styles.linkText}>会员套餐</Text>
                <Image source={images.rightjt()} style={styles.arrow} />
              </Tap>,
            )}
          {this.section(
            '个人工具',
            <View style={styles.tools}>
              {personalTools.map(({ name, picture, open }) => (
                <Tap key={name} style={styles.tool} onPress={open}>
                  <Image source={picture()} style={styles.toolPicture} />
                  <Text style={styles.toolName}>{name}</Text>
                </Tap>
              ))}
            </View>,
          )}
          {settings.recommendedApps.length > 0 && this.section('推荐应用', <RecommendedApps page={this} />)}
        </ScrollView>
      </View>
    )
  }
}

export default withErrorBoundary(PersonalHome)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  sky: { position: 'absolute', top: 0, left: 0, width: '100%', height: getW(137) },
  content: { paddingTop: statusBarHeight, paddingHorizontal: getW(12.5), paddingBottom: getW(24) },
  greeting: { height: getW(60), flexDirection: 'row', alignItems: 'center', gap: getW(6) },
  hello: { fontSize: getF(16), color: colors.title },
  banner: { marginTop: getW(12) },
  bannerPicture: { width: getW(350), height: getW(137) },

  section: { marginTop: getW(24) },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: getW(14) },
  title: { fontSize: getF(16), fontWeight: 'bold', color: colors.heading },
  link: { flexDirection: 'row', alignItems: 'center', paddingVertical: getW(6), paddingLeft: getW(20) },
  linkText: { fontSize: getF(13), color: colors.soft },
  arrow: { width: getW(5), height: getW(9), marginLeft: getW(4) },

  // With a gap of 12 two cards fill the row, and rounding wraps the second one on some phones.
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(11.9) },
  card: { width: getW(169), height: getW(84.5), paddingLeft: getW(12), justifyContent: 'center' },
  cardPicture: { position: 'absolute', top: 0, left: 0, width: getW(169), height: getW(84.5) },
  cardName: { fontSize: getF(15), fontWeight: 'bold', color: colors.heading },
  cardText: { width: getW(100), marginTop: getW(5), fontSize: getF(11), lineHeight: getF(15), color: colors.soft },

  tools: { flexDirection: 'row' },
  tool: { width: '25%', alignItems: 'center' },
  toolPicture: { width: getW(40), height: getW(40) },
  toolName: { marginTop: getW(8), fontSize: getF(13), color: colors.text },
})
