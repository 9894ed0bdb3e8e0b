import type { ComponentType } from 'react'
import { BasePage } from '../../../components/page/BasePage'
import { Tabs } from '../../../components/page/Tabs'
import type { RouteName } from '../../../core/navigation/routes'
import type { ActionParams } from '../records'
import { plannedPeriod, remarkRow } from './PlanActionPage'
import { UpdateRecordDemandPage } from './UpdateRecordDemandPage'

export type TimeTabProps = Partial<ActionParams>

/** The sections of a time tab. */
export const timeChange = (heading: string) => [plannedPeriod(heading), remarkRow('变更原因', '请输入变更的原因', true)]

/** A form that changes a plan's planned days, beside the plan's change records. */
export abstract class TimeChangePage<R extends RouteName> extends BasePage<R> {
  abstract readonly title: string
  abstract readonly TimeTab: ComponentType<TimeTabProps>
  /** The `key` of the tabs: both mount again when the screen gets other params. */
  private tabsKey = 0

  override paramsChanged() {
    this.tabsKey += 1
    this.forceUpdate()
  }

  override renderHeader() {
    return this.bar(this.title)
  }

  override renderContent() {
    const { itemDic, callback } = this.params as TimeTabProps
    return (
      <Tabs
        key={this.tabsKey}
        titles={['变更时间', '变更记录']}
        strip="segments"
        titleColor="#556183"
        renderPage={i =>
          i === 0 ? (
            <this.TimeTab itemDic={itemDic} callback={callback} />
          ) : (
            <UpdateRecordDemandPage itemDic={itemDic} />
          )
        }
      />
    )
  }
}
