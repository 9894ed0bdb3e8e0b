import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { PullDown } from '../../../device/views/PullDown'
import { BasePage } from '../../components/page/BasePage'
import { EmptyView } from '../../components/page/EmptyView'
import { PageHeader } from '../../components/page/PageHeader'
import { approvalServices } from '../../core/api/approvalServices'
import { ask } from '../../core/api/ask'
import { enumlist } from '../../core/api/enums'
import { colors } from '../../core/colors'
import { workPermission } from '../../core/host/hostActions'
import { screenMetrics } from '../../core/screenMetrics'
import { getUserInfo } from '../../core/session/user'
import { listIn } from '../../core/text/json'
import { FunctionGrid } from './FunctionIcon'
import { itemViewAction, type PermissionModuleGroup } from './functions'

const { getW, getF, swidth } = screenMetrics

/** All functions that the company grants the user, in groups. */
export default class WorkItemList extends BasePage<never, { groups?: PermissionModuleGroup[] }> {
  override state: { groups?: PermissionModuleGroup[] } = {}

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
  }

  override reload() {
    this.setState({ groups: undefined })
    getUserInfo()
    ask<PermissionModuleGroup[]>(this, {
      url: 'GetPermission',
      onNetworkError: 'view',
      onResponse: () => this.hideNetWorkError(),
      onSuccess: answer => {
        const groups = listIn<PermissionModuleGroup>(answer)
        this.setState({ groups })
        if (groups.length) workPermission(JSON.stringify(groups))
      },
    })
    approvalServices.ListByCurrentUser()
    enumlist()
  }

  override renderHeader() {
    return <PageHeader title="更多功能" isNotNeedBackIcon textColor={colors.title} viewStyle={styles.bar} />
  }

  override renderContent() {
    const { groups } = this.state
    return (
      <ScrollView
        style={styles.page}
        contentContainerStyle={styles.cards}
        showsVerticalScrollIndicator={false}
        refreshControl={<PullDown refreshing={false} onRefresh={() => this.reload()} />}
      >
        {groups?.length === 0 && <EmptyView style={styles.empty} />}
        {groups?.map(({ moduleName, children }, i) => (
          <View key={i} style={styles.card}>
            <Text style={styles.title}>{moduleName}</Text>
            <FunctionGrid
              items={listIn(children)}
              width={swidth - getW(26)}
              tint="#EAEAFF"
              onPress={item => itemViewAction(this, item)}
            />
          </View>
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.white },
  page: { flex: 1, backgroundColor: colors.background },
  cards: { flexGrow: 1, gap: getW(12), paddingHorizontal: getW(13), paddingVertical: getW(12) },
  empty: { flex: 1 },
  card: { paddingTop: getW(15), paddingBottom: getW(6), borderRadius: getW(12), backgroundColor: colors.white },
  title: { marginLeft: getW(15), fontSize: getF(16), fontWeight: 'bold', color: colors.heading },
})
