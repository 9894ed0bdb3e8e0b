import { Image, Linking, StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import { BasePage } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { given } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { asText } from '../../core/text/formats'
import { Toast } from '../../core/toast'
import type { AddressBookEntry } from './contacts'

const { getW, getF, getSmallDP } = screenMetrics
const order = { sortField: '', sortOrder: 1 }

/** The service sends null for what it doesn't know. */
async function dial(mobile?: string) {
  const address = `tel:${mobile ?? ''}`
  try {
    if (await Linking.canOpenURL(address)) await Linking.openURL(address)
    else Toast.showJs(`不支持拨打号码：${address}`)
  } catch {
    Toast.showJs('拨打电话异常')
  }
}

const row = (name: string, entry: AddressBookEntry, open: () => void) => (
  <View style={styles.row}>
    <UserAvatar userName={name} letters={[...asText(name)].pop()} size={35} color="#DFEDFF" textStyle={styles.letter} />
    <View style={styles.words}>
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      <Tap label={`拨打${name}`} style={styles.button} onPress={() => dial(entry.mobile)}>
        <Image source={images.txlddh()} style={styles.icon} />
      </Tap>
      <Tap label={`${name}详情`} style={styles.button} onPress={open}>
        <Image source={images.txlxq()} style={styles.icon} />
      </Tap>
    </View>
  </View>
)

class StaffAddressBookList extends ListPage<never, AddressBookEntry> {
  override list(): List<AddressBookEntry> {
    return {
      url: 'GetUsersAddressBooks',
      get: true,
      once: 'end',
      // Only a list of fewer than ten people says that it ends.
      size: 10,
      query: keyWord => ({ pageIndex: 0, pageSize: 1000, ...order, ...given({ keyWord }) }),
      renderRow: itemDic => row(itemDic.realName ?? '', itemDic, () => push('AddressBookDetailPage', { itemDic })),
    }
  }
}

class EnterpriseAddressBookList extends ListPage<never, AddressBookEntry> {
  override list(): List<AddressBookEntry> {
    return {
      url: 'GetAddressBookList',
      query: keyWord => ({ ...given({ keyWord }), ...order }),
      renderRow: itemDic =>
        row(itemDic.userName ?? '', itemDic, () => push('AddressBookEnpterDetailPage', { itemDic })),
    }
  }
}

const lists = [StaffAddressBookList, EnterpriseAddressBookList]

/** The address book: colleagues and contacts of other companies, with a search and a button to call. */
export default class AddressBookPage extends BasePage {
  override renderHeader() {
    return this.bar('通讯录', { white: true })
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        <Tabs
          titles={['员工通讯录', '企业通讯录']}
          build="shown"
          word="clear"
          renderPage={(i, subRef) => {
            const List = lists[i]
            return <List subRef={subRef} />
          }}
        />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', height: getW(60), paddingLeft: getW(15) },
  letter: { fontSize: getF(15), color: colors.main },
  words: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: '100%',
    marginLeft: getW(16),
    paddingRight: getW(8),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  name: { flex: 1, fontSize: getF(15), color: colors.soft },
  button: { width: getW(40), height: getW(44), alignItems: 'center', justifyContent: 'center' },
  icon: { width: getW(20), height: getW(20) },
})
