import { resetDemandData } from '../../core/listFilters'
import { statusValue } from '../../core/text/statuses'
import { demandFilterRows } from '../shared/filters/filters'
import { type ScreeningProps, SideFilterPanel } from '../shared/filters/SideFilterPanel'
import { DemandPoolStatus } from '../shared/records'

const rows = demandFilterRows(Object.keys(DemandPoolStatus), statusValue)

/** The pool's filter. It doesn't change the copy that project management stores on the phone. */
export const DemandScreeningView = (props: ScreeningProps) => (
  <SideFilterPanel look="pool" rows={rows} onReset={resetDemandData} {...props} />
)
