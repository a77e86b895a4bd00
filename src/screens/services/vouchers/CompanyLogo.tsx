import { View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { useTheme } from '@/components/theme'

/** The logo of the company whose offers or products are listed below. */
export function CompanyLogo({ icon }: { icon: string | undefined }) {
  const { size, space } = useTheme()
  const logo = resolveIcon(icon)
  if (!logo) return null
  return (
    <View testID="itbEvoucher" style={{ alignItems: 'center', paddingVertical: space(2) }}>
      <ConfiguredIcon icon={logo} width={size(100)} height={size(100)} />
    </View>
  )
}
