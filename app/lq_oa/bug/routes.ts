import type { Screens } from '../core/navigation/routes'

export const bugScreens: Screens = {}
