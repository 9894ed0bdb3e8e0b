import AsyncStorage from '@react-native-async-storage/async-storage'

/** A key-value store for texts that persists when the app closes. */
export interface TextStore {
  get(key: string): Promise<string | null>
  set(key: string, text: string): Promise<void>
  remove(key: string): Promise<void>
}

export const deviceStore: TextStore = {
  get: key => AsyncStorage.getItem(key),
  set: (key, text) => AsyncStorage.setItem(key, text),
  remove: key => AsyncStorage.removeItem(key),
}
