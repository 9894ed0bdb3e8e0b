import { checkRoutes } from './checkRoutes'

checkRoutes('demand')
