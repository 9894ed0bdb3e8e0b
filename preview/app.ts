import '@fontsource-variable/noto-sans-sc'
import type { RootTag } from 'react-native'
import { accountPaths, accounts } from '../office/accounts'
import { newCompany } from '../office/company'
import './focus'
import { noteRequests } from './hostNote'
import './mouse'
import { createNativeHost } from './nativeHost'
import { playPaymentApp } from './paymentApp'
import { peoplePicker } from './peoplePicker'
import { recognise } from './speech'

declare global {
  interface Window {
    /** True once the first screen is rendered. */
    ready?: boolean
    /** True when the start has thrown, so that nobody waits for a screen. */
    failed?: boolean
  }
}

/**
 * Starts the app as a host would. The address can hold the start properties by their names, and `os`. To open one screen it
 * holds `route`, `params` (JSON, in which "[callback]" is an empty function) and `as` (an account of the office stand-in, or
 * "none" for signed out).
 */
export async function start(query: URLSearchParams) {
  const company = newCompany()
  accountPaths(company)
  window.nativeHost = createNativeHost(query.get('os') === 'ios' ? 'ios' : 'android', peoplePicker(company.people))
  noteRequests(window.nativeHost)
  recognise(window.nativeHost, query.get('speech') || '我要请假')

  const office = query.get('company')
  const ownOffice = `${location.origin}/office${office ? `~${office}` : ''}/`
  const properties: Record<string, string> = {
    baseUrl: ownOffice,
    lq_h5_licence: `${location.origin}/h5/licence/`,
    ...Object.fromEntries(query),
  }

  // The app's modules call the host when they are evaluated, so they are imported once it is there.
  const { settings } = await import('../app/lq_oa/core/settings')
  const web = `${location.origin}/h5/`
  Object.assign(settings, {
    devBaseUrl: location.host,
    testWeb: web,
    documentPreview: web,
    recordingServer: { production: ownOffice, test: ownOffice },
    helpManual: `${web}manual.pdf`,
  })
  const { GlobalCache } = await import('../app/lq_oa/core/globalCache')
  if (['false', '0'].includes(query.get('ios_check') ?? '')) GlobalCache.ios_check = false
  playPaymentApp()
  const route = query.get('route')
  if (route || query.has('as')) await signIn(query.get('as') || 'staff', properties.baseUrl)

  if (route === 'Blocks') {
    const [{ routeNames }, { addScreen }] = await Promise.all([
      import('../app/lq_oa/core/navigation/routes'),
      import('../app/lq_oa/screens.web'),
    ])
    ;(routeNames as unknown as string[]).push(route)
    addScreen(route, () => import('./Blocks'))
  }

  const { AppRegistry } = await import('react-native')
  const { AppManifest } = await import('../app/lq_oa/AppManifest')
  await import('../app/lq_oa/index')
  // In a browser the root is an element.
  const rootTag = document.getElementById('root') as unknown as RootTag
  AppRegistry.runApplication(AppManifest.name, { rootTag, initialProps: properties })

  const { navigationRef, push } = await import('../app/lq_oa/core/navigation/navigation')
  while (!navigationRef.isReady() || !document.querySelector('#root [role]'))
    await new Promise(next => setTimeout(next, 30))
  if (route) {
    // A user comes to any screen from a home that already knows who they are.
    for (let waited = 0; query.get('as') !== 'none' && !GlobalCache.userInfo && waited < 2000; waited += 30)
      await new Promise(next => setTimeout(next, 30))
    push(
      route as 'LoginPage',
      JSON.parse(query.get('params') || '{}', (_name, value) => (value === '[callback]' ? () => {} : value)),
    )
    await new Promise(next => setTimeout(next, 300))
  }
  await document.fonts.ready
  window.ready = true
}

/** Stores a sign-in, as an earlier run of the app would have. */
async function signIn(as: string, baseUrl: string) {
  const { localRecords } = await import('../app/lq_oa/core/session/storage')
  if (as === 'none') return localRecords.removeHeader()
  const { phone, password } = accounts[as as keyof typeof accounts]
  const { initHeader } = await import('../app/lq_oa/core/session/login')
  const { default: md5 } = await import('blueimp-md5')
  const ask = async (path: string, body: object) =>
    (
      await (
        await fetch(baseUrl + path, {
          method: 'POST',
          headers: { 'Content-Type': 'application/json' },
          body: JSON.stringify(body),
        })
      ).json()
    ).data
  const { passwordLevel } = await ask('v1/PreLogin', { UserName: phone })
  const { token, organizationType } = await ask('v1/login', {
    UserName: phone,
    Password: passwordLevel ? md5(password) : password,
  })
  localRecords.saveHeader({ ...initHeader(), Authorization: token, organizationType: String(organizationType) })
}
