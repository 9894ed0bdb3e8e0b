import { checkRoutes } from './checkRoutes'

checkRoutes('approval')
