/*
 * Appends `query` to the address as it stands, so it has to bring its own `?` or `&`.
 */
import type { ImageURISource } from 'react-native'

export const pictureSource = (uri: string, _headers: object, query: string): ImageURISource => ({ uri: uri + query })
