import { StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF, getSmallDP } = screenMetrics

/** An entry of the address book. The name is in `realName` for colleagues, in `userName` for contacts of other companies. */
export type AddressBookEntry = {
  realName?: string
  userName?: string
  mobile?: string
  provinceName?: string
  deptName?: string
  positionName?: string
  email?: string
}

/** The details of one entry, read-only. */
export abstract class ContactPage extends BasePage<'AddressBookDetailPage' | 'AddressBookEnpterDetailPage'> {
  abstract name: 'realName' | 'userName'

  override renderHeader() {
    return this.bar('详情', { white: true })
  }

  override renderContent() {
    const entry = this.params.itemDic ?? {}
    const rows = [
      ['姓名：', entry[this.name]],
      ['归属：', entry.provinceName],
      ['部门：', entry.deptName],
      ['职务：', entry.positionName],
      ['手机号：', entry.mobile],
      ['邮箱：', entry.email],
    ]
    return (
      <View style={styles.page}>
        {rows.map(([label, value]) => (
          <View key={label} style={styles.row}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        ))}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: getW(15), backgroundColor: colors.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(44),
    paddingVertical: getW(8),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  label: { minWidth: getW(60), fontSize: getF(14), color: colors.soft },
  value: { flex: 1, fontSize: getF(14), color: colors.faint },
})
