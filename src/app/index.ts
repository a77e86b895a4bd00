import { registerRootComponent } from 'expo'
import { LogBox } from 'react-native'
import { BuildOptions } from '../platform/build'
import '../platform/longLists'
import { App } from './App'

if (BuildOptions.disableYellowBox) LogBox.ignoreAllLogs()

registerRootComponent(App)
