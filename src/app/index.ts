// oxlint-disable-next-line no-restricted-imports -- the entry hands the app to the platform
import { registerRootComponent } from 'expo'
import { LogBox } from 'react-native'
import { BuildOptions } from '@/platform/app/build'
import '@/platform/screen/longLists'
import { App } from './App'

// Each copy of the app must contain the licences of all packages.
require('@/assets/notices.txt')

if (BuildOptions.disableYellowBox) LogBox.ignoreAllLogs()

registerRootComponent(App)
