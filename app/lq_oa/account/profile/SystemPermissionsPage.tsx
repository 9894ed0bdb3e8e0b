import { StyleSheet, Text } from 'react-native'
import { MenuBackground, MenuRows } from '../../components/list/MenuRows'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { urls } from '../../core/api/urls'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { checkPermission, systerSetPage } from '../../core/host/hostActions'
import { isIos } from '../../core/host/platform'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

const kinds = { location: 1, camera: 2, storage: 3 } as const
type Kind = keyof typeof kinds

const groups: { label: string; kind: Kind; why: string; title: string; isAndroidOnly?: boolean }[] = [
  {
    label: '开启地理位置信息',
    kind: 'location',
    why: '根据您的位置实现打卡和定位。关于',
    title: '《位置信息》',
  },
  { label: '访问相机', kind: 'camera', why: '访问相机上传头像文件。关于', title: '《访问相机》' },
  { label: '访问相册', kind: 'storage', why: '实现您的图片或视频的取用与上传。关于', title: '《图片与视频》' },
  {
    label: '访问手机存储',
    kind: 'storage',
    why: '实现您更新APP应用。关于',
    title: '《手机存储信息》',
    isAndroidOnly: true,
  },
]

const openPolicy = () =>
  navigate('WebViewPage', {
    title: '隐私政策',
    uri: `${GlobalCache.baseUrlH5}${urls.privacy_agreement}#table`,
  })

/** The app's permissions and what each is for. A press opens the phone's settings, where they can be changed. */
export default class SystemPermissionsPage extends BasePage<never, Record<Kind, string>> {
  override state = { location: '', camera: '', storage: '' }

  override componentDidMount() {
    super.componentDidMount()
    this.onReturn(this.permissionStatus)
    this.permissionStatus()
  }

  private permissionStatus = () => {
    for (const kind of Object.keys(kinds) as Kind[])
      checkPermission(kinds[kind], isGranted =>
        this.setState({ [kind]: isGranted ? '已开启' : '去设置' } as Pick<Record<Kind, string>, Kind>),
      )
  }

  override renderHeader() {
    return this.bar('隐私设置', { white: true })
  }

  override renderContent() {
    return (
      <MenuBackground>
        {groups
          .filter(({ isAndroidOnly }) => !isAndroidOnly || !isIos())
          .map(({ label, kind, why, title }) => [
            <MenuRows key={label} rows={[{ label, value: this.state[kind], onPress: systerSetPage }]} />,
            <Tap key={title} style={styles.reason} onPress={openPolicy}>
              <Text style={styles.text}>
                {why}
                <Text style={styles.link}>{title}</Text>
              </Text>
            </Tap>,
          ])}
      </MenuBackground>
    )
  }
}

const styles = StyleSheet.create({
  reason: { minHeight: getW(30), paddingHorizontal: getW(15), justifyContent: 'center' },
  text: { fontSize: getF(12), color: colors.faint },
  link: { color: colors.main },
})
