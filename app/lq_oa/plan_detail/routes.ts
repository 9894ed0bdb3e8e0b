import type { Screens } from '../core/navigation/routes'
import type { Id } from '../demand/shared/records'
import Ev_EditDemandContent from './content/Ev_EditDemandContent'

declare module '../core/navigation/routes' {
  interface RouteParams {
    /** `productId` names the product whose versions are offered. */
    Ev_EditDemandContent: { id: Id; planStage?: number; productId?: Id; callback?(): void }
  }
}

export const planDetailScreens: Screens = {
  Ev_EditDemandContent: () => Ev_EditDemandContent,
}
