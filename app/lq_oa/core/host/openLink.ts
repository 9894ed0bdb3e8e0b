import { Linking } from 'react-native'
import { uncaught } from '../errors/uncaught'

/** Follows a link in a text by somebody else, outside the app: web, mail and telephone, nothing that could run here. */
export const openLink = (address: string) => {
  if (/^(https?:\/\/|mailto:|tel:)/i.test(address)) void Linking.openURL(address).catch(uncaught)
}
