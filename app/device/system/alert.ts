import { Alert } from 'react-native'

export type AlertButton = { text: string; onPress?(): void }

/** The system's own alert. */
export const systemAlert = (title: string, message: string, buttons: AlertButton[]) =>
  Alert.alert(title, message, buttons)
