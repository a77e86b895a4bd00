import { useTheme } from '@/components/theme'
import { forCustomer, isCorvanta } from '@/platform/app/build'

/** The colour behind the brand pictures, and of the empty screen before them. */
export function useBrandBackground() {
  const { uiColors } = useTheme()
  return isCorvanta ? uiColors.white : forCustomer(uiColors.accentBackground, '#65b448')
}
