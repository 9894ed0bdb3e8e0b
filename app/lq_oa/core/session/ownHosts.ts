import type { ImageSourcePropType } from 'react-native'
import { pictureSource } from '../../../device/media/pictureSource'
import { GlobalCache } from '../globalCache'
import { settings } from '../settings'
import { addImageUrlToken } from './login'

/**
 * The login goes only to the hosts that the app was set up with, whatever address a response names:
 * `<Image source={{ uri: withToken(file.path) }} />`, or `<Image source={imageWithLogin(file.path)} />`.
 */

/** The scheme and host of a web address; undefined if a user name or a backslash could hide the real host. */
function originOf(address: unknown) {
  const [, scheme, host] = /^(https?):\/\/([^/?#\\@\s]+)(?:[/?#]|$)/i.exec(String(address)) ?? []
  return host ? { isSecure: scheme.length === 5, host: host.toLowerCase() } : undefined
}

export const isWebAddress = (address: unknown) => !!originOf(address)

/** A host that the settings name with https doesn't count over http. */
export function isOwnHost(address: unknown): boolean {
  const origin = originOf(address)
  const { baseUrl, baseUrlH5, img_host } = GlobalCache
  const { documentPreview, recordingServer, fileHosts } = settings
  const own = [baseUrl, baseUrlH5, img_host, documentPreview, ...Object.values(recordingServer), ...fileHosts]
  return !!origin && own.map(originOf).some(one => one?.host === origin.host && (origin.isSecure || !one.isSecure))
}

/** The document preview is a host of ours, but loads any address that its own query names. */
export const isPreviewHost = (address: unknown) => originOf(address)?.host === originOf(settings.documentPreview)?.host

/** The address with the login in its query if it is one of ours, else as it is. It must not be logged or shown. */
export function withToken(address?: string | null, query = addImageUrlToken()): string {
  if (!address || !query || !isOwnHost(address)) return address ?? ''
  return address + (address.includes('?') ? `&${query.slice(1)}` : query)
}

/** An image whose request carries the login in its headers, if it is one of ours. */
export const imageWithLogin = (address?: string | null): ImageSourcePropType =>
  address && isOwnHost(address)
    ? pictureSource(address, GlobalCache.header, withToken(address))
    : { uri: address ?? '' }
