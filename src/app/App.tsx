import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { Platform } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { ResetPreferenceWidget } from '@/components/overlays/ResetPreferenceWidget'
import { ThemeProvider, useTheme } from '@/components/theme'
import { logger } from '@/core/log/logger'
import { quietly } from '@/core/log/quietly'
import { keepLink } from '@/navigation/links'
import { closeOverlays } from '@/navigation/overlays/overlayStack'
import { markLanguage } from '@/platform/screen/direction'
import { PhoneFrame } from '@/platform/screen/phoneFrame'
import { loadFonts } from '@/platform/views/loadFonts'
import { startingLink } from '@/platform/app/links'
import { reloadLanguages } from '@/store/languages'
import { openStore } from '@/store/openStore'
import { restartMark } from '@/store/restart'
import { store } from '@/store/container'
import { BrandGround } from './BrandGround'
import { Ribbon } from './Ribbon'
import { RootNavigator } from './RootNavigator'
import { linkRules } from './routes'
import { SessionWatch } from './SessionWatch'
import { beginEarly } from './start/begin'
import { reloadTheme } from './start/theme'

const reload = { languages: reloadLanguages, theme: reloadTheme }

async function keepStartingLink() {
  const address = await startingLink()
  if (address) keepLink(address, linkRules)
}

async function open() {
  await openStore((kind) => void reload[kind]())
  // If the app has restarted itself, it has opened this link already.
  if (!restartMark()) quietly('The starting link is not known', keepStartingLink())
  beginEarly()
}

// If this fails, the app works with the settings' default values.
const opening = open().catch((error) => logger('The settings can not be opened', String(error)))
const fonts = loadFonts().catch((error) => logger('The fonts can not be loaded', error))
// Browsers use a system font until the fonts are loaded. Phones wouldn't redraw the text, so they wait for the fonts.
const ready = Promise.all([opening, Platform.OS === 'web' ? undefined : fonts])

const Framed = ({ children }: { children: ReactNode }) => (
  <PhoneFrame isNight={useTheme().isNight}>{children}</PhoneFrame>
)

const Opened = () => (
  <ThemeProvider>
    <Framed>
      <SessionWatch>
        <OverlayHost>
          <RootNavigator />
          <ResetPreferenceWidget />
        </OverlayHost>
        <Ribbon />
      </SessionWatch>
    </Framed>
    <Language />
  </ThemeProvider>
)

function Language() {
  const { language } = useTheme()
  useEffect(() => markLanguage(language), [language])
  return null
}

let isOpenedAgain = false

export function App() {
  // Android may close the app's window but keep its script running. A link may then open a new window.
  useEffect(() => {
    if (isOpenedAgain) {
      // The last window's overlays must not appear here, since another user may see them.
      closeOverlays()
      quietly('The starting link is not known', keepStartingLink())
    }
    isOpenedAgain = true
  }, [])
  // `Suspense` would show its fallback for at least 300 ms.
  const [isReady, setReady] = useState(false)
  useEffect(() => void ready.then(() => setReady(true)), [])
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        {isReady ? (
          <Opened />
        ) : (
          <Framed>
            <BrandGround />
          </Framed>
        )}
      </SafeAreaProvider>
    </Provider>
  )
}
