import { checkRoutes } from './checkRoutes'

checkRoutes('crm')
