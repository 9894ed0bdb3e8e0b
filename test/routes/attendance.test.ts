import { checkRoutes } from './checkRoutes'

checkRoutes('attendance')
