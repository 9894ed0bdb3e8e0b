import { createRef } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Gradient } from '../../../device/views/Gradient'
import { PullDown } from '../../../device/views/PullDown'
import { Layer } from '../../components/dialogs/Layer'
import { BasePage } from '../../components/page/BasePage'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { approvalServices } from '../../core/api/approvalServices'
import { ask } from '../../core/api/ask'
import { enumlist } from '../../core/api/enums'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { workPermission } from '../../core/host/hostActions'
import { isIos } from '../../core/host/platform'
import { images } from '../../core/images'
import { getProductionParamsData } from '../../core/listFilters'
import { push } from '../../core/navigation/navigation'
import { h5Direct, jPushDirect, jPushIosDirect, openWebLink } from '../../core/navigation/redirects'
import { screenMetrics } from '../../core/screenMetrics'
import { getUserInfo, type TodayCounts } from '../../core/session/user'
import { settings } from '../../core/settings'
import { getNameLastStr } from '../../core/text/formats'
import type { UserInfo } from '../../core/types'
import type { PermissionModuleGroup } from './functions'
import { TenantSwitch } from './TenantSwitchSheet'
import WorkbenchDrawer from './WorkbenchDrawer'
import { WorkbenchSections } from './WorkbenchSections'
import { currentLayout, forgetLayout, GetCommonDictCode } from './workbenchLayout'

const { getW, getF, statusBarHeight } = screenMetrics

interface Notice {
  noticeTitle?: string
  reviseTime?: string
  isTop?: boolean
}

interface State {
  notice?: Notice
  today?: TodayCounts
  /** The head has scrolled to the top, where the title bar covers it. */
  isPastHead: boolean
}

/** The first tab for the staff of an enterprise: open tasks, the newest notice and everyday functions. */
class Workbench extends BasePage<never, State> {
  override state: State = { isPastHead: false }
  private tenants = new TenantSwitch(this, 80, () => this.showNetWorkError())
  private drawer = createRef<Layer>()
  private closeDrawer?: () => void
  /** The scroll offset at which the head reaches the top. */
  private headTop = Number.POSITIVE_INFINITY

  constructor(props: object) {
    super(props)
    forgetLayout()
  }

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_woekbenche_Home', () => this.reload())
    getProductionParamsData()
    this.openWaiting()
    this.on('pushOperation', jPushDirect)
    this.on('refreshDoneToday', () => this.getDoneToday())
    this.on('pushH5Operation', openWebLink)
    this.later(500, () => this.reload())
  }

  /** Opens the notice or link that started the app: once, and not again for the next company or user. */
  private openWaiting() {
    const { messageJson } = GlobalCache
    this.later(500, () => jPushIosDirect(messageJson))
    h5Direct()
  }

  override reload() {
    getUserInfo()
    ask<UserInfo>(this, {
      url: 'userInfo',
      get: true,
      body: { userid: '' },
      onNetworkError: 'view',
      onResponse: () => this.hideNetWorkError(),
      onSuccess: user => {
        if (user) GlobalCache.userInfo = user
        // Not before: if the login has ended, the notice opens after the next sign-in.
        GlobalCache.messageJson = undefined
        this.forceUpdate()
      },
    })
    ask<{ list?: Notice[] }>(this, {
      url: 'KNoticeListPath',
      body: { pageIndex: 0, pageSize: 10, sortOrder: 1 },
      quiet: true,
      onNetworkError: '网络异常',
      onSuccess: data => {
        const notices = data?.list ?? []
        const notice = notices.find(({ isTop }) => !isTop) ?? notices[0]
        if (notice) this.setState({ notice })
      },
    })
    GetCommonDictCode(this, () => this.forceUpdate())
    this.getDoneToday()
    this._getPemission()
    approvalServices.ListByCurrentUser()
    enumlist()
  }

  getDoneToday() {
    const count = () => this.tenants.count()
    ask<TodayCounts>(this, {
      url: 'GetDoneToday',
      get: true,
      quiet: true,
      onSuccess: today => {
        this.setState({ today })
        count()
      },
      onFail: count,
    })
  }

  /** Passes the user's permissions on to the host, for its own pages. */
  _getPemission() {
    ask<PermissionModuleGroup[]>(this, {
      url: 'GetPermission',
      overlay: false,
      quiet: true,
      onSuccess: groups => groups?.length && workPermission(JSON.stringify(groups)),
    })
  }

  showLeftMenuView = () => {
    this.closeDrawer = this.open(close => (
      <Layer
        ref={this.drawer}
        edge="left"
        dim={0.5}
        ms={300}
        size={getW(260)}
        modal
        slideOut
        onAway={close}
        onBack={close}
      >
        <View style={styles.drawer}>
          <WorkbenchDrawer hideLeftView={this.hideLeftMenuView} />
        </View>
      </Layer>
    ))
  }

  hideLeftMenuView = () => this.drawer.current?.slideAway(() => this.closeDrawer?.())

  /** The first response hides the overlay, although other requests are still running. */
  override countOverlay(by: 1 | -1) {
    this.showAndHideLoading(by > 0)
  }

  private openHelp = () =>
    push(isIos() ? 'WebViewPage' : 'WebViewPage_downLoad', { title: '帮助中心', uri: settings.helpManual })

  private scrolled = (y: number) => {
    const isPastHead = y >= this.headTop
    if (isPastHead !== this.state.isPastHead) this.setState({ isPastHead })
  }

  private head() {
    const { realName, companyName } = GlobalCache.userInfo ?? {}
    return (
      <View
        style={styles.head}
        onLayout={({ nativeEvent }) => {
          this.headTop = nativeEvent.layout.y - (isIos() ? statusBarHeight : 0)
        }}
      >
        <Tap label="个人中心" onPress={this.showLeftMenuView}>
          <UserAvatar letters={getNameLastStr(realName)} viewStyle={styles.avatar} textStyle={styles.initials} />
        </Tap>
        <View style={styles.divider} />
        <View style={styles.names}>{this.tenants.name(companyName)}</View>
        <Tap label="帮助中心" style={styles.help} onPress={this.openHelp}>
          <Image source={images.bzzxsy()} style={styles.helpSign} />
        </Tap>
      </View>
    )
  }

  override renderContent() {
    const layout = currentLayout()
    const { notice, today, isPastHead } = this.state
    return (
      <View style={styles.page}>
        {!this.tenants.isOpen && (
          <Gradient
            colors={[layout.themeColor, layout.themeColor, colors.white]}
            towards="to bottom"
            style={styles.sky}
          >
            <Image source={images.work_mist()} style={styles.mist} />
          </Gradient>
        )}
        <ScrollView
          scrollEventThrottle={16}
          showsVerticalScrollIndicator={false}
          onScroll={({ nativeEvent }) => this.scrolled(nativeEvent.contentOffset.y)}
          refreshControl={<PullDown refreshing={false} onRefresh={() => this.reload()} />}
        >
          <View style={{ height: statusBarHeight }} />
          {this.head()}
          <WorkbenchSections page={this} layout={layout} notice={notice} today={today} />
        </ScrollView>
        {isPastHead && (
          <View style={[styles.title, { backgroundColor: layout.themeColor }]}>
            <Text numberOfLines={1} style={styles.titleText}>
              {GlobalCache.userInfo?.companyName}
            </Text>
          </View>
        )}
      </View>
    )
  }
}

export default withErrorBoundary(Workbench)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  sky: { position: 'absolute', top: getW(-200), left: 0, right: 0, height: getW(500) },
  mist: { position: 'absolute', top: getW(200) + statusBarHeight, width: '100%', height: getW(150) },

  head: {
    height: getW(44),
    // Without a margin the head would count as past the top before anything has scrolled.
    marginVertical: getW(18),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: getW(14),
  },
  avatar: {
    width: getW(34),
    height: getW(34),
    marginLeft: 0,
    borderRadius: getW(17),
    borderWidth: 2,
    borderColor: colors.white,
    backgroundColor: '#466FF6',
  },
  initials: { fontSize: getF(11) },
  divider: { width: 1, height: getW(22), marginHorizontal: getW(12), backgroundColor: 'rgba(0, 0, 0, 0.12)' },
  names: { flex: 1, alignItems: 'flex-start' },
  help: { padding: getW(14) },
  helpSign: { width: getW(22), height: getW(22) },

  title: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: getW(45) + statusBarHeight,
    paddingTop: statusBarHeight,
    paddingHorizontal: getW(40),
    alignItems: 'center',
    justifyContent: 'center',
  },
  titleText: { fontSize: getF(16), fontWeight: 'bold', color: colors.title },

  drawer: {
    width: getW(260),
    flex: 1,
    marginTop: statusBarHeight + (isIos() ? 0 : getW(2)),
    marginBottom: screenMetrics.addIpxBottomHeight(),
    backgroundColor: colors.white,
    borderTopRightRadius: getW(16),
    borderBottomRightRadius: getW(16),
    overflow: 'hidden',
  },
})
