import type { ReactNode } from 'react'
import { StatusBar } from 'react-native'
import { SafeView } from '@/components/layout/SafeView'
import { useTheme } from '@/components/theme'
import { isDark } from '@/core/theme/contrast'
import { forCustomer, isCorvanta } from '@/platform/app/build'

/** The ground of the brand pictures, which continues under the phone's status bar. Empty while the settings are read. */
export function BrandGround({ children }: { children?: ReactNode }) {
  const { uiColors } = useTheme()
  const background = isCorvanta ? uiColors.white : forCustomer(uiColors.accentBackground, '#65b448')
  return (
    <SafeView hideStatusBar style={{ backgroundColor: background }}>
      <StatusBar barStyle={isDark(background) ? 'light-content' : 'dark-content'} />
      {children}
    </SafeView>
  )
}
