import { accountScreens } from './account/routes'
import { aiScreens } from './ai/routes'
import { approvalScreens } from './approval/routes'
import { approvalApplyScreens } from './approval_apply/routes'
import { attendanceScreens } from './attendance/routes'
import { bugScreens } from './bug/routes'
import { sharedScreens } from './components/routes'
import type { RouteName, Screen, Screens } from './core/navigation/routes'
import { crmScreens } from './crm/routes'
import { demandScreens } from './demand/routes'
import { equipmentScreens } from './equipment/routes'
import { planDetailScreens } from './plan_detail/routes'
import { projectScreens } from './project/routes'
import { shellScreens } from './shell/routes'
import { trainingScreens } from './training/routes'

/** The screens of all features. A phone evaluates a table when it is first searched, so those of the start come first. */
const tables: (() => Screens | undefined)[] = [
  () => accountScreens,
  () => shellScreens,
  () => sharedScreens,
  () => approvalScreens,
  () => approvalApplyScreens,
  () => attendanceScreens,
  () => demandScreens,
  () => projectScreens,
  () => planDetailScreens,
  () => bugScreens,
  () => trainingScreens,
  () => aiScreens,
  () => crmScreens,
  () => equipmentScreens,
]

export function findScreen(name: RouteName): Screen {
  for (const table of tables) {
    // The phone check of one feature builds a bundle without the other tables.
    const screen = table()?.[name]
    if (screen) return screen()
  }
  throw new Error(`No feature has the screen ${name}`)
}
