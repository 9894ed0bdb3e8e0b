import { clearProductionParamsData, resetDemandData, storeProductionParamsData } from '../../core/listFilters'
import { statusValue_PM } from '../../core/text/statuses'
import { demandFilterRows } from '../../demand/shared/filters/filters'
import { type ScreeningProps, SideFilterPanel } from '../../demand/shared/filters/SideFilterPanel'
import { statusWordsOf } from '../shared/stages'

function resetData() {
  clearProductionParamsData()
  resetDemandData()
}

/** The demand filter with the statuses of the stage named by `statusType`. "搜索" stores a copy on the phone. */
export const DemandPlanFilterPanel = ({ statusType, ...props }: ScreeningProps & { statusType?: string }) => (
  <SideFilterPanel
    look="project"
    rows={demandFilterRows(statusWordsOf(statusType), statusValue_PM)}
    onReset={resetData}
    onSearch={storeProductionParamsData}
    {...props}
  />
)
