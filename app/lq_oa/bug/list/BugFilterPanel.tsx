import { commonRows } from '../../demand/shared/filters/filters'
import { type ScreeningProps, SideFilterPanel } from '../../demand/shared/filters/SideFilterPanel'
import { resetBugFilter } from './bugFilter'

const rows = Object.values(commonRows('bug', '创建人'))

export const BugFilterPanel = (props: ScreeningProps) => (
  <SideFilterPanel look="project" rows={rows} onReset={resetBugFilter} {...props} />
)
