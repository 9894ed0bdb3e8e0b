import { FilterPanel, FilterRow, FilterSection } from '../../components/dialogs/FilterPanel'
import { ask } from '../../core/api/ask'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { resetRunstatus } from '../../core/listFilters'
import type { DeviceStatistics } from '../records'
import { type DeviceStatusFilter, StatusType, storedFilter } from './statusFilter'

/** Filters the devices in use by holder, kind, state and the day of their last fix. */
export class RunStatusFilterPanel extends FilterPanel<DeviceStatusFilter> {
  override state = storedFilter()
  protected override motion = { ms: 400, slideOut: false }
  protected override closeIcon = images.guanbian
  private counts?: DeviceStatistics

  override componentDidMount() {
    super.componentDidMount()
    ask<DeviceStatistics | null>(this, {
      url: 'statistics',
      body: { deviceStatus: 1 },
      onSuccess: counts => {
        this.counts = counts ?? undefined
        this.forceUpdate()
      },
    })
  }

  override store(draft: DeviceStatusFilter) {
    Object.assign(GlobalCache, draft)
  }

  override reset() {
    resetRunstatus()
  }

  override renderSections() {
    return (
      <>
        <FilterSection title="组织人员" hasLine>
          {this.renderPeople(images.zngwqb(), images.zngwxd())}
        </FilterSection>
        <FilterSection title="设备" hasLine>
          {this.hardwareView()}
        </FilterSection>
        <FilterSection title="状态" hasLine>
          {this.statusView()}
        </FilterSection>
        <FilterSection title="日期时间">{this.renderDates(images.kqcljb())}</FilterSection>
      </>
    )
  }

  private hardwareView() {
    const kinds = this.counts?.cateList ?? []
    const sum = this.counts && kinds.reduce((total, { count }) => total + (Number(count) || 0), 0)
    return [{ hardwareId: 0, hardwareName: '全部', count: sum }, ...kinds].map(({ hardwareId, ...kind }, i) => (
      <FilterRow
        key={i}
        text={kind.hardwareName ?? ''}
        icon={i ? images.zngwgp() : images.zngwqb()}
        count={kind.count}
        isSelected={this.state.hardwareId === hardwareId}
        onPress={() => this.setState({ hardwareId })}
      />
    ))
  }

  private statusView() {
    const { count, lowBattery, disconnected } = this.counts?.status ?? {}
    return [
      { statusType: StatusType.all, text: '全部', icon: images.zngwqb(), count },
      { statusType: StatusType.lowBattery, text: '电量不足', icon: images.gjsxdlbz(), count: lowBattery },
      { statusType: StatusType.offline, text: '掉线', icon: images.gjsxdx(), count: disconnected },
    ].map(({ statusType, ...row }) => (
      <FilterRow
        key={statusType}
        {...row}
        isSelected={this.state.statusType === statusType}
        onPress={() => this.setState({ statusType })}
      />
    ))
  }
}
