import { checkRoutes } from './checkRoutes'

checkRoutes('training')
