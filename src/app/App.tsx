import { Suspense, use } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { OverlayHost } from '../components/overlays/OverlayHost'
import { ThemeProvider } from '../components/theme'
import { logger } from '../core/logger'
import { ActivitySocket } from '../network/socket'
import { loadFonts } from '../platform/fonts'
import { openStore } from '../store/openStore'
import { store } from '../store/store'
import { RootNavigator } from './RootNavigator'
import { Waiting } from './Waiting'

const opening = Promise.all([
  openStore((kind) => logger(`The bank has changed its ${kind}`)).then(ActivitySocket.setGlobalSocket),
  loadFonts().catch((error) => logger('The fonts can not be loaded', error)),
])

function Opened() {
  use(opening)
  return (
    <ThemeProvider>
      <OverlayHost>
        <RootNavigator />
      </OverlayHost>
    </ThemeProvider>
  )
}

export const App = () => (
  <Provider store={store}>
    <SafeAreaProvider>
      <Suspense fallback={<Waiting />}>
        <Opened />
      </Suspense>
    </SafeAreaProvider>
  </Provider>
)
