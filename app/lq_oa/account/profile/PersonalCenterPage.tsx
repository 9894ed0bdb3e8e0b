import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { PullDown } from '../../../device/views/PullDown'
import { Badge } from '../../components/Badge'
import { ShareInviteDialog } from '../../components/dialogs/ShareInviteDialog'
import { GradientButton } from '../../components/GradientButton'
import { MenuRows } from '../../components/list/MenuRows'
import { RecordPage } from '../../components/page/RecordPage'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { WorkdayCard } from '../../components/WorkdayCard'
import type { MonthOvertime } from '../../core/api/approvalServices'
import { type Ask, ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { jpushBadge, systerSetPage } from '../../core/host/hostActions'
import { images } from '../../core/images'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { isPersonal } from '../../core/session/login'
import {
  AccountTenantStatus,
  askOvertime,
  askTodayShift,
  changeAvatar,
  unknownDay,
  watchNotifications,
} from '../../core/session/personal'
import { signOut } from '../../core/session/session'
import { getNameLastStr, today } from '../../core/text/formats'
import type { TodayShift, UserInfo } from '../../core/types'

const { getW, getF, statusBarHeight } = screenMetrics

interface PersonalCenterState {
  todayShift: TodayShift
  overtime?: MonthOvertime
  unreadCount: number
  notificationsOn: boolean
  enterpriseTenant?: boolean
}

/** "我的": the user, their shift today, and the menu of the account's screens. */
export default class PersonalCenterPage extends RecordPage<never, UserInfo, PersonalCenterState> {
  override state: PersonalCenterState = { todayShift: unknownDay, unreadCount: 0, notificationsOn: true }

  override componentDidMount() {
    super.componentDidMount()
    watchNotifications(this, notificationsOn => this.setState({ notificationsOn }))
    this.on('refresh_messageCount', this.countUnread)
    AccountTenantStatus(({ enterpriseTenant }) => this.setState({ enterpriseTenant }))
  }

  override source(): Ask<UserInfo> {
    return {
      url: 'userInfo',
      get: true,
      body: { userid: '' },
      onNetworkError: 'view',
      onSuccess: user => {
        if (!user) return this.record ? undefined : this.showNetWorkError()
        GlobalCache.userInfo = user
        askTodayShift(this, todayShift => this.setState({ todayShift }))
      },
    }
  }

  override reload() {
    super.reload()
    this.countUnread()
    askOvertime(this, overtime => this.setState({ overtime }))
  }

  private countUnread = () =>
    ask<number>(this, {
      url: 'GetUnReadMessageCount',
      overlay: false,
      quiet: true,
      onSuccess: unreadCount => {
        this.setState({ unreadCount })
        jpushBadge(unreadCount)
      },
    })

  private changeAvatar = () => changeAvatar(this, () => this.forceUpdate())

  private invite = () => this.open(close => <ShareInviteDialog callback={close} />)

  private banner({ realName, headLoGo, deptName, positionName }: UserInfo, isEmployed: boolean) {
    const place = [deptName, positionName].filter(Boolean).join('  ')
    return (
      <View style={styles.banner}>
        <Tap label="更换头像" style={styles.ring} onPress={this.changeAvatar}>
          <UserAvatar
            userName={realName}
            headLoGo={headLoGo}
            letters={getNameLastStr(realName)}
            viewStyle={styles.avatar}
            textStyle={styles.letters}
          />
        </Tap>
        <View style={styles.who}>
          <Text style={styles.name} numberOfLines={1}>
            {realName}
          </Text>
          {!!place && (
            <Text style={styles.place} numberOfLines={2}>
              {place}
            </Text>
          )}
        </View>
        {isEmployed && (
          <Tap label="消息中心" style={styles.bell} onPress={() => navigate('MessageCenter', { isFormRn: 1 })}>
            <Image source={images.message_white_notifi()} style={styles.bellIcon} />
            <View style={styles.badge}>
              <Badge count={this.state.unreadCount} />
            </View>
          </Tap>
        )}
      </View>
    )
  }

  override renderRecord(loaded: UserInfo) {
    // The cached user can be newer than this page's record: other screens reload and change it.
    const user = GlobalCache.userInfo ?? loaded
    const { todayShift, overtime, notificationsOn, enterpriseTenant } = this.state
    const isEmployed = !isPersonal(GlobalCache.header)
    return (
      <>
        {this.banner(user, isEmployed)}
        {isEmployed && <WorkdayCard title={`今日考勤安排   ${today()}`} shift={todayShift} overtime={overtime} />}
        <MenuRows
          card
          rows={[
            { label: '个人资料', icon: images.grzl(), onPress: () => navigate('PersonMsgPage', {}) },
            { label: '用户设置', icon: images.yhsz(), onPress: () => navigate('UserSetPage', {}) },
          ]}
        />
        <MenuRows
          card
          rows={[
            {
              label: '消息通知',
              icon: images.xxtzicon(),
              value: notificationsOn ? '已开启' : '去设置',
              onPress: systerSetPage,
            },
          ]}
        />
        {!notificationsOn && <Text style={styles.hint}>可能会错过重要通知哦，点击去系统“设置”开启通知</Text>}
        {!isEmployed && (
          <MenuRows
            card
            rows={[
              !enterpriseTenant && {
                label: '创建组织',
                icon: images.cjzzicon(),
                onPress: () => navigate('EnterpriseAccountPage', {}),
              },
              { label: '邀请朋友使用', icon: images.fengxiang(), onPress: this.invite },
            ]}
          />
        )}
        <GradientButton title="退出登录" type="white" radius style={styles.signOut} onPress={() => signOut(this)} />
      </>
    )
  }

  /** Without a user, because the service refused to return one, the page can still be pulled down to reload. */
  override renderContent() {
    return (
      <ScrollView style={styles.page} refreshControl={<PullDown refreshing={false} onRefresh={() => this.reload()} />}>
        {super.renderContent()}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.field },
  banner: {
    height: getW(120) + statusBarHeight,
    paddingTop: statusBarHeight,
    paddingLeft: getW(15),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.main,
  },
  ring: { borderWidth: 2, borderColor: colors.white, borderRadius: getW(27) },
  avatar: { width: getW(50), height: getW(50), marginLeft: 0, borderRadius: getW(25) },
  letters: { fontSize: getF(16) },
  who: { flex: 1, marginHorizontal: getW(12), gap: getW(6) },
  name: { fontSize: getF(18), fontWeight: 'bold', color: colors.white },
  place: { fontSize: getF(13), color: colors.white },
  bell: { alignSelf: 'flex-start', padding: getW(15) },
  bellIcon: { width: getW(22), height: getW(22) },
  badge: { position: 'absolute', top: getW(8), right: getW(6) },
  hint: { marginTop: getW(8), marginHorizontal: getW(27), fontSize: getF(12), color: colors.faint },
  signOut: { height: getW(44), marginHorizontal: getW(12), marginVertical: getW(30) },
})
