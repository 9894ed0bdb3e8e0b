import { checkRoutes } from './checkRoutes'

checkRoutes('equipment')
