import type { ImageURISource } from 'react-native'

/**
 * The source of an image that wants the login: phones send it in the request's headers, a browser in the address.
 * Android sends headers only if the source is a list.
 */
export const pictureSource = (uri: string, headers: object, _uriWithToken: string): ImageURISource[] => [
  { uri, headers: { ...headers } },
]
