import type { ReactElement, ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { PullDown } from '../../../device/views/PullDown'
import { ListCard } from '../../components/list/ListCard'
import { type List, ListPage } from '../../components/list/PagedList'
import { ProgressBar } from '../../components/ProgressBar'
import { EmptyView } from '../../components/page/EmptyView'
import { Tag } from '../../components/Tag'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, dateText } from '../../core/text/formats'
import { gptStore } from '../core/gptStore'
import {
  type CurrentUserPackage,
  type PackageOrder,
  type PackageUsageRecord,
  type Quota,
  quotaTexts,
  usageText,
} from './records'

const { getW, getF } = screenMetrics

abstract class RecordTab<Row, S = object> extends ListPage<never, Row, S> {
  override render() {
    return <View style={styles.page}>{super.render()}</View>
  }
}

/** The paid orders. */
export class PackageOrdersTab extends RecordTab<PackageOrder> {
  list(): List<PackageOrder> {
    return {
      url: 'PackageOrderPage',
      id: 'orderNo',
      query: () => ({ tenantId: GlobalCache.userInfo?.tenantId, payStatus: 1 }),
      drop: 'asked',
      renderRow: row => (
        <ListCard
          title={<Text style={styles.title}>{`订单号: ${asText(row.orderNo)}`}</Text>}
          right={<Tag text={row.payStatusJson?.name} color="#08C55D" background="#E8FFF2" icon={images.ap_agreed()} />}
          lines={[
            ['购买套餐：', row.packageName],
            ['套餐价格：', `${asText(row.payMoney)}元`],
          ]}
          footer={!!row.payTime && timeLine('付款时间：', row.payTime)}
        />
      ),
    }
  }
}

/** What each answer and drawing has cost. */
export class PackageUsageTab extends RecordTab<PackageUsageRecord> {
  list(): List<PackageUsageRecord> {
    return {
      url: 'PackageUsagePage',
      query: () => ({ tenantId: GlobalCache.userInfo?.tenantId }),
      drop: 'asked',
      renderRow: row => (
        <ListCard
          title={<Text style={styles.title}>{`计费号: ${asText(row.messageNo)}`}</Text>}
          lines={[['套餐：', row.packageName]]}
          footer={timeLine('时间：', row.createTime)}
        >
          <Text style={styles.line}>{`类型：${usageText(row)}`}</Text>
          {!!row.remark && <Text style={styles.line}>{`备注：${row.remark}`}</Text>}
        </ListCard>
      ),
    }
  }
}

/** How much of the current package is used and left. The list mounts at the first reload that finds a package. */
export class PackageRemainingTab extends RecordTab<Quota, { hasPackage: boolean }> {
  override state = { hasPackage: !!gptStore.userPackageId }

  list(): List<Quota> {
    return {
      url: 'UserPackageInfo',
      query: () => ({ id: gptStore.userPackageId }),
      once: 'bare',
      drop: 'asked',
      rows: (data: CurrentUserPackage) => data.details,
      isBlankWhenRefused: true,
      renderRow: quota => <QuotaCard quota={quota} />,
    }
  }

  override onHeaderRefresh() {
    const hasPackage = !!gptStore.userPackageId
    if (hasPackage) super.onHeaderRefresh()
    this.setState({ hasPackage })
  }

  override renderContent(): ReactNode {
    if (this.state.hasPackage) return super.renderContent()
    return (
      <ScrollView
        contentContainerStyle={styles.full}
        refreshControl={<PullDown refreshing={false} onRefresh={() => this.reload()} />}
      >
        <EmptyView style={styles.page} />
      </ScrollView>
    )
  }
}

const timeLine = (label: string, time?: string): ReactElement => (
  <Text style={styles.faint}>{label + dateText('YYYY年MM月DD日 HH:mm', time)}</Text>
)

function QuotaCard({ quota }: { quota: Quota }) {
  const { used, left, total } = quotaTexts(quota)
  return (
    <ListCard left={<Image source={images.tcylaixiezuo()} style={styles.icon} />} title={quota.contentTypeJson?.name}>
      <ProgressBar label="已用" value={quota.usedCount} max={quota.totalCount ?? 0} style={styles.bar} />
      <View style={styles.ends}>
        <Text style={styles.faint}>{used}</Text>
        <Text style={styles.faint}>
          <Text style={styles.blue}>{left}</Text>
          {total}
        </Text>
      </View>
    </ListCard>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.field },
  full: { flexGrow: 1 },
  title: { fontSize: getF(14) },
  line: { marginTop: getW(6), fontSize: getF(13), color: colors.soft },
  faint: { fontSize: getF(12), color: colors.faint },
  blue: { color: colors.main },
  icon: { width: getW(22), height: getW(22) },
  bar: { marginVertical: getW(10) },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
})
