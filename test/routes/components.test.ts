import { checkRoutes } from './checkRoutes'

checkRoutes('components')
