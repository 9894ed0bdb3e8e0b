import { DeviceEventEmitter } from 'react-native'
import type { NativeHost } from '../app/device/system/host.web'

/** What operations pass to their callback, as on a phone on which everything is allowed. */
const allowed: Record<string, unknown> = {
  notification: true,
  getPermissionState: true,
  isInstallWx: true,
  startLocalService: true,
  locationPermissions: true,
  getAppName: '岚雀OA',
  getVersionName: '1.0.0',
  h5Params: '',
  imageSelector: 0,
}

/** The host's file browser: a file of this computer. A blob's URL lacks the file's name, so that is added behind it. */
const chooseFile = () =>
  new Promise<{ url?: string }>(done => {
    const input = document.createElement('input')
    input.type = 'file'
    input.onchange = () => {
      const file = input.files?.[0]
      done(file ? { url: `${URL.createObjectURL(file)}#/${encodeURIComponent(file.name)}` } : {})
    }
    input.oncancel = () => done({})
    input.click()
  })

interface Choosable {
  id: string
  name: string
}

/** How the page lets somebody choose people; tests answer at once. */
export type ChoosePeople = (done: (people: Choosable[]) => void) => void

/**
 * Stands in for the native host: records the app's calls, answers them like a phone on which everything is allowed, and lets
 * people be picked.
 */
export function createNativeHost(os: 'android' | 'ios', choosePeople: ChoosePeople): NativeHost {
  const emit = (event: string, payload?: unknown) => DeviceEventEmitter.emit(event, payload)

  /** Each way of picking people returns them in a format of its own. */
  const pickers: Record<string, (args: unknown[]) => void> = {
    selectUser: ([reply]) => choosePeople(people => emit(String(reply), JSON.stringify(people))),
    selectUser2: ([relay, reply]) =>
      choosePeople(people =>
        emit(String(relay), JSON.stringify({ _key: reply, _value: os === 'ios' ? JSON.stringify(people) : people })),
      ),
    selectUserCallback: ([callback]) =>
      choosePeople(people => (callback as (text: string) => void)(JSON.stringify(people))),
  }

  const host: NativeHost = {
    os,
    calls: [],
    answers: {},
    emit,
    call(_module, name, args) {
      host.calls.push({ name, args: args.filter(arg => typeof arg !== 'function') })
      const callback = args[args.length - 1]
      // On iOS the people picker is one of the named pages.
      const { name: page, pageName } = (name === 'goToPage' ? args[0] : {}) as { name?: string; pageName?: string }
      if (page && page === pageName)
        return 'selectUser' in host.answers ? void emit(page, host.answers.selectUser) : pickers.selectUser([page])
      if (name in host.answers) {
        const answer = host.answers[name]
        if (typeof callback === 'function') return void callback(answer)
        // Pickers that answer with an event are answered with that event.
        if (name === 'selectUser') return void emit(String(args[0]), answer)
        if (name === 'selectUser2') return void emit(String(args[0]), JSON.stringify({ _key: args[1], _value: answer }))
        return Promise.resolve(answer)
      }
      if (page === 'getNotifiPermissions')
        return emit('pushOperationStatus', { status: host.answers.notification ?? allowed.notification })
      if (pickers[name]) return pickers[name](args)
      if (name === 'openFileBrower') return chooseFile()
      if (name === 'getWinHeight') return Promise.resolve(window.innerHeight)
      if (typeof callback === 'function') callback(allowed[name] ?? '')
    },
  }
  return host
}
