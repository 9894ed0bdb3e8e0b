import type { Screens } from '../core/navigation/routes'

export const equipmentScreens: Screens = {}
