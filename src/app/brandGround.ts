import { useTheme } from '@/components/theme'
import { forCustomer, isCorvanta } from '@/platform/app/build'

/** Behind the brand pictures, and before there is anything to show. */
export function useBrandGround() {
  const { inks } = useTheme()
  return isCorvanta ? inks.white : forCustomer(inks.ground, '#65b448')
}
