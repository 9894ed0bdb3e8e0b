import { checkRoutes } from './checkRoutes'

checkRoutes('plan_detail')
