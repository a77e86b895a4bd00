import { useTheme } from '@/components/theme'
import { forCustomer, isCorvanta } from '@/platform/app/build'

/** Behind the brand pictures, and before there is anything to show. */
export function useBrandGround() {
  const { uiColors } = useTheme()
  return isCorvanta ? uiColors.white : forCustomer(uiColors.accentBackground, '#65b448')
}
