import { Image, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { wxShareFriend, wxShareTimeLine } from '../../core/host/hostActions'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText } from '../../core/text/formats'
import { Tap } from '../Tap'
import { Layer } from './Layer'

const { getW, getF, addIpxBottomHeight } = screenMetrics

/** An account without a name has its phone number in its place, which the invited needn't see in full. */
const shownName = (name: string) => (/^\d{11,}$/.test(name) ? `${name.slice(0, 7)}****` : name)

const invitation = () =>
  [
    `${shownName(asText(GlobalCache.userInfo?.realName))} 邀请你使用岚雀智能产业协同平台软件`,
    '智能AI对话，AI绘画，产业协同，智能时代新工具',
    `${GlobalCache.baseUrlH5}downloadApp.html`,
  ] as const

const targets = [
  { name: '微信好友', icon: images.wxhy, share: wxShareFriend },
  { name: '朋友圈', icon: images.wxpyq, share: wxShareTimeLine },
]

/** Invites friends to use the app; stays open for further invitations until the owner removes it in `callback`. */
export const ShareInviteDialog = ({ callback }: { callback(): void }) => (
  <Layer edge="bottom" dim={0.5} ms={200} size={200} modal onAway={callback} onBack={callback}>
    <View style={styles.sheet}>
      <Text style={styles.title}>分享到</Text>
      <View style={styles.targets}>
        {targets.map(({ name, icon, share }) => (
          <Tap key={name} style={styles.target} onPress={() => share(...invitation())}>
            <Image source={icon()} style={styles.icon} />
            <Text style={styles.name}>{name}</Text>
          </Tap>
        ))}
      </View>
    </View>
  </Layer>
)

const styles = StyleSheet.create({
  sheet: {
    paddingTop: getW(20),
    paddingBottom: getW(30) + addIpxBottomHeight(),
    borderTopLeftRadius: getW(16),
    borderTopRightRadius: getW(16),
    backgroundColor: colors.white,
  },
  title: { fontSize: getF(16), fontWeight: 'bold', textAlign: 'center', color: colors.text },
  targets: { flexDirection: 'row', justifyContent: 'space-evenly', marginTop: getW(24) },
  target: { alignItems: 'center', gap: getW(10), paddingHorizontal: getW(20) },
  icon: { width: getW(50), height: getW(50) },
  name: { fontSize: getF(13), color: colors.soft },
})
