/*
 * Ties the names of the bug and product screens to their components and to the params that they
 * are opened with. The declaration adds the param types to the shared `RouteParams` and exists for
 * the type checker alone; `bugScreens` is the table that exists at run time. A name has to be
 * spelled alike in both, and in the calls that open the screen, such as
 * `push('Ev_bugSourceChange', ...)`.
 */
import type { Screens } from '../core/navigation/routes'
import type { Id } from '../core/types'
import Ev_activateBug from './actions/Ev_activateBug'
import Ev_assignBug from './actions/Ev_assignBug'
import Ev_closeBug from './actions/Ev_closeBug'
import Ev_solveBug from './actions/Ev_solveBug'
import Ev_bugLifeTime from './detail/Ev_bugLifeTime'
import Ev_lookBug from './detail/Ev_lookBug'
import Ev_operatingRecord from './detail/Ev_operatingRecord'
import Ev_repeatSteps from './detail/Ev_repeatSteps'
import Ev_bugDetail from './form/Ev_bugDetail'
import Ev_submitBug from './form/Ev_submitBug'
import Ev_bugManagement from './list/Ev_bugManagement'
import Ev_addModule from './products/Ev_addModule'
import Ev_addProduct from './products/Ev_addProduct'
import Ev_addVersion from './products/Ev_addVersion'
import Ev_ModuleMainList from './products/Ev_ModuleMainList'
import Ev_productMainListPage from './products/Ev_productMainListPage'
import Ev_productManagement from './products/Ev_productManagement'
import Ev_productModuleList from './products/Ev_productModuleList'
import Ev_productPoolMainListPage from './products/Ev_productPoolMainListPage'
import Ev_productVersionList from './products/Ev_productVersionList'
import type { DemandModule, DemandProduct, EntryParams, VersionFormParams } from './products/records'
import type { BugActionParams, BugParams, DemandBug } from './shared/records'
import Ev_bugSourceChange from './source/Ev_bugSourceChange'
import Ev_demandSource from './source/Ev_demandSource'

/**
 * The declaration merges with the `RouteParams` of the module at this path. Another path or
 * interface name would leave these entries out of the type that the rest of the app uses.
 */
declare module '../core/navigation/routes' {
  interface RouteParams {
    Ev_bugManagement: { moduleName?: string | null; isFormRn?: number }
    /** `callback` runs after a save, before the screen closes. */
    Ev_submitBug: { callback?(): void; isFormRn?: number }
    /** With `isCopy` a save creates a new bug. */
    Ev_bugDetail: BugParams & { isCopy?: boolean }
    /**
     * An id is enough to open a screen about one bug; Ev_bugSourceChange, for one, requests the
     * record with it. The type lets an opener leave the id out, so it can be undefined when the
     * screen reads it.
     */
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
    /**
     * Besides the entry the opener hands over the product, whose id goes into the request that
     * adds the version.
     */
    Ev_addVersion: VersionFormParams
    Ev_ModuleMainList: { id?: Id; isFormRn?: number }
    Ev_productModuleList: { id?: Id }
    /** Without `isEdit`, `itemDic` is the parent of the new module. */
    Ev_addModule: EntryParams<DemandModule> & { productId?: Id }
  }
}

/**
 * Each entry is a function, so an imported component is read when the entry is called and not
 * while this table is being built. Ev_repeatSteps, Ev_productMainListPage and
 * Ev_productPoolMainListPage stand here without an entry in the declaration above.
 */
export const bugScreens: Screens = {
  Ev_bugManagement: () => Ev_bugManagement,
  Ev_submitBug: () => Ev_submitBug,
  Ev_bugDetail: () => Ev_bugDetail,
  Ev_lookBug: () => Ev_lookBug,
  Ev_bugLifeTime: () => Ev_bugLifeTime,
  Ev_operatingRecord: () => Ev_operatingRecord,
  Ev_repeatSteps: () => Ev_repeatSteps,
  Ev_demandSource: () => Ev_demandSource,
  Ev_bugSourceChange: () => Ev_bugSourceChange,
  Ev_assignBug: () => Ev_assignBug,
  Ev_solveBug: () => Ev_solveBug,
  Ev_closeBug: () => Ev_closeBug,
  Ev_activateBug: () => Ev_activateBug,
  Ev_productManagement: () => Ev_productManagement,
  Ev_productMainListPage: () => Ev_productMainListPage,
  Ev_productPoolMainListPage: () => Ev_productPoolMainListPage,
  Ev_addProduct: () => Ev_addProduct,
  Ev_productVersionList: () => Ev_productVersionList,
  Ev_addVersion: () => Ev_addVersion,
  Ev_ModuleMainList: () => Ev_ModuleMainList,
  Ev_addModule: () => Ev_addModule,
  Ev_productModuleList: () => Ev_productModuleList,
}
