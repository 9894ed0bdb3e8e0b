import type { ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { DialogCard } from '../../components/dialogs/DialogCard'
import { Layer } from '../../components/dialogs/Layer'
import { ShareInviteDialog } from '../../components/dialogs/ShareInviteDialog'
import { GradientButton } from '../../components/GradientButton'
import { MenuRows } from '../../components/list/MenuRows'
import { BasePage } from '../../components/page/BasePage'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { WorkdayCard } from '../../components/WorkdayCard'
import type { MonthOvertime } from '../../core/api/approvalServices'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { systerSetPage, takePhone } from '../../core/host/hostActions'
import { images } from '../../core/images'
import { navigate } from '../../core/navigation/navigation'
import type { RouteName } from '../../core/navigation/routes'
import { screenMetrics } from '../../core/screenMetrics'
import {
  AccountTenantStatus,
  askOvertime,
  askTodayShift,
  changeAvatar,
  unknownDay,
  watchNotifications,
} from '../../core/session/personal'
import { signOut } from '../../core/session/session'
import { getUserInfo } from '../../core/session/user'
import { settings } from '../../core/settings'
import dayjs from '../../core/text/dayjs'
import type { TodayShift } from '../../core/types'

const { getW, getF } = screenMetrics

interface DrawerProps {
  /** Closes the drawer. */
  hideLeftView(): void
}

interface DrawerState {
  shift?: TodayShift
  overtime?: MonthOvertime
  enterpriseTenant?: boolean
  notificationsOn: boolean
}

/** While today's shift loads, the last one is shown without its times. */
const lastShift = ({ shiftTimeList }: TodayShift = unknownDay): TodayShift => ({
  shiftTimeList: shiftTimeList?.map(() => ({})),
})

/** The drawer at the left of the workbench: the user, their shift today, and the menu of the account's screens. */
class WorkbenchDrawer extends BasePage<never, DrawerState, DrawerProps> {
  override state: DrawerState = { shift: lastShift(GlobalCache.shiftOvertime), notificationsOn: false }

  override componentDidMount() {
    super.componentDidMount()
    // The drawer closes when any screen opens, from its menu or from a push notice.
    this.on('currentRouteName', this.props.hideLeftView)
    watchNotifications(this, notificationsOn => this.setState({ notificationsOn }))
    if (!GlobalCache.userInfo) this.loadUser()
    AccountTenantStatus(({ enterpriseTenant }) => this.setState({ enterpriseTenant }))
    askOvertime(this, overtime => this.setState({ overtime }))
    this.later(300, () =>
      askTodayShift(this, shift => {
        GlobalCache.shiftOvertime = shift
        this.setState({ shift })
      }),
    )
  }

  private loadUser = () => getUserInfo(() => this.isAlive && this.forceUpdate())

  private changeAvatar = () =>
    changeAvatar(this, () => {
      this.loadUser()
      emit('refresh_woekbenche_Home', {})
    })

  private leadTo = (screen: RouteName) => () => navigate(screen, {})

  private invite = () => this.open(close => <ShareInviteDialog callback={close} />)

  private showHotline = () =>
    this.open(close => (
      <Layer edge="centre" dim={0.5} modal onAway={close} onBack={close}>
        <DialogCard
          text={
            <>
              <Image source={images.telIcon()} style={styles.telephone} />
              <Text style={styles.hotlineTitle}>官方客服热线</Text>
              <Text style={styles.hotline}>{settings.hotline.shown}</Text>
            </>
          }
          buttons={['取消', '拨打电话']}
          onDone={button => (button ? takePhone(settings.hotline.dialled) : close())}
        />
      </Layer>
    ))

  private profile(): ReactNode {
    const { companyName, realName, deptName, positionName, mobile, headLoGo } = GlobalCache.userInfo ?? {}
    return (
      <View style={styles.profile}>
        <View style={styles.company}>
          <Image source={images.zzjgicon()} tintColor={colors.main} style={styles.companySign} />
          <Text style={styles.companyName}>{companyName}</Text>
        </View>
        <View style={styles.card}>
          <View style={styles.who}>
            <Text style={styles.name}>{realName}</Text>
            {!!deptName && <Text style={styles.place}>{deptName}</Text>}
            {!!positionName && <Text style={styles.place}>{positionName}</Text>}
            <View style={styles.mobile}>
              <Image source={images.txlddh()} style={styles.mobileSign} />
              <Text style={styles.place}>{mobile}</Text>
            </View>
          </View>
          <Tap label="更换头像" onPress={this.changeAvatar}>
            <UserAvatar headLoGo={headLoGo} size={44} color="#466FF6" />
          </Tap>
        </View>
      </View>
    )
  }

  override renderContent() {
    if (!GlobalCache.userInfo) return null
    const { shift, overtime, enterpriseTenant, notificationsOn } = this.state
    return (
      <ScrollView style={styles.panel} showsVerticalScrollIndicator={false}>
        {this.profile()}
        <WorkdayCard
          title={`今日考勤安排(${dayjs().format('YYYY年MM月DD日')})`}
          shift={shift}
          overtime={overtime}
          style={styles.day}
        />
        <MenuRows
          rows={[
            { label: '个人资料', icon: images.grzl(), onPress: this.leadTo('PersonMsgPage') },
            { label: '用户设置', icon: images.yhsz(), onPress: this.leadTo('UserSetPage') },
            {
              label: '消息通知',
              icon: images.xxtzicon(),
              value: notificationsOn ? '已开启' : '去设置',
              onPress: systerSetPage,
            },
            enterpriseTenant === false && {
              label: '创建组织',
              icon: images.cjzzicon(),
              onPress: this.leadTo('EnterpriseAccountPage'),
            },
            { label: '开放平台', icon: images.kfpticon(), onPress: this.leadTo('OpenPlatformPage') },
            { label: 'OA网页地址', icon: images.oawydz(), onPress: this.leadTo('OAWebPage') },
            { label: '工作台设置', icon: images.gztszlefticon(), onPress: this.leadTo('WorkbenchSettingsPage') },
            { label: '邀请朋友使用', icon: images.fengxiang(), onPress: this.invite },
            { label: '客服热线', icon: images.kefuicon(), onPress: this.showHotline },
          ]}
        />
        <GradientButton
          title="退出登录"
          type="white"
          radius
          style={styles.signOut}
          onPress={() => signOut(this, this.props.hideLeftView)}
        />
      </ScrollView>
    )
  }
}

export default withErrorBoundary(WorkbenchDrawer)

const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: colors.field },
  profile: { paddingHorizontal: getW(15), paddingVertical: getW(18), backgroundColor: colors.white },
  company: { flexDirection: 'row', alignItems: 'center', marginBottom: getW(18) },
  companySign: { width: getW(18), height: getW(18), marginRight: getW(8) },
  companyName: { flex: 1, fontSize: getF(15), fontWeight: 'bold', color: colors.heading },

  card: { flexDirection: 'row' },
  who: { flex: 1, gap: getW(5), marginRight: getW(8) },
  name: { fontSize: getF(18), fontWeight: 'bold', color: colors.heading },
  place: { fontSize: getF(13), color: colors.soft },
  mobile: { flexDirection: 'row', alignItems: 'center' },
  mobileSign: { width: getW(14), height: getW(14), marginRight: getW(5) },
  // As wide as the drawer, so that the date fits into one line.
  day: { marginHorizontal: 0, marginVertical: getW(8), paddingHorizontal: getW(10), borderRadius: 0 },

  telephone: { width: getW(64), height: getW(64), marginTop: getW(10) },
  hotlineTitle: { marginTop: getW(14), fontSize: getF(16), color: colors.text },
  hotline: { marginTop: getW(8), fontSize: getF(20), fontWeight: 'bold', color: colors.main },
  signOut: { height: getW(44), marginHorizontal: getW(12), marginVertical: getW(24) },
})
