import type { Screens } from '../core/navigation/routes'
import type { BugActionParams, BugParams, DemandBug } from './shared/records'

declare module '../core/navigation/routes' {
  interface RouteParams {
    Ev_bugManagement: { moduleName?: string | null; isFormRn?: number }
    /** `callback` runs after a save, before the screen closes. */
    Ev_submitBug: { callback?(): void; isFormRn?: number }
    /** With `isCopy` a save creates a new bug. */
    Ev_bugDetail: BugParams & { isCopy?: boolean }
    Ev_lookBug: BugParams
    Ev_bugLifeTime: BugParams
    Ev_operatingRecord: BugParams
    Ev_demandSource: BugParams
    Ev_bugSourceChange: BugParams

    Ev_assignBug: BugActionParams
    /** The creator of `itemDic` is proposed as the next assignee. */
    Ev_solveBug: BugActionParams & Pick<DemandBug, 'productId'> & { itemDic?: DemandBug }
    Ev_closeBug: BugActionParams
    Ev_activateBug: BugActionParams
  }
}

export const bugScreens: Screens = {}
