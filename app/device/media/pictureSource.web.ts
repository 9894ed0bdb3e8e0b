/*
 * Gives a browser's image the address with the token, as an image element can't be given headers.
 */
import type { ImageURISource } from 'react-native'

export const pictureSource = (_uri: string, _headers: object, uriWithToken: string): ImageURISource => ({
  uri: uriWithToken,
})
