import type { Screens } from '../core/navigation/routes'
import type { Id } from '../demand/shared/records'
import type { DemandModule, DemandProduct, EntryParams, VersionFormParams } from './products/records'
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

    Ev_productManagement: { moduleName?: string | null }
    Ev_addProduct: EntryParams<DemandProduct>
    /** `id` is the product's, here and in the two module screens. */
    Ev_productVersionList: { id?: Id; productName?: string; isFormRn?: number }
    Ev_addVersion: VersionFormParams
    Ev_ModuleMainList: { id?: Id; isFormRn?: number }
    Ev_productModuleList: { id?: Id }
    /** Without `isEdit`, `itemDic` is the parent of the new module. */
    Ev_addModule: EntryParams<DemandModule> & { productId?: Id }
  }
}

export const bugScreens: Screens = {}
