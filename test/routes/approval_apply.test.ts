import { checkRoutes } from './checkRoutes'

checkRoutes('approval_apply')
