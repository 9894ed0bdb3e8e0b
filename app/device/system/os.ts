import { Platform } from 'react-native'

export type Os = 'android' | 'ios'

/** The phone's system. */
export const os = (): Os => (Platform.OS === 'ios' ? 'ios' : 'android')
