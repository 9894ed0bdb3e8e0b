import { AppRegistry, LogBox } from 'react-native'
import { AppManifest } from './AppManifest'
import { AppRoot } from './Step'

/** What the host starts, by the manifest's name. */
LogBox.ignoreAllLogs(true)
AppRegistry.registerComponent(AppManifest.name, () => AppRoot)
