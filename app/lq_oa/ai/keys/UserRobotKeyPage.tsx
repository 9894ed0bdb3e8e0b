import { FlatList, Image, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { KeyRow, keyStyles, PlatformBox } from './keyViews'
import { type AiPersonalKey, keyQuery } from './personalKeys'

const { getW, getF } = screenMetrics

/** Which keys the service uses for the user: the public one of a platform, or their own. */
export default class UserRobotKeyPage extends BasePage<'UserRobotKeyPage', { dataList: AiPersonalKey[] }> {
  override state = { dataList: [] as AiPersonalKey[] }

  override componentDidMount() {
    super.componentDidMount()
    this.on('currentRouteName', name => name === 'UserRobotKeyPage' && this.reload())
    this.reload()
  }

  override reload() {
    ask<{ list?: unknown } | null>(this, {
      url: 'SecretKeyPageByPersonal',
      body: { pageIndex: 0, pageSize: 1000, ...keyQuery },
      overlay: false,
      quiet: true,
      onSuccess: data => this.setState({ dataList: listIn<AiPersonalKey>(data?.list) }),
    })
  }

  private savePlatform = (index: number) =>
    save(this, { url: 'PublicKeyPlatformSave', body: () => ({ chatAiPlatform: index + 1 }), after: ['toast'] })

  override renderHeader() {
    return this.bar('设置', { white: true })
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        <View style={styles.row}>
          <View style={styles.headingBar} />
          <Text style={styles.heading}>使用的key</Text>
        </View>
        <View style={styles.row}>
          <Text style={[styles.label, keyStyles.platformColumn]}>公共key</Text>
          <PlatformBox page={this} index={0} style={styles.wide} onPick={this.savePlatform} />
        </View>
        <Tap style={styles.row} onPress={() => push('KeyListPage')}>
          <Text style={[styles.label, styles.wide]}>个人key</Text>
          <Image source={images.rightjt()} style={styles.arrow} resizeMode="contain" />
        </Tap>
        <FlatList data={this.state.dataList} renderItem={({ item }) => <KeyRow itemDic={item} />} />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', height: getW(54), paddingHorizontal: getW(15) },
  headingBar: { width: getW(3), height: getW(14), marginRight: getW(8), backgroundColor: colors.main },
  heading: { fontSize: getF(16), fontWeight: 'bold', color: colors.title },
  label: { fontSize: getF(15), color: colors.title },
  wide: { flex: 1 },
  arrow: { width: getW(12), height: getW(12) },
})
