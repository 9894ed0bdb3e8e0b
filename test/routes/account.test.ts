import { checkRoutes } from './checkRoutes'

checkRoutes('account')
