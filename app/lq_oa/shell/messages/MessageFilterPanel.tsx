import { createRef, type ReactNode } from 'react'
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Layer } from '../../components/dialogs/Layer'
import { BasePage } from '../../components/page/BasePage'
import { DateTimePickerSheet } from '../../components/pickers/datePickers'
import { Tap } from '../../components/Tap'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { pickPeople } from '../../core/host/pick'
import { images } from '../../core/images'
import { resetMsgstatus } from '../../core/navigation/redirects'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText, getFirstName } from '../../core/text/formats'
import type { Named } from '../../core/types'
import { unsorted } from './messages'

const { getW, getF, getH, statusBarHeight } = screenMetrics
const width = getW(300)

interface Props {
  /** The panel went away without a change. */
  cancle(): void
  /** The filter has been written or reset. */
  callback(): void
}

interface State {
  startDate_dymsg: string
  endDate_dymsg: string
  userList_dymsg: Named[]
  userType_dymsg: number
  statusType_dymsg: number
}

/** Edits a copy of the messages' filter: what isn't handed in is forgotten. */
export class MessageFilterPanel extends BasePage<never, State, Props> {
  override state: State = {
    startDate_dymsg: GlobalCache.startDate_dymsg,
    endDate_dymsg: GlobalCache.endDate_dymsg,
    userList_dymsg: GlobalCache.userList_dymsg,
    userType_dymsg: GlobalCache.userType_dymsg,
    statusType_dymsg: GlobalCache.statusType_dymsg,
  }
  private layer = createRef<Layer>()
  private total = 0
  private unread = 0

  override componentDidMount() {
    super.componentDidMount()
    ask<{ total: number }>(this, {
      url: 'GetMessageList',
      body: { pageIndex: 0, pageSize: 20, ...unsorted },
      onSuccess: list => {
        this.total = list?.total ?? 0
        this.forceUpdate()
      },
    })
    ask<number>(this, {
      url: 'GetUnReadMessageCount',
      overlay: false,
      quiet: true,
      onSuccess: unread => {
        this.unread = Number(unread) || 0
        this.forceUpdate()
      },
    })
  }

  /** The first press on the way out counts: a later one changes nothing any more. */
  hideRightView(write: () => void) {
    this.layer.current?.slideAway(() => {
      write()
      this.props.callback()
    })
  }

  resetData = () => this.hideRightView(resetMsgstatus)

  postData = () => {
    const filter = this.state
    this.hideRightView(() => Object.assign(GlobalCache, filter))
  }

  private pick = () => {
    this.setState({ userType_dymsg: 1 })
    pickPeople(this, {}, userList_dymsg => this.setState({ userList_dymsg }))
  }

  private pickDates = () =>
    this.open(shut => (
      <DateTimePickerSheet
        mutil
        mode="YYYY-MM-DD"
        timeFormat="YYYY年MM月DD日"
        cancle={shut}
        callback={(startDate_dymsg, endDate_dymsg) => {
          this.setState({ startDate_dymsg, endDate_dymsg })
          shut()
        }}
      />
    ))

  deleteUser(index: number) {
    this.setState(({ userList_dymsg }) => ({ userList_dymsg: userList_dymsg.filter((_user, i) => i !== index) }))
  }

  userListView(): ReactNode {
    const { userList_dymsg } = this.state
    if (!userList_dymsg.length) return null
    return (
      <View style={styles.chips}>
        {userList_dymsg.map(({ id, name }, i) => (
          <Tap key={`${id}.${i}`} label={`移除${name}`} style={styles.chip} onPress={() => this.deleteUser(i)}>
            <View style={styles.disc}>
              <Text style={styles.letter}>{getFirstName(name)}</Text>
            </View>
            <Text style={styles.name} numberOfLines={1}>
              {name}
            </Text>
            <Image source={images.message_close_icon()} style={styles.cross} />
          </Tap>
        ))}
      </View>
    )
  }

  private row(
    text: string,
    icon: ImageSourcePropType,
    isChosen: boolean,
    onPress: () => void,
    { count, isMore }: { count?: number; isMore?: boolean },
  ) {
    const tint = isChosen && styles.chosenText
    return (
      <Tap style={[styles.row, isChosen && styles.chosen]} aria-selected={isChosen} onPress={onPress}>
        <Image source={icon} style={[styles.icon, isChosen && styles.chosenIcon]} resizeMode="contain" />
        <Text style={[styles.rowText, tint]}>{text}</Text>
        {count !== undefined && <Text style={[styles.count, tint]}>{count}</Text>}
        {isMore && <Image source={images.rightjt()} style={[styles.arrow, isChosen && styles.chosenIcon]} />}
      </Tap>
    )
  }

  private people() {
    const { userType_dymsg, userList_dymsg } = this.state
    const all = () => this.setState({ userType_dymsg: 0, userList_dymsg: [] })
    return (
      <>
        {this.row('全部', images.zzjgicon(), userType_dymsg === 0, all, {})}
        {this.row('指定', images.message_personnel_icon(), userType_dymsg === 1, this.pick, {
          count: userList_dymsg.length,
          isMore: true,
        })}
        {this.userListView()}
      </>
    )
  }

  private status() {
    const rows = [
      ['全部', images.notice_gray(), this.total],
      ['已读', images.ydicon(), Math.max(0, this.total - this.unread)],
      ['未读', images.message_blue_notifi(), this.unread],
    ] as const
    return rows.map(([text, icon, count], i) => (
      <View key={text}>
        {this.row(text, icon, this.state.statusType_dymsg === i, () => this.setState({ statusType_dymsg: i }), {
          count,
        })}
      </View>
    ))
  }

  private dates() {
    const { startDate_dymsg, endDate_dymsg } = this.state
    const isSet = !!startDate_dymsg && !!endDate_dymsg
    const days = [startDate_dymsg, endDate_dymsg].map(day => dateText('YYYY-MM-DD', day)).join(' 至 ')
    return (
      <View style={styles.dates}>
        <Tap style={styles.days} onPress={this.pickDates}>
          <Image source={images.message_calendar_icon()} style={styles.icon} />
          <Text style={[styles.rowText, !isSet && styles.hint]}>{isSet ? days : '请选择'}</Text>
          {!isSet && <Image source={images.rightjt()} style={styles.arrow} />}
        </Tap>
        {isSet && (
          <Tap
            label="清除日期"
            style={styles.clear}
            onPress={() => this.setState({ startDate_dymsg: '', endDate_dymsg: '' })}
          >
            <Image source={images.message_close_icon()} style={styles.cross} />
          </Tap>
        )}
      </View>
    )
  }

  override render() {
    const { cancle } = this.props
    return (
      <Layer
        ref={this.layer}
        edge="right"
        dim={0.5}
        ms={300}
        size={width}
        modal
        slideOut
        onAway={cancle}
        onBack={cancle}
      >
        <View style={styles.panel}>
          <View style={styles.head}>
            <Text style={styles.heading}>高级筛选</Text>
            <Tap style={styles.button} onPress={this.resetData}>
              <Text style={styles.buttonText}>重置</Text>
            </Tap>
            <Tap style={[styles.button, styles.filled]} onPress={this.postData}>
              <Text style={[styles.buttonText, styles.filledText]}>提交</Text>
            </Tap>
          </View>
          <ScrollView contentContainerStyle={styles.content}>
            <Text style={styles.section}>人员</Text>
            {this.people()}
            <Text style={styles.section}>状态</Text>
            {this.status()}
            <Text style={styles.section}>日期时间</Text>
            {this.dates()}
          </ScrollView>
          {this.loadingView()}
        </View>
        {this.layers()}
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  panel: { width, height: '100%', paddingTop: statusBarHeight, backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: getW(10), height: getH(52), paddingHorizontal: getW(15) },
  heading: { flex: 1, fontSize: getF(17), fontWeight: 'bold', color: colors.title },
  button: {
    height: getW(28),
    paddingHorizontal: getW(14),
    borderRadius: getW(14),
    borderWidth: 1,
    borderColor: colors.main,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: getF(13), color: colors.main },
  filled: { backgroundColor: colors.main },
  filledText: { color: colors.white },
  content: { paddingHorizontal: getW(15), paddingBottom: getW(30) },
  section: { marginTop: getW(16), marginBottom: getW(8), fontSize: getF(13), color: colors.faint },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(44),
    marginBottom: getW(4),
    paddingHorizontal: getW(12),
    borderRadius: getW(8),
  },
  chosen: { backgroundColor: '#F1F7FF' },
  icon: { width: getW(18), height: getW(18), marginRight: getW(10), tintColor: colors.text },
  chosenIcon: { tintColor: colors.main },
  rowText: { flex: 1, fontSize: getF(14), color: colors.text },
  chosenText: { color: colors.main },
  count: { fontSize: getF(13), color: colors.text },
  arrow: { width: getW(6), height: getW(11), marginLeft: getW(8) },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(8), marginVertical: getW(6) },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    height: getW(30),
    paddingLeft: getW(3),
    paddingRight: getW(8),
    borderRadius: getW(15),
    backgroundColor: '#F3F6F9',
  },
  disc: {
    width: getW(24),
    height: getW(24),
    borderRadius: getW(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  letter: { fontSize: getF(12), color: colors.white },
  name: { flexShrink: 1, marginHorizontal: getW(6), fontSize: getF(13), color: colors.text },
  cross: { width: getW(12), height: getW(12) },
  dates: { flexDirection: 'row', height: getW(44), borderRadius: getW(8), backgroundColor: '#F3F6F9' },
  days: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: getW(12) },
  hint: { color: colors.faint },
  clear: { width: getW(36), height: getW(44), alignItems: 'center', justifyContent: 'center' },
})
