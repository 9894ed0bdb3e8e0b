import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { type Asker, ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { openMiniProgram } from '../../core/host/hostActions'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { type RecommendedApp, settings } from '../../core/settings'

const { getW, getF } = screenMetrics

function open(page: Asker, { name, miniProgram, platform = '', isSeller = false }: RecommendedApp) {
  if (miniProgram) return openMiniProgram(miniProgram.id, miniProgram.path, miniProgram.type)
  // Web pages of other products get a login token of their own.
  ask<string>(page, {
    url: 'FrontToken',
    body: { account: GlobalCache.userInfo?.mobile, platform },
    onNetworkError: '网络异常',
    onSuccess(token) {
      const query = `platform=${encodeURIComponent(platform)}&token=${encodeURIComponent(token)}&isSeller=${isSeller}`
      push('WebViewPage', { title: name, uri: `${GlobalCache.baseUrlH5}landing.html?${query}` })
    },
  })
}

/** Apps of other products, four to a row. */
export const RecommendedApps = ({ page }: { page: Asker }) => (
  <View style={styles.grid}>
    {settings.recommendedApps.map(app => (
      <Tap key={app.name} style={styles.cell} onPress={() => open(page, app)}>
        <Image source={{ uri: app.icon }} style={styles.icon} />
        <Text numberOfLines={1} style={styles.name}>
          {app.name}
        </Text>
      </Tap>
    ))}
  </View>
)

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: getW(18) },
  cell: { width: '25%', alignItems: 'center' },
  icon: { width: getW(40), height: getW(40), borderRadius: getW(10) },
  name: { marginTop: getW(8), paddingHorizontal: getW(4), fontSize: getF(13), color: colors.text },
})
