import * as Keychain from 'react-native-keychain'
import type { TextStore } from './store'

/** The phone's encrypted storage (Keychain on iOS, Keystore on Android), for the login token. */
export const keyStore: TextStore = {
  get: async key => {
    const found = await Keychain.getGenericPassword({ service: key })
    return found ? found.password : null
  },
  set: async (key, text) => {
    await Keychain.setGenericPassword(key, text, { service: key })
  },
  remove: async key => {
    await Keychain.resetGenericPassword({ service: key })
  },
}
