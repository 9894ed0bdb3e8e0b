import { createRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import type { ScrollTabBar } from '../../components/page/ScrollTabBar'
import { SelectListSheet } from '../../components/pickers/choiceSheets'
import { InlineDatePickerPanel } from '../../components/pickers/datePickers'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, dateText, getNameLastStr, today } from '../../core/text/formats'
import { Icon } from '../parts/controls'
import { look } from '../parts/look'
import { HolidayTypeTabBar } from '../parts/tabBars'
import { ChangeCard, changeTypes, type LeaveBalanceChange, type LeaveChangeType, nowBalanceDay } from './balanceChanges'

const { getW, addIpxBottomHeight } = screenMetrics

type DropDown = 'year' | 'changeType'

interface Filter {
  /** Of the leave type in the param `dataList`. */
  index: number
  year: string
  changeType: LeaveChangeType
}

interface State extends Filter {
  dropDown?: DropDown
  newest?: LeaveBalanceChange
}

const thisYear = () => dateText('YYYY', today())

/** How the balance of one leave type changed in a year. */
export default class MyHolidaysDetailPage extends ListPage<'MyHolidaysDetailPage', LeaveBalanceChange, State> {
  override state: State = { index: this.params.index ?? 0, year: thisYear(), changeType: changeTypes[0] }
  private strip = createRef<ScrollTabBar>()

  private get leaveType() {
    return this.params.dataList?.[this.state.index]
  }

  override componentDidMount() {
    super.componentDidMount()
    this.markTab()
  }

  override paramsChanged() {
    this.setState({ index: this.params.index ?? 0, newest: undefined, dropDown: undefined }, () => {
      this.markTab()
      this.reload()
    })
  }

  private markTab() {
    if (!this.leaveType) return this.showToast('数据异常')
    const select = () => this.strip.current?.selectTab(this.state.index, false)
    select()
    // The strip can scroll to the tab only once it is laid out.
    this.later(500, select)
  }

  override list(): List<LeaveBalanceChange> {
    const { year, changeType } = this.state
    return {
      url: 'LeavesBalanceSheetList',
      query: () => ({
        changeType: changeType.id,
        type: this.leaveType?.type,
        userType: 1,
        userIds: [GlobalCache.userInfo?.userId],
        startTime: `${year}-01-01`,
        endTime: `${year}-12-31`,
      }),
      once: 'bare',
      rows: data => data,
      drop: 'asked',
      isBlankWhenRefused: true,
      onRefresh: () => this.setState({ newest: undefined }),
      onResponse: (_response, [newest]) => this.setState({ newest }),
      renderRow: change => <ChangeCard change={change} />,
    }
  }

  private filter(change: Partial<Filter>) {
    this.setState(
      state => ({ ...state, ...change, dropDown: undefined }),
      () => this.reload(),
    )
  }

  private closeDropDown = () => this.setState({ dropDown: undefined })

  /**
   * The balance after the newest change. Under a filter that change can be long past, and a year that has just begun has none:
   * then the leave type has the present balance.
   */
  private balance() {
    const { year, changeType, newest } = this.state
    const { leaveType } = this
    const isKnown = year === thisYear() && (leaveType?.balanceDays ?? leaveType?.balanceTime) != null
    return isKnown && (changeType.id || !newest) ? leaveType : newest
  }

  override renderHeader() {
    return this.bar('员工假期明细', { white: true })
  }

  override renderContent() {
    const { year, changeType, dropDown } = this.state
    return (
      <View style={look.white}>
        <UserBlock />
        <HolidayTypeTabBar
          ref={this.strip}
          data={this.params.dataList ?? []}
          selectCallback={index => this.filter({ index })}
        />
        <View style={look.rule} />
        <View style={styles.filters}>
          <Text style={[styles.label, look.fill]}>
            {`${asText(this.leaveType?.typeJson?.name)}余额：`}
            <Text style={look.red}>{nowBalanceDay(this.balance())}</Text>
          </Text>
          {this.renderToggle('year', `${year}年`)}
          {this.renderToggle('changeType', changeType.name)}
        </View>
        <View style={styles.list}>
          {this.leaveType && super.renderContent()}
          {dropDown === 'year' && (
            <InlineDatePickerPanel
              mode="YYYY"
              cancle={this.closeDropDown}
              callback={date => this.filter({ year: dateText('YYYY', date) })}
            />
          )}
          {dropDown === 'changeType' && (
            <SelectListSheet
              dataList={changeTypes}
              selectItem={changeType}
              callback={item => (item ? this.filter({ changeType: item }) : this.closeDropDown())}
            />
          )}
        </View>
      </View>
    )
  }

  private renderToggle(dropDown: DropDown, label: string) {
    const isOpen = this.state.dropDown === dropDown
    return (
      <Tap
        aria-expanded={isOpen}
        style={styles.toggle}
        onPress={() => this.setState({ dropDown: isOpen ? undefined : dropDown })}
      >
        <Text style={[styles.label, isOpen && styles.blue]}>{label}</Text>
        <Icon source={isOpen ? images.jtxsls() : images.jtxx()} size={8} />
      </Tap>
    )
  }
}

function UserBlock() {
  const { realName, deptName, positionName } = GlobalCache.userInfo ?? {}
  return (
    <View style={styles.user}>
      <UserAvatar letters={getNameLastStr(realName)} size={44} />
      <View style={look.fill}>
        <Text style={look.bold}>{`${asText(realName)}的假期记录`}</Text>
        <Text style={look.note}>{`${asText(deptName)}/${asText(positionName)}`}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  user: { ...look.row, gap: getW(10), padding: getW(12) },
  filters: { ...look.row, gap: getW(12), paddingHorizontal: getW(12) },
  toggle: { ...look.row, height: getW(44) },
  label: { ...look.text, fontWeight: 'bold' },
  blue: { color: colors.main },
  list: { ...look.grey, paddingBottom: addIpxBottomHeight() },
})
