import type { Info } from '../../components/list/InfoRows'
import type { Ask } from '../../core/api/ask'
import { choices, entriesOf } from '../../core/host/pick'
import type { Named } from '../../core/types'
import { BugResolveScheme, bugStatuses } from '../shared/codes'
import type { DemandBug } from '../shared/records'
import { BugPage } from './BugPage'
import { BugSummary } from './BugSummary'

/** Who created, resolved and closed a bug. Its product and version go by their names in the catalogue. */
export default class Ev_bugLifeTime extends BugPage<'Ev_bugLifeTime'> {
  private names: { product?: string; version?: string } = {}

  override paramsChanged() {
    this.names = {}
    super.paramsChanged()
  }

  override source(): Ask<DemandBug> {
    return { ...super.source(), onSuccess: bug => bug && this.lookUp('product', bug) }
  }

  private lookUp(kind: 'product' | 'version', bug: DemandBug) {
    const take = (entries: unknown[]) => {
      const found = (entries as Named[]).find(({ id }) => String(id) === String(bug[`${kind}Id`]))
      if (!found) return
      this.names[kind] = found.name
      this.forceUpdate()
      if (kind === 'product') this.lookUp('version', bug)
    }
    entriesOf(this, choices[kind], { product: { id: bug.productId } }, take, { overlay: false, quiet: true })
  }

  override renderHeader() {
    return this.bar('bug的一生')
  }

  override renderRecord(bug: DemandBug) {
    const rows: Info[] = [
      ['所属产品:', this.names.product],
      ['所属版本:', this.names.version],
      ['由谁创建:', bug.createUserName],
      ['由谁解决:', bug.resolveUserName],
      ['解决时间:', bug.resolveTime],
      ['解决方案:', BugResolveScheme[Number(bug.resolveScheme)]],
      ['由谁关闭:', bug.closeUserName],
      ['关闭时间:', bug.closeTime],
    ]
    return <BugSummary bug={bug} statusWord={bugStatuses[Number(bug.bugStatus)]?.word} rows={rows} />
  }
}
