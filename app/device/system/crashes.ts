import * as Sentry from '@sentry/react-native'

export interface CrashEvent {
  message: string
  severity: 'info' | 'warning'
  tags: Record<string, string>
  user?: { id: string; username: string }
  extras: Record<string, unknown>
}

let isStarted = false

/**
 * Starts the crash-report client, with a trace of every transaction. Its default integrations stay off, in JavaScript
 * and native: log lines, pressed texts and breadcrumbs would carry what people type, and addresses with the login.
 * `clean` cuts secrets out of the addresses in a trace.
 */
export function startCrashClient(address: string, clean: (value: unknown) => unknown) {
  if (isStarted) return
  isStarted = true
  Sentry.init({
    dsn: address,
    tracesSampleRate: 1,
    enableNativeCrashHandling: false,
    enableAppHangTracking: false,
    enableNetworkBreadcrumbs: false,
    maxBreadcrumbs: 0,
    defaultIntegrations: false,
    integrations: [Sentry.reactNativeTracingIntegration()],
    sendDefaultPii: false,
    beforeSendTransaction: event => clean(event) as typeof event,
  })
}

/** Does nothing before the client has started. */
export function sendCrash(event: CrashEvent) {
  if (!isStarted) return
  Sentry.captureEvent({
    message: event.message,
    level: event.severity,
    tags: event.tags,
    user: event.user,
    extra: event.extras,
  })
}
