import { useLayoutEffect } from 'react'
import { PopupMenu } from '../../components/dialogs/PopupMenu'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { given } from '../../core/api/ask'
import { images } from '../../core/images'
import type { DemandPlan, DemandPlanDetail } from '../../demand/shared/records'
import { grantedActions } from '../../project/shared/planActions'
import { stageOf } from '../../project/shared/stages'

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
  // The screens of the actions read the list row, which can be outdated or have little more than a name.
  useLayoutEffect(() => {
    const { planName, describe, productId, productName, parentPlanId } = dataDic
    const { progress, startTime, endTime, actualStartTime } = dataDic
    Object.assign(itemDic, given({ planName, describe, productId, productName, parentPlanId }), {
      // Not `planStageName`, which tells the detail what stage it was opened for.
      planStage: Number(itemDic.planStageName?.value) || stageOf(dataDic) || itemDic.planStage,
      progress,
      startTime,
      endTime,
      actualStartTime,
    })
  }, [dataDic, itemDic])

  const items = grantedActions({ dataDic, itemDic, callback })
  return <PopupMenu items={items} pointer={images.jtxsbh()} dim={0.3} modal isBlue showsEmpty onClose={cancle} />
})
