import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { isWebPage } from '../../../device/web/WebPage'
import { Layer } from '../../components/dialogs/Layer'
import { BasePage } from '../../components/page/BasePage'
import { ask } from '../../core/api/ask'
import { OAErrorCode } from '../../core/api/post'
import { save } from '../../core/api/save'
import { callOnceInInterval } from '../../core/callOnceInInterval'
import { colors } from '../../core/colors'
import { isWxInstall } from '../../core/host/hostActions'
import { isIos } from '../../core/host/platform'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { settings } from '../../core/settings'
import { asText } from '../../core/text/formats'
import { listIn } from '../../core/text/json'
import { BottomButton } from '../BottomButton'
import H5Pay from './H5Pay'
import { PackageCard, PrivilegeCell } from './packageCards'
import type { UsagePackage } from './records'

const { getW, getF } = screenMetrics

/** The network is often not back yet in the moment the app returns to the foreground. */
const statusChecks = { attempts: 3, pause: 2000 }

interface State {
  dataList: UsagePackage[]
  itemDic?: UsagePackage
  /** The payment page and its order, while the payment view is open. */
  payment?: { url: string; preId: string }
}

/** The packages on sale. The user pays in the WeChat app; when they are back, the service is asked whether they did. */
export class PackagePurchaseTab extends BasePage<never, State> {
  override state: State = { dataList: [] }
  private cancelNextCheck?: () => void

  override componentDidMount() {
    super.componentDidMount()
    this.onReturn(() => this.checkStatus())
    ask<{ list?: unknown } | null>(this, {
      url: 'PackagePage',
      body: { pageIndex: 0, pageSize: 100, sortOrder: 0, status: 0 },
      overlay: 'white',
      onSuccess: data => {
        const dataList = listIn<UsagePackage>(data?.list)
        this.setState({ dataList, itemDic: dataList[0] })
      },
      onNetworkError: '网络异常',
    })
  }

  private pay = () =>
    callOnceInInterval(
      () => isWxInstall(isInstalled => (isInstalled ? this.order() : this.showToast('未安装微信'))),
      2000,
    )

  private order() {
    const { itemDic } = this.state
    save(this, {
      url: 'PackageOrderSave',
      check: [[!itemDic, '数据异常']],
      body: () => ({ packageId: itemDic?.id }),
      after: preId => [() => (preId ? this.openPayment(preId) : this.showToast('数据异常'))],
    })
  }

  private openPayment(preId: string) {
    ask<string | null>(this, {
      url: 'PrepareH5OtherSign',
      body: { id: preId },
      onSuccess: address => {
        if (!isWebPage(address)) return this.showToast('数据异常')
        // The payment service takes the return address as it is, not encoded.
        const url = isIos() ? `${address}&redirect_url=${settings.payment.returnAddress}` : address
        this.setState({ payment: { url, preId } })
      },
      onNetworkError: '网络异常',
    })
  }

  private closePayment = () => {
    this.cancelNextCheck?.()
    this.hideLoading()
    this.setState({ payment: undefined })
  }

  private checkStatus(attempt = 1) {
    const { payment } = this.state
    if (!payment) return
    this.cancelNextCheck?.()
    ask(this, {
      url: 'PackageOrderStatus',
      body: { id: payment.preId },
      quiet: true,
      onSuccess: isPaid => this.showResult(isPaid === true),
      onFail: ({ status }) => (status === OAErrorCode.Fail ? this.showResult(false) : this.closePayment()),
      onNetworkError: () => {
        if (this.state.payment && attempt < statusChecks.attempts) {
          this.showLoading()
          this.cancelNextCheck = this.later(statusChecks.pause, () => this.checkStatus(attempt + 1))
        } else {
          // No result page: the order may well be paid.
          this.closePayment()
          this.showToast('网络异常')
        }
      },
    })
  }

  private showResult(isSuccess: boolean) {
    this.closePayment()
    navigate('PaySuccessPage', { isSuccess })
  }

  override renderContent() {
    const { dataList, itemDic, payment } = this.state
    return (
      <>
        <ScrollView contentContainerStyle={styles.content}>
          <Text style={styles.title}>会员套餐</Text>
          <View role="radiogroup" style={styles.cells}>
            {dataList.map((row, i) => (
              <PackageCard
                key={i}
                itemDic={row}
                isSelected={row === itemDic}
                onPress={() => this.setState({ itemDic: row })}
              />
            ))}
          </View>
          <Text style={styles.title}>{`${asText(itemDic?.packageName)}特权`}</Text>
          <View style={styles.cells}>
            {itemDic?.details?.map((privilege, i) => (
              <PrivilegeCell key={i} privilege={privilege} />
            ))}
          </View>
        </ScrollView>
        <BottomButton text={`立即支付￥${asText(itemDic?.price)}`} onPress={this.pay} />
        {payment && this.H5PayView(payment.url)}
      </>
    )
  }

  private H5PayView(url: string) {
    return (
      <Layer edge="centre" dim={0.5} modal onAway={this.closePayment} onBack={this.closePayment}>
        <H5Pay url={url} showLoading={isLoading => this.showAndHideLoading(isLoading)} />
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  content: { gap: getW(14), padding: getW(15) },
  title: { marginTop: getW(4), fontSize: getF(16), fontWeight: 'bold', color: colors.title },
  cells: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(11) },
})
