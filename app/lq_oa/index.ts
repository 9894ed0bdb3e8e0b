import { AppRegistry, LogBox } from 'react-native'
import { onUncaughtError } from '../device/system/uncaught'
import { AppManifest } from './AppManifest'
import { AppStart } from './AppStart'
import { crashReport } from './core/errors/crashReport'
import { log } from './core/errors/log'
import { localRecords } from './core/session/storage'

// An uncaught error must not end the app.
onUncaughtError(error => {
  log('error----->', error)
  crashReport.report(error)
})

// The first screen depends on the stored login, which is read while the app renders for the first time.
localRecords.findHeader()

LogBox.ignoreAllLogs(true)
AppRegistry.registerComponent(AppManifest.name, () => AppStart)
