import { checkRoutes } from './checkRoutes'

checkRoutes('bug')
