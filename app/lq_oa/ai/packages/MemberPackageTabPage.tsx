import type { ComponentType } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { BasePage, type ScreenProps } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { Tag } from '../../components/Tag'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, firstCharacters } from '../../core/text/formats'
import { gptStore } from '../core/gptStore'
import { darkBar } from './darkBar'
import { PackagePurchaseTab } from './PackagePurchaseTab'
import { type CurrentUserPackage, membershipText } from './records'
import { PackageOrdersTab, PackageRemainingTab, PackageUsageTab } from './recordTabs'

const { getW, getF } = screenMetrics

interface Reloadable {
  reload(): void
}
type Tab = ComponentType<ScreenProps & { subRef?(tab: Reloadable): void }>

const titles = ['套餐', '订单', '套餐余量', '使用明细']
const pages = [PackagePurchaseTab, PackageOrdersTab, PackageRemainingTab, PackageUsageTab] as Tab[]

/** The user's usage package, above the packages on sale and the records of those bought. */
export default class MemberPackageTabPage extends BasePage<'MemberPackageTabPage', { dataDic?: CurrentUserPackage }> {
  override state: { dataDic?: CurrentUserPackage } = {}
  /** The tabs, which reload each time they are selected. */
  private tabs: Reloadable[] = []

  constructor(props: ScreenProps) {
    super(props)
    // Before the tabs mount: the id may belong to the previous account or company.
    gptStore.setUserPackageId('')
  }

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_pay_status', () => this.reload())
    this.reload()
  }

  override reload() {
    ask<CurrentUserPackage | null>(this, {
      url: 'UserPackage',
      overlay: 'white',
      onResponse: () => this.hideNetWorkError(),
      onSuccess: dataDic => {
        if (!dataDic?.userPackageId) return
        gptStore.setUserPackageId(dataDic.userPackageId)
        this.setState({ dataDic })
      },
      onNetworkError: 'view',
    })
  }

  private changeTab = (tabType: number) => this.tabs[tabType]?.reload()

  override renderHeader() {
    return this.bar('AI会员套餐', { viewStyle: darkBar })
  }

  override renderContent() {
    if (this.isShowNetWorkError()) return null
    return (
      <View style={[styles.wide, darkBar]}>
        {this.renderBand()}
        <View style={styles.panel}>
          <Tabs titles={titles} renderPage={this.renderPage} onTurn={this.changeTab} />
        </View>
      </View>
    )
  }

  private renderBand() {
    const { dataDic } = this.state
    const companyName = asText(GlobalCache.userInfo?.companyName)
    return (
      <View style={[styles.row, styles.band]}>
        <View style={styles.badge}>
          <Text style={styles.name}>{firstCharacters(companyName, 2)}</Text>
        </View>
        <View style={styles.wide}>
          <View style={styles.row}>
            <Text numberOfLines={1} style={styles.name}>
              {companyName}
            </Text>
            <Tag text={dataDic?.packageName} color="#6B4410" background="#F5D9A8" style={styles.package} />
          </View>
          <Text style={styles.membership}>{membershipText(dataDic)}</Text>
        </View>
      </View>
    )
  }

  private renderPage = (i: number) => {
    const Page = pages[i]
    return (
      <Page
        subRef={tab => {
          this.tabs[i] = tab
        }}
      />
    )
  }
}

const styles = StyleSheet.create({
  wide: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: getW(10) },
  band: { padding: getW(15), paddingBottom: getW(20) },
  badge: {
    width: getW(50),
    height: getW(50),
    borderRadius: getW(25),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  name: { flexShrink: 1, fontSize: getF(16), fontWeight: 'bold', color: colors.white },
  package: { maxWidth: '50%' },
  membership: { marginTop: getW(6), fontSize: getF(12), color: '#C9C9CC' },
  panel: {
    flex: 1,
    paddingTop: getW(5),
    borderTopLeftRadius: getW(14),
    borderTopRightRadius: getW(14),
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
})
