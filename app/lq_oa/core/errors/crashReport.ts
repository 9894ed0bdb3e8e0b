import { sendCrash, startCrashClient } from '../../../device/system/crashes'
import { GlobalCache } from '../globalCache'
import { settings } from '../settings'
import { withoutSecrets } from './secrets'

/** Reports leave only from installed apps that talk to the production service. */
const isProduction = () => GlobalCache.debug === false && GlobalCache.baseUrl.includes(settings.productionService)

const text = (value: unknown) => JSON.stringify(withoutSecrets(value) ?? null)

export const crashReport = {
  /** The client is large and starts after the first screen, unless there is something to report before. */
  start() {
    if (isProduction() && settings.crashAddress) startCrashClient(settings.crashAddress, value => withoutSecrets(value))
  },

  /** With `url` it is a failed call of the service, else a warning. It never fails itself and shows nothing. */
  report(message: unknown, url?: string, method?: string, headers?: object, params?: unknown, response?: unknown) {
    if (!isProduction()) return
    try {
      crashReport.start()
      const { userInfo } = GlobalCache
      sendCrash({
        message: String(withoutSecrets(message instanceof Error ? message : String(message))),
        severity: url ? 'info' : 'warning',
        tags: { _debug: String(GlobalCache.debug) },
        user: userInfo ? { id: userInfo.userId ?? '', username: userInfo.realName ?? '' } : undefined,
        extras: {
          currentRoutes: text(GlobalCache.currentRoutes),
          ...(url && {
            requestUrl: withoutSecrets(url),
            requestMethod: method,
            requestHeaders: withoutSecrets(headers),
            requestParams: text(params),
            responseData: text(response),
          }),
        },
      })
    } catch (error) {
      console.warn('crash report', error instanceof Error ? error.name : 'failed')
    }
  },
}
