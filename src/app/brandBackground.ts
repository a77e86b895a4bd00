import { useTheme } from '@/components/theme'
import { forCustomer, isCorvanta } from '@/platform/app/build'

/** The colour behind the brand pictures, and of the empty screen before them. */
export function useBrandBackground() {
  const { inks } = useTheme()
  return isCorvanta ? inks.white : forCustomer(inks.ground, '#65b448')
}
