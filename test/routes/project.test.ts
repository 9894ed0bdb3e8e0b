import { checkRoutes } from './checkRoutes'

checkRoutes('project')
