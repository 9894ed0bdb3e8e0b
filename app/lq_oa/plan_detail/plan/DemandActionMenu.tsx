import { useLayoutEffect } from 'react'
import { PopupMenu } from '../../components/dialogs/PopupMenu'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { images } from '../../core/images'
import type { DemandPlan, DemandPlanDetail } from '../../demand/shared/records'
import { grantedActions } from '../../project/shared/planActions'

interface DemandActionMenuProps {
  dataDic: DemandPlanDetail
  /** The list row from which the detail was opened. */
  itemDic: DemandPlan
  /** Runs after an action's screen has saved. */
  callback(): void
  cancle(): void
}

/** The actions that the service grants the user on a plan, under "更多" of the plan's detail. */
export const DemandActionMenu = withErrorBoundary(({ dataDic, itemDic, callback, cancle }: DemandActionMenuProps) => {
  // The actions' screens start from the list row, which is older than the loaded plan.
  useLayoutEffect(() => {
    const { progress, startTime, endTime } = dataDic
    Object.assign(itemDic, { progress, startTime, endTime })
  }, [dataDic, itemDic])

  const items = grantedActions({ dataDic, itemDic, callback })
  return <PopupMenu items={items} pointer={images.jtxsbh()} dim={0.3} modal isBlue showsEmpty onClose={cancle} />
})
