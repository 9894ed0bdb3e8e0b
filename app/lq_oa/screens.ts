import { accountScreens } from './account/routes'
import { aiScreens } from './ai/routes'
import { approvalScreens } from './approval/routes'
import { approvalApplyScreens } from './approval_apply/routes'
import { attendanceScreens } from './attendance/routes'
import { bugScreens } from './bug/routes'
import { PlainPage } from './components/page/PlainPage'
import { sharedScreens } from './components/routes'
import type { RouteName, Screen, Screens } from './core/navigation/routes'
import { crmScreens } from './crm/routes'
import { demandScreens } from './demand/routes'
import { equipmentScreens } from './equipment/routes'
import { planDetailScreens } from './plan_detail/routes'
import { projectScreens } from './project/routes'
import { shellScreens } from './shell/routes'
import { trainingScreens } from './training/routes'

/** All screens of the app by route name. */
const screens: Screens = {
  ...sharedScreens,
  ...accountScreens,
  ...shellScreens,
  ...approvalScreens,
  ...approvalApplyScreens,
  ...attendanceScreens,
  ...demandScreens,
  ...projectScreens,
  ...planDetailScreens,
  ...bugScreens,
  ...trainingScreens,
  ...aiScreens,
  ...crmScreens,
  ...equipmentScreens,
}

export const findScreen = (name: RouteName): Screen => screens[name]?.() ?? PlainPage
