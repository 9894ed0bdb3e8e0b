import * as Sentry from '@sentry/react-native'

export interface CrashEvent {
  message: string
  severity: 'info' | 'warning'
  tags: Record<string, string>
  user?: { id: string; username: string }
  extras: Record<string, unknown>
}

/**
 * Starts the crash-report client. It sends only what the app hands over: its own collectors (log lines, requests,
 * pressed texts) would carry what people type and their login.
 */
export const startCrashClient = (address: string) =>
  Sentry.init({
    dsn: address,
    tracesSampleRate: 1,
    enableNativeCrashHandling: false,
    defaultIntegrations: false,
    sendDefaultPii: false,
  })

export const sendCrash = (event: CrashEvent) =>
  void Sentry.captureEvent({
    message: event.message,
    level: event.severity,
    tags: event.tags,
    user: event.user,
    extra: event.extras,
  })
