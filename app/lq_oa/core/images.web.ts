// The same images for a browser, which asks the server for them by address and loads only those it shows.
import type { ImageSourcePropType } from 'react-native'
import type { images as phoneImages } from './images'

const sources = new Map<string, ImageSourcePropType>()

function source(name: string) {
  // The same object each time, so that a memoised component sees no changed prop.
  const known = sources.get(name) ?? { uri: `/images/${name}.${name === 'lysb' ? 'gif' : 'png'}` }
  sources.set(name, known)
  return known
}

export const images = new Proxy({} as typeof phoneImages, {
  get: (_, name) => (typeof name === 'string' ? () => source(name) : undefined),
})
