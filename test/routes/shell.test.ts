import { checkRoutes } from './checkRoutes'

checkRoutes('shell')
