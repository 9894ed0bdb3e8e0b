import { AppRegistry, LogBox } from 'react-native'
import { onUncaughtError } from '../device/uncaught'
import { AppManifest } from './AppManifest'
import { AppStart } from './AppStart'
import { crashReport } from './core/errors/crashReport'
import { log } from './core/errors/log'
import { localRecords } from './core/session/storage'

// The app goes on after an error that nobody caught.
onUncaughtError(error => {
  log('error----->', error)
  crashReport.report(error)
})

// The first screen depends on the stored sign-in, which the phone looks for while the app is built.
localRecords.findHeader()

/** What the host starts, by the manifest's name. */
LogBox.ignoreAllLogs(true)
AppRegistry.registerComponent(AppManifest.name, () => AppStart)
