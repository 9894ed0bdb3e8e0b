import { StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import { Tap } from '../../components/Tap'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { hoursText } from '../../core/text/formats'
import { holidayImage } from '../../core/text/statuses'
import type { LeaveBalance } from '../../core/types'
import { Icon } from '../parts/controls'
import { look } from '../parts/look'

const { getW, addIpxBottomHeight } = screenMetrics

/** Every leave type of the user, with the hours used and left. */
export default class MyHolidaysPage extends ListPage<'MyHolidaysPage', LeaveBalance> {
  override list(): List<LeaveBalance> {
    return {
      url: 'ListByCurrentUser',
      query: () => ({}),
      once: 'bare',
      rows: data => data,
      drop: 'replaced',
      empty: false,
      onResponse: ({ data }) => (data ? this.hideEmptyView() : this.showEmptyView()),
      renderRow: (balance, index) => (
        <BalanceRow
          balance={balance}
          onPress={() => push('MyHolidaysDetailPage', { dataList: this.inner.current?.rows ?? [], index })}
        />
      ),
    }
  }

  override renderHeader() {
    return this.bar('我的假期', { white: true })
  }

  override renderContent() {
    return <View style={styles.page}>{super.renderContent()}</View>
  }
}

const BalanceRow = ({ balance, onPress }: { balance: LeaveBalance; onPress(): void }) => (
  <Tap style={styles.row} onPress={onPress}>
    <Icon source={holidayImage(balance.type)} size={38} />
    <View style={styles.texts}>
      <Text style={look.bold}>{balance.name}</Text>
      <Text style={look.text}>
        已休<Text style={look.red}>{hoursText(balance.usedBalance)}</Text>小时，剩余
        <Text style={look.red}>{hoursText(balance.balance)}</Text>小时
      </Text>
      {!!balance.description && <Text style={look.note}>{`(${balance.description})`}</Text>}
    </View>
    <Icon source={images.rightjt()} />
  </Tap>
)

const styles = StyleSheet.create({
  page: { ...look.grey, paddingBottom: addIpxBottomHeight() },
  row: { ...look.card, ...look.row, gap: getW(12), marginTop: getW(10), marginHorizontal: getW(12) },
  texts: { flex: 1, gap: getW(3) },
})
