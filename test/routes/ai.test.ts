import { checkRoutes } from './checkRoutes'

checkRoutes('ai')
