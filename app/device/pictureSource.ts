import type { ImageURISource } from 'react-native'

/**
 * An image that only signed-in people may see: phones send the login beside the request, a browser in the address. Android
 * sends it only if the source is a list.
 */
export const pictureSource = (uri: string, headers: object, _uriWithToken: string): ImageURISource[] => [
  { uri, headers: { ...headers } },
]
