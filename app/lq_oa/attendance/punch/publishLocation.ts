import { watchLocation } from '../../../device/map/location'
import { log } from '../../core/errors/log'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { settings } from '../../core/settings'
import type { CurrentLocation } from '../../core/types'

function publish(location?: CurrentLocation) {
  GlobalCache.location = location
  emit('refresh_location', location)
}

/**
 * Keeps the phone's position in `GlobalCache.location` and emits `refresh_location` on every change. The returned
 * function stops that and clears the position.
 */
export function publishLocation(): () => void {
  const stop = watchLocation(
    settings.map,
    ({ address, latitude, longitude }) =>
      publish(
        address
          ? { locationAddress: address, latitude, longitude }
          : { locationAddress: '', latitude: 0, longitude: 0 },
      ),
    error => {
      log('location', error)
      publish()
    },
  )
  return () => {
    stop()
    publish()
  }
}
